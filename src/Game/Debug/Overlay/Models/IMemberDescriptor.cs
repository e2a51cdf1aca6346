using System.Reflection;

namespace Wrenfield.DebugWindow.Models;

// A member of a class, and such a member bound to an object.

public interface IHasDebugModifiers { IReadOnlyList<IDebugModifier> Modifiers { get; } }

public interface IMemberDescriptor : IHasDebugModifiers
{
    string Name { get; }
    IDebugInfo? DebugInfo { get; }
    bool IsStatic { get; }
}

/// <summary>A field or a property.</summary>
public interface IFieldDescriptor : IMemberDescriptor
{
    Type ValueType { get; }
    bool IsReadOnly { get; }
    object? GetValue(object? instance);
    void SetValue(object? value, object? instance);
}

public interface IMethodDescriptor : IMemberDescriptor
{
    void Invoke(object?[]? parameters, object? instance);
    ParameterInfo[] GetParameters();
}

public interface IMemberInstance
{
    IMemberDescriptor MemberDescriptor { get; }

    /// <summary>null for a static member.</summary>
    object? Instance { get; }
}

public interface IFieldInstance : IMemberInstance { IFieldDescriptor FieldDescriptor { get; } }

public interface IMethodInstance : IMemberInstance { IMethodDescriptor MethodDescriptor { get; } }

/// <summary>What an editor shows and changes.</summary>
public interface IValueModel : IHasDebugModifiers
{
    bool IsReadOnly { get; }
    Type ValueType { get; }
    object? GetValue();
}
