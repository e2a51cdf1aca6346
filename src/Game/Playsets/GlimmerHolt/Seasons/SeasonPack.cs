namespace Orvane.Playset.Glimmerholt;

/// <summary>
/// Sets up what a season brings in a pack of its own. Where the pack isn't
/// here yet it is fetched, and the castle can be played with meanwhile.
/// </summary>
public sealed class SeasonPack : Component
{
    /// <summary>The bundle, and what lies in it.</summary>
    public string pack = "", template = "";

    /// <summary>What the season has its own of: the castle's is put away as long as the season lasts.</summary>
    public string insteadOf = "";

    SceneObject? putAway;

    protected override void OnBegin() => StartRoutine(Fetch());

    protected override void OnTeardown() => putAway?.ActiveSelf = true;

    IEnumerator Fetch()
    {
        yield return null;      // by then the season before is gone, and what it had put away is back
        if (GetService<IAssetManager>() is not { } assets)
        {
            yield break;
        }
        if (assets.IsAssetBundleAvailable(pack))
        {
            SetUp(pack);
        }
        else
        {
            assets.DownloadAssetBundleAsync(pack, SetUp,
                (_, reason) => Log.Warning($"SeasonPack::Fetch - '{pack}' can't be fetched: {reason}"), showPopupErrors: false);
        }
    }

    void SetUp(string bundle)
    {
        if (!IsAlive || GetService<IAssetManager>()?.LoadAsset<Template>(bundle, template) is not { } season)
        {
            return;
        }
        putAway = insteadOf == "" ? null : App.Scenes.FindObject(insteadOf);
        putAway?.ActiveSelf = false;
        season.Instantiate(Object);
        StartRoutine(MakeWay());
    }

    /// <summary>When all has begun: until then a box lies round each vegetable as if it could be picked.</summary>
    IEnumerator MakeWay()
    {
        yield return null;
        App.Scenes.Find<SeasonController>()?.KeepGuestsInSight();
    }
}
