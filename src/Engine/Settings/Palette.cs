using System.Globalization;
using Gatehouse.Engine.Files;
using Newtonsoft.Json;

namespace Gatehouse.Engine.Settings;

/// <summary>The colours that designers call by name: the record "Palette" of the settings.</summary>
public sealed class Palette(Lazy<SettingsFile> settings)
{
    private readonly Lazy<Dictionary<string, Color>> _colors = new(() => settings.Value.Read<Dictionary<string, Color>>("Palette"));

    /// <summary>Reads "#RRGGBB", a name, or a name with a part of its strength: "Red 60%".</summary>
    /// <exception cref="FormatException">There is no such colour; the message says which there are.</exception>
    public Color Parse(string text)
    {
        if (Color.TryParse(text, out var color))
        {
            return color;
        }

        var words = text.Split(' ', 2);
        var strength = 100f;
        if (text.StartsWith('#') || (words.Length == 2 && !float.TryParse(words[1].TrimEnd('%'), CultureInfo.InvariantCulture, out strength)))
        {
            return Color.Parse(text);
        }

        return _colors.Value.TryGetValue(words[0], out color)
            ? color.WithAlpha(color.A / 255f * strength / 100f)
            : throw new FormatException($"there is no colour \"{words[0]}\"." + Suggest.For(words[0], _colors.Value.Keys));
    }
}

/// <summary>Lets scene files write colours by their names.</summary>
internal sealed class PaletteConverter(Palette palette) : JsonConverter<Color>
{
    public override Color ReadJson(JsonReader reader, Type objectType, Color existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        palette.Parse(reader.Value as string ?? "");

    public override void WriteJson(JsonWriter writer, Color value, JsonSerializer serializer) => writer.WriteValue(value.ToString());
}
