using System.Reflection;

namespace Wrenfield.AssetValidation.Attributes;

/// <summary>A rule for a field that content fills in.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class ValidationBaseAttribute : Attribute
{
    protected static readonly Type[] DefaultTargetTypes = [typeof(object)];

    /// <summary>The kinds of fields at which the rule makes sense.</summary>
    public virtual Type[] TargetTypes => DefaultTargetTypes;

    public abstract bool OnExecuteValidationStrategy(object target, FieldInfo field, out string errorMessage);

    /// <param name="errorMessage">Begins with the field's name; empty when all is well.</param>
    public bool ExecuteValidationStrategy(object target, FieldInfo field, out string errorMessage)
    {
        if (!TargetTypes.Any(field.FieldType.IsAssignableTo))
        {
            errorMessage = $"{field.Name}: {field.FieldType.Name} must inherit from one of the following: {string.Join(", ", TargetTypes.Select(type => type.Name))}";
            return false;
        }
        bool isValid = OnExecuteValidationStrategy(target, field, out string problem);
        errorMessage = isValid ? "" : $"{field.Name}: {problem}";
        return isValid;
    }
}
