namespace Orvane.Playset.Kavuro;

/// <summary>Where the fossil garden begins. The view has to go a little past the border before the music changes.</summary>
public sealed record LatchSettings
{
    public float xPosition;

    /// <summary>Half the width of the band in which the music stays as it is.</summary>
    public float width;
}
