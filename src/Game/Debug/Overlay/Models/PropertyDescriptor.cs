/*
 * Lets the window treat a property like a field. Reading needs a getter, writing needs a setter
 * and a value that fits the type, and both need an instance unless the property is static.
 */
using System.Reflection;

namespace Wrenfield.DebugWindow.Models;

/// <summary>
/// A property has no static flag of its own, so it is taken from the getter, or from the setter
/// when there is no getter.
/// </summary>
public sealed class PropertyDescriptor(IDebugInfo? debugInfo, IReadOnlyList<IDebugModifier>? modifiers, PropertyInfo property)
    : MemberDescriptor(debugInfo, modifiers, property, (property.GetMethod ?? property.SetMethod)?.IsStatic == true), IFieldDescriptor
{
    public Type ValueType => property.PropertyType;
    /// <summary>
    /// A private setter counts as a setter here, so such a property can be edited.
    /// </summary>
    public bool IsReadOnly => property.SetMethod == null;

    public object? GetValue(object? instance)
    {
        if (property.GetMethod == null)
        {
            Log.Error($"Attempted to set read non-readable property {Name}");
            return null;
        }
        return HasObject(instance, "get non-static property") ? Guard(() => property.GetValue(instance)) : null;
    }

    public void SetValue(object? value, object? instance)
    {
        if (IsReadOnly)
        {
            Log.Error($"Attempted to set read only property {Name}");
        }
        else if (HasObject(instance, "set non-static property") && MemberDescriptorUtilities.CanSetWith(ValueType, value))
        {
            Guard(() => { property.SetValue(instance, value); return null; });
        }
    }
}
