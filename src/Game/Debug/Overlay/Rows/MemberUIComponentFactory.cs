/*
 * Makes the row for a member: the kind of member chooses the template, Make puts a copy of it
 * under the parent and names it, and the row's BindModel fills it. The templates have to be set
 * beforehand, and each must carry the component that its case asks for, as the result isn't
 * checked for null. A member of another kind gets a label with the problem in place of a row.
 */
namespace Wrenfield.DebugWindow.UI;

/// <summary>A row for each kind of member.</summary>
public sealed class MemberUIComponentFactory : IMemberUIFactory
{
    public Template fieldAssetReference = null!, listFieldAssetReference = null!, methodAssetReference = null!, labelAssetReference = null!;

    public void CreateLabel(SceneObject parent, string text) => labelAssetReference.Instantiate(parent).Get<DebugWindowLabel>()!.SetText(text);

    public void CreateDebugUIComponent(SceneObject viewTransform, IMemberInstance memberInstance)
    {
        switch (memberInstance)
        {
            case IMethodInstance method:
                Make<DebugWindowMethod>(methodAssetReference, viewTransform, memberInstance).BindModel(method);
                break;
            // Has to stand before the plain field case, which would take lists as well.
            case IFieldInstance list when ShouldDisplayAsList(list):
                Make<DebugWindowListField>(listFieldAssetReference, viewTransform, memberInstance).BindModel(list);
                break;
            case IFieldInstance field:
                Make<DebugWindowField>(fieldAssetReference, viewTransform, memberInstance).BindModel(field);
                break;
            // Returns normally after the log entry, so the caller can go on with the next member.
            default:
                var descriptor = memberInstance.MemberDescriptor;
                string problem = $"Failed to create UI for {descriptor.Name} of type {memberInstance.GetType().Name} with descriptor {descriptor.GetType().Name}"
                    + $"and debug attribute {descriptor.DebugInfo?.GetType().Name}";
                Log.Error(problem);
                CreateLabel(viewTransform, problem);
                break;
        }
    }

    /// <summary>A text could be gone through too, but nobody wants to see its letters.</summary>
    public static bool ShouldDisplayAsList(IFieldInstance fieldInstance)
    {
        var type = fieldInstance.FieldDescriptor.ValueType;
        // The && binds first: an IList is shown as a list without more ado, another sequence only
        // with the modifier. So int[] and List<int> qualify at once, string and HashSet<int>
        // don't. The declared type counts, not the value, so a field declared as object that holds
        // a list gets a plain row.
        return type.IsAssignableTo(typeof(IList)) || type.IsAssignableTo(typeof(IEnumerable))
            && fieldInstance.FieldDescriptor.HasModifier<IShowAsList>();
    }

    /// <summary>Bears the member's name, for scripts.</summary>
    static T Make<T>(Template template, SceneObject parent, IMemberInstance member) where T : class
    {
        var row = template.Instantiate(parent);
        row.Name = member.MemberDescriptor.Name;
        return row.Get<T>()!;
    }
}
