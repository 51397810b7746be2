namespace Gatehouse.Framework.Backend.Requests;

public interface ICallCreator
{
    CallBase? CreateCall();
}

/// <summary>Lets the container make the requests of one class.</summary>
public sealed class CallCreator<T> : ICallCreator
    where T : CallBase
{
    private readonly Func<T> _create;

    public CallCreator(CallFactory callFactory, Func<T> create)
    {
        _create = create;
        callFactory.Add(typeof(T), this, ignoreOverwrite: false);
    }

    public CallBase CreateCall() => _create();
}

/// <summary>Gives a game's own requests to those who ask for the framework's.</summary>
public sealed class CallFactoryOverwrite<TBase, TDerived> : ICallCreator
    where TBase : CallBase
    where TDerived : TBase
{
    private readonly Func<TDerived> _create;

    public CallFactoryOverwrite(CallFactory callFactory, Func<TDerived> create)
    {
        _create = create;
        callFactory.Add(typeof(TBase), this, ignoreOverwrite: true);
    }

    public CallBase CreateCall() => _create();
}
