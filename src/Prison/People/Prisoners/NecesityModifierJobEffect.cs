/*
 * Moves one necesity towards a target while a job runs: Start fixes both ends, Apply sets the
 * value between them, and Finish reports the change that really came about.
 */
using Gatehouse.Prison.World.Jobs;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Prisoners;

/// <summary>Lets a necesity rise while somebody uses a zone.</summary>
public sealed class NecesityModifierJobEffect(PrisonerNecesitiesSubController necesities, NecesityType type, int amount) : IJobEffect
{
    private readonly NecesityController _necesity = necesities.Find(type);
    private int _initialValue;
    private int _finalValue;

    public void Start()
    {
        _initialValue = _necesity.Value;
        // From 90, with an amount of 30 and a maximum of 100, the target is 100, so a full run
        // gains 10.
        _finalValue = Math.Clamp(_initialValue + amount, 0, _necesity.MaxValue);
        necesities.StartModification(_necesity, _finalValue);
    }

    public void Apply(float progress) =>
        _necesity.SetValue((int)MathF.Floor(float.Lerp(_initialValue, _finalValue, progress)));

    public void Finish() => necesities.FinishModification(_necesity, _necesity.Value - _initialValue);
}
