/*
 * Reads a class by reflection and wraps its members in descriptors. Both listings start from
 * MembersOf and end in Describe, and drop whatever Describe answers with null.
 * GetDebugMemberDescriptors keeps only members with an IDebugInfo annotation. GetMembersDynamic
 * needs none: it gives all members the caller's info and a modifier that keeps TextField from
 * warning about types it can't edit. CanSetWith is the check before a write.
 */
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;
using static Wrenfield.DebugWindow.Models.MemberBindingFlags;

namespace Wrenfield.DebugWindow.Models;

/// <summary>Finds the members of a class.</summary>
public static class MemberDescriptorUtilities
{
    /// <summary>
    /// A custom name is taken as it stands; only the name from the code is made readable.
    /// </summary>
    public static string GetUserFacingName(this IMemberDescriptor descriptor) =>
        descriptor.TryGetModifier<ICustomName>(out var custom) ? custom.Name : ParseUtilities.PretifyCamelCase(descriptor.Name);

    /// <summary>May this be written to such a member? If not, the log says why.</summary>
    public static bool CanSetWith(Type targetType, object? value)
    {
        // Null fits a string or an int?, but not an int. Other values must already have the right
        // type: a boxed int is refused for a long, as nothing is converted here.
        if (value == null ? !targetType.IsValueType || Nullable.GetUnderlyingType(targetType) != null : targetType.IsInstanceOfType(value))
        {
            return true;
        }
        Log.Error(value == null ? $"Cannot set value type {targetType.Name} to null."
            : $"Cannot convert from {value.GetType().Name} to {targetType.Name}");
        return false;
    }

    /// <summary>Those that bear an annotation for the window.</summary>
    public static IMemberDescriptor[] GetDebugMemberDescriptors([DynamicallyAccessedMembers(Shown)] Type type, BindingFlags bindingFlags) =>
    [
        .. from member in MembersOf(type, bindingFlags)
           let annotations = Attribute.GetCustomAttributes(member, inherit: true)
           let info = annotations.OfType<IDebugInfo>().LastOrDefault()
           where info != null
           let descriptor = Describe(member, info, [.. annotations.Where(a => a is not IDebugInfo).OfType<IDebugModifier>()])
           where descriptor != null
           select descriptor,
    ];

    /// <summary>All of them, to show one object.</summary>
    public static IMemberDescriptor[] GetMembersDynamic([DynamicallyAccessedMembers(Shown)] Type type,
        BindingFlags bindingFlags, IDebugInfo? dynamicDebugInfoInstance) =>
    [
        .. from member in MembersOf(type, bindingFlags)
           where !member.IsDefined(typeof(ObsoleteAttribute))
           && member is not (FieldInfo { IsSpecialName: true } or PropertyInfo { IsSpecialName: true } or MethodInfo { IsSpecialName: true })
           let modifiers = Attribute.GetCustomAttributes(member, inherit: true).OfType<IDebugModifier>()
           let descriptor = Describe(member, dynamicDebugInfoInstance, [.. modifiers, ParseUtilities.SuppressUnhandledTypeWarningModifier])
           where descriptor != null
           select descriptor,
    ];

    /// <summary>
    /// Doesn't look for open type parameters; Describe sorts such methods out before it calls this.
    /// </summary>
    public static MethodDescriptor? CreateMethodDescriptor(MemberInfo memberInfo, IDebugInfo? debugInfo, IReadOnlyList<IDebugModifier>? modifiers) =>
        memberInfo is MethodInfo method ? new MethodDescriptor(debugInfo, modifiers, method) : null;

    /// <summary>
    /// Null for anything but a property or a field.
    /// </summary>
    public static IFieldDescriptor? CreateValueDescriptor(MemberInfo memberInfo, IDebugInfo? debugInfo, IReadOnlyList<IDebugModifier>? modifiers) =>
        memberInfo switch
        {
            PropertyInfo property => new PropertyDescriptor(debugInfo, modifiers, property),
            FieldInfo field => new FieldDescriptor(debugInfo, modifiers, field),
            _ => null,
        };

    /// <summary>
    /// The generic case must stand first, or the next one would take it. A method such as
    /// Add&lt;T&gt; can't be invoked until T is chosen, so it is not listed.
    /// </summary>
    static IMemberDescriptor? Describe(MemberInfo member, IDebugInfo? info, IReadOnlyList<IDebugModifier> modifiers) => member switch
    {
        MethodInfo { ContainsGenericParameters: true } => null,
        MethodInfo => CreateMethodDescriptor(member, info, modifiers),
        _ => CreateValueDescriptor(member, info, modifiers),
    };

    /// <summary>As they stand in the code: what the compiler adds behind the scenes is left out, and so is what every object has.</summary>
    static IEnumerable<MemberInfo> MembersOf([DynamicallyAccessedMembers(Shown)] Type type, BindingFlags flags)
    {
        // Indexers are left out because reading one takes an argument, and GetValue has none to
        // give. Inherited members are included, except the private ones of base classes, which
        // reflection doesn't return.
        IEnumerable<MemberInfo> members =
            [.. type.GetFields(flags), .. type.GetProperties(flags).Where(p => p.GetIndexParameters().Length == 0), .. type.GetMethods(flags)];
        // An auto-property appears once, as its backing field and accessors are
        // compiler-generated. Handwritten accessors pass here; GetMembersDynamic drops them by
        // their special name. ToString is listed only where a class overrides it.
        return members.Where(member => member.DeclaringType != typeof(object) && !member.IsDefined(typeof(CompilerGeneratedAttribute)));
    }
}
