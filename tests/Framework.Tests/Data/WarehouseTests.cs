/*
 * Checks a DataWarehouse through Family, a small subclass whose people refer to their mothers by
 * id. The warehouse keeps objects in order of registration and calls the overridden
 * ResolveReferences to link them. Objects that can't be linked yet wait in FailedElements until a
 * later attempt succeeds or they are unregistered.
 */
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Data;
using Xunit;

namespace Gatehouse.Framework.Tests.Data;

public sealed class WarehouseTests : IDisposable
{
    private readonly LogLines _warnings = new();
    private readonly Family _family = new();

    public void Dispose() => _warnings.Dispose();

    [Fact]
    public void Objects_keep_their_order_and_their_ids()
    {
        foreach (var name in new[] { "Ann", "Bob", "Cid" })
        {
            _family.Register(name, new Person(name, null));
        }

        // A taken id gives a warning and no extra object, and so does removing an id that is gone.
        // Registered again, Ann goes to the end and not to her old place.
        _family.Register("Ann", new Person("another", null));
        _family.Unregister("Ann");
        _family.Unregister("Ann");
        _family.Register("Ann", new Person("Ann", null));

        Assert.Equal(["Bob", "Cid", "Ann"], _family.Select(person => person.Name));
        Assert.Equal(["Bob"], _family.Find(person => person.Name[0] == 'B').Select(person => person.Name));
        // The cast picks the lookup by id over the one by predicate. A null id finds nothing and
        // doesn't throw, which Family relies on for people without a mother.
        Assert.Null(_family.Find((string?)null));
        Assert.Equal(
            [
                "#Warehouse# Model element with id Ann is already in warehouse Family",
                "#Warehouse# Model elemen with id Ann is not registered in the warehouse Family",
            ],
            _warnings);
    }

    [Fact]
    public void An_object_waits_for_those_it_refers_to()
    {
        _family.RegisterAndResolve("child", new Person("child", "mother"));
        _family.RegisterAndResolve("orphan", new Person("orphan", "nobody"));
        Assert.False(_family.ResolvePending());
        Assert.Equal(2, _family.FailedElements.Count);

        _family.Register("mother", new Person("mother", null));
        // By now the child is linked and no longer waits, although only the mother was asked for;
        // the orphan is left as the first failed element.
        Assert.True(_family.ResolveReferences("mother"));
        Assert.Same(_family.Find("mother"), _family.Find("child")!.Mother);
        Assert.Same(_family.Find("orphan"), _family.FailedElements.First!.Value);
        Assert.False(_family.ResolveAllReferences());
        Assert.False(_family.ResolveReferences("stranger"));

        // Removing the orphan must also take it off the waiting list, or the last call would still
        // fail.
        _family.Unregister("orphan");
        Assert.True(_family.ResolveAllReferences());
    }

    private sealed class Person(string name, string? motherId)
    {
        public string Name => name;

        public string? MotherId => motherId;

        public Person? Mother { get; set; }
    }

    private sealed class Family : DataWarehouse<Person>
    {
        public override bool ResolveReferences(Person model)
        {
            // The result is false when an id is given but not found; having no mother id counts as
            // resolved.
            model.Mother = Find(model.MotherId);
            return model.MotherId is null || model.Mother is not null;
        }
    }
}
