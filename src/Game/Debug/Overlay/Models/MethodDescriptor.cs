/*
 * Runs a reflected method for the window: the base class checks the instance and guards the call,
 * and a result goes to the log.
 */
using System.Reflection;

namespace Wrenfield.DebugWindow.Models;

public sealed class MethodDescriptor(IDebugInfo? debugInfo, IReadOnlyList<IDebugModifier>? modifiers, MethodInfo method)
    : MemberDescriptor(debugInfo, modifiers, method, method.IsStatic), IMethodDescriptor
{
    public ParameterInfo[] GetParameters() => method.GetParameters();

    /// <summary>What it returns goes to the log.</summary>
    public void Invoke(object?[]? parameters, object? instance)
    {
        if (HasObject(instance, "Invoke non-static method"))
        {
            Guard(() =>
            {
                // Null parameters stand for an empty argument list. The return type decides on
                // logging, not the result, so a non-void method that returns null still logs "[]".
                object? returned = method.Invoke(instance, parameters ?? []);
                if (method.ReturnType != typeof(void))
                {
                    Log.Info($"{method.DeclaringType?.FullName}.{Name}() [{returned}]");
                }
                return null;
            });
        }
    }
}
