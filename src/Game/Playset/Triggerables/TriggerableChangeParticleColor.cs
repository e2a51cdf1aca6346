namespace Orvane.Playset;

/// <summary>Gives effects the next of its colours. They begin with the first, which the first tap sets once more.</summary>
public sealed class TriggerableChangeParticleColor : TriggerableObject
{
    public Particles[] particleSystems = [];
    public Color[] colors = [Color.White];
    public int index;

    public override void Trigger()
    {
        Dye();
        index = (index + 1) % colors.Length;
    }

    protected override void OnBegin() => Dye();

    void Dye()
    {
        foreach (var effect in particleSystems)
        {
            effect.Colors = [colors[index]];
        }
    }
}
