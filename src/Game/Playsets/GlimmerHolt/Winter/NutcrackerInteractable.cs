namespace Orvane.Playset.Glimmerholt;

/// <summary>Stands guard. What it does at a tap is up to the scene.</summary>
public sealed class NutcrackerInteractable : TappableInteractable;
