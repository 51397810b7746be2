/*
 * Registers the achievement system along with the settings that its constructor asks for, so a
 * scene needs only this one installer.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Metagame.Achievements;

/// <summary>For games that have achievements.</summary>
public sealed class AchievementInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<AchievementSettings>();
        builder.Single<AchievementSystem>();
    }
}
