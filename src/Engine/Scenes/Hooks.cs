/*
 * Runs a component's overridable methods one at a time, catching what they throw so that the
 * caller's loop goes on. A Hook pairs a method's name with the delegate that calls it. Run takes
 * such a Hook, while RunAll takes a bare name and a call with an argument, for events that carry a
 * value. Both pass a caught error to Complain. The scene's sorting asks IsHeardBy first, so
 * ticking hooks are run only on classes that override them.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Calls a component's hooks so that an error in one is logged with its place and stops nothing else.</summary>
static class Hooks
{
    public static readonly Hook Create = new("OnCreate", c => c.OnCreate());
    public static readonly Hook Activate = new("OnActivate", c => c.OnActivate());
    public static readonly Hook Begin = new("OnBegin", c => c.OnBegin());
    public static readonly Hook PhysicsTick = new("OnPhysicsTick", c => c.OnPhysicsTick());
    public static readonly Hook Tick = new("OnTick", c => c.OnTick());
    public static readonly Hook LateTick = new("OnLateTick", c => c.OnLateTick());
    public static readonly Hook AfterRender = new("OnAfterRender", c => c.OnAfterRender());
    public static readonly Hook Deactivate = new("OnDeactivate", c => c.OnDeactivate());
    public static readonly Hook Teardown = new("OnTeardown", c => c.OnTeardown());
    public static readonly Hook RectChanged = new("OnRectChanged", c => c.OnRectChanged());
    /// <summary>
    /// Shares its method with Unfocused; only the argument differs, so the log shows one name for
    /// both.
    /// </summary>
    public static readonly Hook Focused = new("OnFocusChanged", c => c.OnFocusChanged(true));
    public static readonly Hook Unfocused = new("OnFocusChanged", c => c.OnFocusChanged(false));
    public static readonly Hook Paused = new("OnPauseChanged", c => c.OnPauseChanged(true));
    public static readonly Hook Resumed = new("OnPauseChanged", c => c.OnPauseChanged(false));
    public static readonly Hook Quit = new("OnQuit", c => c.OnQuit());

    public static void Run(Component component, Hook hook)
    {
        try
        {
            hook.Call(component);
        }
        catch (Exception error)
        {
            Complain(component, hook.Name, error);
        }
    }

    /// <summary>Tells all components of an object something that has happened to it.</summary>
    public static void RunAll<T>(SceneObject target, string name, Action<Component, T> call, T about)
    {
        // Count is read anew each round, so a component added by a call is reached too, and the
        // list may change without breaking the loop.
        for (int i = 0; i < target.Components.Count; i++)
        {
            var component = target.Components[i];
            if (component.Activated)
            {
                try
                {
                    call(component, about);
                }
                catch (Exception error)
                {
                    Complain(component, name, error);
                }
            }
        }
    }

    static void Complain(Component component, string hook, Exception error) =>
        Log.Exception(error, $"{component.GetType().Name}::{hook} - failed on '{component.Object.FullPath}'", component.Object);
}

/// <summary>One hook; knows which component classes have something to say in it.</summary>
sealed class Hook(string name, Action<Component> call)
{
    /// <summary>
    /// Answers by class, so that reflection isn't repeated for each component at each sorting.
    /// </summary>
    readonly ConcurrentDictionary<Type, bool> heard = new();

    public string Name => name;
    public Action<Component> Call => call;

    /// <summary>
    /// Reflection finds the most derived version of the method; if Component itself declares it,
    /// nobody has overridden it. A class that overrides only OnTick is heard in Tick and not in
    /// LateTick; an override inherited from a class between counts too. The name must match a
    /// method of Component exactly, or the lookup gives null and this throws.
    /// </summary>
    public bool IsHeardBy(Component component) => heard.GetOrAdd(component.GetType(), static (_, asked) =>
        asked.component.GetType()
            .GetMethod(asked.name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component),
            (component, name));
}
