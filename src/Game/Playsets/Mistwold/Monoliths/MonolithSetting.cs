namespace Orvane.Playset.Mistwold;

public sealed record MonolithSetting
{
    public MonolithType type;
    public Color rimColor = Color.White;

    /// <summary>Where the light comes from.</summary>
    public Vector4 directionalLight;
}
