using System.Numerics;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.World.Selection;

namespace Gatehouse.Prison.Tutorials;

/// <summary>Leaves the player one thing to touch, or nothing. A new lock takes the place of the last one, and every menu that comes or goes lifts it.</summary>
public sealed class InputService(FilteredInputModule input, SelectService selection, PlayerInput player)
{
    /// <summary>No zone and no booster has this id.</summary>
    private const string NoSelection = "";

    /// <summary>A hand of its own: the player's may be clicking on.</summary>
    private const int Finger = 1001;

    private Vector2? _answer;

    /// <summary>Only the part of the interface with that name reacts; by default none does.</summary>
    public void LockInput(string allowedElementName = FilteredInputModule.LockAllFilter)
    {
        input.ClickableObject = allowedElementName;
        selection.Filter(NoSelection);
        Log.Info($"#Input# Input locked to {allowedElementName} and select to Invalid");
    }

    /// <summary>Only the zone or the booster of that id can be tapped.</summary>
    public void LockInputToElementID(string id)
    {
        input.Lock();
        selection.Filter(id);
    }

    public void UnlockInput()
    {
        input.Unfilter();
        selection.Unfilter();
        Log.Info("#Input# Input unlocked and select unfiltered.");
    }

    /// <summary>The player has just clicked away what the deputy said.</summary>
    public void KeepAnswer() => _answer = player.Primary.Position;

    /// <summary>If that click lay on what the deputy asks for, it was meant for that as well.</summary>
    public void RepeatAnswer()
    {
        if (_answer is not { } place)
        {
            return;
        }

        _answer = null;
        if (selection.OnlyId == NoSelection)
        {
            player.Click(place, Finger);
        }
        else
        {
            // Without a finger: beside the player's own it would be a pinch, and neither would be heard.
            selection.OnSimpleTap(place);
        }
    }
}
