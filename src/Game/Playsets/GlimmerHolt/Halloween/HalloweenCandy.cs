namespace Orvane.Playset.Glimmerholt;

/// <summary>A wrapped moon: hidden in the castle first, then an ingredient.</summary>
public sealed class HalloweenCandy
{
    /// <summary>Its object is called "candies_" and its colour.</summary>
    public TappableInteractable tappableInteractable = null!;
    public bool found;
    public Color color;

    /// <summary>Where it waits for the cauldron; below 0 nowhere yet.</summary>
    public int foundPos = -1;

    /// <summary>On its way into the cauldron nobody can send it there again.</summary>
    internal bool IsDropped;

    public string Name => obj.Name;
    public SceneObject obj => tappableInteractable.Object;
    public Transform transform => obj.Transform;

    public string colorName() => Name.ToLowerInvariant().Replace("candies_", "");
}
