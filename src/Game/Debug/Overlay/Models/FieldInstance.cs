/*
 * Binds a described field or method to the object it is used on. MemberDescriptor gives the same
 * descriptor in its general form.
 */
namespace Wrenfield.DebugWindow.Models;

public sealed record FieldInstance(IFieldDescriptor FieldDescriptor, object? Instance) : IFieldInstance
{
    public IMemberDescriptor MemberDescriptor => FieldDescriptor;
}

public sealed record MethodInstance(IMethodDescriptor MethodDescriptor, object? Instance) : IMethodInstance
{
    public IMemberDescriptor MemberDescriptor => MethodDescriptor;
}
