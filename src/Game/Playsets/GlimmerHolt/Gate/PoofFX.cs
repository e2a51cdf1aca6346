namespace Orvane.Playset.Glimmerholt;

/// <summary>A puff in the castle.</summary>
public sealed class PoofFX : PSOneShot;
