/*
 * Holds the shader values of one whirl layer and writes them into a renderer's property overrides
 * in one go.
 */
namespace Orvane.Playset.Mistwold;

public sealed record MaterialBlockSettings
{
    public Vector2 tilling = Vector2.One;
    public float noiseScrollSpeed, noiseColorStrength, wavePeriod, waveAmount, waveSpeed, fresnelBias, fresnelScale;

    public void WriteTo(Properties look)
    {
        // The shader takes both in one vector: tiling in X and Y, offset, here zero, in Z and W.
        look.Set("_MainTex_TilingOffset", new Vector4(tilling, 0, 0));
        look.Set("_NoiseScrollSpeed", noiseScrollSpeed);
        look.Set("_NoiseColorStrength", noiseColorStrength);
        look.Set("_WavePeriod", wavePeriod);
        look.Set("_WaveAmount", waveAmount);
        look.Set("_WaveSpeed", waveSpeed);
        look.Set("_FresnelBias", fresnelBias);
        look.Set("_FresnelScale", fresnelScale);
    }
}
