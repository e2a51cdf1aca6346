using Wrenfield.Inputs;

namespace Orvane.Inputs;

/// <summary>The stack of all who want the back key. Every scene starts with an empty one.</summary>
public sealed class OrvaneHardwareButtonService : Singleton<OrvaneHardwareButtonService>, IHardwareButtonService
{
    readonly Stack<IHardwareButtonListener> listeners = new();

    public bool IsHeldBack { get; set; }

    public void PushListener(IHardwareButtonListener listener) => listeners.Push(listener);

    public void PopListener(IHardwareButtonListener listener)
    {
        if (!listeners.TryPop(out _))
        {
            throw new InvalidOperationException("HardwareButtonService::PopListener - No listeners reside in the stack.");
        }
    }

    public void ClearListeners() => listeners.Clear();

    protected override void OnInitialize() => App.Scenes.SceneUnloaded += OnSceneUnloaded;

    protected override void OnTick()
    {
        if (!App.Keys.BackDown || IsHeldBack)
        {
            return;
        }
        while (listeners.TryPeek(out var top) && top is Component { IsAlive: false })
        {
            listeners.Pop();        // it was destroyed without taking itself off
        }
        if (listeners.TryPeek(out var listener))
        {
            listener.BackButton();
        }
    }

    protected override void OnTeardown()
    {
        App.Scenes.SceneUnloaded -= OnSceneUnloaded;
        base.OnTeardown();
    }

    void OnSceneUnloaded(Scene scene) => ClearListeners();
}
