namespace Orvane.Playset.MorvathsLair;

/// <summary>Lets a renderer's shader move slowly and without a seam: two numbers that go from 0 to 1, over and over.</summary>
public sealed class InputTimeShaderHelper : Component
{
    /// <summary>The picture whose size sets the pace: the main one if this is empty.</summary>
    public string mainTextureName = "";

    /// <summary>The higher, the slower.</summary>
    public int baseSpeed = 2;

    float timeX, timeY, textureWidth = 2048, textureHeight = 2048;
    Renderer renderer = null!;

    protected override void OnBegin()
    {
        renderer = Object.Get<Renderer>()!;
        if (renderer.Own.Properties.GetTexture(mainTextureName == "" ? "_MainTex" : mainTextureName) is { } texture)
        {
            (textureWidth, textureHeight) = (texture.Width * baseSpeed, texture.Height * baseSpeed);
        }
        else
        {
            Log.Error($"'{Object.FullPath}' has no picture '{mainTextureName}' to take its pace from");
        }
    }

    protected override void OnTick()
    {
        if (Sway.IsTurn)
        {
            renderer.Overrides.Set("_InputTime", new Vector4(timeX, timeY, 0, 0));
        }
        timeX = (timeX + 1 / textureWidth) % 1;
        timeY = (timeY + 1 / textureHeight) % 1;
    }
}
