/*
 * The element by which MonolithsController tells stones and wonders apart.
 */
namespace Orvane.Playset.Mistwold;

public enum MonolithType { None = 0, Air = 1, Fire = 2, Water = 3, Earth = 4 }
