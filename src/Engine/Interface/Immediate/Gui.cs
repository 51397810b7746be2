/*
 * Keeps ordinary menu parts alive behind controls that are called for anew in every frame. A stack
 * holds the groups that are open: a call that draws looks for its control by place and kind in the
 * topmost group, makes one if none fits, and brings it up to date. Clicks and entries come in
 * between these calls and wait as a flag on the control until the next call for it takes them.
 * Begin comes first and End last, and a group must be closed before the one around it; closing
 * drops the parts that were not drawn again.
 */
using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface.Immediate;

/// <summary>
/// Controls that are drawn by calling for them, anew in every frame, as tools for developers like to have it:
/// <c>if (gui.Button("Echo")) Send();</c>. Lengths are pixels, and areas count from the upper left corner of the screen.
/// Behind each call stands an ordinary part of a menu, which remembers clicks, focus and places from one frame to the next.
/// </summary>
public sealed class Gui(SceneService scenes, Canvases canvases)
{
    /// <summary>
    /// Canvases sorts sheets from the lowest order up and searches for touches from the top down,
    /// so this lies over, and is touched before, any sheet of a lower order.
    /// </summary>
    private const int Order = 5000;
    /// <summary>
    /// In pixels; MakeList turns it into units.
    /// </summary>
    private const float Gap = 4f;

    private static readonly Color Ground = Color.Parse("#24253AE6");
    private static readonly Color Shade = Color.Parse("#00000040");
    private static readonly Color Key = Color.Parse("#4D4F70");
    private static readonly Color Well = Color.Parse("#17182B");
    private static readonly Color Mark = Color.Parse("#00C144");

    /// <summary>
    /// The root lies at the bottom, and the topmost group takes the next control. What lasts from
    /// frame to frame is not kept here but in the Parts of each group, starting with those of the
    /// root.
    /// </summary>
    private readonly Stack<GuiControl> _open = new();
    private GuiControl? _root;

    public GuiSkin Skin { get; } = new();

    /// <summary>Begins the controls of this frame. Whatever is not drawn again until <see cref="End"/> is gone.</summary>
    public void Begin()
    {
        // Without a root the expression before ?? is null, which counts as true. A root whose
        // object no longer exists is replaced as well, and all controls below it then start
        // afresh.
        if (!_root?.Object.Exists() ?? true)
        {
            var sheet = new SceneObject("Gui");
            var canvas = sheet.Add<Canvas>();
            (canvas.HasOwnOrder, canvas.Order, canvas.IsUnfiltered) = (true, Order, true);
            // Services are filled in before the sheet joins a scene, as Next does for each control
            // before it gets a parent.
            SceneService.Inject(sheet, scenes.ContainerOf(null));
            (scenes.Active ?? scenes.Root)?.Add(sheet);
            _root = new GuiControl("", sheet);
        }

        // A frame that was broken off by an exception may have left groups open, and they must not
        // take controls of this one.
        _open.Clear();
        Open(_root!);
    }

    public void End()
    {
        // If all groups were ended, this closes the root and leaves the stack empty. If one is
        // still open, that one is closed instead and the root remains, which the check below
        // notices.
        Close();
        if (_open.Count > 0)
        {
            throw new InvalidOperationException($"A group \"{_open.Peek().Kind}\" was begun and not ended");
        }
    }

    /// <summary>Shows nothing any more.</summary>
    public void Clear()
    {
        // Clicks not yet taken and scrolled distances go with the controls; the next Begin builds
        // a new root.
        _root?.Object.Destroy();
        _root = null;
    }

    /// <summary>Begins a part of the screen in which everything stands in a column.</summary>
    public void BeginArea(float x, float y, float width, float height)
    {
        var area = Next("area", () => MakeList(ListDirection.Column));
        var place = new Place(Anchor.TL, new Vector2(Units(x), Units(y)), Units(width), Units(height));
        // Places are compared in units, so the area is also placed anew when the same pixels mean
        // other units after the window changed its size.
        if (Rectangle.Of(area.Object).Place != place)
        {
            Rectangle.Of(area.Object).Place = place;
            Rectangle.Of(area.Object).Take(place);
        }

        Open(area);
    }

    public void EndArea() => Close();

    public void BeginHorizontal(bool isBox = false) => BeginGroup(ListDirection.Row, isBox);

    public void EndHorizontal() => Close();

    /// <param name="isBox">Lays it on a ground of its own.</param>
    /// <param name="padding">The room around what is in it, if not that of the skin.</param>
    public void BeginVertical(bool isBox = false, Margins? padding = null) => BeginGroup(ListDirection.Column, isBox, padding);

    public void EndVertical() => Close();

    /// <summary>Begins a column of which a part is seen. Answers how far it is scrolled: pixels from its upper left corner.</summary>
    public Vector2 BeginScrollView(Vector2 position, float width, float height)
    {
        var view = Next("scroll", MakeScroll);
        view.SetSize(Units(width), Units(height));
        var content = view.Get<ScrollView>().Content!;
        GuiControl.SetPadding(content.Object.Get<ListLayout>()!, Skin.Box.Padding, canvases.Scale);
        // A caller that hands back the last answer has no wish of its own, so the place where the
        // content now stands is read, which the player may have scrolled. Any other position is an
        // order and moves the content. The content goes left and up as the view goes right and
        // down, hence the sign of X only: at a scale of 2, content at (0, 30) answers (0, 60).
        if (position == view.Answer)
        {
            position = new Vector2(-content.AnchoredPosition.X, content.AnchoredPosition.Y) * canvases.Scale;
        }
        else
        {
            content.AnchoredPosition = new Vector2(-Units(position.X), Units(position.Y));
        }

        view.Answer = position;
        Open(view);
        return position;
    }

    public void EndScrollView() => Close();

    /// <summary>
    /// The length runs along the group: it is the width in a row and the height in a column. Across
    /// a row it is one pixel high.
    /// </summary>
    public void Space(float length) => Next("space", () => new GuiControl("space", new SceneObject("Space")))
        .SetSize(IsInRow ? Units(length) : null, IsInRow ? Units(1) : Units(length));

    public void Label(string text, float? width = null) => Write("label", text, Skin.Label, default, width);

    public void Box(string text, float? height = null) => Write("box", text, Skin.Box, Shade, height: height);

    /// <summary>Answers true once for each click.</summary>
    public bool Button(string text, float? width = null) => TakeUse(Write("button", text, Skin.Button, Key, width));

    /// <summary>Answers the text as the player has it now.</summary>
    public string TextField(string text)
    {
        // Passes no text, as Write would otherwise overwrite what the player has just typed.
        var field = Write("field", null, Skin.TextField, Well);
        var entry = field.Get<TextEntry>();
        // After an entry by the player his text goes out to the caller first. In all other frames
        // the caller's text goes in, so a caller that ignores the answer gets its old text back on
        // the next call.
        if (TakeUse(field))
        {
            return entry.Text;
        }

        entry.Text = text;
        return text;
    }

    /// <summary>A box to tick.</summary>
    public bool Toggle(bool isOn)
    {
        var toggle = Next("toggle", MakeToggle);
        // The padding of the skin alone gives the size, as there is no text inside: 10 pixels left
        // and 10 right make a box of 20 by 20.
        var side = Units(Skin.Toggle.Padding.Left + Skin.Toggle.Padding.Right);
        toggle.SetSize(side, side);
        // A click turns the state over, and without one the caller's state stays.
        isOn ^= TakeUse(toggle);
        // The mark is the first child, since MakeToggle adds no other.
        toggle.Object.Children[0].Active = isOn;
        return isOn;
    }

    public float HorizontalSlider(float value, float minimum, float maximum)
    {
        var control = Next("slider", MakeSlider);
        control.SetSize(null, Units(14));
        var slider = control.Get<Slider>();
        (slider.Minimum, slider.Maximum) = (minimum, maximum);
        // A move by the player wins over the value passed in, which is still the one from before
        // the move.
        if (TakeUse(control))
        {
            return slider.Value;
        }

        slider.Value = value;
        // Setting the value above may itself raise Changed, which must not pass for a move by the
        // player in the next frame.
        control.WasUsed = false;
        return value;
    }

    /// <summary>
    /// Reads the flag and clears it, so that one click is answered by one call only.
    /// </summary>
    private static bool TakeUse(GuiControl control)
    {
        var wasUsed = control.WasUsed;
        control.WasUsed = false;
        return wasUsed;
    }

    /// <summary>
    /// Parts that lie on a control pass touch as false: FindAt skips them and finds the control
    /// behind, which carries the button or slider.
    /// </summary>
    private static Image AddImage(SceneObject target, Color color, bool touch = true)
    {
        var image = target.Add<Image>();
        (image.Color, image.Corners, image.Touch) = (color, 8f, touch);
        return image;
    }

    private static SceneObject AddPart(SceneObject parent, string name)
    {
        var part = new SceneObject(name);
        part.SetParent(parent, keepWorldPlace: false);
        return part;
    }

    private static GuiControl MakeScroll()
    {
        var view = new SceneObject("Scroll");
        // As a picture without a sprite it paints nothing, yet it still takes touches over the
        // whole view.
        AddImage(view, default).IsPicture = true;
        view.Add<ScrollView>();
        var content = AddPart(view, "Content");
        content.Add<ListLayout>().Direction = ListDirection.Column;
        // Lets the column grow with its parts, beyond the height of the view.
        content.Add<FitContent>().Height = true;
        Rectangle.Of(content).Take(new Place(Anchor.TL, Vector2.Zero, Place.Rest, Place.Fit));
        return new GuiControl("scroll", view);
    }

    private static GuiControl MakeToggle()
    {
        var box = new SceneObject("Toggle");
        AddImage(box, Well);
        var mark = AddPart(box, "Mark");
        AddImage(mark, Mark, touch: false);
        Rectangle.Of(mark).Take(new Place(Anchor.C, new Vector2(6f), Place.Rest, Place.Rest));
        return Watch(new GuiControl("toggle", box));
    }

    private static GuiControl MakeSlider()
    {
        var track = new SceneObject("Slider");
        AddImage(track, Well).Corners = 100f;
        AddImage(AddPart(track, "Fill"), Key, touch: false).Corners = 100f;
        var handle = AddPart(track, "Handle");
        AddImage(handle, Color.White, touch: false).Corners = 100f;
        Rectangle.Of(handle).Take(new Place(Anchor.C, Vector2.Zero, 28f, 28f));
        var slider = track.Add<Slider>();
        slider.Interactable = true;
        var control = new GuiControl("slider", track);
        slider.Changed += _ => control.WasUsed = true;
        return control;
    }

    /// <summary>
    /// The click comes at some time between two calls, so it is only noted here and taken by
    /// TakeUse.
    /// </summary>
    private static GuiControl Watch(GuiControl control)
    {
        control.Object.Add<Button>().Clicked += () => control.WasUsed = true;
        return control;
    }

    /// <summary>
    /// Keeps lengths the same in pixels however large menus are drawn. In a window of 2160 by 2880
    /// the scale is 2, so 14 pixels become 7 units.
    /// </summary>
    private float Units(float pixels) => pixels / canvases.Scale;

    /// <summary>
    /// The root and scroll views have no list on their own object and count as columns.
    /// </summary>
    private bool IsInRow => _open.Peek().Object.Get<ListLayout>()?.Direction == ListDirection.Row;

    private void BeginGroup(ListDirection direction, bool isBox, Margins? padding = null)
    {
        // Direction and ground are part of the kind, because both are settled when the group is
        // made. A group that gains a ground is therefore built anew, with everything in it.
        var group = Next(isBox ? $"box {direction}" : $"{direction}", () =>
        {
            var list = MakeList(direction);
            if (isBox)
            {
                AddImage(list.Object, Ground);
            }

            // MakeList names its control "area". Under that kind Next would not find the group
            // again and would rebuild it in every frame.
            return new GuiControl(isBox ? $"box {direction}" : $"{direction}", list.Object);
        });
        group.SetSize(null, null);
        group.SetPadding(padding ?? (isBox ? Skin.Box.Padding : default), canvases.Scale);
        Open(group);
    }

    private GuiControl MakeList(ListDirection direction)
    {
        var target = new SceneObject("Group");
        var list = target.Add<ListLayout>();
        (list.Direction, list.Gap, list.Align) = (direction, new Vector2(Units(Gap)), direction == ListDirection.Row ? Anchor.LC : Anchor.TL);
        return new GuiControl("area", target);
    }

    /// <summary>Draws a control that is a text on a ground.</summary>
    private GuiControl Write(string kind, string? text, GuiStyle style, Color ground, float? width = null, float? height = null)
    {
        var control = Next(kind, () => MakeText(kind, ground));
        control.SetSize(width is { } w ? Units(w) : null, height is { } h ? Units(h) : null);
        // Padding and style are set in every call, so a change of the skin or of the scale shows
        // at once on controls that already stand.
        control.SetPadding(style.Padding, canvases.Scale);
        var label = control.Text!;
        (label.Size, label.Wrap, label.Align) = (Units(style.FontSize), style.WordWrap, style.Alignment);
        // Null leaves the text to the TextEntry of a field.
        if (text is not null)
        {
            label.Text = text;
        }

        return control;
    }

    private GuiControl MakeText(string kind, Color ground)
    {
        var target = new SceneObject(kind);
        target.Add<ListLayout>().Direction = ListDirection.Column;
        // A label passes a clear colour and so gets no image at all.
        if (ground.A > 0)
        {
            AddImage(target, ground);
        }

        var label = AddPart(target, "Text").Add<Label>();
        var place = new Place(Anchor.TL, Vector2.Zero, Place.Rest, Place.Fit);
        label.Rectangle.Place = place;
        label.Rectangle.Take(place);
        label.Object.Add<FitContent>().Height = true;
        var control = new GuiControl(kind, target) { Text = label };
        switch (kind)
        {
            case "button":
                Watch(control);
                break;
            case "field":
                target.Add<TextEntry>().Changed += _ => control.WasUsed = true;
                var caret = AddPart(target, "Caret");
                AddImage(caret, Color.White, touch: false).Corners = 0f;
                Rectangle.Of(caret).Free = true;
                Rectangle.Of(caret).Take(new Place(Anchor.LC, Vector2.Zero, Units(1), Units(Skin.TextField.FontSize)));
                break;
        }

        return control;
    }

    /// <summary>The control that stood in this place in the last frame, if it was of that kind, or a new one.</summary>
    private GuiControl Next(string kind, Func<GuiControl> make)
    {
        var group = _open.Peek();
        // Only place and kind count, not the text. If the first of three buttons is left out, the
        // second takes over its control, together with a click that was not yet taken.
        if (group.Drawn < group.Parts.Count && group.Parts[group.Drawn].Kind == kind)
        {
            return group.Parts[group.Drawn++];
        }

        // From the first difference on nothing fits any more. If label, button, label stood here
        // and now label, label is drawn, the button and the last label are destroyed and a new
        // label is made.
        DropFrom(group, group.Drawn);
        var control = make();
        SceneService.Inject(control.Object, scenes.ContainerOf(null));
        // In a scroll view the object hangs below the moving content, while the list of parts
        // stays with the view itself.
        control.Object.SetParent(group.Object.Get<ScrollView>()?.Content!.Object ?? group.Object, keepWorldPlace: false);
        group.Parts.Add(control);
        group.Drawn++;
        return control;
    }

    private void Open(GuiControl group)
    {
        // Starts the comparison with the last frame at the first part again.
        group.Drawn = 0;
        _open.Push(group);
    }

    private void Close()
    {
        var group = _open.Pop();
        // Parts beyond the last one drawn were not called for in this frame.
        DropFrom(group, group.Drawn);
    }

    private static void DropFrom(GuiControl group, int first)
    {
        // Goes backwards, so that removing a part does not shift those still to come.
        for (var i = group.Parts.Count - 1; i >= first; i--)
        {
            group.Parts[i].Object.Destroy();
            group.Parts.RemoveAt(i);
        }
    }
}
