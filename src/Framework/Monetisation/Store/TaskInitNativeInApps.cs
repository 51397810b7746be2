using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>Opens the shop, again with every start. Nobody waits until the store has answered.</summary>
public sealed class TaskInitNativeInApps : GameTask
{
    [Inject]
    private readonly NativeInAppSystem _store = null!;

    [Inject]
    private readonly InAppSystem _inApps = null!;

    [Inject]
    private readonly SalesSystem _sales = null!;

    [Inject]
    private readonly InGameSystem _inGames = null!;

    public override void DoStart()
    {
        _store.Initialize().Forget();
        _inApps.Initialize();
        _sales.Initialize();
        _inGames.Initialize();
        Complete();
    }
}
