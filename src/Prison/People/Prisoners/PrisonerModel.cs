namespace Gatehouse.Prison.People.Prisoners;

/// <summary>What has become of one prisoner, beyond what becomes of anybody.</summary>
public sealed class PrisonerModel
{
    /// <summary>Stands in saves where a prisoner has no cell.</summary>
    public const string NoCellId = "none";

    public int DaysInPrison { get; set; }

    public int HoursInIsolation { get; set; }

    public string CellId { get; set; } = NoCellId;

    public bool HasCellAssociated => CellId != NoCellId;

    /// <summary>How readily he becomes violent, from 0 to 1.</summary>
    public float ViolenceFactor { get; init; }

    public bool HasEated { get; set; }

    public bool HasShowered { get; set; }

    /// <summary>He calls for a guard.</summary>
    public bool NeedGuard { get; private set; }

    /// <summary>Only guards nearby hear him.</summary>
    public bool GuardHasDistanceLimit { get; private set; }

    public bool NeedDoctor { get; private set; }

    /// <summary>The event that whoever answers his call gets.</summary>
    public string ReasonNeedGuard { get; private set; } = "";

    public void ActivateNeedGuard(string eventToSend, bool hasDistanceMax) =>
        (ReasonNeedGuard, NeedGuard, GuardHasDistanceLimit) = (eventToSend, true, hasDistanceMax);

    public void ActivateNeedDoctor(string eventToSend) => (ReasonNeedGuard, NeedDoctor) = (eventToSend, true);

    public void FreeNeedGuard() => (NeedGuard, ReasonNeedGuard) = (false, "");

    public void FreeNeedDoctor() => (NeedDoctor, ReasonNeedGuard) = (false, "");
}
