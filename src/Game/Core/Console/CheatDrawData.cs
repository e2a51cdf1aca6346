/*
 * Binds a reflected method to the object it runs on and lists its parameters in their order, from
 * which CheatContentView builds its fields.
 */
using System.Reflection;

namespace Wrenfield.Core;

/// <summary>A command: its button's label, its fields, and what it runs.</summary>
public sealed class CheatDrawData
{
    readonly MethodInfo _methodInfo;
    readonly object _owner;

    public CheatDrawData(string category, MethodInfo methodInfo, object owner)
    {
        (Category, _methodInfo, _owner) = (category, methodInfo, owner);
        foreach (var parameter in methodInfo.GetParameters())
        {
            Parameters.Add(parameter.Name ?? "", parameter.ParameterType);
        }
    }

    public string Category { get; }
    public string DisplayName => _methodInfo.Name;
    public OrderedDictionary<string, Type> Parameters { get; } = [];

    /// <summary>
    /// Values must come in the order of Parameters, or be null when there are none. What the method
    /// throws arrives inside a TargetInvocationException.
    /// </summary>
    public void RunCheat(object[]? values) => _methodInfo.Invoke(_methodInfo.IsStatic ? null : _owner, values);
}

/// <summary>The commands of one object.</summary>
public sealed record CheatsDrawList(List<CheatDrawData> CheatData);
