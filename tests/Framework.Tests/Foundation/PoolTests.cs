/*
 * Tests two pools: InternalPool, which hands out components, and ObjectPool, itself a component,
 * which hands out scene objects. Both take over objects that already exist, clone a template to
 * reach their starting size, and switch off what is returned. The tests follow objects by name and
 * identity through taking, returning and destroying, so the order of the calls matters: each step
 * relies on what the earlier ones left in use.
 */
using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tests;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Xunit;

namespace Gatehouse.Framework.Tests.Foundation;

public sealed class PoolTests : IDisposable
{
    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void An_internal_pool_adopts_reuses_the_earliest_and_forgets_destroyed_objects()
    {
        var scene = _test.Load("""
            {"objects": [
              {"name": "Template", "components": {"Pooled": {}}},
              {"name": "Pool", "position": [5, 0, 0], "children": [
                {"name": "A", "components": {"Pooled": {}}}, {"name": "B", "active": false, "components": {"Pooled": {}}}]}]}
            """);
        var container = scene.Roots[1];
        using var pool = new InternalPool<Pooled>(scene.Roots[0].Get<Pooled>()!, container, 3, scene.Services!.Container);
        // A and B are adopted and one clone brings the pool to 3. The active A is switched off on
        // adoption, and the Spawn in this line takes it, so B comes next.
        Assert.Equal((3, false, true), (pool.Size, container.Children[0].ActiveInHierarchy, pool.Spawn().Scenes is not null));

        var second = pool.Spawn();
        var third = pool.Spawn();
        Assert.Equal(("B", "Template(Clone)"), (second.Object.Name, third.Object.Name));
        // All three are in use by now, so the pool grows by one instead of failing.
        Assert.NotSame(third, pool.Spawn());
        Assert.Equal(4, pool.Size);

        second.Object.SetParent(null);
        pool.Despawn(second);
        // The template does not belong to the pool, and returning it has no effect.
        pool.Despawn(scene.Roots[0].Get<Pooled>()!);
        // The object goes back under the container. Position is zero although the container stands
        // at x = 5, so it is relative to the parent.
        Assert.Equal((container, false, Vector3.Zero), (second.Object.Parent, second.Object.Active, second.Object.Position));
        Assert.Same(second, pool.Spawn());

        pool.Despawn(second);
        second.Object.Destroy();
        // The one free object has been destroyed, so Spawn must make a new one: 4 less 1 plus 1 is
        // 4 again. The next Spawn reuses it, and the size holds.
        pool.Despawn(pool.Spawn());
        pool.Spawn();
        Assert.Equal(4, pool.Size);

        pool.Dispose();
        Assert.False(third.Exists());
        // A disposed pool can still make objects. The using declaration disposes it once more at
        // the end, so a second Dispose has to work.
        Assert.True(pool.Spawn().Exists());
    }

    [Fact]
    public void An_object_pool_fills_once_and_puts_away_what_comes_back()
    {
        var scene = _test.Load("""
            {"objects": [
              {"name": "Template"}, {"name": "Store"}, {"name": "Present"},
              {"name": "Pool", "components": {"ObjectPool": {
                "template": "/Template", "pooledParent": "/Store", "pooledPosition": [0, -9, 0], "initialElements": 2,
                "pooledElements": ["/Present"]}}}]}
            """);
        var pool = scene.Roots.Single(root => root.Name == "Pool").Get<ObjectPool>()!;
        pool.Initialize();
        pool.Initialize();
        // The present element counts towards the two initial ones, so one clone is made, and the
        // second Initialize adds nothing.
        Assert.Equal(["Present", "Template(Clone)"], pool.Objects.Select(made => made.Name));

        var taken = pool.Provide();
        taken.SetParent(null);
        Assert.Equal([taken], pool.UsedObjects);
        Assert.True(pool.Free(taken));
        Assert.Equal(("Store", new Vector3(0, -9, 0), false), (taken.Parent?.Name, taken.WorldPosition, taken.Active));
        // An object from outside the pool is refused and left alone.
        Assert.False(pool.Free(scene.Roots[0]));

        Assert.True(pool.Unregister(taken));
        Assert.False(pool.Unregister(taken));
        // Unregister destroys the object as well as forgetting it, which leaves one of the two.
        Assert.True(taken.IsDestroyed);
        Assert.Single(pool.Objects);
    }
}

public sealed class Pooled : Component
{
    [Inject]
    public SceneService? Scenes { get; private set; }
}
