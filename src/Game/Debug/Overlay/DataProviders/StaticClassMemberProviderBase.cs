/*
 * Shows annotated static members, one group for each class that has any. The mapping is asked
 * until it gives an answer other than null, which is then kept for later calls; the groups
 * themselves are rebuilt from it.
 */
namespace Wrenfield.DebugWindow.DataProviders;

/// <summary>The annotated static members of all classes.</summary>
public abstract class StaticClassMemberProviderBase<TAttribute> : IMemberCollectionProvider where TAttribute : IDebugInfo
{
    IReadOnlyDictionary<Type, IReadOnlyList<IMemberInstance>>? staticDebugMembers;

    public abstract string Title { get; }

    public bool TryGetMembers(out IMemberCategoryGroup[] debugMembers)
    {
        if (staticDebugMembers == null && DebugServiceContainer.Instance?.TryGetAttributeMapping(out var mapping) == true)
        {
            staticDebugMembers = mapping.GetStaticMembersForAttribute<TAttribute>(null);
        }
        debugMembers = [.. (staticDebugMembers ?? new Dictionary<Type, IReadOnlyList<IMemberInstance>>())
            .Where(entry => entry.Value.Count > 0).Select(entry => new MemberGroup(entry.Key.Name, entry.Value))];
        // False both while the mapping is unknown and when it holds no classes. The array is empty
        // then, not null.
        return staticDebugMembers is { Count: > 0 };
    }
}

public sealed class StaticDebugMemberProvider : StaticClassMemberProviderBase<ShowInDebugWindowAttribute>
{
    public override string Title => "Static Items";
}
