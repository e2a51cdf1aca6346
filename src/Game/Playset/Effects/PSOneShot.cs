namespace Orvane.Playset;

/// <summary>Takes an effect away when its last particle has gone.</summary>
public class PSOneShot : Component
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
