/*
 * Decides whether a finger paints or samples; a picked colour turns ColorDropper back to Paint.
 */
namespace Orvane.Painting;

public enum ToolState { Paint = 0, Move = 1, ColorDropper = 2 }
