namespace Orvane.Playset;

/// <summary>Does one thing when any of its props is tapped. A prop may drive several of these.</summary>
public abstract class TriggerableObject : Component
{
    public TappableInteractable[] triggers = [];

    /// <summary>Taps within so many seconds after one that fired are dropped.</summary>
    public float cooldown;

    double lastTriggered;

    /// <summary>Acts at once, whatever the cooldown.</summary>
    public abstract void Trigger();

    protected override void OnCreate() => triggers.AddTapListener(OnTap);

    void OnTap()
    {
        if (App.Clock.Time - lastTriggered > cooldown)
        {
            lastTriggered = App.Clock.Time;
            Trigger();
        }
    }
}
