/*
 * Looks up modifiers by type, so callers can ask for an interface whatever class implements it.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.DebugWindow.Models;

public static class DebugModifierExtensions
{
    public static bool HasModifier<T>(this IHasDebugModifiers model) where T : class, IDebugModifier => model.TryGetModifier<T>(out _);

    /// <summary>
    /// If several fit, the first in the list wins. A missing list counts as empty.
    /// </summary>
    public static bool TryGetModifier<T>(this IHasDebugModifiers model, [NotNullWhen(true)] out T? modifier) where T : class, IDebugModifier
    {
        modifier = model.Modifiers?.OfType<T>().FirstOrDefault();
        return modifier != null;
    }
}
