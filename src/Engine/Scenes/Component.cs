using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// What an object can do. Override the hooks that are needed; an error in one is logged and stops nothing else.
/// A destroyed component reads as gone: test kept references with <c>is { IsAlive: true }</c>.
/// </summary>
[DynamicallyAccessedMembers(DynamicallyAccessedMemberTypes.PublicMethods | DynamicallyAccessedMemberTypes.NonPublicMethods)]     // hooks and methods are found by name
public abstract class Component
{
    internal bool Created, Activated, Begun;
    bool enabled = true;

    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;
    public App App => App.Current;
    public bool IsAlive { get; internal set; } = true;
    public bool IsActive => Activated;

    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            Object?.RefreshActivity(this);
        }
    }

    /// <summary>Once, when the object is first switched on, inside the call that creates it.</summary>
    protected internal virtual void OnCreate() { }
    protected internal virtual void OnActivate() { }

    /// <summary>Once, before the first tick.</summary>
    protected internal virtual void OnBegin() { }
    protected internal virtual void OnPhysicsTick() { }
    protected internal virtual void OnTick() { }

    /// <summary>After routines and tweens have moved everything, before layout and drawing.</summary>
    protected internal virtual void OnLateTick() { }
    protected internal virtual void OnAfterRender() { }
    protected internal virtual void OnDeactivate() { }

    /// <summary>When the object goes, its scene is unloaded or the program quits.</summary>
    protected internal virtual void OnTeardown() { }
    protected internal virtual void OnFocusChanged(bool focused) { }

    /// <summary>Minimised or back again; also true right before the program quits.</summary>
    protected internal virtual void OnPauseChanged(bool paused) { }
    protected internal virtual void OnRectChanged() { }
    protected internal virtual void OnQuit() { }

    /// <summary>A collider has come into a volume: told to the objects of both, and to their rigid bodies' objects.</summary>
    protected internal virtual void OnVolumeEnter(Collider other) { }

    /// <summary>It has left again, or one of the two is no longer there.</summary>
    protected internal virtual void OnVolumeExit(Collider other) { }

    /// <summary>Two solid things have met, at least one of them a rigid body; told to both.</summary>
    protected internal virtual void OnContactEnter(Contact contact) { }

    /// <summary>A renderer of this object has come into the view of a camera.</summary>
    protected internal virtual void OnCameraVisible() { }

    /// <summary>No camera sees it any more; also when it is switched off or destroyed.</summary>
    protected internal virtual void OnCameraInvisible() { }

    /// <summary>A particle has ended at a thing: told to the effect's object with the thing, and to the thing with the effect's object.</summary>
    protected internal virtual void OnParticleHit(SceneObject other) { }

    /// <summary>
    /// Runs the steps up to their first wait at once and the rest in later steps. Ends when the object is switched off or destroyed.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => App.Routines.Start(this, steps);
    public void StopRoutine(Routine? routine) => routine?.Stop();
    public void StopRoutines() => App.Routines.StopAll(this);

    /// <summary>Calls later, never inside this call; 0 seconds means this step or the next. Goes on while the object is switched off.</summary>
    public void CallLater(Action method, float seconds = 0) => App.Routines.CallLater(this, method, seconds);

    /// <summary>Takes back delayed calls: of one method, or all of this component.</summary>
    public void CancelCalls(Action? method = null) => App.Routines.CancelCalls(this, method);

    public void Destroy() => App.Scenes.Destroy(this);

    public override string ToString() => $"{GetType().Name} on '{Object?.FullPath}'";
}
