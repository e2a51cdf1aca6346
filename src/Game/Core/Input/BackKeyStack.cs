namespace Wrenfield.Inputs;

/// <summary>
/// All who want the back key. Only the top one gets it. A press that comes while a scene or a picture is on its way isn't lost:
/// it waits, and then leads back from what has come. So a child on a slow machine needs no more presses than on a quick one.
/// </summary>
public abstract class BackKeyStack<T> : Singleton<T>, IHardwareButtonService where T : BackKeyStack<T>, new()
{
    protected readonly Stack<IHardwareButtonListener> listeners = new();

    bool isPressWaiting;
    double lastWayBack = double.NegativeInfinity;

    public Func<bool> IsHeldBack { get; set; } = () => false;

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
        if (!App.Keys.BackDown && !isPressWaiting)
        {
            return;
        }
        while (listeners.TryPeek(out var top) && top is Component { IsAlive: false })
        {
            listeners.Pop();        // it was destroyed without taking itself off
        }
        bool hasListener = listeners.TryPeek(out var listener);
        if (IsHeldBack() || listener is { CanGoBack: false })
        {
            isPressWaiting |= App.Clock.Time - lastWayBack >= IHardwareButtonService.ImpatientSeconds;
        }
        else if (hasListener)
        {
            isPressWaiting = false;
            lastWayBack = App.Clock.Time;
            listener!.BackButton();
        }
    }
}
