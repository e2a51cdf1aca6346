/*
 * Takes the taps in the kitchen and decides what they may do. An ingredient tap queues the
 * ingredient and throws it, a pot tap turns the queue into a dish through CheckForRecipe and
 * starts the cooking, and a dish tap starts the eating. OnCreate connects these taps. The flags
 * isCooking and isEating and the list cookedDishes hold back taps that come too early, and state
 * tells OnTick what to squash when nobody has tapped for a while.
 */
namespace Orvane.Playset.Glimmerholt;

/// <summary>
/// The castle's kitchen. What is thrown into the pot becomes one of many dishes, which flies to the table and is eaten by who sits there.
/// All of it goes when the room closes; only how often each recipe was cooked is remembered, and the state of the floor.
/// </summary>
public sealed partial class KitchenController : Component, IChecked
{
    public const string Bundle = "playset_glimmer_holt_kitchen";
    const float IdleSeconds = 3, DishIdleSeconds = 5;
    /// <summary>
    /// Checked when an ingredient is tapped, not when the pot is: without new ingredients there is
    /// nothing to cook.
    /// </summary>
    const int MostDishes = 2;

    /// <summary>Which template each dish is made from.</summary>
    public sealed class DishDescription
    {
        public Dishes dishType;
        public string path = "";
    }

    /// <summary>What the room does by itself while the child does nothing.</summary>
    enum KitchenState { None, Prepped, Cooked, Eaten }

    public List<DishDescription> dishDescriptions = [];
    public KitchenMenu kitchenMenu = null!;
    public KitchenRecipeBookUI kitchenRecipeBookUI = null!;
    public KitchenPotInteractable pot = null!;
    public TappableInteractable book = null!;

    /// <summary>In the order in which they are served.</summary>
    public KitchenSlot[] kitchenSlots = [];
    public string poofFXPath = "", badPoofFXPath = "", coinFXPath = "", noteFXPath = "",
        dishSparklePath = "", ingredientTrailPath = "", ingredientSparklePath = "",
        freshLinesPath = "", stinkyLinesPath = "", spookyLinesPath = "", rainbowLinesPath = "";
    public AudioSourceAsset prepSFX = null!, cookSFX = null!, munchSFX = null!;
    public AudioClip? music;
    public MagicMopController mopController = null!;

    /// <summary>
    /// Thrown in since the last cooking, in the order of the taps.
    /// </summary>
    readonly List<IngredientObject> queuedIngredientObjects = [];
    readonly List<DishObject> cookedDishes = [];
    readonly EventSlot<KitchenMenu.MenuItem> firstTimeCooked = new();
    List<IngredientObject> ingredientObjects = [];
    /// <summary>
    /// isCooking lasts from the tap on the pot until the last ingredient is back, isEating from the
    /// tap on a dish until that dish is destroyed.
    /// </summary>
    bool isCooking, isEating;
    float inactivityTimer;
    KitchenState state;

    /// <summary>Never again for the same recipe, also after a restart.</summary>
    public IEventRegister<KitchenMenu.MenuItem> FirstTimeCooked => firstTimeCooked;

    /// <summary>
    /// A recipe of Eggs and Ham gives a key that ends in ".Eggs.Ham". Renaming an ingredient or
    /// reordering a recipe starts its count at 0 again.
    /// </summary>
    public static string GetKeyForRecipe(KitchenMenu.MenuItem item) =>
        $"{SettingsStoreKeys.PlaysetGlimmerholtRecipeCooked}.{string.Join('.', item.Recipe.Select(part => part.ingredient))}";

    /// <summary>What the pot would make now. It counts as cooked.</summary>
    public Dishes CheckForRecipe()
    {
        // The order of the tests matters: spooky beats stinky, and both beat a recipe that would
        // fit. Neither is counted, since the counting comes after them.
        if (queuedIngredientObjects.Exists(ingredient => ingredient.modifier == DishModifier.Spooky))
        {
            return Dishes.Spooky;
        }
        if (queuedIngredientObjects.Exists(ingredient => ingredient.IsStinky))
        {
            return Dishes.Stinky;
        }
        if (kitchenMenu.GetDish(queuedIngredientObjects.ConvertAll(ingredient => ingredient.ingredientType)) is not { } item)
        {
            return Dishes.Burrito;
        }
        // This call writes the new count, so CheckForRecipe must run once for each cooking and not
        // just to have a look.
        if (IsFirstTimeCooked(item))
        {
            firstTimeCooked.Trigger(item);
        }
        return item.Dish;
    }

    /// <summary>Counts one more cooking.</summary>
    public bool IsFirstTimeCooked(KitchenMenu.MenuItem item)
    {
        // The first call finds 0, stores 1 and returns true; the second finds 1, stores 2 and
        // returns false.
        string key = GetKeyForRecipe(item);
        int count = App.Settings.GetInt(key, 0);
        App.Settings.Set(key, count + 1);
        return count == 0;
    }

    /// <summary>
    /// LoadDish relies on the first check: it takes the path of the description it finds without
    /// testing for null.
    /// </summary>
    public IEnumerable<string?> Problems(Assets content) =>
    [
        .. Enum.GetValues<Dishes>().Where(dish => !dishDescriptions.Exists(d => d.dishType == dish))
            .Select(dish => $"there is no template for {dish}"),
        .. dishDescriptions.Select(dish => dish.path)
            .Concat([poofFXPath, badPoofFXPath, coinFXPath, noteFXPath, dishSparklePath, ingredientTrailPath, ingredientSparklePath,
            freshLinesPath, stinkyLinesPath, spookyLinesPath, rainbowLinesPath]).Select(content.Missing<Template>),
    ];

    protected override void OnCreate()
    {
        if (music != null && App.Scenes.Find<MusicPerRegion>() is { } songs)
        {
            songs.OverridePlayRegionSong(songs.AddRegion(music, Object.Get<ObservableRenderer>()));
        }
        // Gathered just here. Ingredients that chance has switched off can be in the list, so
        // OnTick asks for IsActive as well.
        ingredientObjects = [.. Object.GetAllBelow<IngredientObject>()];
        foreach (var ingredient in ingredientObjects)
        {
            ingredient.Tapped.AddListener(() => OnIngredientTapped(ingredient));
        }
        pot.Tapped.AddListener(OnCookTapped);
        book.Tapped.AddListener(kitchenRecipeBookUI.Show);
        Object.GetBelow<PathFollowingCritter>(inactive: true)?.canMakeSound = true;
    }

    /// <summary>
    /// While the state is Prepped nothing squashes, but the timer runs on. Time spent cooking
    /// therefore counts towards the five seconds after which the dishes move.
    /// </summary>
    protected override void OnTick()
    {
        inactivityTimer += App.Clock.Delta;
        if (state is KitchenState.None or KitchenState.Eaten && inactivityTimer > IdleSeconds)
        {
            // Leaves out what is in the pot, where a squash would disturb the scale of the flight.
            var there = ingredientObjects.FindAll(ingredient => ingredient is { IsActive: true, canTap: true });
            if (there.Count > 0)
            {
                there[App.Random.Next(there.Count)].TriggerSquash(FoodObject.Squash);
            }
            inactivityTimer = 0;
        }
        else if (state == KitchenState.Cooked && inactivityTimer > DishIdleSeconds)
        {
            cookedDishes.ForEach(dish => dish.TriggerSquash(FoodObject.Squash));
            inactivityTimer = 0;
        }
    }

    /// <summary>
    /// The counterpart of the override in OnCreate; without it the kitchen's music would outlast
    /// the room.
    /// </summary>
    protected override void OnTeardown() => App.Scenes.Find<MusicPerRegion>()?.DisableOverride();

    void OnIngredientTapped(IngredientObject ingredient)
    {
        // Refused while the pot cooks, while two dishes wait to be eaten, or while this ingredient
        // is away.
        if (isCooking || cookedDishes.Count >= MostDishes || !ingredient.canTap)
        {
            ingredient.TriggerSquash(FoodObject.Squash);
            prepSFX.Play("ingredient error");
            return;
        }
        ingredient.canTap = false;      // at once: a double tap must not throw it twice
        queuedIngredientObjects.Add(ingredient);
        StartRoutine(DropIntoPotRoutine(ingredient));
        inactivityTimer = 0;
        // Ends the idle squashing until the dish is cooked or the last one on the table is eaten.
        state = KitchenState.Prepped;
    }

    void OnCookTapped()
    {
        if (isCooking || queuedIngredientObjects.Count == 0)
        {
            cookSFX.Play("can't cook");
            return;
        }
        // Set before the routine starts, so a second tap on the pot is turned down.
        isCooking = true;
        var template = LoadDish(CheckForRecipe());
        // The routine needs the ingredients for seconds, so it gets an array of its own before the
        // queue is cleared.
        StartRoutine(CookingRoutine(template, [.. queuedIngredientObjects]));
        queuedIngredientObjects.Clear();
    }

    void OnDishTapped(DishObject dish)
    {
        Log.Detail("DISH TAPPED");
        // edible is false as long as the dish is in the pot, and for the others while one is
        // eaten.
        if (dish.edible && !isEating)
        {
            StartRoutine(MunchRoutine(dish));
        }
    }

    Template? LoadDish(Dishes kind)
    {
        string path = dishDescriptions.Find(dish => dish.dishType == kind)!.path;
        Log.Detail($"{path}: {kind}");
        return LoadTemplate<Template>(path);
    }

    /// <summary>
    /// Callers have to be ready for null: a dish is then not served, an effect not shown.
    /// </summary>
    static T? LoadTemplate<T>(string assetPath) where T : class =>
        GetService<IAssetManager>()!.LoadAsset<T>(Bundle, assetPath);
}
