using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Backend.Accounts;

public sealed class DIUserControllerInstaller : Installer
{
    [Field]
    private readonly UserController _userController = null!;

    public override void Install(ContainerBuilder builder) => builder.Existing(_userController);
}
