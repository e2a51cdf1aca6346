using System.Reflection;

namespace Wrenfield.AssetValidation.Attributes;

/// <summary>A field for an object, a component or an asset must hold one that is still there. Others always pass.</summary>
public sealed class RequiredAttribute : ValidationBaseAttribute
{
    public override bool OnExecuteValidationStrategy(object target, FieldInfo field, out string errorMessage)
    {
        errorMessage = "Field not assigned";
        return !IsMadeByContent(field.FieldType) || !Utilities.IsMissing(field.GetValue(target));
    }

    static bool IsMadeByContent(Type type) =>
        type.IsAssignableTo(typeof(Component)) || type.IsClass
        && (type.Assembly == typeof(SceneObject).Assembly || App.Current?.Assets.Types.Find(type) != null);
}
