namespace Orvane.Playset.Glimmerholt;

/// <summary>All that the pot can make. Pictures bear these names.</summary>
public enum Dishes
{
    /// <summary>Of anything that smells.</summary>
    Stinky,

    /// <summary>Of anything that haunts.</summary>
    Spooky,

    /// <summary>Of what fits no recipe.</summary>
    Burrito,
    Vegetable, BakedCheese, BakedHam, Bread, Cake, Cupcake, FriedEgg, FruitSalad,
    Hamburger, Pie, Pizza, Salad, Sandwich, Soup, Spaghetti, CupcakeBlueberry,
    CakeLemon, CakeCarrot, Quiche,
}
