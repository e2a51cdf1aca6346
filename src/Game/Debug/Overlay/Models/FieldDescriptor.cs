/*
 * Reads and writes a field by reflection; failures end in the log.
 */
using System.Reflection;

namespace Wrenfield.DebugWindow.Models;

public sealed class FieldDescriptor(IDebugInfo? debugInfo, IReadOnlyList<IDebugModifier>? modifiers, FieldInfo info)
    : MemberDescriptor(debugInfo, modifiers, info, info.IsStatic), IFieldDescriptor
{
    public Type ValueType => info.FieldType;

    /// <summary>A constant is part of the code that uses it.</summary>
    public bool IsReadOnly => info.IsLiteral || info.IsStatic && info.IsInitOnly;

    /// <summary>
    /// Null may mean a null value, a missing object or a failed read; the caller can't tell which.
    /// </summary>
    public object? GetValue(object? instance) => HasObject(instance, "get non-static field") ? Guard(() => info.GetValue(instance)) : null;

    public void SetValue(object? value, object? instance)
    {
        if (HasObject(instance, "set non-static field") && MemberDescriptorUtilities.CanSetWith(ValueType, value))
        {
            // Guard expects a result, hence the null. A write that reflection refuses, such as one
            // to a constant, becomes a log line there.
            Guard(() => { info.SetValue(instance, value); return null; });
        }
    }
}
