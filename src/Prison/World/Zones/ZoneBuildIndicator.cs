using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Zones;

/// <summary>The sign over a plot, with the name of what can be built there.</summary>
public sealed class ZoneBuildIndicator : Component
{
    [Field]
    private readonly Label _nameLabel = null!;

    [Field]
    private readonly Rectangle _pill = null!;

    public void Show(SceneObject place, string name)
    {
        _nameLabel.Text = name;
        (Object.WorldPosition, Object.Scale) = (place.WorldPosition, place.Scale);
    }

    /// <summary>Whether a point of the screen lies on the sign.</summary>
    public bool Contains(Vector2 screenPoint) => _pill.Contains(screenPoint);
}
