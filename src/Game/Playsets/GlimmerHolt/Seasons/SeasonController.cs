/*
 * Picks a season by the day of the year and applies its materials, particle colours, templates and
 * base music to the scene. OnCreate loads the season and sets up its templates; OnBegin then runs
 * InitializeSeason, which collects the scene's switch lists and applies everything. A switch from
 * the console takes the same two steps, LoadSeason and then InitializeSeason, in that order,
 * because the second reads the name and the asset that the first has stored.
 */
using System.Text;

namespace Orvane.Playset;

/// <summary>
/// Dresses the castle for the time of the year. It looks at the calendar
/// once, when the castle opens; the developers' console can change its mind.
/// </summary>
public sealed class SeasonController : Component
{
    public enum SwitchType { Material = 0, ParticleSystem = 1 }

    /// <summary>
    /// The season's name completes each path built from these, so a new season needs its asset and
    /// its folders under exactly the name that stands in the table of dates.
    /// </summary>
    const string Root = "Core/IPs/glimmer_holt/Pack1/Playsets/glimmer_holt/",
        sznPath = Root + "Seasons/", TemplatePath = Root + "Templates/Seasonal/",
        MaterialPath = Root + "Materials/Seasonal/", ParticlePath = Root + "Templates/Particles/SeasonalParticles/";

    /// <summary>The first day of each season, as a day of the year.</summary>
    static readonly (int Day, string Season)[] sznDates = [(0, "Winter"), (45, "Spring"), (292, "Fall"), (347, "Winter")];

    readonly List<SznMeshRenderers> smrs = [];
    readonly List<objsToSwitchMat> objs = [];
    readonly List<objsToSwitchPS> particles = [];
    readonly List<SceneObject> instantiatedTemplates = [];
    Season? currentSeason;

    /// <summary>The name of the season in force.</summary>
    public string SeasonName { get; private set; } = "";

    /// <summary>
    /// Takes the last entry whose first day has come, so the table must stay in ascending order.
    /// Day 44 gives Winter, 45 Spring, 291 still Spring, 292 Fall and 347 Winter again. DayOfYear
    /// starts at 1, so the entry for day 0 matches on any date and Last finds something.
    /// </summary>
    public static string SeasonOf(DateTime date) => sznDates.Last(season => season.Day <= date.DayOfYear).Season;

    /// <summary>For a switch while the castle is open.</summary>
    public void SwitchSeasonAtRuntime(string name)
    {
        LoadSeason(name);
        InitializeSeason();
    }

    public void KeepGuestsInSight() => PlacementSearch.KeepInSight([.. instantiatedTemplates.SelectMany(thing => thing.GetAllBelow<Collider>())]);

    protected override void OnCreate()
    {
        UpdateSeasonData();
        CreateObjs();
    }

    protected override void OnActivate()
    {
        foreach (string season in (string[])["Fall", "Spring", "Winter"])
        {
            // Captures just the name, and gets the castle handed in when the word is typed.
            Register("go" + season, castle => castle.SwitchSeasonAtRuntime(season));
        }
        Register("printObjs", castle => castle.PrintObjs());

        // the console keeps its words when the castle has closed; they must not keep the castle
        static void Register(string word, Action<SeasonController> action) => ConsoleView.RegisterCommand(word, _ =>
        {
            if (App.Current.Scenes.Find<SeasonController>() is { } castle)
            {
                action(castle);
            }
        });
    }

    protected override void OnBegin() => InitializeSeason();

    void UpdateSeasonData()
    {
        var today = App.Clock.Now;
        LoadSeason(SeasonOf(today));
        App.Settings.Set(SettingsStoreKeys.PlaysetGlimmerholtLastDayPlayed, today.DayOfYear);
    }

    /// <summary>
    /// Changes nothing in the scene yet. Without an asset the name still counts: templates go by it
    /// alone, while materials, particles and music stay as they are.
    /// </summary>
    void LoadSeason(string name)
    {
        (SeasonName, currentSeason) = (name, App.Assets.Load<Season>(sznPath + name));
        Log.Detail($"The castle's season is {name}");
    }

    void InitializeSeason()
    {
        objs.Clear();
        smrs.Clear();
        particles.Clear();
        // Also removes what OnCreate set up, as CreateObjs below makes the set anew. Clearing the
        // list alone would leave the old things standing among the new.
        instantiatedTemplates.ForEach(old => old.Destroy());
        instantiatedTemplates.Clear();
        smrs.AddRange(App.Scenes.FindAll<SznMeshRenderers>());
        foreach (var list in smrs)
        {
            objs.AddRange(list.MaterialSwitches);
            particles.AddRange(list.particleSwitches);
        }
        Log.Detail("Initializing!");
        objs.ForEach(SetMat);
        particles.ForEach(SwitchParticles);
        CreateObjs();
        SwapBaseMusic();
    }

    void SetMat(objsToSwitchMat entry)
    {
        // If the renderer, the table entry or the asset is missing, the old material stays.
        if (entry.renderer is { } renderer && ReturnPath(entry.SznMatID, SwitchType.Material) is { } path
            && App.Assets.Load<Material>(path) is { } material)
        {
            renderer.Materials = [material];
        }
    }

    /// <summary>Only the colours with which particles begin are the season's.</summary>
    void SwitchParticles(objsToSwitchPS entry)
    {
        if (ReturnPath(entry.particleID, SwitchType.ParticleSystem) is not { } path
            || App.Assets.Load<Template>(path)?.Instantiate() is not { } template)
        {
            return;
        }
        // The template is brought to life just to read its colours, and destroyed once they are
        // copied.
        var model = template.Get<Particles>()!;
        foreach (var effect in entry.ps.Object.GetAllBelow<Particles>())
        {
            (effect.Colors, effect.ColorChoice) = (model.Colors, model.ColorChoice);
        }
        template.Destroy();
    }

    /// <returns>null when the season has nothing for this id: what asks for it stays as it is.</returns>
    string? ReturnPath(string id, SwitchType type)
    {
        var (folder, table) = type == SwitchType.Material ? (MaterialPath, currentSeason?.seasonalMats)
            : (ParticlePath, currentSeason?.seasonalParticles);
        // The first entry with the id wins. In Fall, a material entry with path "leaf" gives the
        // material folder followed by "Fall/leaf".
        if (table?.FirstOrDefault(entry => entry.id == id) is { } found)
        {
            return $"{folder}{SeasonName}/{found.path}";
        }
        Log.Detail("Got nuthin");
        return null;
    }

    void CreateObjs() =>
        instantiatedTemplates.AddRange(App.Assets.LoadAll<Template>(TemplatePath + SeasonName).Select(template => template.Instantiate()));

    void SwapBaseMusic()
    {
        if (currentSeason != null)
        {
            App.Scenes.Find<MusicPerRegion>()?.baseLoop = currentSeason.baseLoop;
        }
    }

    void PrintObjs()
    {
        var lines = new StringBuilder();
        foreach (var entry in objs)
        {
            // An entry without a renderer prints an empty name before its id.
            lines.Append(entry.renderer?.Object.Name).Append(": ").Append(entry.SznMatID).Append('\n');
        }
        Log.Detail(lines.ToString());
    }
}
