/*
 * Turns the "place", "wide" and "fill" keys of an object into settings of its Rectangle, and keeps
 * FitContent in step with them. "place" and "wide" share one parser, which reports text that it
 * cannot read and gives null, so a bad value changes nothing. Setting a place or a fill clears the
 * wide place; that is why "wide" goes through reader.Later, where a "place" read after it cannot
 * wipe it out.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Scenes;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Interface.Notation;

/// <summary><c>"place": "TR 16,104 300x84"</c>, or <c>"= Name"</c> for the place of another object beside it.</summary>
internal sealed class PlaceKey : INodeKey
{
    public string Key => "place";

    public void Read(SceneObject target, JToken value, SceneFileReader reader)
    {
        var text = reader.Read<string>(value, target) ?? "";
        if (text.StartsWith('='))
        {
            // The neighbour may stand further down and have no place yet, so the search is put
            // off. "= Name" leaves "Name" once the sign and the blank are cut.
            reader.Later(() => CopyPlace(target, text[1..].Trim(), value, reader));
        }
        else if (Parse(text, value, reader) is { } place)
        {
            Set(target, place);
        }
    }

    internal static Place? Parse(string text, JToken value, SceneFileReader reader)
    {
        if (Place.TryParse(text, out var place))
        {
            return place;
        }

        reader.Report.Mistake(value, $"\"{text}\" is not {Place.Example}. Anchors are {string.Join(", ", Enum.GetNames<Anchor>())}");
        return null;
    }

    private static void Set(SceneObject target, Place place)
    {
        var rectangle = Rectangle.Of(target);
        rectangle.Place = place;
        rectangle.WidePlace = null;
        rectangle.Take(place);
        // A FitContent is added where the place leaves a size to the content. One that is there
        // already is switched off for fixed sizes, or it would go on fitting the object.
        if (place.Width == Place.Fit || place.Height == Place.Fit || place.Width is null)
        {
            var fit = target.Get<FitContent>() ?? target.Add<FitContent>();
            (fit.Width, fit.Height) = (place.Width is null or Place.Fit, place.Height is null or Place.Fit);
        }
        else if (target.Get<FitContent>() is { } fit)
        {
            (fit.Width, fit.Height) = (false, false);
        }
    }

    private static void CopyPlace(SceneObject target, string name, JToken value, SceneFileReader reader)
    {
        // A missing parent, a missing neighbour and a neighbour without a place all end in the
        // same report, and the target stays as it was.
        if (target.Parent?.Find(name)?.Get<Rectangle>() is not { Place: { } place } other)
        {
            reader.Report.Mistake(
                value,
                $"there is no \"{name}\" with a place beside \"{target.Name}\"." + Suggest.For(name, target.Parent?.Children.Select(child => child.Name) ?? []));
            return;
        }

        Set(target, place);
        // This has to follow Set, which clears WidePlace.
        Rectangle.Of(target).WidePlace = other.WidePlace;
    }
}

/// <summary><c>"wide": "BR 200,185"</c>: what is different about the place in a wide window.</summary>
internal sealed class WideKey : INodeKey
{
    public string Key => "wide";

    public void Read(SceneObject target, JToken value, SceneFileReader reader)
    {
        if (PlaceKey.Parse(reader.Read<string>(value, target) ?? "", value, reader) is { } place)
        {
            reader.Later(() =>
            {
                var rectangle = Rectangle.Of(target);
                // A wide place alone is not enough: an object without an ordinary place gets
                // Place.All for it.
                rectangle.Place ??= Place.All;
                rectangle.WidePlace = place;
            });
        }
    }
}

/// <summary><c>"fill": true</c> covers the object above, <c>"fill": 16</c> leaves a margin.</summary>
internal sealed class FillKey : INodeKey
{
    public string Key => "fill";

    public void Read(SceneObject target, JToken value, SceneFileReader reader)
    {
        var margin = value.Type == JTokenType.Boolean ? 0f : reader.Read<float>(value, target);
        var rectangle = Rectangle.Of(target);
        rectangle.Place = Place.All with { Inset = new(margin) };
        rectangle.WidePlace = null;
        rectangle.Take(rectangle.Place);
        // The size now follows from the object above, so fitting to the content is switched off
        // both ways.
        if (target.Get<FitContent>() is { } fit)
        {
            (fit.Width, fit.Height) = (false, false);
        }
    }
}
