namespace Engine;

/// <summary>Children below each other, from the top.</summary>
public sealed class Column() : LineLayout(1);
