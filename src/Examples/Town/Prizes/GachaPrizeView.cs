/*
 * Draws one prize, which a GachaPrizesModel describes. Setup in the base class asks the subclass
 * for a picture through FindPicture, puts it in the image and logs an error if none came back. The
 * subclasses differ in what they take Json for: the id of an item or resource, or the id of a
 * character.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Prizes;

namespace Gatehouse.Examples.Town.Prizes;

/// <summary>One prize on the page of prizes.</summary>
public abstract class GachaPrizeView : Component
{
    [Field]
    private readonly Image _imgHolder = null!;

    [Inject]
    protected GameStaticModel GameData { get; private set; } = null!;

    [Inject]
    protected Sprites Sprites { get; private set; } = null!;

    public virtual void Setup(GachaPrizesModel model)
    {
        _imgHolder.Sprite = FindPicture(model);
        if (_imgHolder.Sprite is null)
        {
            Log.Error($"There is no picture for the prize {model.Json}");
        }
    }

    protected abstract Sprite? FindPicture(GachaPrizesModel model);
}

/// <summary>Shows an amount of a resource, or of a thing.</summary>
public sealed class IconGachaView : GachaPrizeView
{
    [Field]
    private readonly Image _ground = null!;

    /// <summary>The ground of a prize that is something special.</summary>
    [Field]
    private readonly Color _highlightColor = default;

    [Field]
    private readonly Label _valueText = null!;

    /// <summary>
    /// The base runs first to place the picture; the amount and the highlight are then added to it.
    /// </summary>
    public override void Setup(GachaPrizesModel model)
    {
        base.Setup(model);
        _valueText.Text = $"{model.Value}";
        if (model.Highlight)
        {
            _ground.Color = _highlightColor;
        }
    }

    /// <summary>
    /// An item's picture goes by its name, so SWORD is looked up as "item_sword". Other types are
    /// read as a resource id, whose Icon names the picture.
    /// </summary>
    protected override Sprite? FindPicture(GachaPrizesModel model) =>
        Sprites.TryFind(model.Type == GachaType.ITEMS ? $"item_{model.Json.ToLowerInvariant()}" : GameData.Resources.Find(model.Json)?.Icon ?? "");
}

/// <summary>Shows somebody who has come to live here.</summary>
public sealed class CharacterGachaView : GachaPrizeView
{
    private static readonly Vector2 PictureSize = new(300, 400);

    /// <summary>
    /// An unknown character gives null, which Setup logs.
    /// </summary>
    protected override Sprite? FindPicture(GachaPrizesModel model) =>
        GameData.Characters.Find(model.Json) is { } character ? Sprites.OfModel(character.View, PictureSize) : null;
}
