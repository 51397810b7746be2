using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Json;

/// <summary>Knows the converter of each type, so that nobody asks all of them for every value.</summary>
/// <param name="converters">The first that claims a type has it.</param>
/// <param name="replaceLists">Replaces lists instead of adding to them, so that a record can be told the same thing twice.</param>
internal sealed class RecordResolver(JsonConverter[] converters, bool replaceLists) : DefaultContractResolver
{
    protected override JsonConverter? ResolveContractConverter(Type objectType) =>
        Array.Find(converters, converter => converter.CanConvert(objectType)) ?? base.ResolveContractConverter(objectType);

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var property = base.CreateProperty(member, memberSerialization);
        if (replaceLists && property.Writable && typeof(IList).IsAssignableFrom(property.PropertyType))
        {
            property.ObjectCreationHandling = ObjectCreationHandling.Replace;
        }

        return property;
    }
}
