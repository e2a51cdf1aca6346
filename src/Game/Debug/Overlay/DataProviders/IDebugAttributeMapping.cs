namespace Wrenfield.DebugWindow.DataProviders;

/// <summary>All annotated members of the program. Either answer may be null while it isn't known yet.</summary>
public interface IDebugAttributeMapping
{
    /// <param name="typeImplements">Only classes that derive from this one.</param>
    IReadOnlyDictionary<Type, IReadOnlyList<IMemberInstance>>? GetStaticMembersForAttribute<TAttribute>(Type? typeImplements)
        where TAttribute : IDebugInfo;

    IReadOnlyDictionary<Type, IReadOnlyList<IMemberDescriptor>>? GetInstanceDescriptorsForAttribute<TAttribute>(Type? typeImplements)
        where TAttribute : IDebugInfo;
}
