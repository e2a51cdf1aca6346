/*
 * Collects the debug members of the known classes once, in the constructor, and answers later
 * requests by filtering that collection. Both public methods go through Select and differ only in
 * what they make of a member: static ones become instances, the others stay descriptors. Classes
 * that are registered after construction are not seen.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.DebugWindow.DataProviders;

/// <summary>Looks through all classes that content can name, and through a few others that only code knows.</summary>
public sealed class DebugAttributeMapping : IDebugAttributeMapping
{
    /// <summary>
    /// Keeps the order of adding, which Select carries over: the classes named in the constructor
    /// come before the registered ones.
    /// </summary>
    readonly OrderedDictionary<Type, IMemberDescriptor[]> annotated = [];

    public DebugAttributeMapping(TypeRegistry types)
    {
        // Static classes can't be type arguments, so the registry's generic Add can't take them
        // and they are named here.
        Add(typeof(AppDetailsMemberProvider.AppOverview));
        Add(typeof(AppDetailsMemberProvider.Timing));
        Add(typeof(AppDetailsMemberProvider.Memory));
        Add(typeof(AppDetailsMemberProvider.DeviceDetails));
        Add(typeof(AppDetailsMemberProvider.GraphicsDetails));
        Add(typeof(QualityControl));
        AddAll(types);
    }

    /// <summary>
    /// A static member needs no object, hence the null. The instances are created anew at each
    /// call.
    /// </summary>
    public IReadOnlyDictionary<Type, IReadOnlyList<IMemberInstance>> GetStaticMembersForAttribute<TAttribute>(Type? typeImplements)
        where TAttribute : IDebugInfo =>
        Select<TAttribute, IMemberInstance>(typeImplements, member => member.IsStatic ? MemberInstanceUtilities.Create(member, null) : null);

    public IReadOnlyDictionary<Type, IReadOnlyList<IMemberDescriptor>> GetInstanceDescriptorsForAttribute<TAttribute>(Type? typeImplements)
        where TAttribute : IDebugInfo =>
        Select<TAttribute, IMemberDescriptor>(typeImplements, member => member.IsStatic ? null : member);

    OrderedDictionary<Type, IReadOnlyList<T>> Select<TAttribute, T>(Type? typeImplements, Func<IMemberDescriptor, T?> choose) where T : class
    {
        var chosen = new OrderedDictionary<Type, IReadOnlyList<T>>();
        // Without a type to implement, the call gives null, which is not false, so each class
        // passes. Otherwise only classes assignable to it do.
        foreach (var (type, members) in annotated.Where(entry => typeImplements?.IsAssignableFrom(entry.Key) != false))
        {
            // The choice returns null for members of the other kind, and OfType drops those.
            T[] wanted = [.. members.Where(member => member.DebugInfo is TAttribute).Select(choose).OfType<T>()];
            // Classes without a match are left out, so callers get no empty lists.
            if (wanted.Length > 0)
            {
                chosen[type] = wanted;
            }
        }
        return chosen;
    }

    void Add([DynamicallyAccessedMembers(MemberBindingFlags.Shown)] Type type)
    {
        if (MemberDescriptorUtilities.GetDebugMemberDescriptors(type, MemberBindingFlags.AllBindingFlags) is { Length: > 0 } members)
        {
            // Assigning by index lets a class that comes up twice replace its entry, where Add
            // would throw.
            annotated[type] = members;
        }
    }

    [UnconditionalSuppressMessage("Trimming", "IL2072",
        Justification = "Registered classes keep their public members, components all their methods. Annotate no others.")]
    void AddAll(TypeRegistry types)
    {
        foreach (var type in types.All)
        {
            Add(types.Find(type)!.Type);
        }
    }
}
