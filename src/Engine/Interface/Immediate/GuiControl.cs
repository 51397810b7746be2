using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface.Immediate;

/// <summary>What stands for one call of the <see cref="Gui"/>. It stays as long as the same call comes in the same place.</summary>
internal sealed class GuiControl(string kind, SceneObject target)
{
    public string Kind => kind;

    public SceneObject Object => target;

    /// <summary>What was drawn into it, in the order of the calls.</summary>
    public List<GuiControl> Parts { get; } = [];

    /// <summary>How many parts this pass has drawn so far.</summary>
    public int Drawn { get; set; }

    /// <summary>The player did something with it since the last pass.</summary>
    public bool WasUsed { get; set; }

    public Label? Text { get; init; }

    /// <summary>How far a view was said to be scrolled last. Somebody who says otherwise now wants it moved.</summary>
    public Vector2 Answer { get; set; }

    public T Get<T>()
        where T : class => target.Get<T>()!;

    public static void SetPadding(ListLayout list, Margins padding, float scale) =>
        list.Padding = new Margins(padding.Left / scale, padding.Top / scale, padding.Right / scale, padding.Bottom / scale);

    public void SetPadding(Margins padding, float scale) => SetPadding(Get<ListLayout>(), padding, scale);

    /// <summary>Gives it a size in units, or lets it take what is left and be as high as it must.</summary>
    public void SetSize(float? width, float? height)
    {
        var place = new Place(Anchor.TL, Vector2.Zero, width ?? Place.Rest, height ?? Place.Fit);
        var rectangle = Rectangle.Of(target);
        if (rectangle.Place != place)
        {
            rectangle.Place = place;
            rectangle.Take(place);
            (target.Get<FitContent>() ?? target.Add<FitContent>()).Height = height is null;
        }
    }
}
