/*
 * Fills members marked with InjectAttribute on an object that already exists. Inject looks up the
 * list of fill actions for the object's runtime type, which FindMembers builds by reflection on
 * first use, and runs them in order. Each action asks Find for its service at that moment, from
 * the container passed in, so the cached actions hold no container and serve them all.
 */
using System.Collections.Concurrent;
using System.Reflection;
using Autofac;
using Autofac.Core;

namespace Gatehouse.Engine.Wiring;

/// <summary>Fills the marked members of objects that the container did not build.</summary>
public static class Injector
{
    /// <summary>
    /// DeclaredOnly matters because FindMembers walks the base classes itself: without it, an
    /// inherited public member would turn up at several levels and be filled more than once.
    /// </summary>
    private const BindingFlags OwnMembers =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, Action<IComponentContext, object>[]> Known = new();

    public static void Inject(this IComponentContext container, object target)
    {
        foreach (var fill in Known.GetOrAdd(target.GetType(), FindMembers))
        {
            fill(container, target);
        }
    }

    private static Action<IComponentContext, object>[] FindMembers(Type type)
    {
        var fills = new List<Action<IComponentContext, object>>();
        // Walks from the derived type upwards, but inserts each level at the front. With B derived
        // from A, the order is A's fields and properties, A's methods, B's fields and properties,
        // B's methods, since false sorts before true. An injection method can thus rely on the
        // marked fields and properties of its own class.
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
        {
            // Members of a base class are filled first, so that its injection methods have run.
            fills.InsertRange(0, level.GetMembers(OwnMembers)
                .Select(member => (member, mark: member.GetCustomAttribute<InjectAttribute>()))
                .Where(found => found.mark is not null)
                .OrderBy(found => found.member is MethodInfo)
                .Select(found => Fill(found.member, found.mark!)));
        }

        return [.. fills];
    }

    /// <summary>
    /// The mark's Id and Optional apply to every parameter of a method alike. DoNotWrapExceptions
    /// lets an error in the method reach the caller as itself, not inside a
    /// TargetInvocationException.
    /// </summary>
    private static Action<IComponentContext, object> Fill(MemberInfo member, InjectAttribute mark) => member switch
    {
        FieldInfo field => Set(field.FieldType, field.SetValue, mark, member),
        PropertyInfo property => Set(property.PropertyType, property.SetValue, mark, member),
        MethodInfo method => (container, target) => method.Invoke(
            target, BindingFlags.DoNotWrapExceptions, null, [.. method.GetParameters().Select(p => Find(container, p.ParameterType, mark, member))], null),
        _ => throw new NotSupportedException($"{member} can't be injected"),
    };

    private static Action<IComponentContext, object> Set(Type type, Action<object, object?> write, InjectAttribute mark, MemberInfo member) =>
        (container, target) =>
        {
            // Null comes back only for a missing optional service; skipping the write keeps the
            // member's initial value. A method has no such skip: it is called with null for that
            // parameter.
            if (Find(container, type, mark, member) is { } service)
            {
                write(target, service);
            }
        };

    private static object? Find(IComponentContext container, Type type, InjectAttribute mark, MemberInfo member)
    {
        object? service;
        var found = mark.Id is null
            ? container.TryResolve(type, out service)
            : container.TryResolveKeyed(mark.Id, type, out service);
        return found || mark.Optional
            ? service
            : throw new DependencyResolutionException(
                $"{member.DeclaringType?.Name}.{member.Name} wants {type.Name}{(mark.Id is null ? "" : $" \"{mark.Id}\"")}, which no installer binds");
    }
}
