namespace Orvane.Playset.KetterbyTower;

/// <summary>A table that changes the music of the whole tower, and back.</summary>
public sealed class DJTable : TappableInteractable
{
    /// <summary>Until then a tap is not heard at all: the music would still be fading.</summary>
    const float ShortestPause = 1.1f;

    /// <summary>Music channels.</summary>
    public string discoLoop = "", defaultMusic = "";
    public Curve onAnimation = SquashAndStretch.Usual;

    /// <summary>What pulses.</summary>
    public Transform thisTransform = null!;
    public float scaleOffset;

    /// <summary>Pulses a second.</summary>
    public float wobbleSpeed = 1;
    public Particles particles = null!;
    public SceneObject screenOn = null!, screenOff = null!;

    readonly WobbleRounds rounds = new();
    float tapIgnoreTimer;

    public override void OnTapped()
    {
        if (tapIgnoreTimer < ShortestPause)
        {
            return;
        }
        tapIgnoreTimer = 0;
        base.OnTapped();
        bool turnsOn = !rounds.IsOn;
        GetService<IAudioManagementService>()?.CrossFadeMusic(turnsOn ? discoLoop : defaultMusic);
        Object.Sounds?.Play(turnsOn ? "switch_on" : "switch_off");
        ShowScreen(turnsOn);
        if (turnsOn)
        {
            rounds.Begin();
            particles.Play();
        }
        else
        {
            rounds.End();
            particles.Stop();
        }
    }

    protected override void OnBegin() => ShowScreen(false);

    protected override void OnTick()
    {
        tapIgnoreTimer += App.Clock.Delta;
        rounds.Step(thisTransform, onAnimation, scaleOffset, wobbleSpeed);
    }

    void ShowScreen(bool lit) => (screenOn.ActiveSelf, screenOff.ActiveSelf) = (lit, !lit);
}
