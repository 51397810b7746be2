/*
 * Exercises the controllers that pair a model with a view, from a single view through a pooled set
 * to pools chosen by type name. Each test loads a small scene through Load, calls Show to bind a
 * card to a view and FreeView to release it, then inspects the view's object, text and model.
 * Card, CardView and the two controllers at the end are the smallest concrete types that the
 * generic base classes need. The JSON names components by these types, so renaming one means
 * changing the scene texts too.
 */
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Mvc;
using Gatehouse.Framework.Foundation.Tasks;
using Xunit;

namespace Gatehouse.Framework.Tests.Foundation;

public sealed class MvcTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly Card _first = new("first");
    private readonly Card _second = new("second");

    public void Dispose() => _test.Dispose();

    [Fact]
    public void One_view_shows_one_card_after_the_other()
    {
        var controller = Load<CardController>("""
            {"CardController": {"viewTemplate": "/Template", "viewParent": "/Table", "pooledPosition": [0, 5, 0]}}
            """);

        // The first Show places the view under viewParent and at pooledPosition, which is where
        // the height of 5 comes from.
        var view = controller.Show(_first);
        Assert.Equal(("Table", "first", 5f), (view.Object.Parent?.Name, view.Text, view.Object.WorldPosition.Y));
        Assert.False(controller.FreeView(_second));
        Assert.True(controller.FreeView(_first));
        // Freeing switches the object off, takes it out of its parent and clears its model.
        Assert.Equal((false, null, null), (view.Object.Active, view.Object.Parent, view.Model));

        Assert.Same(view, controller.Show(_second));
        // The same view is used again, but it is not put back under Table: its parent stays null.
        Assert.Equal((true, "second", null), (view.Object.Active, view.Text, view.Object.Parent));
        controller.Dispose();
        Assert.False(view.Exists());
    }

    [Fact]
    public void Pooled_views_are_found_by_the_very_model_they_show()
    {
        var controller = Load<CardsController>("""{"CardsController": {}, "ObjectPool": {"template": "/Template", "pooledParent": "/Table"}}""");
        var view = controller.Show(_first);
        var twin = controller.Show(_first);
        var last = controller.Show(_second);

        Assert.Same(last, controller.Find(card => card.Id == "second"));
        // Card is a record, so this new card equals _first by value. It is still refused, because
        // views are matched by reference.
        Assert.False(controller.FreeView(new Card("first")));
        Assert.True(controller.FreeView(_first));
        // Two views show the same model, and one call to FreeView releases just the earlier one.
        Assert.Equal((false, true), (view.Object.Active, twin.Object.Active));

        last.Object.Destroy();
        // Three views were made; the pool no longer lists the destroyed one.
        Assert.Equal(2, controller.Object.Get<ObjectPool>()!.Objects.Count());
        controller.FreeAll();
        // FreeAll switches the view off but, unlike FreeView in the other tests, leaves its model
        // in place.
        Assert.Equal((false, _first), (twin.Object.Active, twin.Model));
    }

    [Fact]
    public void Views_are_asked_for_by_the_name_of_their_type()
    {
        _test.Settings("""{"TaskManagerSettings": {}}""");
        var controller = Load<PooledByTypeController>("""
            {"FoundationInstaller": {}, "ControllerInstaller": {"pooledByTypeController": ""}, "TaskInitControllers": {},
              "PooledByTypeController": {"pools": [""]}, "GenericPooledController": {"type": "card"},
              "ObjectPool": {"template": "/Template", "pooledParent": "/Table", "initialElements": 2}}
            """);
        // The pool gets its two initial elements when this task starts, so the test starts the
        // task by hand before it asks for a view.
        controller.Object.Get<GameTask>()!.DoStart();
        Assert.Equal(2, controller.Object.Get<ObjectPool>()!.Objects.Count());

        var view = Assert.IsType<CardView>(controller.Show("card", _first));
        using (var warnings = new LogLines())
        {
            // Type names are matched with their case: Card is not card, and the answer is null
            // with a warning, not an exception.
            Assert.Null(controller.Show("Card", _first));
            Assert.Equal(["Controller Controller does not support the type Card"], warnings);
        }

        Assert.Same(view, controller.FindPool("card")!.Find<Card, CardView>(card => card.Id == "first"));
        Assert.True(controller.FreeView(_first));
        Assert.Null(view.Model);
        // The view was already released, so there is nothing left to free for this model.
        Assert.False(controller.FreeView(_first));
        controller.Dispose();
        Assert.False(view.Exists());
    }

    private T Load<T>(string components)
        where T : class
    {
        // Two braces open or close an inserted value in this kind of string, so the literal
        // closing braces are kept apart by spaces. Controller has to remain the third root,
        // because the return below picks it by index.
        var scene = _test.Load($$"""
            {"objects": [
              {"name": "Template", "components": {"CardView": {} } }, {"name": "Table"},
              {"name": "Controller", "components": {{components}} }]}
            """);
        Assert.Empty(_test.Errors);
        return scene.Roots[2].Get<T>()!;
    }
}

public sealed record Card(string Id) : IModel;

public sealed class CardView : View<Card>
{
    public string? Text { get; private set; }

    /// <summary>
    /// Without a model the text becomes null, so a released view does not keep the old card's text.
    /// </summary>
    protected override void Show(Card? model) => Text = model?.Id;
}

public sealed class CardController : MonoController<Card, CardView>;

public sealed class CardsController : PooledController<Card, CardView>
{
    /// <summary>
    /// Registers the view that the base class provides, then returns that same view.
    /// </summary>
    protected override CardView ProvideView()
    {
        var view = base.ProvideView();
        RegisterView(view);
        return view;
    }
}
