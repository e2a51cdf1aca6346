namespace Wrenfield.CrossPromoUI;

/// <summary>Fills a grid with a tile for each program. Closed meanwhile, it goes on when it is opened again.</summary>
public sealed class CrossPromoPanel : Component, IValidatableSerializedFields
{
    [Required]
    public CrossPromoBuilder crosspromoBuilder = null!;
    public Template productViewTemplate = null!;
    public SceneObject productHolder = null!;

    bool initializationDone, startRunned;

    public Campaign? runningCampaign { get; private set; }

    protected override void OnCreate() => crosspromoBuilder.Init();

    protected override void OnBegin()
    {
        startRunned = true;
        StartRoutine(Fill());
    }

    protected override void OnActivate()
    {
        if (startRunned && !initializationDone)
        {
            StartRoutine(Fill());
        }
    }

    IEnumerator Fill()
    {
        var request = crosspromoBuilder.BuildCrossPromoService().GetCampaign();
        yield return request.StepUntil(() => request.Campaign != null);
        runningCampaign = request.Campaign;
        foreach (var product in (runningCampaign?.Products ?? []).Skip(productHolder.Children.Count))
        {
            yield return null;      // many at once would hold up a frame
            productViewTemplate.Instantiate(productHolder).Get<ICrosspromoProductView>()!.Init(product, crosspromoBuilder.BuildIconDownloadService());
        }
        initializationDone = true;
    }
}
