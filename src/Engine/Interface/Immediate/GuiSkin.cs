namespace Gatehouse.Engine.Interface.Immediate;

/// <summary>How one sort of control looks. Lengths are pixels.</summary>
public sealed class GuiStyle
{
    public int FontSize { get; set; } = 13;

    public bool WordWrap { get; set; }

    public Anchor Alignment { get; set; } = Anchor.LC;

    /// <summary>Room between the edge and what is in it.</summary>
    public Margins Padding { get; set; } = new(6, 4, 6, 4);
}

/// <summary>The looks of all controls, shared by everybody who draws some.</summary>
public sealed class GuiSkin
{
    public GuiStyle Box { get; } = new() { Alignment = Anchor.TC };

    public GuiStyle Button { get; } = new() { Alignment = Anchor.C };

    public GuiStyle Label { get; } = new() { Padding = new(2, 2, 2, 2) };

    public GuiStyle TextField { get; } = new();

    /// <summary>The padding is that of the box that is ticked.</summary>
    public GuiStyle Toggle { get; } = new() { Padding = new(8, 8, 8, 8) };
}
