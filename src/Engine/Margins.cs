namespace Gatehouse.Engine;

/// <summary>Empty space along the four edges. Data writes one number for all, or [left, top, right, bottom].</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom);
