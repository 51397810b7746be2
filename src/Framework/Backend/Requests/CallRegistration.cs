using Autofac;

namespace Gatehouse.Framework.Backend.Requests;

public static class CallRegistration
{
    /// <summary>Lets the call factory make requests of this class.</summary>
    public static void Call<T>(this ContainerBuilder builder)
        where T : CallBase
    {
        builder.RegisterType<T>();

        // Made by hand: there are dozens, and the container would take a while over each when the game starts.
        builder.RegisterBuildCallback(container => _ = new CallCreator<T>(container.Resolve<CallFactory>(), container.Resolve<T>));
    }
}
