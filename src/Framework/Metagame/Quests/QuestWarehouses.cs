/*
 * Holds the built quests and groups, and links them by id. Quests must be registered before the
 * groups are resolved.
 */
using Gatehouse.Framework.Data;

namespace Gatehouse.Framework.Metagame.Quests;

public sealed class QuestsWarehouse : DataWarehouse<Quest>;

/// <summary>Gives each group the quests that its record names.</summary>
public sealed class QuestsGroupsWarehouse(QuestsWarehouse quests) : DataWarehouse<QuestGroup>
{
    public override bool ResolveReferences(QuestGroup model)
    {
        // A missing quest doesn't stop the loop: the others are still linked, and false reports
        // the gap.
        var isWhole = true;
        foreach (var id in model.Data.Quests)
        {
            if (quests.Find(id) is { } quest)
            {
                model.Quests[id] = quest;
            }
            else
            {
                isWhole = false;
            }
        }

        return isWhole;
    }
}
