using Autofac;

namespace Gatehouse.Framework.Backend.Client;

public static class CallRegistration
{
    /// <summary>Lets the call factory make requests of this class, as long as the container lives.</summary>
    public static void Call<T>(this ContainerBuilder builder)
        where T : CallBase => builder.Register<T, T>(ignoreOverwrite: false);

    /// <summary>Gives a game's own requests to those who ask for the framework's.</summary>
    public static void CallInstead<TBase, TDerived>(this ContainerBuilder builder)
        where TBase : CallBase
        where TDerived : TBase => builder.Register<TBase, TDerived>(ignoreOverwrite: true);

    private static void Register<TAsked, TMade>(this ContainerBuilder builder, bool ignoreOverwrite)
        where TMade : TAsked
        where TAsked : CallBase
    {
        builder.RegisterType<TMade>();

        // Made by hand: there are dozens, and the container would take a while over each when the game starts.
        builder.RegisterBuildCallback(container =>
        {
            var factory = container.Resolve<CallFactory>();
            var creator = new CallCreator<TMade>(container.Resolve<TMade>);
            factory.Add(typeof(TAsked), creator, ignoreOverwrite);
            container.CurrentScopeEnding += (_, _) => factory.Remove(typeof(TAsked), creator);
        });
    }
}
