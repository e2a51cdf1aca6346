namespace Orvane.Playset;

/// <summary>An effect that taps switch on and off, with sounds for the tap, for its start and for as long as it lasts.</summary>
public sealed class ToggleParticle : Component, IChecked
{
    public Template VFXTemplate = null!;

    /// <summary>Where the effect appears.</summary>
    public Transform PosRef = null!;

    /// <summary>The effect lies below the template's top.</summary>
    public bool IsInChildren;
    public List<TappableInteractable> triggers = [];
    public string OnTapAudio = "", OnParticlePlayAudio = "", OnLoopAudio = "";

    Particles? particleSystemRef;
    string loopVoice = "";

    public IEnumerable<string?> Problems(Assets content) =>
        new[] { OnTapAudio, OnParticlePlayAudio, OnLoopAudio }.Select(sound => Object.Sounds?.Missing(sound));

    protected override void OnBegin()
    {
        var effect = VFXTemplate.Instantiate(Object);
        (effect.Transform.WorldPosition, effect.Transform.WorldTurn) = (PosRef.WorldPosition, Quaternion.Identity);
        particleSystemRef = IsInChildren ? effect.GetBelow<Particles>() : effect.Get<Particles>();
        triggers.AddTapListener(OnTapped);
    }

    void OnTapped()
    {
        Play(OnTapAudio);
        if (particleSystemRef is { IsPlaying: true })
        {
            Object.Sounds?.Stop(loopVoice);
            particleSystemRef.Stop();
            return;
        }
        Object.Sounds?.Stop(loopVoice);      // of an effect that has ended by itself
        Play(OnParticlePlayAudio);
        loopVoice = Play(OnLoopAudio);
        particleSystemRef?.Play();
    }

    string Play(string sound) => sound == "" ? "" : Object.Sounds?.Play(sound) ?? "";
}
