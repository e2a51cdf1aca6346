namespace Wrenfield.Inputs;

/// <summary>All who want the back key. Only the top one gets it.</summary>
public abstract class BackKeyStack<T> : Singleton<T>, IHardwareButtonService where T : BackKeyStack<T>, new()
{
    protected readonly Stack<IHardwareButtonListener> listeners = new();

    public bool IsHeldBack { get; set; }

    public void PushListener(IHardwareButtonListener listener) => listeners.Push(listener);

    public virtual void PopListener(IHardwareButtonListener listener)
    {
        if (!listeners.TryPop(out _))
        {
            throw new InvalidOperationException("HardwareButtonService::PopListener - No listeners reside in the stack.");
        }
    }

    public void ClearListeners() => listeners.Clear();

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
}
