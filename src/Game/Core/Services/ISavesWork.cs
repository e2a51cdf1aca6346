namespace Wrenfield.Core;

/// <summary>A component of a scene that has unsaved work of the child. Whoever takes the scene away unasked calls it first.</summary>
public interface ISavesWork
{
    /// <summary>Ends when everything is on the disk, or can't be.</summary>
    Task SaveWork();
}
