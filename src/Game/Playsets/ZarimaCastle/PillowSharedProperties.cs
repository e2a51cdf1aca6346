namespace Orvane.Playset.ZarimaCastle;

/// <summary>How all pillows of the palace give way.</summary>
public sealed class PillowSharedProperties
{
    /// <summary>Share of the squash by how heavy the guest is, and over the time that it takes.</summary>
    public Curve sizeSquashRatio = Curve.Straight((0, 0), (1, 1)), squashAnimation = Curve.Smooth((0, 0), (1, 1));

    /// <summary>Heights of guests who are as light, and as heavy, as can be.</summary>
    public float sizeLowerBound = 1, sizeUpperBound = 3;

    /// <summary>What the lightest one does.</summary>
    public float minEffectAmount;
}
