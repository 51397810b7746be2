using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Touch;

namespace Gatehouse.Prison.World.Doors;

/// <summary>On a person: doors with a sensor open for him.</summary>
public sealed class DoorActivator : Component;

/// <summary>Keeps the door open while somebody who opens doors stands in the box collider of the same object.</summary>
public sealed class DoorSensor : Component
{
    private readonly List<TouchBody> _inside = [];

    protected override void OnCreate()
    {
        if (Object.Get<BoxCollider>() is { } area)
        {
            area.Entered += Enter;
            area.Left += Leave;
        }

        Refresh();
    }

    private void Enter(TouchBody body)
    {
        if (body.Object.Get<DoorActivator>() is not null)
        {
            _inside.Add(body);
            Refresh();
        }
    }

    private void Leave(TouchBody body)
    {
        if (_inside.Remove(body))
        {
            Refresh();
        }
    }

    private void Refresh()
    {
        var door = Object.Get<DoorView>();
        if (_inside.Count == 0)
        {
            door?.Close();
        }
        else
        {
            door?.Open();
        }
    }
}
