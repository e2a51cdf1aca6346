/*
 * Two ways to put members under a title: MemberGroup takes a finished list, while
 * SceneComponentCategoryGroup starts empty and is filled through AddMember.
 */
namespace Wrenfield.DebugWindow.DataProviders;

public sealed record MemberGroup(string Title, IReadOnlyList<IMemberInstance> MemberInstances) : IMemberCategoryGroup;

/// <summary>The members of one component.</summary>
public sealed class SceneComponentCategoryGroup(SceneObject sceneObject, Component component) : IMemberCategoryGroup
{
    readonly List<IMemberInstance> members = [];

    public string Title { get; } = $"{sceneObject.Name} [{component.GetType().Name}]";
    /// <summary>
    /// This is the live list, so a caller that already holds it sees later additions.
    /// </summary>
    public IReadOnlyList<IMemberInstance> MemberInstances => members;

    public void AddMember(IMemberInstance memberInstance) => members.Add(memberInstance);
}
