using Gatehouse.Engine;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.World.Effects;
using Gatehouse.Prison.World.Garbage;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Prisoners;

/// <summary>Knows all prisoners, and who lives in which cell.</summary>
public sealed class PrisonersSystem
{
    private readonly PeopleSystem _people;
    private readonly PrisonLevelsSystem _levels;
    private readonly ZonesSystem _zones;
    private readonly PrisonersSettings _settings;
    private readonly NecesitiesSettings _necesities;
    private readonly GarbageSystem _garbage;
    private readonly CurrencyService _currency;
    private readonly FxService _effects;
    private readonly List<PrisonerController> _prisoners = [];

    public PrisonersSystem(
        PeopleSystem people,
        PrisonLevelsSystem levels,
        ZonesSystem zones,
        PrisonersSettings settings,
        NecesitiesSettings necesities,
        GarbageSystem garbage,
        CurrencyService currency,
        FxService effects,
        Chance chance)
    {
        (_people, _levels, _zones, _settings, _necesities) = (people, levels, zones, settings, necesities);
        (_garbage, _currency, _effects, Chance) = (garbage, currency, effects, chance);
        foreach (var danger in Enum.GetValues<Danger>())
        {
            people.Register(danger.ToPeopleType(), model => new PrisonerController(model, people, this));
        }
    }

    /// <summary>A prisoner has brought money with him.</summary>
    public event Action<PrisonerController, double>? EntryMoneyReceived;

    /// <summary>A prisoner has served his sentence. The flag says whether the player hears of it.</summary>
    public event Action<PrisonerController, bool>? Reformed;

    /// <summary>A prisoner needs a guard or a doctor, and goes on calling in every frame.</summary>
    public event Action<PrisonerController>? Calling;

    public IReadOnlyList<PrisonerController> Prisoners => _prisoners;

    internal Chance Chance { get; }

    internal PrisonLevelModel Level => _levels.LoadedPrisonLevel!.Model;

    /// <summary>Brings in a prisoner. He stands at the gate, and waits for the start of his thoughts.</summary>
    public PrisonerController? Create(Danger danger)
    {
        var prisoner = (PrisonerController?)_people.Spawn(_people.GenerateUniqueId(), danger.ToPeopleType());
        if (prisoner is not null)
        {
            _prisoners.Add(prisoner);
            prisoner.Navigation.Teleport(_levels.LoadedPrisonLevel?.View?.ExitPoint?.WorldPosition ?? default);
        }

        return prisoner;
    }

    public void Remove(PrisonerController prisoner)
    {
        if (_prisoners.Remove(prisoner))
        {
            FreeFromCell(prisoner);
            _people.Despawn(prisoner.Id);
        }
    }

    public void Dispose()
    {
        foreach (var prisoner in _prisoners.ToArray())
        {
            Remove(prisoner);
        }
    }

    public PrisonerController? Find(int id) => _people.Find(id) as PrisonerController;

    /// <summary>Those of that danger who need a cell. Whoever is on his way home soon frees his.</summary>
    public int CalculatePrisonersCountByType(Danger danger) =>
        _prisoners.Count(prisoner => prisoner.Danger == danger && prisoner.State != PrisonerFsmState.Exit);

    public void AssignToCell(PrisonerController prisoner, CellController cell)
    {
        FreeFromCell(prisoner);
        cell.AssignPrisoner(prisoner.Id);
        if (cell.Prisoners.Contains(prisoner.Id))
        {
            prisoner.PrisonerModel.CellId = cell.Id;
        }
    }

    /// <summary>Puts somebody into a cell without a walk, on a free slot while there is one.</summary>
    public void PutIntoCell(PrisonerController prisoner, CellController cell)
    {
        if (cell.HasFreeSpot
            && (cell.FindRandomFreeSlot() ?? cell.Slots.GetRandomSlot(static slot => slot.Type == SlotType.Prisoner)) is { View: { } place } slot)
        {
            prisoner.Slots.AssignSlot(slot);
            prisoner.Navigation.Teleport(place.Position);
            AssignToCell(prisoner, cell);
        }
    }

    public void FreeFromCell(PrisonerController prisoner)
    {
        FindCell(prisoner)?.FreePrisoner(prisoner.Id);
        prisoner.PrisonerModel.CellId = PrisonerModel.NoCellId;
    }

    /// <summary>The first cell with room for somebody of that danger.</summary>
    public CellController? FindFreeCell(Danger danger) => FindFreeCells(danger).FirstOrDefault();

    public IEnumerable<CellController> FindFreeCells(Danger danger) =>
        _zones.ZonesInScene.OfType<CellController>().Where(cell => cell.HasFreeSpot && cell.DangerType == danger);

    /// <summary>Lets go who has served his sentence.</summary>
    public void CheckPrisonersSentences()
    {
        foreach (var prisoner in _prisoners.ToArray())
        {
            if (prisoner.HasFinishedSentence)
            {
                prisoner.Exit();
            }
        }
    }

    /// <summary>How angry the prisoners are on average, from 0 to 1.</summary>
    public float CalculateGlobalStatus() =>
        _prisoners.Count == 0 ? 0f : _prisoners.Sum(static prisoner => prisoner.Necesities.AngryProgress) / _prisoners.Count;

    /// <summary>Counts somebody who leaves at the end of his sentence.</summary>
    public void ReformPrisoner(PrisonerController prisoner, bool showAlert)
    {
        _levels.LoadedPrisonLevel?.RegisterReformedPrisoners(prisoner.Danger, 1);
        Reformed?.Invoke(prisoner, showAlert);
    }

    public void ReceiveEntryMoney(PrisonerController prisoner)
    {
        var money = prisoner.Model.Template.InitialMoney;
        Receive(prisoner, money);
        EntryMoneyReceived?.Invoke(prisoner, money);
    }

    public void Receive(PrisonerController prisoner, double money)
    {
        _effects.ShowMoneyFeedback(prisoner.View!.Position, money);
        _currency.AddMoney(money);
    }

    public void OnGameMinuteElapsed(int unifiedTime)
    {
        foreach (var prisoner in _prisoners)
        {
            prisoner.Necesities.OnGameMinuteElapsed(unifiedTime);
        }
    }

    /// <summary>Draws who becomes violent, and counts the hours of those in isolation.</summary>
    public void OnGameHourElapsed()
    {
        foreach (var prisoner in _prisoners.ToArray())
        {
            prisoner.OnGameHourElapsed();
        }

        ServeByTheHour();
    }

    public void OnGameDayElapsed()
    {
        foreach (var prisoner in _prisoners)
        {
            prisoner.PrisonerModel.DaysInPrison++;
        }
    }

    /// <summary>Everybody may have a meal.</summary>
    public void OnEatTimeStarts() => _prisoners.ForEach(static prisoner => prisoner.PrisonerModel.HasEated = false);

    /// <summary>Whoever waits for a doctor eats, sleeps and goes home first.</summary>
    public void LeaveInfirmaryLine()
    {
        var line = _zones.FindFirstByZoneType(ZoneType.Infirmary)?.Queue;
        line?.Close();
        line?.Open();
    }

    /// <summary>Everybody may have a shower.</summary>
    public void OnShowerTimeStarts() => _prisoners.ForEach(static prisoner => prisoner.PrisonerModel.HasShowered = false);

    /// <summary>Lamps, cameras and the like are good for everybody in their room.</summary>
    private void ServeByTheHour()
    {
        foreach (var room in _zones.ZonesInScene)
        {
            var pieces = room.Hierarchy.Find(static piece => piece is { IsBuilt: true, Model.Template.IsPassive: true });
            foreach (var body in pieces.Count > 0 ? room.View!.PeopleInside : [])
            {
                var prisoner = body.Object.Get<PeopleView>()?.Controller as PrisonerController;
                pieces.ForEach(piece => prisoner?.Necesities.Gain(piece.Jobs.GetReward));
            }
        }
    }

    internal void Call(PrisonerController prisoner) => Calling?.Invoke(prisoner);

    internal CellController? FindCell(PrisonerController prisoner) => _zones.Find(prisoner.PrisonerModel.CellId) as CellController;

    internal PrisonerNecesitiesSubController CreateNecesities(PrisonerController prisoner) =>
        new(prisoner.Id, _settings.Of(prisoner.Danger), _necesities, _garbage, Chance);
}
