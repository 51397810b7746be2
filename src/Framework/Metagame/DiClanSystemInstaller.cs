/*
 * Binds IClanMember to ClanMember and registers the converter for members.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Metagame;

public sealed class DiClanSystemInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        // Without SingleInstance Autofac makes a new member at each resolve, so members share no
        // state.
        builder.RegisterType<ClanMember>().As<IClanMember>();
        builder.Single<ClanMemberJsonCreationConverter>();
    }
}
