namespace Orvane.Playset;

/// <summary>An effect whose particles have other colours in each season.</summary>
public sealed class objsToSwitchPS
{
    public string particleID = "";
    public Particles ps = null!;
}
