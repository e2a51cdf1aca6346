/*
 * Loads the campaign, fetches its icons and slides them past in an endless round. SetUp fills
 * displayList and then starts Cycle, which moves two slots in turn. OnActivate starts whichever of
 * the two is still due, guided by the flags that the routines and OnDeactivate set.
 */
namespace Wrenfield.CrossPromoUI;

/// <summary>A badge that slides from icon to icon, and after a few of them shows the maker's sign.</summary>
public sealed class CrossPromoCTADisplay : Component, IValidatableSerializedFields
{
    [Required]
    public CrossPromoBuilder crosspromoBuilder = null!;
    public float timeBetweenIcons = 3;
    public int displayGroupSize = 3;
    public DisplaySlot slotA = null!, slotB = null!;

    /// <summary>The window through which one sees them slide.</summary>
    public RectTransform imageParent = null!;
    public Texture wrenfieldLogo = null!;

    /// <summary>Seconds to the share of the way.</summary>
    public Curve animationCurve = Curve.Smooth((0, 0), (1, 1));

    readonly List<DisplayData> displayList = [];
    bool isCycling, initializationDone, startRunned;

    static ILocalizationService? Words => GetService<ILocalizationService>();

    protected override void OnCreate()
    {
        // Scaled to nothing rather than switched off, so that SetUp can run unseen. Cycle brings
        // it to full size, and without products it stays hidden.
        Transform.Scale = Vector3.Zero;
        crosspromoBuilder.Init();
    }

    protected override void OnBegin()
    {
        startRunned = true;
        StartRoutine(SetUp());
    }

    protected override void OnActivate()
    {
        // Before OnBegin has run there is nothing to resume; starting here as well would run SetUp
        // twice.
        if (startRunned && !initializationDone)
        {
            StartRoutine(SetUp());
        }
        else if (!isCycling && displayList.Count > 0)
        {
            StartRoutine(Cycle());
        }
    }

    /// <summary>
    /// Cleared so that the next OnActivate starts Cycle again.
    /// </summary>
    protected override void OnDeactivate() => isCycling = false;

    IEnumerator SetUp()
    {
        var request = crosspromoBuilder.BuildCrossPromoService().GetCampaign();
        yield return request.StepUntil(() => request.Campaign != null);
        if (request.Campaign is { } campaign)
        {
            // An id of -1 means that the feed has no campaign for the badge.
            var products = campaign.CtaCampaign is { Id: not -1 } cta ? cta.Products : campaign.Products;
            var downloader = crosspromoBuilder.BuildIconDownloadService();
            // ToArray asks for all icons before the first wait. Left lazy, the query would make
            // new requests when Arrange's icons are picked below.
            var icons = products.Select(product => downloader.GetIconTexture(product, preferSmallerVersion: true)).ToArray();
            foreach (var icon in icons)
            {
                yield return icon.StepUntil(() => icon.Texture != null);
            }
            Arrange([.. icons.Select(icon => icon.Texture).OfType<Texture>()]);
            if (displayList.Count == 0 && products.Count > 0)
            {
                displayList.Add(new(wrenfieldLogo, true));     // the way to them is there, though no icon came
            }
        }
        initializationDone = true;
        if (displayList.Count > 0 && !isCycling)
        {
            StartRoutine(Cycle());
        }
    }

    void Arrange(Texture[] icons)
    {
        displayList.Clear();
        // Seven icons in groups of 3 give 3, 3 and 1, each followed by the sign: ten entries. A
        // size of 0 or less makes one group of all, and the 1 is there because Chunk refuses 0.
        foreach (var group in icons.Chunk(displayGroupSize > 0 ? displayGroupSize : Math.Max(icons.Length, 1)))
        {
            displayList.AddRange(group.Select(icon => new DisplayData(icon, false)));
            displayList.Add(new(wrenfieldLogo, true));
        }
    }

    /// <summary>The new one comes in from the left.</summary>
    IEnumerator Cycle()
    {
        isCycling = true;
        Transform.Scale = Vector3.One;
        // The last entry is the sign, so the round opens with it and goes on at index 0.
        Fill(slotA, displayList[^1]);
        Fill(slotB, displayList[^1]);
        slotA.X = slotB.X = 0;
        // A single entry stands still. After each slide the slots swap names, so slotA is again
        // the one in view and slotB is free to fill.
        for (int next = 0; displayList.Count > 1; next = (next + 1) % displayList.Count)
        {
            yield return Wait.Seconds(timeBetweenIcons);
            Fill(slotB, displayList[next]);
            float width = imageParent.Size.X;
            for (float t = 0; t < animationCurve.Length; t += App.Clock.Delta)
            {
                // With a width of 100 and a quarter of the way done, slotA is at 25 and slotB at
                // -75. The last step may fall short of the curve's end, so the loop is followed by
                // exact positions.
                float way = animationCurve.Evaluate(t) * width;
                (slotA.X, slotB.X) = (way, way - width);
                yield return null;
            }
            (slotA.X, slotB.X) = (width, 0);
            (slotA, slotB) = (slotB, slotA);
        }
    }

    static void Fill(DisplaySlot slot, DisplayData entry) =>
        slot.Show(entry.icon, entry.useMoreFromText ? Words?.GetLocalizedText(LocalizationKey.MoreFrom) ?? "" : "");

    /// <summary>An icon, or the maker's sign with its words.</summary>
    readonly record struct DisplayData(Texture icon, bool useMoreFromText);
}
