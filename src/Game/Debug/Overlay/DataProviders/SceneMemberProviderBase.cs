/*
 * Turns the components of the loaded scenes into groups of annotated members.
 * TryGetDebugComponents fetches the descriptors by class once and then searches the scenes;
 * TryGetMembers calls it first and binds the descriptors to the components found. Subclasses
 * choose the annotation and the title.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.DebugWindow.DataProviders;

/// <summary>The annotated members of all components in the loaded scenes. They are looked for anew each time.</summary>
public abstract class SceneMemberProviderBase<TAttribute> : IMemberCollectionProvider where TAttribute : IDebugInfo
{
    IReadOnlyDictionary<Type, IReadOnlyList<IMemberDescriptor>>? componentInstanceDescriptors;

    public abstract string Title { get; }

    public bool TryGetDebugComponents([NotNullWhen(true)] out Component[]? debugComponents)
    {
        debugComponents = null;
        // A null answer leaves the field null, so the next call asks again. An empty dictionary is
        // kept: the question is then settled, and the method goes on returning false.
        if (componentInstanceDescriptors == null && DebugServiceContainer.Instance?.TryGetAttributeMapping(out var mapping) == true)
        {
            componentInstanceDescriptors = mapping.GetInstanceDescriptorsForAttribute<TAttribute>(typeof(Component));
        }
        if (componentInstanceDescriptors is not { Count: > 0 } known)
        {
            return false;
        }
        var all = App.Current.Scenes.FindAll<Component>(inactive: true);
        // A component can match both its own class and an annotated base class, so Distinct keeps
        // it from being listed twice.
        debugComponents = [.. known.Keys.Where(type => !type.IsGenericType).SelectMany(type => all.Where(type.IsInstanceOfType)).Distinct()];
        return true;
    }

    public bool TryGetMembers(out IMemberCategoryGroup[] members)
    {
        members = [];
        if (!TryGetDebugComponents(out var components))
        {
            return false;
        }
        var groups = new List<IMemberCategoryGroup>();
        // Grouping puts the components of one object next to each other, in the order in which the
        // objects first turn up.
        foreach (var component in components.GroupBy(component => component.Object).SelectMany(ofObject => ofObject))
        {
            var group = new SceneComponentCategoryGroup(component.Object, component);
            // The descriptors can't be null here, because TryGetDebugComponents returns true only
            // after it has found some.
            foreach (var descriptor in componentInstanceDescriptors!.GetValueOrDefault(component.GetType()) ?? [])
            {
                if (MemberInstanceUtilities.Create(descriptor, component) is { } member)
                {
                    group.AddMember(member);
                }
            }
            // Components without a single usable member get no title in the window.
            if (group.MemberInstances.Count > 0)
            {
                groups.Add(group);
            }
        }
        members = [.. groups];
        return true;
    }
}

public sealed class SceneDebugMemberProvider : SceneMemberProviderBase<ShowInDebugWindowAttribute>
{
    public override string Title => "Scene Items";
}
