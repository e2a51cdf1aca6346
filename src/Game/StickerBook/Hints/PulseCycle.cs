namespace StickerBook;

/// <summary>Makes the next thing to do pulse when it appears, after a mistake, and whenever nobody has touched anything for a while.</summary>
public sealed class PulseCycle : Component
{
    public float loopTimeLength = 5;
    public Curve m_curve = Curve.Smooth((0, 1), (.3f, 1.12f), (.55f, .97f), (.8f, 1.05f), (1, 1));

    double nextPulse;
    Vector2 mouse;

    /// <summary>It has just appeared, or the child has made a mistake. A hand that moves holds up only the reminders.</summary>
    bool replayCluePulse;

    protected override void OnActivate()
    {
        Pulse(null);
        MessagingManager.Instance.RegisterEvent(StickerBookEvents.ChannelName, StickerBookEvents.PlaceStickerOntoRoomIncorrent, Pulse);
    }

    protected override void OnDeactivate()
    {
        MessagingManager.Instance.UnregisterEvent(StickerBookEvents.ChannelName, StickerBookEvents.PlaceStickerOntoRoomIncorrent, Pulse);
        App.Tweens.Kill(Transform);
    }

    protected override void OnTick()
    {
        if (App.Touches.Count > 0 || App.Keys.AnyDown || App.Mouse.Position != mouse)
        {
            mouse = App.Mouse.Position;
            nextPulse = App.Clock.Time + loopTimeLength;
        }
        if (replayCluePulse || App.Clock.Time >= nextPulse)
        {
            replayCluePulse = false;
            nextPulse = App.Clock.Time + loopTimeLength;
            Transform.Scale = System.Numerics.Vector3.Zero;
            Transform.ScaleTo(1, 1).With(m_curve);
        }
    }

    void Pulse(SimpleEvent? _) => replayCluePulse = true;
}
