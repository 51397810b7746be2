using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Touch;

namespace Gatehouse.Prison.World.Doors;

/// <summary>On a person: doors with a sensor open for him.</summary>
public sealed class DoorActivator : Component;

/// <summary>Keeps the door open while somebody who opens doors stands in the box collider of the same object.</summary>
public sealed class DoorSensor : Component
{
    private readonly List<DoorActivator> _activators = [];

    protected override void OnCreate()
    {
        if (Object.Get<BoxCollider>() is { } area)
        {
            area.Entered += body => Change(body, _activators.Add);
            area.Left += body => Change(body, gone => _activators.Remove(gone));
        }

        Refresh();
    }

    private void Change(TouchBody body, Action<DoorActivator> change)
    {
        if (body.Object.Get<DoorActivator>() is { } activator)
        {
            change(activator);
            Refresh();
        }
    }

    private void Refresh()
    {
        var door = Object.Get<DoorView>();
        if (_activators.Count == 0)
        {
            door?.Close();
        }
        else
        {
            door?.Open();
        }
    }
}
