/*
 * Binds a member descriptor to the object it belongs to, so that callers can read, write or invoke
 * the member without passing that object again.
 */
namespace Wrenfield.DebugWindow.Models;

public static class MemberInstanceUtilities
{
    /// <summary>
    /// Gives null for a descriptor that is neither a method nor a field, so callers have to check.
    /// </summary>
    public static IMemberInstance? Create(IMemberDescriptor memberDescriptor, object? instance) => memberDescriptor switch
    {
        IMethodDescriptor method => new MethodInstance(method, instance),
        IFieldDescriptor field => new FieldInstance(field, instance),
        _ => null,
    };

    public static void Invoke(this IMethodInstance method, object?[]? parameters) => method.MethodDescriptor.Invoke(parameters, method.Instance);
    public static object? GetValue(this IFieldInstance field) => field.FieldDescriptor.GetValue(field.Instance);
    public static void SetValue(this IFieldInstance field, object? value) => field.FieldDescriptor.SetValue(value, field.Instance);
}
