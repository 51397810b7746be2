using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;

namespace Gatehouse.Framework.Presentation.Menus;

/// <summary>Prepares the interface, once for as long as its scene stands.</summary>
public sealed class TaskInitializeUi : GameTask
{
    [Inject(Optional = true)]
    private readonly UISystem? _uiSystem = null;

    public override void DoStart()
    {
        DontRunAgain = true;
        _uiSystem?.Initialize();
        Complete();
    }
}
