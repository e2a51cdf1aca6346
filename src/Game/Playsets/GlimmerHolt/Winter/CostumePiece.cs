namespace Orvane.Playset.Glimmerholt;

/// <summary>A piece of clothing: hidden in a box, worn by the snow bear, or in its sack.</summary>
public sealed class CostumePiece
{
    const string Pack = "playset_glimmer_holt_winter_wonderland",
        Effects = "Content/Orvane/IPs/glimmer_holt_winter_wonderland/Pack1/Playsets/glimmer_holt_winter_wonderland/Templates/FX/",
        PoofPath = Effects + "fx_poof", TrailPath = Effects + "fx_sparkletrail";

    /// <summary>As it is worn. Switched off while it isn't.</summary>
    public SceneObject obj = null!;
    public GiftBox? GiftBox;
    public SnowmanOutfit outfit;
    public SnowmanClothingType clothingType;
    public bool found, equipped;

    public string Name => obj.Name;
    public Transform transform => obj.Transform;

    public void Equip()
    {
        if (!found && GiftBox is { IsAlive: true } box)
        {
            Poof(box.Object);
        }
        obj.ActiveSelf = true;
        Poof(obj);
        equipped = found = true;
    }

    public void Unequip() => obj.ActiveSelf = equipped = false;

    /// <summary>Another one like it, to be shown elsewhere.</summary>
    public SceneObject Copy(SceneObject parent)
    {
        bool worn = obj.ActiveSelf;
        obj.ActiveSelf = true;
        var copy = obj.Clone(parent);
        obj.ActiveSelf = worn;
        return copy;
    }

    /// <summary>A little cloud where something comes or goes. It takes itself away.</summary>
    public static void Poof(SceneObject obj, string path = PoofPath)
    {
        if (Play(obj, path) is { } cloud)
        {
            cloud.SetParent(null);
            cloud.Transform.Scale = Vector3.One;
        }
    }

    /// <summary>Glitter that follows a thing.</summary>
    public static void SparkleTrail(SceneObject obj, string path = TrailPath) => Play(obj, path);

    /// <summary>null, and a line in the log, when there is none: the hunt goes on without the effect.</summary>
    public static Template? LoadTemplate(string path) =>
        GetService<IAssetManager>()?.LoadAsset<Template>(Pack, path);

    static SceneObject? Play(SceneObject at, string path)
    {
        if (LoadTemplate(path)?.Instantiate(at, at.Transform.WorldPosition) is not { } effect)
        {
            return null;
        }
        effect.Transform.WorldTurn = Quaternion.Identity;
        effect.Layer = at.Layer;
        effect.Get<Particles>()?.Play();
        return effect;
    }
}
