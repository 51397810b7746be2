using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Game;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Benchmarks;

/// <summary>The whole game without a window, in the first prison.</summary>
internal sealed class PlayedPrison : IDisposable
{
    private readonly PlayerFolder _folder;

    /// <param name="isBuilt">Everything stands, and everybody is there. Otherwise a new game begins, for somebody who knows it already.</param>
    /// <param name="folder">Where it is kept. What was played there before goes on.</param>
    public PlayedPrison(bool isBuilt = true, PlayerFolder? folder = null)
    {
        _folder = folder ?? PlayerFolder.Passing();
        if (!Directory.Exists(_folder.Root))
        {
            Prepare(isBuilt);
        }

        Host = new HeadlessHost(new Clock(), ContentFolder.Find(), Libraries.All, new PlayerFolderModule(_folder));
        Enter(Host);
    }

    public HeadlessHost Host { get; }

    /// <summary>Starts the game and waits until it is played.</summary>
    public static void Enter(Host host)
    {
        host.Scenes.Open("Boot");
        while (host.Scenes.Find<GameSystem>() is not { IsPlaying: true })
        {
            host.RunFrame(HeadlessHost.FrameTime);
        }
    }

    public T Get<T>()
        where T : notnull => Host.Scenes.Active!.Services!.Container.Resolve<T>();

    /// <summary>Lets so many inmates share the cells, and brings them in.</summary>
    public void FillCells(int crowd)
    {
        var cells = Get<ZonesSystem>().FindByZoneType(ZoneType.Cell);
        foreach (var kind in cells.Select(cell => cell.Model.Template).Distinct())
        {
            typeof(ZoneStaticModel).GetProperty(nameof(kind.Capacity))!.SetValue(kind, (crowd / cells.Count) + 1);
        }

        FillCells();
    }

    /// <summary>Puts an inmate into every free bed.</summary>
    public void FillCells()
    {
        var prisoners = Get<PrisonersSystem>();
        foreach (var cell in Get<ZonesSystem>().ZonesInScene.OfType<CellController>())
        {
            while (cell.HasFreeSpot)
            {
                var prisoner = prisoners.Create(cell.DangerType)!;
                prisoners.PutIntoCell(prisoner, cell);
                prisoner.StartThinking();
            }
        }
    }

    public void Dispose()
    {
        Host.Dispose();
        _folder.Dispose();
    }

    private void Prepare(bool isBuilt)
    {
        if (isBuilt)
        {
            BuiltPrisons.Write(_folder, "PRISON_00");
        }
        else
        {
            BuiltPrisons.EndTutorials(_folder);
        }
    }
}
