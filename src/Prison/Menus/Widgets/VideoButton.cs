using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Monetisation.Videos;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Economy;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>Offers something for a video. It rests until there is one, and says so to whoever need not watch any.</summary>
public sealed class VideoButton : PrisonButtonBase, IUpdated
{
    [Field]
    private readonly SceneObject _normalArea = null!;

    [Field]
    private readonly SceneObject _loadingArea = null!;

    [Field]
    private readonly SceneObject _noAdsArea = null!;

    [Inject]
    private readonly NoAdsService _noAds = null!;

    [Inject]
    private readonly VideoAdSystem _videos = null!;

    private SceneObject? _shownArea;

    /// <summary>Off, the button rests although there is a video: it would bring nothing.</summary>
    public bool IsAllowed { get; set; } = true;

    public void Update(float seconds) => Refresh();

    protected override void OnActivate()
    {
        base.OnActivate();
        Refresh();
    }

    private void Refresh()
    {
        var area = _noAds.HasManager ? _noAdsArea : _videos.IsVideoAvailable ? _normalArea : _loadingArea;
        Interactable = IsAllowed && area != _loadingArea;
        if (area == _shownArea)
        {
            return;
        }

        foreach (var other in new[] { _normalArea, _loadingArea, _noAdsArea })
        {
            other.Active = other == area;
        }

        if (_shownArea is not null)
        {
            area.ScaleTo(0, UIAnimations.Duration).From();
        }

        _shownArea = area;
    }
}
