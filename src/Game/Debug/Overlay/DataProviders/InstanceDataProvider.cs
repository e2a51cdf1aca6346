/*
 * Lists the non-static fields, properties and methods of one object. The constructor settles as
 * which type the object is seen. TryGetMembers then has MemberDescriptorUtilities describe that
 * type's members, ties each description to the object and sorts the results into two groups.
 * Nothing is cached, so a call builds the groups anew.
 */
using System.Diagnostics.CodeAnalysis;
using static Wrenfield.DebugWindow.Models.MemberBindingFlags;

namespace Wrenfield.DebugWindow.DataProviders;

/// <summary>All members of one object, also the hidden ones.</summary>
public sealed class InstanceDataProvider : IMemberCollectionProvider
{
    /// <param name="instanceTypeMask">The class or interface as which it is shown; its own without one.</param>
    public InstanceDataProvider(object instance, [DynamicallyAccessedMembers(Shown)] Type? instanceTypeMask, string? name)
    {
        // Without a mask this compares null with false, which is not equal, so the check is passed
        // over.
        if (instanceTypeMask?.IsInstanceOfType(instance) == false)
        {
            throw new ArgumentException($"{instance.GetType()} must inherit from {instanceTypeMask.Name}!");
        }
        (Instance, InstanceType) = (instance, instanceTypeMask ?? TypeOf(instance));
        // The object's own class gives the name even when a mask narrows the members.
        Title = name ?? ParseUtilities.PretifyCamelCase(instance.GetType().Name);
    }

    public string Title { get; }
    public object Instance { get; }

    [DynamicallyAccessedMembers(Shown)]
    public Type InstanceType { get; }

    public bool TryGetMembers(out IMemberCategoryGroup[] debugMembers)
    {
        // Create may yield null, which OfType drops. A lookup answers a missing key with an empty
        // sequence, so an object without methods needs no case of its own.
        var members = MemberDescriptorUtilities.GetMembersDynamic(InstanceType, InstanceBindingFlags, InstanceDebugInfo.Tag)
            .Select(descriptor => MemberInstanceUtilities.Create(descriptor, Instance))
            .OfType<IMemberInstance>().ToLookup(member => member is IMethodInstance);
        // Whatever is not a method goes under Fields, properties included.
        debugMembers =
            [.. new[] { new MemberGroup("Fields", [.. members[false]]), new MemberGroup("Methods", [.. members[true]]) }.Where(group =>
                group.MemberInstances.Count > 0)];
        // True even when no group is left: the answer is final, not pending.
        return true;
    }

    [UnconditionalSuppressMessage("Trimming", "IL2073", Justification = "What native compilation has left out is not listed.")]
    [return: DynamicallyAccessedMembers(Shown)]
    static Type TypeOf(object instance) => instance.GetType();

    /// <summary>Marks what is shown without an annotation.</summary>
    public sealed class InstanceDebugInfo : IDebugInfo
    {
        public static readonly InstanceDebugInfo Tag = new();
    }
}
