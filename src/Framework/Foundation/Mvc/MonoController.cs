using System.Numerics;
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>For what is shown one at a time, such as the chosen one of many: its view is made when the first is shown.</summary>
public abstract class MonoController<T, R> : Controller<T, R>
    where T : class, IModel
    where R : View<T>
{
    [Inject]
    private readonly ILifetimeScope _container = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    [Field]
    private readonly R? _viewTemplate = null;

    [Field]
    private readonly SceneObject? _viewParent = null;

    /// <summary>A view that stands in the scene already.</summary>
    [Field]
    private readonly R? _initialView = null;

    /// <summary>Where a new view appears and a free one waits, in the world.</summary>
    [Field]
    private readonly Vector3 _pooledPosition = default;

    public R? View { get; private set; }

    public override void Initialize() => View = _initialView ?? View;

    /// <summary>Destroys the view.</summary>
    public override void Dispose()
    {
        View?.Object.Destroy();
        View = null;
    }

    /// <returns>The one view, whatever it shows.</returns>
    public override R? Find(Predicate<T> predicate) => View;

    public override bool FreeView(T? model) => View is not null && View.Model == model && FreeView(View);

    public bool FreeView() => FreeView(View);

    public override bool FreeView(R? view)
    {
        if (view is null)
        {
            return false;
        }

        view.Clean();
        view.Object.SetParent(null);
        view.Object.Active = false;
        view.Object.WorldPosition = _pooledPosition;
        return true;
    }

    protected override R ProvideView()
    {
        if (View.Exists())
        {
            return View;
        }

        var template = _viewTemplate ?? throw new InvalidOperationException($"{Object.Path} has no viewTemplate to show a model in");
        View = _scenes.Instantiate(template.Object, _viewParent, _container).Get<R>()!;
        View.Object.WorldPosition = _pooledPosition;
        return View;
    }
}
