namespace Orvane.Playset.Glimmerholt;

/// <summary>Shows in its brew, and in the steam above it, which candy it would like.</summary>
public sealed class Cauldron
{
    const string Pack = "playset_glimmer_holt_halloween",
        Pictures = "Content/Orvane/IPs/glimmer_holt_halloween/Pack1/Playsets/glimmer_holt_halloween/Textures/Props/tex_glh_HalloweenCauldron_";

    const float Height = 8, Seconds = 2;

    /// <summary>A candy has fallen in.</summary>
    public Particles cookingSmoke = null!;

    /// <summary>Lines of steam in the colour that it asks for.</summary>
    public Particles stinkyLines = null!;
    public Material cauldronMat = null!;
    public Renderer cauldronMesh = null!;
    public Vector3 startPos, startRot;

    /// <summary>What turns and flies. The card that it carries keeps its face before the viewer.</summary>
    public SceneObject cauldron => cauldronMesh.Object.Parent!;
    public Transform transform => cauldron.Transform;

    /// <param name="unit">How long a unit of the game is on this stage.</param>
    public void ActivateGameAnim(float unit)
    {
        var pot = transform;
        pot.ShakeScale(.5f, new Vector3(.25f));
        (startPos, startRot) = (pot.WorldPosition, pot.WorldRotation);
        new TweenSequence(pot)
            .Append(pot.TurnTo(startRot with { X = 35 }, Seconds))
            .Join(pot.MoveInWorldTo(startPos with { Y = Height * unit }, Seconds))
            .Then(() => pot.TurnBy(new Vector3(0, 360, 0), Seconds).Repeated(-1, Repeat.Further));
    }

    public void EndGameAnimation()
    {
        var pot = transform;
        App.Current.Tweens.Kill(pot);
        pot.ShakeScale(Seconds, Vector3.One);
        pot.ShakeRotation(Seconds, new Vector3(90));
        pot.MoveInWorldTo(startPos, Seconds);
        pot.TurnTo(startRot, Seconds);
    }

    public void SetCauldronColor(string colorName)
    {
        if (GetCauldronTexture(colorName) is { } brew)
        {
            cauldronMat.Properties.Set("_MainTex", brew);
            cauldronMesh.Overrides.Set("_MainTex", brew);
        }
    }

    public void SetLineColor(Color colour)
    {
        stinkyLines.Colors = [colour];
        PlayLines();
    }

    public static Texture? GetCauldronTexture(string colorName) => LoadPicture(Pictures + colorName);

    public void PlaySmoke() => cookingSmoke.Play();
    public void PlayLines() => stinkyLines.Play();

    internal static Texture? LoadPicture(string path) =>
        GetService<IAssetManager>()?.LoadAsset<Texture>(Pack, path);
}
