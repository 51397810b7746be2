using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Json;

/// <summary>Spells members as the texts do, and knows the converter of each type, so that nobody asks all of them for every value.</summary>
internal sealed class RecordResolver : DefaultContractResolver
{
    private readonly JsonConverter[] _converters;
    private readonly bool _replaceLists;

    /// <param name="converters">The first that claims a type has it.</param>
    /// <param name="replaceLists">Replaces lists instead of adding to them, so that a record can be told the same thing twice.</param>
    public RecordResolver(JsonConverter[] converters, bool replaceLists)
    {
        (_converters, _replaceLists) = (converters, replaceLists);
        NamingStrategy = new CamelCaseNamingStrategy();
    }

    protected override JsonConverter? ResolveContractConverter(Type objectType) =>
        Array.Find(_converters, converter => converter.CanConvert(objectType)) ?? base.ResolveContractConverter(objectType);

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var property = base.CreateProperty(member, memberSerialization);
        if (_replaceLists && property.Writable && typeof(IList).IsAssignableFrom(property.PropertyType))
        {
            property.ObjectCreationHandling = ObjectCreationHandling.Replace;
        }

        return property;
    }
}
