namespace Orvane.Playset.YenraCastle;

/// <summary>Bursts into sparks where a finger comes down on it.</summary>
public sealed class TeaRoomBanner : TappableInteractable
{
    public Particles[] particles = [];

    public override void OnPressed(RayHit hit)
    {
        base.OnPressed(hit);
        GetNearestParticleSystem(hit.Point, particles).Play();
    }

    /// <summary>The nearest one, moved under the point.</summary>
    public static Particles GetNearestParticleSystem(Vector3 point, Particles[] collection)
    {
        var nearest = collection.MinBy(effect => Vector3.Distance(effect.Transform.WorldPosition, point))!;
        nearest.Transform.WorldPosition = point with { Z = nearest.Transform.WorldPosition.Z };
        return nearest;
    }
}
