using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>Lets the label that carries it say what is lacking, or nothing.</summary>
public sealed class AlertMessageWidget : Component
{
    /// <param name="key">None for nothing.</param>
    public void ShowMessage(string? key)
    {
        Object.Active = key is not null;
        Object.Get<TextLocalize>()!.Localize(key ?? "");
    }
}
