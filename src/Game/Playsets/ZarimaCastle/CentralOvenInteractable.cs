namespace Orvane.Playset.ZarimaCastle;

/// <summary>A stove: while it is on, it steams, the air above it shimmers, and the spoon stirs by itself.</summary>
public sealed class CentralOvenInteractable : TappableInteractable
{
    const string cookTopAudioID = "sfx_cook_top";

    public Particles[] smokeParticles = [];
    public Particles heatParticle = null!, potSmokeParticle = null!;

    /// <summary>A tap on the spoon counts as one on the stove.</summary>
    public TappableInteractable woodenSpoon = null!;
    public SceneObject woodenSpoonObj = null!;

    /// <summary>Degrees a step.</summary>
    public float spoonZAngle = 2.5f;

    bool isPlaying;

    public override void OnTapped()
    {
        base.OnTapped();
        isPlaying = !isPlaying;
        if (isPlaying)
        {
            Array.ForEach(smokeParticles, smoke => smoke.Play());
            heatParticle.Play();
            potSmokeParticle.Play();
        }
        else
        {
            Array.ForEach(smokeParticles, smoke => smoke.Stop());
            potSmokeParticle.Stop();
            heatParticle.Stop(children: false, clear: true);
        }
        Object.Sounds?.Toggle(cookTopAudioID, isPlaying);
    }

    protected override void OnCreate() => woodenSpoon.Tapped.AddListener(OnSpoonTapped);

    protected override void OnTick()
    {
        if (isPlaying)
        {
            var spoon = woodenSpoonObj.Transform;
            spoon.Turn = Quaternion.Normalize(spoon.Turn * Angles.ToTurn(new Vector3(0, 0, spoonZAngle)));
        }
    }

    void OnSpoonTapped(SceneObject spoon) => OnTapped();
}
