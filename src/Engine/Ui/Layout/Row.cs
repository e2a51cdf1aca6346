namespace Engine;

/// <summary>Children side by side, from the left.</summary>
public sealed class Row() : LineLayout(0);
