/*
 * Registers the analytics settings and the services that work with them in the container, from the
 * file and the providers to the controller and the checks.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Analytics.Services;

namespace Gatehouse.Framework.Analytics;

public sealed class AnalyticsInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<AnalyticsSettings>();
        // The name is given because it differs from the type's, which ends in "Settings"; the same
        // goes for the next line.
        builder.Settings<AnalyticsFileSettings>("AnalyticsFile");
        builder.Settings<PrimaryAnalyticsSettings>("PrimaryAnalytics");
        builder.Settings<AssertionSystemSettings>();
        builder.Single<AnalyticsFile>();
        builder.Single<PrimaryAnalyticsProvider>();
        builder.Single<SocialAnalyticsProvider>();
        builder.Single<AttributionAnalyticsProvider>();
        builder.Single<AnalyticsController>();
        builder.Single<AssertionSystem>();
        builder.Single<MissingRecords>();
    }
}
