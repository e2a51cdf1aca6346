namespace Wrenfield.Core;

/// <summary>Makes a method a command for testers: <see cref="CheatConsoleService"/> has a button for it.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CheatCommand(string category) : Attribute
{
    public string Category => category;
}
