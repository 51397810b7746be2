using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Startup.Screens;

/// <summary>Says which file of the game's data keeps the game from going on.</summary>
public sealed class BrokenDataPopup : StartPopup
{
    [Field]
    private readonly Label _mistakeLabel = null!;

    public string Mistake { set => _mistakeLabel.Text = value; }
}
