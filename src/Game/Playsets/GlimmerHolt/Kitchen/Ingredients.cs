namespace Orvane.Playset.Glimmerholt;

/// <summary>What lies in the kitchen. Pictures and counts of cooked recipes are stored by these names.</summary>
public enum Ingredients
{
    Stinky, Basil, Blueberry, Apples, Lemons, Tomatoes, Carrots, Cheese, Eggs,
    Flour, Garlic, Ham, Lettuce, Oranges, Pineapple, Potion, Spinach, Cobwebs,
    OldBoot, Piggy, Ukelele,
}
