using System.Numerics;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Scenes;

/// <summary>A named object of a scene: a place in the tree and in the world, with components.</summary>
/// <remarks>Metres, y up, x to the right, z away from the camera. A turn about y goes from z towards x.</remarks>
public sealed class SceneObject(string name)
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private Vector3 _position;
    private Quaternion _rotation = Quaternion.Identity;
    private Vector3 _scale = Vector3.One;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private bool _worldIsOld = true;
    private bool _active = true;

    public string Name { get; set; } = name;

    public string Tag { get; set; } = "";

    public string Layer { get; set; } = "";

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    public Scene? Scene { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>The names from the root down, for messages.</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>The object's own switch.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active != value)
            {
                _active = value;
                RefreshActive();
            }
        }
    }

    /// <summary>Switched on, with all its parents, in a running scene.</summary>
    public bool ActiveInHierarchy { get; private set; }

    public Vector3 Position
    {
        get => Bodies is null ? _position : Bodies.Positions[BodyIndex];
        set
        {
            if (Bodies is not null)
            {
                Bodies.Positions[BodyIndex] = value;
                return;
            }

            _position = value;
            MarkMoved();
        }
    }

    public Quaternion Rotation
    {
        get => Bodies is null ? _rotation : Bodies.Rotations[BodyIndex];
        set
        {
            if (Bodies is not null)
            {
                Bodies.Rotations[BodyIndex] = value;
                return;
            }

            _rotation = value;
            MarkMoved();
        }
    }

    public Vector3 Scale
    {
        get => _scale;
        set
        {
            _scale = value;
            MarkMoved();
        }
    }

    /// <summary>Where the place is kept in the object's stead, if it moves all the time.</summary>
    public Bodies? Bodies { get; private set; }

    /// <summary>The object's number among the <see cref="Bodies"/>.</summary>
    public int BodyIndex { get; private set; }

    /// <summary>Counts the times that <see cref="World"/> went out of date. It doesn't tell of those who move all the time.</summary>
    internal int WorldVersion { get; private set; }

    /// <summary>Its place, or that of an object above, is kept among <see cref="Bodies"/>.</summary>
    internal bool MovesAllTheTime { get; private set; }

    public ref readonly Matrix4x4 World
    {
        get
        {
            if (MovesAllTheTime || _worldIsOld)
            {
                var own = Matrix4x4.CreateScale(_scale) * Matrix4x4.CreateFromQuaternion(Rotation);
                own.Translation = Position;
                _world = Parent is null ? own : own * Parent.World;
                _worldIsOld = false;
            }

            return ref _world;
        }
    }

    public Vector3 WorldPosition
    {
        get => Parent is null ? Position : Vector3.Transform(Position, Parent.World);
        set => Position = Parent is null || !Matrix4x4.Invert(Parent.World, out var inverse)
            ? value
            : Vector3.Transform(value, inverse);
    }

    public Quaternion WorldRotation
    {
        get => Parent is null ? Rotation : Parent.WorldRotation * Rotation;
        set => Rotation = Parent is null ? value : Quaternion.Inverse(Parent.WorldRotation) * value;
    }

    /// <summary>The direction in which the object looks: its own z axis in the world.</summary>
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, WorldRotation);

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is { } siblings)
            {
                siblings.Remove(this);
                siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
                Parent?.ChildrenChanged?.Invoke();
            }
        }
    }

    /// <summary>Raised when children came, went or changed places.</summary>
    public event Action? ChildrenChanged;

    private List<SceneObject>? Siblings => Parent?._children ?? Scene?.RootList;

    public T Add<T>()
        where T : Component, new() => (T)Add(new T());

    /// <summary>Adds a component. It is not injected: who adds one at run time gives it what it needs.</summary>
    public Component Add(Component component)
    {
        component.Object = this;
        _components.Add(component);
        component.Refresh();
        return component;
    }

    /// <summary>The first component of the type, or none. Interfaces can be asked for as well.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found && !component.IsDestroyed)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The first component of the type on this object or below, depth first.</summary>
    public T? GetBelow<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
        {
            return null;
        }

        if (Get<T>() is { } own)
        {
            return own;
        }

        foreach (var child in _children)
        {
            if (child.GetBelow<T>(includeInactive) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>All components of the type on this object and below, depth first, as they are at this moment.</summary>
    public IReadOnlyList<T> GetAllBelow<T>(bool includeInactive = false)
        where T : class
    {
        var all = new List<T>();
        ListBelow(all, includeInactive);
        return all;
    }

    /// <summary>The nearest component of the type on this object or above.</summary>
    public T? GetAbove<T>()
        where T : class
    {
        for (var item = this; item is not null; item = item.Parent)
        {
            if (item.Get<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>This object and all below, depth first, as they are at this moment.</summary>
    public IReadOnlyList<SceneObject> SelfAndBelow()
    {
        var all = new List<SceneObject>();
        ListBelow(all);
        return all;
    }

    /// <summary>This object, or the first one below with that name, depth first and also among those switched off.</summary>
    public SceneObject? FindAtOrBelow(string name) => SelfAndBelow().FirstOrDefault(found => found.Name == name);

    /// <summary>Follows names downwards; ".." goes up, a path that begins with "/" starts at the scene's roots, an empty one stays here.</summary>
    public SceneObject? Find(string path)
    {
        var found = this;
        var among = path.StartsWith('/') ? Scene?.RootList : _children;
        foreach (var range in path.AsSpan().Split('/'))
        {
            var step = path.AsSpan(range);
            if (step.Length > 0)
            {
                found = step is ".." ? found.Parent : FindNamed(step, among);
                if (found is null)
                {
                    return null;
                }

                among = found._children;
            }
        }

        return found;
    }

    /// <summary>Puts the object under another one, or at the root of its scene. A destroyed one stays away.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (IsDestroyed)
        {
            Log.Error($"{Name} is destroyed and can't be put below {parent?.Path ?? "its scene"}");
            return;
        }

        if (parent == Parent)
        {
            return;
        }

        var (position, rotation) = (WorldPosition, WorldRotation);
        Detach();
        if (parent is null)
        {
            Scene?.RootList.Add(this);
        }
        else
        {
            parent._children.Add(this);
            Parent = parent;
            EnterScene(parent.Scene);
        }

        RefreshMoves();
        MarkMoved();
        if (keepWorldPlace)
        {
            (WorldPosition, WorldRotation) = (position, rotation);
        }

        RefreshActive();
        parent?.ChildrenChanged?.Invoke();
    }

    /// <summary>The object is absent from now on. Its hooks run at once, its memory goes when the frame ends.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        // The last hooks still see where the object was, but nobody finds it there any more.
        MarkDestroyed();
        Siblings?.Remove(this);
        Parent?.ChildrenChanged?.Invoke();
        EndAll();
        Parent = null;
    }

    internal void SetBody(Bodies bodies, int index)
    {
        (Bodies, BodyIndex) = (bodies, index);
        RefreshMoves();
        MarkMoved();
    }

    internal void EnterScene(Scene? scene)
    {
        if (Scene == scene)
        {
            return;
        }

        Scene = scene;
        foreach (var child in _children)
        {
            child.EnterScene(scene);
        }
    }

    internal void RefreshActive()
    {
        var active = _active && !IsDestroyed
            && (Parent is null ? Scene is { IsRunning: true } : Parent.ActiveInHierarchy);
        if (active == ActiveInHierarchy)
        {
            return;
        }

        ActiveInHierarchy = active;

        // A hook may add or remove; whoever comes later takes care of itself.
        for (var i = 0; i < _components.Count && ActiveInHierarchy == active; i++)
        {
            _components[i].Refresh();
            if (!active)
            {
                _components[i].StopWaits();
            }
        }

        foreach (var child in _children.ToArray())
        {
            child.RefreshActive();
        }
    }

    private static SceneObject? FindNamed(ReadOnlySpan<char> name, List<SceneObject>? among)
    {
        foreach (var item in among ?? [])
        {
            if (name.SequenceEqual(item.Name))
            {
                return item;
            }
        }

        return null;
    }

    private void ListBelow<T>(List<T> all, bool includeInactive)
        where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
        {
            return;
        }

        foreach (var component in _components)
        {
            if (component is T wanted && !component.IsDestroyed)
            {
                all.Add(wanted);
            }
        }

        foreach (var child in _children)
        {
            child.ListBelow(all, includeInactive);
        }
    }

    private void ListBelow(List<SceneObject> all)
    {
        all.Add(this);
        foreach (var child in _children)
        {
            child.ListBelow(all);
        }
    }

    private void Detach()
    {
        Siblings?.Remove(this);
        var parent = Parent;
        Parent = null;
        parent?.ChildrenChanged?.Invoke();
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var child in _children)
        {
            child.MarkDestroyed();
        }
    }

    private void EndAll()
    {
        ActiveInHierarchy = false;
        for (var i = 0; i < _components.Count; i++)
        {
            _components[i].End();
        }

        foreach (var child in _children.ToArray())
        {
            child.EndAll();
        }
    }

    private void MarkMoved()
    {
        if (_worldIsOld)
        {
            return;
        }

        _worldIsOld = true;
        WorldVersion++;
        foreach (var child in _children)
        {
            child.MarkMoved();
        }
    }

    private void RefreshMoves()
    {
        MovesAllTheTime = Bodies is not null || Parent is { MovesAllTheTime: true };
        foreach (var child in _children)
        {
            child.RefreshMoves();
        }
    }
}
