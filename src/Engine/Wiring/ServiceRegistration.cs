using Autofac;
using Autofac.Builder;

namespace Gatehouse.Engine.Wiring;

/// <summary>Is called once when the container that holds it is wired, in the order of binding.</summary>
public interface IInitializable
{
    void Initialize();
}

/// <summary>Is called in every frame while the container that holds it lives.</summary>
public interface ITickable
{
    void Tick(float seconds);
}

public static class ServiceRegistration
{
    /// <summary>Binds one shared object as itself and as all its interfaces.</summary>
    public static IRegistrationBuilder<T, ConcreteReflectionActivatorData, SingleRegistrationStyle> Single<T>(
        this ContainerBuilder builder)
        where T : class =>
        builder.RegisterType<T>().AsSelf().AsImplementedInterfaces().SingleInstance();

    /// <summary>Binds an object that exists already, as what it is called here, as itself and as all its interfaces.</summary>
    public static IRegistrationBuilder<T, SimpleActivatorData, SingleRegistrationStyle> Existing<T>(
        this ContainerBuilder builder, T instance)
        where T : class =>
        builder.RegisterInstance(instance).As<T>().AsSelf().AsImplementedInterfaces().ExternallyOwned();
}
