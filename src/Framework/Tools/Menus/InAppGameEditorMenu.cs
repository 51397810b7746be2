/*
 * Lists goods of three kinds in collapsible sections, with a button for each that starts its
 * purchase. Enable takes the catalogue and the three purchase systems from the scene's services,
 * and DrawEditor reads them through DrawSection, so it may run only between Enable and Disable. A
 * press starts the matching Buy, which no one awaits: its outcome goes to the log, while the
 * section shows the system's LastPurchaseResult whenever it is drawn.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Monetisation.Store;

namespace Gatehouse.Framework.Tools.Menus;

/// <summary>Starts any purchase of the game by hand, and shows how the last one went.</summary>
public sealed class InAppGameEditorMenu : IGameEditorMenu
{
    private GameStaticModel? _gameData;
    private NativeInAppSystem? _store;
    private InAppSystem? _inApps;
    private InGameSystem? _inGames;
    private Vector2 _scrolled;
    private bool _isSkusOpen;
    private bool _isInAppsOpen;
    private bool _isInGamesOpen;

    public string Name => "InApp";

    public bool ShowInMenuBar => true;

    public void Enable(ILifetimeScope services)
    {
        _gameData = services.Resolve<GameStaticModel>();
        _store = services.Resolve<NativeInAppSystem>();
        _inApps = services.Resolve<InAppSystem>();
        _inGames = services.Resolve<InGameSystem>();
        (_scrolled, _isSkusOpen, _isInAppsOpen, _isInGamesOpen) = (Vector2.Zero, false, false, false);
    }

    public void Disable() => (_gameData, _store, _inApps, _inGames) = (null, null, null, null);

    public void DrawEditor(GameEditorUI ui)
    {
        _scrolled = ui.BeginScrollView(_scrolled);
        _isSkusOpen = DrawSection(ui, "Skus", _isSkusOpen, "Native InApp", _store!.LastPurchaseResult, _store.NativeInApps.Keys, sku => sku, Buy);
        _isInAppsOpen = DrawSection(
            ui, "InApps", _isInAppsOpen, "InApp", _inApps!.LastPurchaseResult, _gameData!.InApps.Values, pack => $"{pack.Code}({pack.Id})", Buy);
        _isInGamesOpen = DrawSection(
            ui, "InGames", _isInGamesOpen, "InGame", _inGames!.LastPurchaseResult, _gameData.InGames.Values, pack => $"{pack.Code}({pack.Id})", Buy);
        ui.Gui.EndScrollView();
    }

    /// <summary>
    /// Keeps no state of its own: the caller has to store the returned flag and pass it in again,
    /// or the section would not stay open.
    /// </summary>
    private static bool DrawSection<T>(
        GameEditorUI ui, string label, bool isOpen, string system, PurchaseResult last, IEnumerable<T> goods, Func<T, string> nameOf, Func<T, Task> buy)
    {
        isOpen = ui.StartCollapse(label, isOpen);
        if (isOpen)
        {
            // Null stands for a result that Describe has no words for, and then no label is drawn.
            if (Describe(last) is { } outcome)
            {
                ui.Gui.Label($"{system} {outcome}");
            }

            foreach (var good in goods)
            {
                if (ui.Gui.Button(nameOf(good)))
                {
                    // The purchase runs inside this frame only up to its first real wait; the rest
                    // of the panel is then drawn while it goes on.
                    buy(good).Forget();
                }
            }
        }

        ui.EndCollapse();
        return isOpen;
    }

    private static string? Describe(PurchaseResult result) => result switch
    {
        PurchaseResult.Error => "error",
        PurchaseResult.InProcess => "in process",
        PurchaseResult.Success => "success",
        PurchaseResult.Cancel => "canceled",
        _ => null,
    };

    private async Task Buy(string sku) => Log.Info($"native inapp result: {(await _store!.Purchase(sku)).Result}");

    private async Task Buy(InAppStaticModel pack)
    {
        // LastPurchaseResult is read after the wait, when Disable may already have set the field
        // to null, so the local keeps hold of the system.
        var system = _inApps!;
        await system.Purchase(pack, "STANDARD", () => true);
        Log.Info($"inapp result: {system.LastPurchaseResult}");
    }

    private async Task Buy(InGameStaticModel pack)
    {
        var system = _inGames!;
        await system.Purchase(pack, "Editor");
        Log.Info($"ingame result: {system.LastPurchaseResult}");
    }
}
