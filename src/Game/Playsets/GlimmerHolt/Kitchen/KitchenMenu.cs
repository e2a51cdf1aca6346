namespace Orvane.Playset.Glimmerholt;

/// <summary>The recipes, in the order of the recipe book. Of two that fit a pot the first counts.</summary>
public sealed class KitchenMenu
{
    public List<MenuItem> MenuItems = [];

    /// <summary>Whatever order they were thrown in.</summary>
    /// <returns>null when no recipe fits.</returns>
    public MenuItem? GetDish(List<Ingredients> pot) =>
        MenuItems.Find(item => item.Recipe.Count == pot.Count && item.Recipe.TrueForAll(part => pot.Contains(part.ingredient)));

    public List<IngredientItem> GetRecipe(Dishes dish) => MenuItems.Find(item => item.Dish == dish)!.Recipe;

    public sealed class MenuItem
    {
        public Dishes Dish;
        public DishModifier Modifier;
        public string AudioPath = "";

        /// <summary>The book doesn't show the dish before it was cooked once.</summary>
        public bool IsSecret;

        /// <summary>The book never lists it.</summary>
        public bool Hide;

        /// <summary>Its order is part of the key under which its cookings are counted.</summary>
        public List<IngredientItem> Recipe = [];
    }

    public sealed class IngredientItem
    {
        public Ingredients ingredient;

        /// <summary>The book doesn't show it before the recipe was cooked once.</summary>
        public bool IsSecret;
    }
}
