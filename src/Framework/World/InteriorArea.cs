using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Touch;

namespace Gatehouse.Framework.World;

/// <summary>Makes the trigger on its object a piece of indoors.</summary>
public sealed class InteriorArea : Component
{
    protected override void OnCreate()
    {
        var box = Object.Get<BoxCollider>() ?? throw new InvalidOperationException($"{Object.Path} needs a BoxCollider");
        box.Entered += body => body.Object.Get<InteriorAreaMaterialChanger>()?.Enter(this);
        box.Left += body => body.Object.Get<InteriorAreaMaterialChanger>()?.Leave(this);
    }
}

/// <summary>Gives whoever walks about another look while he is outdoors. He needs a <see cref="TouchBody"/>.</summary>
public sealed class InteriorAreaMaterialChanger : Component
{
    // Rooms overlap at their doors.
    private readonly HashSet<InteriorArea> _areasInside = [];

    [Field]
    public Material OutsideMaterial { get; set; } = null!;

    /// <summary>To be called when there are other models below the object.</summary>
    public void Refresh()
    {
        foreach (var model in Object.GetAllBelow<Model>(includeInactive: true))
        {
            model.Material = _areasInside.Count > 0 ? null : OutsideMaterial;
        }
    }

    internal void Enter(InteriorArea area)
    {
        _areasInside.Add(area);
        Refresh();
    }

    internal void Leave(InteriorArea area)
    {
        _areasInside.Remove(area);
        Refresh();
    }

    protected override void OnStart() => Refresh();
}
