using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Touch;

namespace Gatehouse.Prison.World.Doors;

/// <summary>On a person: doors with a sensor open for him.</summary>
public sealed class DoorActivator : Component;

/// <summary>Keeps the door open while somebody who opens doors stands in the box collider of the same object.</summary>
public class DoorSensor : Component
{
    protected List<TouchBody> Inside { get; } = [];

    protected override void OnCreate()
    {
        if (Object.Get<BoxCollider>() is { } area)
        {
            area.Entered += Enter;
            area.Left += Leave;
        }

        Refresh();
    }

    protected virtual void Refresh()
    {
        var door = Object.Get<DoorView>();
        if (Inside.Count == 0)
        {
            door?.Close();
        }
        else
        {
            door?.Open();
        }
    }

    protected virtual void OnEntered(TouchBody body) => Refresh();

    protected virtual void OnLeft(TouchBody body) => Refresh();

    private void Enter(TouchBody body)
    {
        if (body.Object.Get<DoorActivator>() is not null)
        {
            Inside.Add(body);
            OnEntered(body);
        }
    }

    private void Leave(TouchBody body)
    {
        if (Inside.Remove(body))
        {
            OnLeft(body);
        }
    }
}
