using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.Menus.Widgets;

namespace Gatehouse.Prison.Menus.Shop;

/// <summary>Leads to a page of the shop, and is lit while the player looks at it.</summary>
public sealed class ShopTabButton : PrisonButtonBase
{
    [Field]
    private readonly Color _litColor = Color.White;

    private Color _color;

    [Field]
    public Rectangle SubMenuToTab { get; private set; } = null!;

    public void SetLit(bool isLit) => GroundColor = isLit ? _litColor : _color;

    protected override void OnCreate()
    {
        base.OnCreate();
        _color = GroundColor;
    }
}
