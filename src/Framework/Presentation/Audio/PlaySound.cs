using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Audio;

/// <summary>For states that are to be heard when they begin.</summary>
public sealed class PlaySound : InstantAction
{
    [Inject]
    private readonly SoundService _soundService = null!;

    [Field]
    public Parameter<string> SoundName { get; init; }

    protected override void Act(StateMachine machine) => _soundService.PlaySound(SoundName.In(machine) ?? "");
}
