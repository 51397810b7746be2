/*
 * Sends an echo call to the server at the press of a button and shows how it went. DrawEditor
 * starts SendEcho without waiting for it; SendEcho writes _echo, and the label shows that text
 * when it is next drawn.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Backend;
using Gatehouse.Framework.Backend.Client;

namespace Gatehouse.Framework.Tools.Menus;

/// <summary>Asks the game server whether it listens.</summary>
public sealed class CoreServerGameEditorMenu : IGameEditorMenu
{
    private WebCallJsonEngine? _server;
    private Vector2 _scrolled;
    private string _echo = "";

    public string Name => "CoreServer";

    public bool ShowInMenuBar => true;

    public void Enable(ILifetimeScope services)
    {
        _server = services.ResolveOptional<WebCallJsonEngine>();
        (_scrolled, _echo) = (Vector2.Zero, "Not sent");
    }

    public void Disable() => _server = null;

    public void DrawEditor(GameEditorUI ui)
    {
        _scrolled = ui.BeginScrollView(_scrolled);
        ui.Gui.BeginHorizontal();
        if (ui.Gui.Button("Echo"))
        {
            SendEcho().Forget();
        }

        ui.Gui.Label(_echo);
        ui.Gui.EndHorizontal();
        ui.Gui.EndScrollView();
    }

    private async Task SendEcho()
    {
        _echo = "Sent, not replied";
        // The engine goes into a local before the wait, so Disable may clear the field meanwhile.
        // With no engine nothing is sent, and isOk is false.
        var isOk = _server is { } server && (await server.Send(new CallEcho { Voice = "Echo test string" }, server)).IsOk;
        _echo = isOk ? "echo success" : "echo fail";
    }
}
