using Newtonsoft.Json;

namespace Gatehouse.Engine.Interface.Notation;

/// <summary>Lets scene files name a picture where a component wants one.</summary>
internal sealed class SpriteConverter(Sprites sprites) : JsonConverter<Sprite>
{
    public override Sprite? ReadJson(JsonReader reader, Type objectType, Sprite? existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        reader.Value is string name ? sprites.Find(name) : null;

    public override void WriteJson(JsonWriter writer, Sprite? value, JsonSerializer serializer) => writer.WriteValue(value?.Name);
}
