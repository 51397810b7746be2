using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Framework.Presentation.Buttons;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>A button of the prison's menus. It lights up while it is held, and lists can be moved by it.</summary>
public class PrisonButtonBase : ButtonBase
{
    protected override ButtonFeel Feel { get; } = new(1f, Color.White, 0.5f, 0.1f);

    protected override bool HoldsScroll => false;
}
