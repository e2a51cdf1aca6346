namespace Orvane.Playset.SennetsCastle;

/// <summary>One weather of the great dial. It ends the others: all that stands outside takes on its light, and its things come out.</summary>
public sealed class Weather : TriggerableObject
{
    const string OutsideTag = "outside";
    const float ChangeSeconds = 1.5f;

    /// <summary>Colour of all that bears the tag "outside".</summary>
    public Color light = Color.White;
    public Particles[] effects = [];

    /// <summary>Seen only in this weather. Another may have them too.</summary>
    public SceneObject[] shown = [];
    public AudioSourceAsset? source;
    public string audioId = "";

    public override void Trigger()
    {
        foreach (var other in App.Scenes.FindAll<Weather>())
        {
            Array.ForEach(other.effects, effect => effect.Stop());
            Array.ForEach(other.shown, thing => thing.ActiveSelf = false);
        }
        Array.ForEach(shown, thing => thing.ActiveSelf = true);
        Array.ForEach(effects, effect => effect.Play());
        source?.Play(audioId);

        var outside = App.Scenes.FindTagged(OutsideTag).ConvertAll(thing => thing.Get<Renderer>()!.Overrides);
        var before = outside[0].Has("_Color") ? outside[0].GetVector("_Color") : Vector4.One;
        App.Tweens.Kill(OutsideTag);
        Tween.To(OutsideTag, () => 0,
            way => outside.ForEach(values => values.Set("_Color", Vector4.Lerp(before, light.Vector, way))), 1, ChangeSeconds);
    }
}
