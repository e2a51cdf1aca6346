using System.Numerics;

namespace Engine;

/// <summary>A finger on the interface. The same object accompanies it from press to release, so whoever keeps it sees it change.</summary>
public sealed class PointerEvent
{
    /// <summary>The finger's own id.</summary>
    public int Id { get; init; }

    /// <summary>Pixels from the bottom left.</summary>
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; init; }

    /// <summary>Movement since the last step. When a drag begins: all since the press.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>When it touched down, in the program's own seconds.</summary>
    public double PressTime { get; init; }

    /// <summary>What it is over, the frontmost; null beside all canvases.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>What hears its release.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>What hears its drag.</summary>
    public SceneObject? Dragged { get; internal set; }
    public bool IsDragging { get; internal set; }

    /// <summary>Cleared by whoever wants to follow the finger from the first pixel on.</summary>
    public bool UsesThreshold { get; set; } = true;

    /// <summary>The finger did not lift: the window took it away.</summary>
    public bool IsCanceled { get; internal set; }

    internal SceneObject? Clicked;
}
