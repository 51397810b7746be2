using Autofac;

namespace Gatehouse.Framework.Backend.Requests;

public static class CallRegistration
{
    /// <summary>Lets the call factory make requests of this class.</summary>
    public static void Call<T>(this ContainerBuilder builder)
        where T : CallBase
    {
        builder.RegisterType<T>();
        builder.RegisterType<CallCreator<T>>().SingleInstance().AutoActivate();
    }
}
