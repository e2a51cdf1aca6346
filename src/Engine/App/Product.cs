using System.Reflection;

namespace Engine;

/// <summary>What the program calls itself.</summary>
/// <param name="Identifier">Tells it from all other programs, as in "com.maker.program".</param>
public sealed record Product(string Name, string Identifier, string Version)
{
    /// <summary>Name and version as the program was built with them.</summary>
    public static Product Of(Assembly assembly, string identifier) => new(
        assembly.GetCustomAttribute<AssemblyProductAttribute>()?.Product ?? assembly.GetName().Name!,
        identifier, assembly.GetName().Version?.ToString(3) ?? "0.0.0");
}
