/*
 * Shows a value beside its change, styled by the kind of value. The two public Show methods turn
 * their numbers into text, one with short units for doubles, one with separators for whole
 * numbers. Both look up the setup for the kind and pass it on to the private Show, which alone
 * touches the icon and the labels.
 */
using System.Globalization;
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Prison.Menus.Widgets;

public enum DeltaType
{
    Money,
    Energy,
    Water,
    Fun,
    Health,
    Hunger,
    Hygiene,
    Security,
}

/// <summary>How each kind of value looks beside its change.</summary>
public sealed record DeltaSettings
{
    public DeltaSetup[] VisualSetup { get; init; } = [];

    /// <summary>A kind without an entry shows plain numbers and no icon.</summary>
    public DeltaSetup FindSetup(DeltaType type) => Array.Find(VisualSetup, setup => setup.Type == type) ?? new DeltaSetup();

    /// <summary>
    /// The defaults matter, because FindSetup returns a fresh setup when no entry matches: the
    /// clear icon colour hides the picture and "{0}" prints the bare number.
    /// </summary>
    public sealed record DeltaSetup
    {
        public DeltaType Type { get; init; }

        public string Icon { get; init; } = "";

        public Color IconColor { get; init; } = Color.Clear;

        public Color ValueColor { get; init; } = Color.White;

        public string PositiveFormat { get; init; } = "{0}";

        public Color PositiveColor { get; init; } = Color.White;

        public string NegativeFormat { get; init; } = "{0}";

        public Color NegativeColor { get; init; } = Color.White;
    }
}

/// <summary>Shows a value and how much it changes.</summary>
public sealed class DeltaDisplayer : Component
{
    [Field]
    private readonly Image _icon = null!;

    [Field]
    private readonly Label _valueLabel = null!;

    [Field]
    private readonly Label _deltaLabel = null!;

    [Inject]
    private readonly DeltaSettings _settings = null!;

    [Inject]
    private readonly Sprites _sprites = null!;

    /// <summary>
    /// The sign is judged here, on the number, since the private Show gets only text. A delta of 0
    /// is not positive and so takes the negative format and colour.
    /// </summary>
    public void Show(DeltaType type, double value, double delta) =>
        Show(_settings.FindSetup(type), value.ToShortUnitWithUnits(), delta.ToShortUnitWithUnits(), delta > 0);

    public void Show(DeltaType type, int value, int delta) =>
        Show(_settings.FindSetup(type), value.ToCommaSeparated(), delta.ToCommaSeparated(), delta > 0);

    private void Show(DeltaSettings.DeltaSetup setup, string value, string delta, bool isPositive)
    {
        (_icon.Sprite, _icon.Color) = (setup.Icon.Length > 0 ? _sprites.Find(setup.Icon) : null, setup.IconColor);
        (_valueLabel.Text, _valueLabel.Color) = (value, setup.ValueColor);
        // The delta is text already, so the format can only put something around it: "+{0}" turns
        // "5" into "+5", while a number format inside the braces would have no effect.
        _deltaLabel.Text = string.Format(CultureInfo.InvariantCulture, isPositive ? setup.PositiveFormat : setup.NegativeFormat, delta);
        _deltaLabel.Color = isPositive ? setup.PositiveColor : setup.NegativeColor;
    }
}
