/*
 * Shows the menu's recipes as pictures, pages.Length at a time, and keeps unknown secrets covered.
 * OnCreate collects the recipes that are not hidden and listens for first cookings; Show and Turn
 * then lead to ShowPage, which fills each page through SetupPage and Fill. The panel's
 * Interactable doubles as the flag for an open book, read by Show, Hide and OnTeardown.
 * currentPage counts recipes, not spreads, and survives closing, so the book reopens where it was
 * left.
 */
namespace Orvane.Playset.Glimmerholt;

/// <summary>The recipe book, all in pictures. What is secret shows itself when it was cooked for the first time.</summary>
public sealed class KitchenRecipeBookUI : Component, IHardwareButtonListener
{
    const string Pictures = "Content/Orvane/IPs/glimmer_holt_kitchen/Pack1/Playsets/glimmer_holt_kitchen/Textures/UI/";
    const float RevealSeconds = 1;

    /// <summary>Room for one recipe.</summary>
    public sealed class RecipePage
    {
        public CanvasGroup panelGroup = null!;
        public Image[] Ingredients = [];
        public Image dish = null!;
    }

    public KitchenMenu kitchenMenu = null!;
    public CanvasGroup panelGroup = null!;

    /// <summary>Stands for what is secret.</summary>
    public Texture secret = null!;
    public Button previousPageButton = null!, nextPageButton = null!;
    public AudioSourceAsset sfx = null!;

    /// <summary>Those that are seen at once.</summary>
    public RecipePage[] pages = [];
    public float fadeDuration = .25f;

    /// <summary>
    /// Grows by each recipe cooked for the first time while this component lives and is not
    /// emptied, so the reveal plays whenever the recipe's page is filled.
    /// </summary>
    readonly List<KitchenMenu.MenuItem> revealedRecipes = [];
    readonly Dictionary<Image, Routine> reveals = [];
    List<KitchenMenu.MenuItem> recipes = [];
    Routine? turning;

    /// <summary>The recipe on the first page.</summary>
    int currentPage;

    public void Show()
    {
        if (panelGroup.Interactable)
        {
            return;     // two fingers have tapped the book
        }
        panelGroup.Object.ActiveSelf = true;
        SetReachable(true);
        ShowPage(currentPage);
        FadeCanvas(panelGroup, 1);
        UpdateButtons();
        sfx.Play("open");
        BackKey.Take(this);
    }

    public void BackButton() => Hide();

    public void Hide()
    {
        SetReachable(false);
        // The flag is read when the fade ends, not now: if the book was opened again meanwhile, it
        // is true and the panel stays active.
        FadeCanvas(panelGroup, 0).Then(() => panelGroup.Object.ActiveSelf = panelGroup.Interactable);
        sfx.Play("close");
        BackKey.Release(this);
    }

    public void NextPage() => Turn(pages.Length, "page_next");
    public void PreviousPage() => Turn(-pages.Length, "page_prev");

    protected override void OnCreate()
    {
        panelGroup.Alpha = 0;
        SetReachable(false);
        panelGroup.Object.ActiveSelf = false;
        recipes = kitchenMenu.MenuItems.FindAll(item => !item.Hide);
        App.Scenes.Find<KitchenController>()!.FirstTimeCooked.AddListener(revealedRecipes.Add);
    }

    protected override void OnTeardown()
    {
        if (panelGroup.Interactable)
        {
            BackKey.Release(this);
        }
    }

    void SetReachable(bool on) => panelGroup.Interactable = panelGroup.BlocksPointers = on;

    /// <summary>
    /// Moves the index at once and stops a turn that is still waiting, so after two quick taps only
    /// the last spread is filled. It checks no range itself; UpdateButtons keeps the index valid by
    /// disabling the buttons.
    /// </summary>
    void Turn(int by, string sound)
    {
        currentPage += by;
        StopRoutine(turning);
        turning = StartRoutine(TransitionToPage(currentPage));
        UpdateButtons();
        sfx.Play(sound);
    }

    void UpdateButtons()
    {
        // With 3 pages and 7 recipes, index 3 still allows a turn (6 < 7), but index 6 does not (9
        // is past 7); that last spread shows one recipe.
        nextPageButton.Interactable = currentPage + pages.Length < recipes.Count;
        previousPageButton.Interactable = currentPage > 0;
    }

    IEnumerator TransitionToPage(int index)
    {
        foreach (var page in pages)
        {
            FadeCanvas(page.panelGroup, 0);
        }
        // As long as the fade in FadeCanvas, so the pictures change while the pages are invisible.
        yield return Wait.Seconds(fadeDuration);
        ShowPage(index);
    }

    void ShowPage(int index)
    {
        for (int i = 0; i < pages.Length; i++)
        {
            if (index + i < recipes.Count)
            {
                SetupPage(pages[i], recipes[index + i], revealedRecipes.Contains(recipes[index + i]));
            }
            else
            {
                pages[i].panelGroup.Object.ActiveSelf = false;
            }
        }
    }

    void SetupPage(RecipePage page, KitchenMenu.MenuItem recipe, bool reveal)
    {
        bool isKnown = App.Settings.GetInt(KitchenController.GetKeyForRecipe(recipe), 0) > 0;
        page.panelGroup.Object.ActiveSelf = true;
        for (int i = 0; i < page.Ingredients.Length; i++)
        {
            bool isNeeded = i < recipe.Recipe.Count;
            page.Ingredients[i].Object.Parent!.ActiveSelf = isNeeded;
            if (isNeeded)
            {
                Fill(page.Ingredients[i], GetSpriteForIngredient(recipe.Recipe[i].ingredient), recipe.Recipe[i].IsSecret, isKnown, reveal);
            }
        }
        Fill(page.dish, GetSpriteForDish(recipe.Dish), recipe.IsSecret, isKnown, reveal);
        FadeCanvas(page.panelGroup, 1);
    }

    /// <summary>A reveal that still runs belongs to the recipe that was here before.</summary>
    void Fill(Image image, Texture? picture, bool isSecret, bool isKnown, bool reveal)
    {
        if (reveals.Remove(image, out var running))
        {
            StopRoutine(running);
            App.Tweens.Kill(image);
        }
        // A killed fade may have left the image half transparent.
        image.Alpha = 1;
        // A plain picture shows directly. A secret one stays covered while unknown, and also when
        // known but due for a reveal, since AnimatedReveal has to start from the cover.
        image.Texture = isSecret && (reveal || !isKnown) ? secret : picture;
        if (isSecret && reveal)
        {
            reveals[image] = StartRoutine(AnimatedReveal(image, picture));
        }
    }

    IEnumerator AnimatedReveal(Image image, Texture? picture)
    {
        image.FadeTo(0, RevealSeconds).With(Ease.Linear);
        yield return Wait.Seconds(RevealSeconds);
        // By now the cover has faded out, so the swap itself is not seen; the second fade brings
        // the picture in.
        image.Texture = picture;
        sfx.Play("reveal");
        image.FadeTo(1, RevealSeconds).With(Ease.Linear);
    }

    Tween FadeCanvas(CanvasGroup group, float alpha)
    {
        // Two fades on one group would pull its alpha in different directions.
        App.Tweens.Kill(group);
        return group.FadeTo(alpha, fadeDuration).With(Ease.Linear);
    }

    static Texture? GetSpriteForIngredient(Ingredients ingredient) => Load($"Ingredients/{ingredient}");
    static Texture? GetSpriteForDish(Dishes dish) => Load($"Dishes/{dish}");
    static Texture? Load(string name) =>
        GetService<IAssetManager>()!.LoadAsset<Texture>(KitchenController.Bundle, Pictures + name);
}
