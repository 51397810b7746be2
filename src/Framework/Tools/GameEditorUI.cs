using System.Globalization;
using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Immediate;

namespace Gatehouse.Framework.Tools;

/// <summary>
/// The controls from which the menus of the debug overlay are made. Each answers its value, and whoever draws it gives that
/// back in the next frame.
/// </summary>
public sealed class GameEditorUI(Gui gui, GameEditor editor)
{
    public Gui Gui => gui;

    public GameEditor Editor => editor;

    private PlatformGameEditorSettings Layout => editor.Settings.CurrentPlatformSettings;

    /// <summary>Begins a list that takes the whole panel, but for the height that stands above it.</summary>
    public Vector2 BeginScrollView(Vector2 position, int above = 0) =>
        gui.BeginScrollView(position, Layout.MenuWidth, editor.MenuHeight - above);

    public void SeparatorWide() => gui.Box("", height: 16);

    public void SeparatorMedium() => gui.Box("", height: 10);

    public void SeparatorThin() => gui.Box("", height: 6);

    public string TextField(string label, string value)
    {
        gui.BeginHorizontal();
        gui.Label(label);
        value = gui.TextField(value);
        gui.EndHorizontal();
        return value;
    }

    /// <summary>What is no number leaves the value as it is.</summary>
    public int IntField(string label, int value)
    {
        var text = TextField(label, value.ToString(CultureInfo.InvariantCulture));
        return int.TryParse(Only(text, "-0123456789"), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : value;
    }

    /// <inheritdoc cref="IntField"/>
    public float FloatField(string label, float value)
    {
        var shown = value.ToString("#.0######", CultureInfo.InvariantCulture);
        var text = TextField(label, shown);

        // The shown text may be rounded: only what was typed is a new value.
        return text != shown && float.TryParse(Only(text, "-.0123456789"), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : value;
    }

    public bool Toggle(string label, bool value)
    {
        gui.BeginHorizontal();
        gui.Label(label);
        value = gui.Toggle(value);
        gui.EndHorizontal();
        return value;
    }

    /// <summary>Begins a section that folds. Answers whether it is open: only then its contents are drawn, before <see cref="EndCollapse"/>.</summary>
    public bool StartCollapse(string label, bool open)
    {
        gui.BeginVertical(isBox: true);
        gui.Skin.Button.Alignment = Anchor.LC;
        open ^= gui.Button($"{(open ? "▼" : "▷")} {label}");
        gui.Skin.Button.Alignment = Anchor.C;
        gui.BeginHorizontal();
        gui.Space(12);
        gui.BeginVertical();
        return open;
    }

    public void EndCollapse()
    {
        gui.EndVertical();
        gui.EndHorizontal();
        gui.EndVertical();
    }

    /// <summary>Lets one of several names be picked, by its place among them.</summary>
    public int ListPicker(string label, int pick, IReadOnlyList<string> names, ref bool isOpen)
    {
        var shown = pick >= 0 && pick < names.Count ? pick : 0;
        gui.BeginVertical(isBox: true);
        gui.BeginHorizontal();
        gui.Label(label);
        isOpen ^= gui.Button(names.ElementAtOrDefault(shown) ?? "");
        gui.EndHorizontal();
        if (isOpen)
        {
            gui.Skin.Button.Alignment = Anchor.LC;
            for (var i = 0; i < names.Count; i++)
            {
                gui.BeginHorizontal();
                gui.Label(i == shown ? " > " : " - ", width: 20);
                if (gui.Button(names[i]))
                {
                    (isOpen, shown) = (false, i);
                }

                gui.EndHorizontal();
            }

            gui.Skin.Button.Alignment = Anchor.C;
        }

        gui.EndVertical();
        return names.Count > 0 ? shown : pick;
    }

    /// <summary>The same by the name itself. One that is not among them counts as the first.</summary>
    public string ListPicker(string label, string pick, IReadOnlyList<string> names, ref bool isOpen)
    {
        var picked = ListPicker(label, names.TakeWhile(name => name != pick).Count(), names, ref isOpen);
        return names.Count > 0 ? names[picked] : pick;
    }

    public float Slider(string label, float value, float minimum, float maximum)
    {
        gui.BeginVertical(isBox: true);
        gui.BeginHorizontal();
        gui.Label(label);
        gui.Label(value.ToString("0.000", CultureInfo.InvariantCulture), width: 0.2f * Layout.MenuWidth);
        gui.EndHorizontal();
        value = gui.HorizontalSlider(value, minimum, maximum);
        gui.EndVertical();
        return value;
    }

    /// <summary>Leads to the menu from which this one was opened.</summary>
    public bool BackButton()
    {
        if (!gui.Button("Back"))
        {
            return false;
        }

        editor.PopMenu();
        return true;
    }

    private static string Only(string text, string letters) => string.Concat(text.Where(letters.Contains));
}
