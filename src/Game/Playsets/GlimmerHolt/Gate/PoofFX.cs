namespace Orvane.Playset.Glimmerholt;

/// <summary>An effect that is there once and takes itself away.</summary>
public sealed class PoofFX : Component
{
    Particles? ps;

    protected override void OnBegin() => ps = Object.Get<Particles>();

    protected override void OnTick()
    {
        if (ps is { HasParticles: false })
        {
            Object.Destroy();
        }
    }
}
