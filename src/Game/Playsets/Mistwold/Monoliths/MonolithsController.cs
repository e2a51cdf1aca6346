/*
 * Collects the different elements tapped in activeSequence while a countdown runs. The first tap
 * leads from Idle to SequenceRunning, and the fourth element to SequenceActive, when the wonder's
 * event is sent. RewardFinished, or a countdown that runs out, starts ResetRountine, which fades
 * the rims and returns to Idle.
 */
namespace Orvane.Playset.Mistwold;

/// <summary>
/// Whoever taps stones of all four elements before the glow fades wakes a wonder: that of the last one. Until it is over, the stones rest.
/// </summary>
public sealed class MonolithsController : Component, IInteractable
{
    /// <summary>
    /// The first tap gives 7 seconds and each later one adds 5, also on an element already found: a
    /// tap after 2 seconds leaves 10.
    /// </summary>
    const float sequenceAddForgiveness = 5, sequenceCountdown = 7, addRimEmission = 2;
    const int Elements = 4;

    public Monolith[] triggers = [];

    readonly List<MonolithType> activeSequence = [];
    State state;
    float cSequenceCountdown;

    public enum State { Idle = 0, SequenceRunning = 1, SequenceActive = 2, Reset = 3 }

    /// <summary>
    /// The channel is made in OnAwake because listeners, here and in Giant, register in OnStart.
    /// </summary>
    public void OnAwake() => MessagingManager.Instance.CreateChannel(MistwoldEvent.ChannelName);

    public void OnStart()
    {
        foreach (var stone in triggers)
        {
            var setting = stone.MonolithDescriptor.monolithSetting;
            stone.Tapped.AddListener(OnMonolithTapped);
            stone.MonolithRenderer.Overrides.Set("_RimColor", setting.rimColor);
            stone.MonolithRenderer.Overrides.Set("_Direction", setting.directionalLight);
        }
        MistwoldEvent.Listen(MistwoldEvent.RewardFinished, () => StartRoutine(ResetRountine()));
    }

    protected override void OnTick()
    {
        if (state != State.SequenceRunning)
        {
            return;
        }
        foreach (var stone in triggers)
        {
            if (!activeSequence.Contains(stone.MonolithDescriptor.monolithSetting.type))
            {
                // Repeated each tick, so stones of missing elements keep sparkling in spite of the
                // drain in Monolith.
                stone.Invite();
            }
        }
        cSequenceCountdown -= App.Clock.Delta;
        if (cSequenceCountdown <= 0)
        {
            // Set before the routine starts, so the next tick doesn't start another and taps are
            // ignored during the fade.
            state = State.Reset;
            StartRoutine(ResetRountine());
        }
    }

    protected override void OnTeardown() => MessagingManager.Instance.ClearChannel(MistwoldEvent.ChannelName);

    void OnMonolithTapped(SceneObject tappedObject)
    {
        if (state is State.SequenceActive or State.Reset)
        {
            return;
        }
        cSequenceCountdown = state == State.SequenceRunning ? cSequenceCountdown + sequenceAddForgiveness : sequenceCountdown;
        state = State.SequenceRunning;
        var stone = tappedObject.Get<Monolith>()!;
        var type = stone.MonolithDescriptor.monolithSetting.type;
        // Has to come before ValidateSequenceReward, which adds the type and would make each
        // element look already found.
        stone.PlayAudio(!activeSequence.Contains(type));
        stone.RimEmission = addRimEmission;
        if (ValidateSequenceReward(type))
        {
            // Set before sending, so the stones already rest while listeners answer.
            state = State.SequenceActive;
            MistwoldEvent.Send(type switch
            {
                MonolithType.Air => MistwoldEvent.TornadoEvent,
                MonolithType.Fire => MistwoldEvent.FireEvent,
                MonolithType.Water => MistwoldEvent.WaterEvent,
                MonolithType.Earth => MistwoldEvent.EarthEvent,
                _ => 0,
            });
        }
    }

    /// <summary>Was this the last element that was missing?</summary>
    bool ValidateSequenceReward(MonolithType monolithType)
    {
        if (activeSequence.Contains(monolithType))
        {
            return false;
        }
        // Repeats have returned above, so a count of four means four different types.
        activeSequence.Add(monolithType);
        return activeSequence.Count == Elements;
    }

    IEnumerator ResetRountine()
    {
        yield return Utils.DoActionForDuration(1, share =>
        {
            foreach (var stone in triggers)
            {
                // Each step multiplies what the last one left, so the glow fades faster than a
                // straight line: shares of .25 and .5 take 2 to 1.5, then .75.
                stone.RimEmission *= 1 - share;
            }
        });
        // Taps count again only now, after the fade, and the cleared list lets each element be
        // found anew.
        state = State.Idle;
        activeSequence.Clear();
    }
}
