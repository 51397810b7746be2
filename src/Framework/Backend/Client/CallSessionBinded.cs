using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>A request that names the session which is current when it is sent.</summary>
public abstract class CallSessionBinded(string command) : CallBase(command)
{
    [Inject]
    private readonly CoreServerSettings _serverSettings = null!;

    public override void Call(Action<CallBase>? onOk = null, Action<CallBase>? onFail = null)
    {
        AddParameter("session", _serverSettings.Session);
        base.Call(onOk, onFail);
    }
}

/// <summary>A request that names the session which is current when it is made.</summary>
public abstract class CallWithSession(string command) : CallBase(command)
{
    [Inject]
    private void AddSession(CoreServerSettings serverSettings) => AddParameter("session", serverSettings.Session);
}
