namespace Wrenfield.Core;

/// <summary>A component of a scene that has work of the child. <see cref="WorkKeeper"/> asks it to save; it has no timer of its own.</summary>
public interface ISavesWork
{
    /// <summary>Saves what has changed since the last time. When nothing has, it costs nothing.</summary>
    /// <param name="leaves">The scene or the program is about to go. Otherwise the child goes on, and must not notice.</param>
    /// <returns>Whether all of it stands on the disk.</returns>
    Task<bool> SaveWork(bool leaves);
}
