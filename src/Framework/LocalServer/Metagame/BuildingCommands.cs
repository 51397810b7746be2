/*
 * Runs the building commands of the client against the game's own rules. Each entry in Commands
 * pairs a name with a small operation, and Do gives them all the same frame: it loads the rules
 * from the account, sets the time, runs the operation, and copies the outcome back into the
 * account. Only a successful operation is kept.
 */
using System.Collections.Immutable;
using Gatehouse.Engine;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame.Buildings.Rules;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>Builds by the same rules as the game, with the server's own records.</summary>
internal sealed class BuildingCommands(ServerRecords records, GameDataFile gameData, IClock clock) : ICommandFamily
{
    private const string Kind = "buildings";
    private const string Characters = "characters";
    private const string CollectCommand = "Collect";

    private delegate BuildingOperationRecord Operation(BuildingsController rules, string id, ServerRequest request);

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
    [
        Command("Create", static (rules, id, request) => rules.Create(id, request.Text("templateId"))),
        Command("CreateMainBuilding", static (rules, id, _) => rules.Create(id, id)),
        Command("CreateInstantly", static (rules, id, request) => rules.CreateInstantly(id, request.Text("templateId"))),
        Command("LevelUp", static (rules, id, _) => rules.Build(id, NextLevel(rules, id))),
        Command("LevelUpInstantly", static (rules, id, _) => rules.BuildInstantly(id, NextLevel(rules, id))),
        Command("CancelLevelUp", static (rules, id, _) => rules.CancelWithinCapacity(id)),
        Command("FinishLevelUp", static (rules, id, _) => rules.FinishBuild(id)),
        Command("FinishLevelUpInstantly", static (rules, id, _) => rules.FinishBuildInstantly(id)),
        Command("Boost", static (rules, id, _) => rules.Production.BoostProduction(id)),
        Command("Produce", static (rules, id, _) => rules.Production.Produce(id)),
        Command(CollectCommand, static (rules, id, _) =>
        {
            // Produces first, so that what this adds can be collected as well. Its record is
            // dropped: CollectResources alone decides whether the command succeeds.
            rules.Production.Produce(id);
            return rules.Production.CollectResources(id);
        }),
    ];

    /// <summary>
    /// A building at level 2 gives 3. One that the registry does not know counts as level 0 and
    /// gives 1.
    /// </summary>
    private static int NextLevel(BuildingsController rules, string id) => (rules.Registry.GetData(id)?.Level ?? 0) + 1;

    private (string Path, Func<ServerRequest, JObject> Answer) Command(string name, Operation operate) =>
        ($"BuildingService/{name}", request => Do(name, operate, request));

    private JObject Do(string name, Operation operate, ServerRequest request)
    {
        var account = request.Account;
        var rules = gameData.RulesOf(account);
        var registry = rules.Registry;
        registry.Time = request.Time("Time", clock, ErrorCodes.BuildingsInvalidTime);
        // A request without an id means the main building.
        var id = request.Has("Id") ? request.Text("Id") : registry.MainBuildingId;
        var record = operate(rules, id, request);
        // The rules worked on a copy, so leaving here, before Keep, undoes whatever the operation
        // had changed.
        if (!record.Success)
        {
            throw new RefusalException(record.ErrorCode);
        }

        // Brings the outcome back from that copy. The amounts are looked up for the resources the
        // account already lists: if the operation left 70 of 100 wood in the registry, the account
        // gets 70.
        account = account.Learn(record.Xp, gameData.Characters).With(Kind, registry.Buildings) with
        {
            Resources = account.Resources.ToImmutableSortedDictionary(resource => resource.Key, resource => registry.Resources.Get(resource.Key)),
        };
        records.Keep(account);
        // The main character goes along with the building because the operation may have brought
        // experience.
        var reply = ServerReply.Changes(account, (Kind, id), (Characters, GameDynamicModel.MainPlayerId));
        if (name == CollectCommand)
        {
            reply["productionValue"] = record.Amount;
        }

        return reply;
    }
}
