/*
 * Binds the ranking settings and controller on their own; the CallRefreshRanking request is bound
 * by DICoreServerInstaller.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Backend;

public sealed class DIRankingInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<RankingSettings>();
        builder.Single<RankingController>();
    }
}
