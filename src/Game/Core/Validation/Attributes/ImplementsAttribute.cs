/*
 * Checks the object that a field holds at the time, not the field's declared type.
 */
using System.Reflection;

namespace Wrenfield.AssetValidation.Attributes;

/// <summary>Whatever the field holds must be able to do this.</summary>
public sealed class ImplementsAttribute(Type interfaceType) : ValidationBaseAttribute
{
    public override bool OnExecuteValidationStrategy(object target, FieldInfo field, out string errorMessage)
    {
        object? value = field.GetValue(target);
        // An argument that is no interface fails every field, even an empty one; otherwise null
        // passes. The message names the declared type.
        errorMessage = !interfaceType.IsInterface ? $"{interfaceType} is not an interface"
            : value != null && !interfaceType.IsInstanceOfType(value) ? $"{field.FieldType} does not implement interface {interfaceType}"
            : "";
        return errorMessage == "";
    }
}
