using Autofac;

namespace Gatehouse.Engine.Settings;

public static class SettingsRegistration
{
    /// <summary>Binds a record of the designer's settings, read on first use. Its name is the type's, unless another is given.</summary>
    public static void Settings<T>(this ContainerBuilder builder, string? name = null)
        where T : class, new() =>
        builder.Register(container => container.Resolve<SettingsFile>().Read<T>(name ?? typeof(T).Name)).SingleInstance();
}
