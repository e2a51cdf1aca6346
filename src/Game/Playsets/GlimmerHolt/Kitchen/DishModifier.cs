namespace Orvane.Playset.Glimmerholt;

/// <summary>What is odd about food. From <see cref="Stinky1"/> on it smells, and nobody likes it.</summary>
public enum DishModifier { None, Magical, Spooky, Stinky1, Stinky2, Stinky3 }
