namespace Wrenfield.Inputs;

/// <summary>The strict stack: it outlives the scenes, and who takes off another than the top listener hears of it.</summary>
public sealed class HardwareButtonService : BackKeyStack<HardwareButtonService>
{
    public override void PopListener(IHardwareButtonListener listener)
    {
        listeners.TryPeek(out var top);
        base.PopListener(listener);
        if (top != listener)
        {
            throw new InvalidOperationException($"HardwareButtonService::PopListener - The top listener ('{top}') is not the same parameter object ('{listener}'), "
                + $"Stack view: {string.Concat(listeners.Select(rest => $"{rest}-"))}");
        }
    }
}
