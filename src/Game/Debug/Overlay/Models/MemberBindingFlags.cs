using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Wrenfield.DebugWindow.Models;

/// <summary>Which members of a class are listed.</summary>
public static class MemberBindingFlags
{
    public const BindingFlags InstanceBindingFlags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    public const BindingFlags StaticBindingFlags = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
    public const BindingFlags AllBindingFlags = InstanceBindingFlags | StaticBindingFlags;

    /// <summary>What native compilation has to keep of a class whose members are shown.</summary>
    public const DynamicallyAccessedMemberTypes Shown = DynamicallyAccessedMemberTypes.PublicFields | DynamicallyAccessedMemberTypes.NonPublicFields
        | DynamicallyAccessedMemberTypes.PublicProperties | DynamicallyAccessedMemberTypes.NonPublicProperties
        | DynamicallyAccessedMemberTypes.PublicMethods | DynamicallyAccessedMemberTypes.NonPublicMethods;
}
