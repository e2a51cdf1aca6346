namespace Orvane.Playset.MirabethsCastle;

/// <summary>Plays its waltz until the next tap. Whoever stands on the dance floor dances to it, also one who comes later.</summary>
public sealed class Piano : TappableInteractable
{
    const string SFXMusicId = "piano_music";

    /// <summary>Greatest speed of the sway.</summary>
    public float danceSpeed = 1;
    public Particles particles = null!;

    /// <summary>All slots below it are the dance floor.</summary>
    public Transform stickerSlotContainer = null!;

    /// <summary>Degrees.</summary>
    public float maxRotation = 45;

    Dancer[] dancers = [];
    bool isDancing;
    string loopRefId = "";

    public override void OnTapped()
    {
        base.OnTapped();
        isDancing = !isDancing;
        Array.ForEach(dancers, dancer => dancer.Reset());
        if (isDancing)
        {
            loopRefId = Object.Sounds?.Play(SFXMusicId) ?? "";
            particles.Play();
        }
        else
        {
            particles.Stop();
            Object.Sounds?.Stop(loopRefId);
        }
    }

    protected override void OnCreate() =>
        dancers = [.. stickerSlotContainer.Object.GetAllBelow<DefaultSlotInteractable>().Select(slot => new Dancer(slot, danceSpeed, maxRotation))];

    protected override void OnTick()
    {
        for (int i = 0; isDancing && i < dancers.Length; i++)
        {
            dancers[i].Update(App.Clock.Delta);
        }
    }
}
