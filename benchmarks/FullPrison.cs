/*
 * Boots the game without a window and brings its prison to the state that others want to measure.
 * The constructor plays frames until the game is being played, and only then asks for the zones
 * and raises them. FillCells can follow, and Dispose ends the host.
 */
using Autofac;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.Game;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Benchmarks;

/// <summary>The whole game without a window, in a prison where every room stands at its best.</summary>
internal sealed class FullPrison : IDisposable
{
    public FullPrison()
    {
        Host.Scenes.Open("Boot");
        while (Host.Scenes.Find<GameSystem>() is not { IsPlaying: true })
        {
            Host.RunFrame(HeadlessHost.FrameTime);
        }

        foreach (var zone in Get<ZonesSystem>().ZonesInScene)
        {
            zone.Build.LevelUpInstantly();
        }
    }

    public HeadlessHost Host { get; } = new(new Clock(), ContentFolder.Find(), Libraries.All);

    /// <summary>
    /// Asks the scene that is active at the moment of the call, so a service kept from before a
    /// change of scene belongs to the old one.
    /// </summary>
    public T Get<T>()
        where T : notnull => Host.Scenes.Active!.Services!.Container.Resolve<T>();

    /// <summary>Puts an inmate into every free bed.</summary>
    public void FillCells()
    {
        var prisoners = Get<PrisonersSystem>();
        foreach (var cell in Get<ZonesSystem>().ZonesInScene.OfType<CellController>())
        {
            while (cell.HasFreeSpot)
            {
                // The inmate is made for the danger type of his cell. The loop ends because each
                // one put in takes a free spot.
                prisoners.PutIntoCell(prisoners.Create(cell.DangerType)!, cell);
            }
        }
    }

    public void Dispose() => Host.Dispose();
}
