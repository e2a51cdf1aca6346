namespace Orvane.Playset.Kavuro;

/// <summary>How one kind of fruit looks.</summary>
public sealed record FruitSetting
{
    public FruitType fruitType;
    public Mesh? fruitMesh;
    public Material fruitMaterial = null!;

    /// <summary>Its juice: in the shell, in the drops and when it bursts.</summary>
    public Color waterColor;

    /// <summary>What the board shows while this kind is wanted.</summary>
    public Texture? fruitIndicator;
}
