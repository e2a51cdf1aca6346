namespace Orvane.Playset.Glimmerholt;

/// <summary>A garden that comes with a season's pack.</summary>
public abstract class SeasonalVegetablePatch : VegetableGarden
{
    /// <summary>The pack's name, without the word that begins those of all playsets.</summary>
    protected abstract string Pack { get; }

    protected override string TemplateFolder => $"Content/Orvane/IPs/{Pack}/Pack1/Playsets/{Pack}/Templates/Vegetables/";

    protected override Template? LoadTemplate(string path) => GetService<IAssetManager>()?.LoadAsset<Template>("playset_" + Pack, path);

    protected override string LoadFailure(string path) => "Failed to load vegetable from Assets::" + path;

    protected override void OnPlanted(Template template, int index, SceneObject planted) =>
        Log.Detail($"{template.Name} at {index}: {planted.Name}");
}
