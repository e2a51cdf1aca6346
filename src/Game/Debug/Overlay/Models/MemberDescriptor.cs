using System.Reflection;

namespace Wrenfield.DebugWindow.Models;

/// <summary>
/// A member of a class. Whatever is wrong with an access becomes a line
/// in the log: a tester must not be able to break the program by looking.
/// </summary>
public abstract class MemberDescriptor(IDebugInfo? debugInfo, IReadOnlyList<IDebugModifier>? modifiers, MemberInfo memberInfo, bool isStatic)
    : IMemberDescriptor
{
    protected MemberInfo MemberInfo => memberInfo;

    public virtual string Name => memberInfo.Name;
    public virtual IDebugInfo? DebugInfo => debugInfo;
    public virtual bool IsStatic => isStatic;
    public virtual IReadOnlyList<IDebugModifier> Modifiers { get; } = modifiers ?? [];

    /// <param name="way">As in "get non-static field".</param>
    protected bool HasObject(object? instance, string way)
    {
        if (instance == null && !IsStatic)
        {
            Log.Error($"Attempted to {way} {Name} without an object instance");
            return false;
        }
        return true;
    }

    /// <summary>Other people's code runs in it.</summary>
    protected object? Guard(Func<object?> access)
    {
        try
        {
            return access();
        }
        catch (Exception error)
        {
            var cause = (error as TargetInvocationException)?.InnerException ?? error;
            Log.ErrorOnce($"{memberInfo.DeclaringType?.Name}.{Name} failed: {cause.Message}");
            return null;
        }
    }
}
