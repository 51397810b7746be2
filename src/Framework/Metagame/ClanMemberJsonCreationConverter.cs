using Gatehouse.Framework.Data.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Metagame;

/// <summary>Lets clan records name their members by interface.</summary>
public sealed class ClanMemberJsonCreationConverter(Func<IClanMember> clanMemberFactory) : JsonCreationConverter<IClanMember>
{
    public override IClanMember Create(Type objectType, JObject jObject) => clanMemberFactory();
}
