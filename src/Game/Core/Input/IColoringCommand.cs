namespace Orvane;

/// <summary>What the child just did with its fingers; hints wait for it.</summary>
public enum IColoringCommand { InProcess = 0, ProcessFailed = 1, Drag = 2, Pinch = 3, Finished = 4 }
