using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Touch;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.World.Selection;

/// <summary>Finds what the player taps in the world; signs stand for their zones. Menus and tutorials may leave him only one thing, or nothing.</summary>
public sealed class SelectService(
    Gestures gestures, Colliders colliders, Cameras cameras, ZonesSystem zones, ZonesBuildIndicatorService signs, ZoneBuildJobViews sites)
{
    private const string Layer = "Gameplay";

    /// <summary>The only thing that can be tapped; empty if nothing can.</summary>
    public string? OnlyId { get; private set; }

    public event Action<ZoneView>? ZoneSelected;

    /// <summary>A booster of that id.</summary>
    public event Action<string>? BoosterSelected;

    public void Initialize()
    {
        Dispose();
        gestures.Tapped += OnSimpleTap;
    }

    public void Dispose() => gestures.Tapped -= OnSimpleTap;

    /// <summary>Does what a tap on the zone does.</summary>
    public void Select(ZoneView zone) => ZoneSelected?.Invoke(zone);

    /// <summary>Chooses what the player sees there, if he may.</summary>
    public void OnSimpleTap(Vector2 screen)
    {
        var hit = FindAt(screen);
        if (hit?.Get<ZoneView>() is { } zone && IsAllowed(zone.Id))
        {
            Select(zone);
        }
        else if (hit?.Get<BoosterView>() is { } booster && IsAllowed(booster.Id))
        {
            BoosterSelected?.Invoke(booster.Id);
        }
    }

    /// <summary>What the player sees there of the prison, whether he may choose it or not.</summary>
    public ZoneController? FindZone(Vector2 screen) => FindAt(screen)?.Get<ZoneView>() is { } view ? zones.Find(view.Id) : null;

    /// <summary>The piece of a room that the player sees there.</summary>
    public ZoneController? FindPiece(ZoneController room, Vector2 screen) =>
        cameras.Main?.View.RayThroughScreen(screen) is { } ray
            ? room.Hierarchy.Children.Where(piece => piece.View?.Hit(ray) is not null).MinBy(piece => piece.View!.Hit(ray))
            : null;

    public void Filter(string filterId) => OnlyId = filterId;

    public void Unfilter() => OnlyId = null;

    private SceneObject? FindAt(Vector2 screen) =>
        (signs.FindAt(screen) ?? sites.FindAt(screen))?.View?.Object ?? FindInWorld(screen);

    private SceneObject? FindInWorld(Vector2 screen) =>
        cameras.Main?.View.RayThroughScreen(screen) is { } ray ? colliders.Raycast(ray.Origin, ray.Direction, Layer, out _)?.Object : null;

    private bool IsAllowed(string id) => OnlyId is null || OnlyId == id;
}
