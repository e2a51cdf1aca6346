/*
 * Copies the frame number on each tick so that other threads can read it under a lock. Create has
 * to run first: until then, and after teardown, Instance is null.
 */
namespace Wrenfield.LogUtilities;

/// <summary>Only log files of staging builds ask for it, so only those builds have it.</summary>
public sealed class FrameCountProvider : Component, IFrameCountProvider
{
    readonly Lock frameCountLock = new();
    int frameCount;

    public static FrameCountProvider? Instance { get; private set; }

    public static void Create()
    {
        var holder = new SceneObject("FrameCountProvider");
        holder.KeepAcrossScenes();
        Instance = holder.Add<FrameCountProvider>();
    }

    /// <summary>
    /// Gives the number as of the last tick, and 0 before the first.
    /// </summary>
    public int GetFrameCount()
    {
        lock (frameCountLock)
        {
            return frameCount;
        }
    }

    protected override void OnTick()
    {
        lock (frameCountLock)
        {
            frameCount = (int)App.Clock.Frame;
        }
    }

    protected override void OnTeardown() => Instance = null;
}
