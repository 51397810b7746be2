using System.Diagnostics;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Waiting;
using Gatehouse.KilledWriter;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Menus.Shop;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Benchmarks;

/// <summary>
/// Plays a full prison and buys one thing after the other, until somebody kills him. Before each purchase he writes down what
/// he will have then; the purchase before is done by that time.
/// </summary>
internal static class Shopper
{
    public const string Option = "--shop";

    private const string RoomId = "P00_CELL_01";
    private const float MostSeconds = 10;

    /// <summary>Starts a shopper in a process of his own.</summary>
    public static Process Start(string folder) => Process.Start(Trial.StartOf(typeof(Shopper).Assembly.Location, Option, folder))!;

    public static void Play(string folder)
    {
        using var prison = new PlayedPrison(folder: new PlayerFolder(folder));
        Console.WriteLine("The game is played");

        // What was paid for before the last kill is delivered now.
        prison.Host.Run(1);
        var (currency, room) = (prison.Get<CurrencyService>(), prison.Get<ZonesSystem>().Find(RoomId)!);
        for (var owned = Look(); ;)
        {
            Console.WriteLine(owned);
            Buy(owned with { Gems = owned.Gems + 200 }, BuyPack);
            if (!room.Build.IsBuilding)
            {
                room.Load(0, null);
                Buy(owned with { MoneySpent = owned.MoneySpent + (int)room.Build.Price, IsBuilding = true }, () => room.Build.TryBuyLevel());
            }

            Buy(owned with { Gems = owned.Gems - room.Build.GemsPrice, IsBuilding = false }, () => room.Build.TryFinishWithGems());

            void Buy(Belongings next, Action purchase)
            {
                Console.WriteLine(next);
                purchase();

                // It is saved in the frame after the purchase.
                var waited = 0f;
                do
                {
                    prison.Host.Run(0.1f);
                    waited += 0.1f;
                }
                while (Look() != next && waited < MostSeconds);
                owned = Look() == next ? next : throw new InvalidOperationException($"There should be {next}, but there is {Look()}");
            }
        }

        // Income counts on both sides, so that only what was paid remains.
        Belongings Look() => new(
            currency.Gems, (int)Math.Round(currency.AccumulatedMoney - currency.Money), room.Build.IsBuilding,
            prison.Get<ZonesSystem>().ZonesInScene.Where(zone => zone != room).Sum(zone => zone.Model.Level),
            prison.Get<WorkersSystem>().GetAllWorkersHiredCount());

        void BuyPack()
        {
            prison.Get<ShopService>().Buy(prison.Get<PrisonGameStaticModel>().InApps["offer_start_pack"]).Forget();
            prison.Host.Run(0.5);
            var button = prison.Host.Scenes.FindByName("BuyNowButton")!.Get<Rectangle>()!;
            prison.Get<PlayerInput>().Click(button.MiddleOnScreen);
        }
    }

    private sealed record Belongings(int Gems, int MoneySpent, bool IsBuilding, int Levels, int Staff);
}
