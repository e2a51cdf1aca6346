/*
 * Builds a button for each page whose thumbnail loads, and a tap on one loads the full page and
 * remembers it together with its name. Saving and printing both work on that remembered pair
 * through Keep, which turns a call away while nothing is chosen or an earlier save still runs.
 * They differ in the encoder and file ending they hand to PhotoGallery, which writes the file and
 * tells the user the outcome.
 */
namespace Orvane.Painting.UI;

/// <summary>
/// Five pages to colour with real crayons. The chosen one goes into the family's album, as a picture or as a sheet that is ready to print.
/// </summary>
public sealed class PrintablePageSelection : Component, IHardwareButtonListener
{
    const float SecondsToMakeRoom = .3f;
    const string PagesFolder = "PrintedPages/", ThumbsFolder = "PrintedPages/Thumbs/";

    /// <summary>
    /// Each name serves both folders and the saved file: "tex_scan_tavik_02_page" finds its
    /// thumbnail under PrintedPages/Thumbs/, its full page under PrintedPages/, and is saved as
    /// "tex_scan_tavik_02_page.png" or ".pdf".
    /// </summary>
    static readonly string[] pageNames =
        ["tex_scan_quellin_01_page", "tex_scan_tavik_02_page", "tex_scan_vromley_03_page", "tex_scan_zorbo_04_page", "tex_scan_hivern_05_page"];

    /// <summary>
    /// Set in the same step as the large picture, and only once that has loaded, so name and
    /// picture belong together. Null until the first choice.
    /// </summary>
    string? selectedPage;
    bool isSaving;

    public Template pageButtonTemplate { get; set; } = null!;
    public SceneObject pageContainer { get; set; } = null!;

    /// <summary>Where the buttons go when a page is chosen.</summary>
    public RectTransform columns { get; set; } = null!;
    public Image selectedPageImage { get; set; } = null!;

    /// <summary>Seen from the first choice on.</summary>
    public SceneObject selectedPageOptions { get; set; } = null!;

    /// <summary>Coloured stickers, which make way for the chosen page.</summary>
    public SceneObject? examples { get; set; }

    public void HelpButton() => GetService<IDialogService>()?.ShowInfo(LocalisedTexts.Scanning.scan_printing_instructions);

    public void SavePageToGallery() => Keep((page, name) => PhotoGallery.ExportImage(page.EncodePng, name + ".png", page));

    public void PrintPage() => Keep(async (page, name) =>
    {
        var texts = (Success: LocalisedTexts.Scanning.scan_print_page_success, Failure: LocalisedTexts.Scanning.scan_print_page_failure);
        if (await PhotoGallery.ExportImage(() => PrintableSheet.Encode(page), name + ".pdf", page, texts.Success, texts.Failure))
        {
            GetService<AnalyticsService>()?.Send("print_page", "page_name", name);
        }
    });

    /// <summary>To the settings, from where a grown-up came.</summary>
    public void BackButton()
    {
        SystemSFX.UI_Button_Press.Play();
        WayHome.Open(UIMenuStates.MenuState.SettingsMenuScreen);
    }

    protected override void OnActivate() => BackKey.Take(this);
    protected override void OnDeactivate() => BackKey.Release(this);

    protected override void OnBegin()
    {
        selectedPageOptions.ActiveSelf = false;
        StartRoutine(LoadThumbnails());
    }

    IEnumerator LoadThumbnails()
    {
        foreach (string name in pageNames)
        {
            // A page without a thumbnail is logged by Load and gets no button; the rest still
            // follow.
            if (Load(ThumbsFolder + name) is { } thumbnail)
            {
                var button = pageButtonTemplate.Instantiate(pageContainer).Get<PrintSelectionButton>()!;
                (button.Object.Name, button.Thumbnail.Texture) = (name, thumbnail);
                // The loop variable is new in each round, so every button keeps its own name.
                button.Clicked.Add(() => ShowPage(name));
            }
            // One thumbnail a frame spreads the loading out instead of holding up a single frame.
            yield return null;
        }
    }

    void ShowPage(string name)
    {
        // If the full page can't be loaded, the earlier choice and the layout stay as they were.
        if (Load(PagesFolder + name) is { } page)
        {
            var buttons = pageContainer.Rect;
            pageContainer.Get<OnNarrowScreens>()?.Enabled = false;      // the columns fit into any window
            buttons.SizeDelta = columns.SizeDelta;
            buttons.SlideTo(columns.AnchoredPosition, SecondsToMakeRoom).With(Ease.OutCubic);
            buttons.ScaleTo(1, SecondsToMakeRoom).With(Ease.OutCubic);
            (selectedPage, selectedPageImage.Texture) = (name, page);
            selectedPageOptions.ActiveSelf = true;
            examples?.ActiveSelf = false;
        }
    }

    /// <summary>Once for a double tap.</summary>
    async void Keep(Func<Texture, string, Task> save)
    {
        // Name and page are taken into locals here, so choosing another page during the save can't
        // mix the two.
        if (isSaving || selectedPage is not { } name || selectedPageImage.Texture is not { } page)
        {
            return;
        }
        isSaving = true;
        try
        {
            await save(page, name);
        }
        finally
        {
            // Reset even when the save throws, or no later save would get past the check above.
            isSaving = false;
        }
    }

    Texture? Load(string path)
    {
        var picture = App.Assets.Load<Texture>(path);
        if (picture == null)
        {
            Log.Error($"PrintablePageSelection::Load - there is no picture '{path}'");
        }
        return picture;
    }
}
