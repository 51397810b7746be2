/*
 * Shows the player's id and resources, and changes the login by storing another LocalUserId and
 * then announcing a SyncErrorEvent. Enable copies the stored id into the text field, so Relogin
 * with the text untouched uses the same id again. DrawEditor only notes which button was pressed
 * and leaves the work to StartAnew at its end.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Tools.Menus;

/// <summary>Shows who plays and what he has, and lets this device register anew or log in as somebody else.</summary>
public sealed class PlayerInfoGameEditorMenu : IGameEditorMenu
{
    private GameStaticModel? _gameData;
    private UserController? _userController;
    private UserModel? _player;
    private MessageBusController? _messageBus;
    private Vector2 _scrolled;
    /// <summary>
    /// Enable leaves this flag alone, so the section is as it was when the menu opens again.
    /// </summary>
    private bool _isResourcesOpen;
    private string _newLocalUserId = "";

    public string Name => "Player";

    public bool ShowInMenuBar => true;

    public void Enable(ILifetimeScope services)
    {
        _gameData = services.Resolve<GameStaticModel>();
        _userController = services.Resolve<UserController>();
        _player = services.Resolve<UserModel>();
        _messageBus = services.Resolve<MessageBusController>();
        (_scrolled, _newLocalUserId) = (Vector2.Zero, _gameData.LocalUserId);
    }

    public void Disable() => (_gameData, _userController, _player, _messageBus) = (null, null, null, null);

    public void DrawEditor(GameEditorUI ui)
    {
        _scrolled = ui.BeginScrollView(_scrolled);
        ui.Gui.BeginHorizontal();
        // Both buttons are drawn before either answer is looked at; joined by || in one condition,
        // a press on the first would skip drawing the second.
        var (registers, logsIn) = (ui.Gui.Button("Register"), ui.Gui.Button("Relogin"));
        ui.Gui.EndHorizontal();
        _newLocalUserId = ui.TextField("LocalUserId", _newLocalUserId);
        ui.Gui.Label($"ID: {_player?.IdUser}");
        _isResourcesOpen = ui.StartCollapse("Resources", _isResourcesOpen);
        if (_isResourcesOpen)
        {
            foreach (var resource in _gameData!.Resources.Keys)
            {
                ui.Gui.Label($"{resource} {_userController!.GetResourceAmount(resource)}");
            }
        }

        ui.EndCollapse();
        ui.Gui.EndScrollView();
        // Waits until each group is closed, so whatever Notify sets off can't disturb a half-drawn
        // panel or clear fields that the drawing still reads.
        if (registers || logsIn)
        {
            StartAnew(registers ? "" : _newLocalUserId);
        }
    }

    /// <summary>The game restarts, and its login registers a player when there is no id.</summary>
    private void StartAnew(string userId)
    {
        // The id comes before the message: a listener that acts at once would otherwise still find
        // the old one.
        _gameData!.LocalUserId = userId;
        _messageBus!.Notify(new SyncErrorEvent(0));
    }
}
