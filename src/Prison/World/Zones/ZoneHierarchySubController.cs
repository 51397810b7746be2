using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.World.Zones;

/// <summary>What a zone lies in, and what lies in it. Nothing shows inside a zone that isn't built.</summary>
public sealed class ZoneHierarchySubController(ZoneController zone)
{
    private readonly List<ZoneController> _children = [];

    public ZoneController? ParentZone { get; private set; }

    public IReadOnlyList<ZoneController> Children => _children;

    public void Add(ZoneController child)
    {
        if (zone.GroupType == ZoneGroupType.Container && !_children.Contains(child))
        {
            child.Hierarchy.SetParent(zone);
            _children.Add(child);
        }
    }

    public List<ZoneController> Find(Predicate<ZoneController> filter) => _children.FindAll(filter);

    /// <summary>Shows what lies in the zone, and in whatever has stood there waiting for it.</summary>
    public void ShowChildren()
    {
        foreach (var child in _children)
        {
            child.View?.Show();
            if (child.IsBuilt)
            {
                child.Hierarchy.ShowChildren();
                child.Slots.RefreshSlots();
            }
        }
    }

    public void Dispose()
    {
        foreach (var child in _children)
        {
            child.Hierarchy.SetParent(null);
        }

        _children.Clear();
        ParentZone = null;
    }

    /// <summary>The zone that lies so many places behind this one.</summary>
    internal ZoneController? Sibling(int places)
    {
        var siblings = ParentZone?.Hierarchy._children ?? [];
        var index = siblings.IndexOf(zone) + places;
        return index >= 0 && index < siblings.Count ? siblings[index] : null;
    }

    private void SetParent(ZoneController? parent)
    {
        ParentZone = parent;
        if (parent?.IsBuilt ?? true)
        {
            zone.View?.Show();
        }
        else
        {
            zone.View?.Hide();
        }
    }
}
