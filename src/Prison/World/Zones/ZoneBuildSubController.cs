using Gatehouse.Engine.Logging;
using Gatehouse.Framework.World;

namespace Gatehouse.Prison.World.Zones;

/// <summary>Raises a zone's level: at once, or as a job that advances with every builder at work.</summary>
public sealed class ZoneBuildSubController(ZoneController zone)
{
    private BuildJobController? _buildJob;

    public bool CanLevelUp => !zone.Model.IsAtMaxLevel;

    public bool IsBuilding => _buildJob is { IsWorking: true };

    /// <summary>From 0 to 1.</summary>
    public float Progress => IsBuilding ? _buildJob!.Progress : 1f;

    /// <summary>In seconds, at the present speed.</summary>
    public float RemainingTime => IsBuilding ? _buildJob!.RemainingDuration : 0f;

    /// <summary>The number of builders at work.</summary>
    public int SpeedLevel => _buildJob?.SpeedLevel ?? 0;

    /// <summary>What the next level costs.</summary>
    public double Price => Model.Template.MoneyCost.At(Model.Level + 1);

    /// <summary>What it costs in gems not to wait for the running job.</summary>
    public int GemsPrice => zone.Zones.TimeToGems.GetGemsCost(RemainingTime);

    public bool HasEnoughEnergy => zone.Zones.Energy.HasEnoughFor(zone);

    public bool HasEnoughWater => zone.Zones.Water.HasEnoughFor(zone);

    private ZoneModel Model => zone.Model;

    /// <summary>Pays for the next level and lets the work begin.</summary>
    /// <returns>False, and nothing is paid, when anything is lacking or the zone is being worked on already.</returns>
    public bool TryBuyLevel()
    {
        if (!CanLevelUp || IsBuilding || !HasEnoughEnergy || !HasEnoughWater || !zone.Zones.Currency.TrySpendMoney(Price))
        {
            return false;
        }

        LevelUp();
        return true;
    }

    /// <summary>Pays gems, and the running job is done.</summary>
    /// <returns>False, and nothing is paid, when there are too few, or no job is running.</returns>
    public bool TryFinishWithGems()
    {
        if (!IsBuilding || !zone.Zones.Currency.TrySpendGems(GemsPrice))
        {
            return false;
        }

        Finish();
        return true;
    }

    public void LevelUp()
    {
        if (!CanLevelUp)
        {
            return;
        }

        Log.Info($"Starting level up operation for zone {zone.Id}");
        var duration = Model.Template.BuildDuration.At(Model.Level + 1);
        if (duration > 0f)
        {
            _buildJob = new BuildJobController(zone.Zones.Settings.BuildSpeedFactors, duration);
            _buildJob.Started += OnStarted;
            _buildJob.Updated += progress => zone.View?.ShowProgress(progress);
            _buildJob.Finished += Finish;
            _buildJob.StartJob();
        }
        else
        {
            Finish();
        }
    }

    /// <summary>Ends the running job at once, done or not.</summary>
    public void FinishBuildingProcess()
    {
        if (IsBuilding)
        {
            Finish();
        }
    }

    public void SetSpeedLevel(int builders) => _buildJob?.SetSpeedLevel(builders);

    public BuildJobSaveModel? Save() => _buildJob?.Save();

    /// <summary>Takes up a saved job, whose builders have yet to come. The saved level counts every finished one already.</summary>
    public void Load(BuildJobSaveModel? saved)
    {
        if (saved is not null && saved.Duration > saved.TimeElapsed)
        {
            LevelUp();
            _buildJob?.Load(saved with { SpeedLevel = 0 });
        }
    }

    public void Dispose() => _buildJob = null;

    internal void Tick(float deltaTime) => _buildJob?.Tick(deltaTime);

    private void OnStarted()
    {
        zone.View?.ShowBuilding();
        zone.Slots.RefreshSlots();
        zone.Zones.OnZoneBuildStarted(zone);
    }

    private void Finish()
    {
        _buildJob = null;
        Model.Level++;
        zone.View?.ShowLevel(Model.Level);
        zone.Hierarchy.ShowChildren();
        zone.Slots.RefreshSlots();
        zone.Zones.OnZoneBuildFinished(zone);
    }
}
