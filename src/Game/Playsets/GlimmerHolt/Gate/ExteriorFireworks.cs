namespace Orvane.Playset.Glimmerholt;

/// <summary>A volley of rockets behind the castle. Volleys may overlap.</summary>
public sealed class ExteriorFireworks : TriggerableObject
{
    public float minWaitFireworks = .15f, maxWaitFireworks = .25f;

    /// <summary>One effect for each rocket, with its stars below it.</summary>
    public Particles[] missiles = [];

    public override void Trigger() => StartRoutine(RocketVolley.PlayFireworks(this, missiles, minWaitFireworks, maxWaitFireworks));
}
