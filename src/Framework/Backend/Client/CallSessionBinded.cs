using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Backend.Client;

/// <summary>A request that names the present session, behind its own parameters.</summary>
public abstract class CallSessionBinded(string command) : CallBase(command)
{
    protected const string Session = "session";

    [Inject]
    private void AddSession(CoreServerSettings serverSettings) => AddParameter(Session, serverSettings.Session);
}

/// <summary>A request that names the present session first.</summary>
public abstract class CallWithSession : CallSessionBinded
{
    protected CallWithSession(string command)
        : base(command) => AddParameter(Session, "");
}
