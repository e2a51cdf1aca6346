namespace Wrenfield.Inputs;

/// <summary>Where a touch is in its life. Released lasts for one step; an ended record waits for the next touch of its finger.</summary>
public enum TouchPhase { Began, Stationary, Moved, Released, Ended }
