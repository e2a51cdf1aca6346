namespace Engine;

/// <summary>
/// Something that lies over the scenes and draws itself: the interface, a transition, a figure for developers.
/// It says with <see cref="Screen.Redraw(Area)"/> which part of the screen looks different.
/// </summary>
public interface IScreenLayer
{
    /// <summary>
    /// Draws what meets <c>quads.Clip</c>, the changed part of the screen; all else is cut off by itself.
    /// Positions are pixels from the bottom left.
    /// </summary>
    void Draw(QuadBatch quads);
}
