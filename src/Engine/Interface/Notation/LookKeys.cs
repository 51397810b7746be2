using Gatehouse.Engine.Files;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Interface.Notation;

/// <summary><c>"alpha": 0</c>: the object fades with all below it.</summary>
internal sealed class AlphaKey : INodeKey
{
    public string Key => "alpha";

    public void Read(SceneObject target, JToken value, SceneFileReader reader) =>
        (target.Get<AlphaGroup>() ?? target.Add<AlphaGroup>()).Alpha = reader.Read<float>(value, target);
}

/// <summary><c>"touch": false</c>: touches go through the object, and through all below it when it is a group.</summary>
internal sealed class TouchKey : INodeKey
{
    public string Key => "touch";

    public void Read(SceneObject target, JToken value, SceneFileReader reader)
    {
        var touch = reader.Read<bool>(value, target);
        if (target.Get<Graphic>() is { } graphic)
        {
            graphic.Touch = touch;
        }

        if (target.Get<AlphaGroup>() is { } group)
        {
            group.Touch = touch;
        }
        else if (target.Get<Graphic>() is null)
        {
            target.Add<AlphaGroup>().Touch = touch;
        }
    }
}

/// <summary><c>"color": "Panel"</c>: the colour of its picture or text. An object without one becomes an area that takes touches.</summary>
internal sealed class ColorKey : INodeKey
{
    public string Key => "color";

    public bool BringsComponents => true;

    public void Read(SceneObject target, JToken value, SceneFileReader reader) =>
        (target.Get<Graphic>() ?? AddArea(target)).Color = reader.Read<Color>(value, target);

    private static Image AddArea(SceneObject target)
    {
        var area = target.Add<Image>();
        area.Touch = true;
        return area;
    }
}

/// <summary><c>"order": 50</c>: a canvas with its own place among the others; higher ones lie on top.</summary>
internal sealed class OrderKey : INodeKey
{
    public string Key => "order";

    public void Read(SceneObject target, JToken value, SceneFileReader reader)
    {
        var canvas = target.Get<Canvas>() ?? target.Add<Canvas>();
        canvas.HasOwnOrder = true;
        canvas.Order = reader.Read<int>(value, target);
    }
}

/// <summary>
/// <c>"text": "UI_YES"</c>: a text by its key; <c>"ZONES/CELL_NAME"</c> names the sheet as well. What is no key stands as it is.
/// </summary>
internal sealed class TextKey(TextService texts) : INodeKey
{
    private const string DefaultSheet = "UI";

    public string Key => "text";

    public void Read(SceneObject target, JToken value, SceneFileReader reader)
    {
        var text = reader.Read<string>(value, target) ?? "";
        if (target.Get<Label>() is not { } label)
        {
            reader.Report.Mistake(value, $"\"{target.Path}\" has no label for the text \"{text}\"");
            return;
        }

        var cut = text.IndexOf('/');
        var (sheet, key) = cut < 0 ? (DefaultSheet, text) : (text[..cut], text[(cut + 1)..]);
        if (!IsKey(key) || !(cut > 0 ? text[..cut].All(char.IsAsciiLetterUpper) : key.Contains('_')))
        {
            label.Text = text;
            target.Get<TextLocalize>()?.Enabled = false;
            return;
        }

        if (texts.TryGet(key, sheet) is null)
        {
            reader.Report.Mistake(value, $"there is no text \"{key}\" in sheet \"{sheet}\"." + Suggest.For(key, texts.Keys(sheet)));
        }

        var localize = target.Get<TextLocalize>() ?? target.Add<TextLocalize>();
        (localize.Key, localize.Sheet, localize.Enabled) = (key, sheet, true);
    }

    private static bool IsKey(string text) =>
        text.All(letter => char.IsAsciiLetterUpper(letter) || char.IsAsciiDigit(letter) || letter == '_');
}
