/*
 * Tells the kinds of fruit apart; None is what a new FruitSetting holds.
 */
namespace Orvane.Playset.Kavuro;

public enum FruitType { None = 0, Yellow = 1, Green = 2, Red = 3 }
