namespace Orvane.Playset;

/// <summary>Lets a thing swell and shrink a few times, less and less, when one of its props is tapped.</summary>
public sealed class ScaleWobble : Component
{
    const string NoTransform = "ScaleWobble::OnCreate - wobble transform not found.";

    readonly EventSlot<ScaleWobble> onWobble = new();
    Vector3 initialScale;
    Routine? wobbleRoutine;

    public Transform? WobbleTransform { get; set; }

    /// <summary>The largest change, as a share of the scale.</summary>
    public Vector3 WobbleAmount { get; set; } = new(.1f);

    /// <summary>Half waves.</summary>
    public int WobbleCount { get; set; } = 4;
    public float WobbleDuration { get; set; } = .5f;
    public List<TappableInteractable> Triggers { get; set; } = [];

    /// <summary>The sound source of its own object plays with each wobble.</summary>
    public bool HasAudio { get; set; }

    public IEventRegister<ScaleWobble> Wobble => onWobble;

    public void DoWobble()
    {
        StopRoutine(wobbleRoutine);
        if (HasAudio)
        {
            Object.Get<AudioSource>()?.Play();
        }
        onWobble.Trigger(this);
        wobbleRoutine = StartRoutine(Swing());
    }

    protected override void OnCreate()
    {
        if (WobbleTransform == null)
        {
            Log.Error(NoTransform, Object);
        }
        initialScale = WobbleTransform?.Scale ?? Vector3.One;
        Triggers.AddTapListener(DoWobble);
    }

    IEnumerator Swing()
    {
        if (WobbleTransform is not { } thing)
        {
            Log.Error(NoTransform, Object);
            yield break;
        }
        yield return Utils.DoActionForDuration(WobbleDuration, share =>
            thing.Scale = initialScale + WobbleAmount * initialScale * ((1 - Ease.SmoothStep(share)) * MathF.Sin(share * WobbleCount * MathF.PI)));
    }
}
