using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Data;

/// <summary>A warehouse of objects that refer to each other, made of what a login has brought.</summary>
public interface IPlayerWarehouse
{
    /// <summary>Begins anew with the player's present records.</summary>
    void Refill();

    /// <summary>Links what waits for objects of this warehouse or another.</summary>
    bool ResolvePending();
}

/// <summary>Fills every such warehouse, then links their objects. It follows the login.</summary>
public sealed class TaskInitWarehouses : GameTask
{
    [Inject]
    private readonly IEnumerable<IPlayerWarehouse> _warehouses = null!;

    public override void DoStart()
    {
        var warehouses = _warehouses.ToList();
        warehouses.ForEach(warehouse => warehouse.Refill());
        warehouses.ForEach(warehouse => warehouse.ResolvePending());
        Complete();
    }
}
