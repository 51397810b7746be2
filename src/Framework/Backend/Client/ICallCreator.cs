namespace Gatehouse.Framework.Backend.Client;

public interface ICallCreator
{
    CallBase CreateCall();
}

/// <summary>Lets the container make the requests of one class.</summary>
public sealed class CallCreator<T>(Func<T> create) : ICallCreator
    where T : CallBase
{
    public CallBase CreateCall() => create();
}
