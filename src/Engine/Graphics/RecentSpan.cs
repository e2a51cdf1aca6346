using System.Numerics;

namespace Engine;

/// <summary>How large a picture was drawn in the last second or two, in pixels for the whole of it.</summary>
struct RecentSpan
{
    const int Frames = 60;

    Vector2 now, before;
    long window;

    public void Add(Vector2 span, long frame)
    {
        Turn(frame);
        now = Vector2.Max(now, span);
    }

    /// <returns>Nothing when it wasn't drawn.</returns>
    public Vector2 At(long frame)
    {
        Turn(frame);
        return Vector2.Max(now, before);
    }

    void Turn(long frame)
    {
        if (frame / Frames is var current && current != window)
        {
            (before, now, window) = (current == window + 1 ? now : default, default, current);
        }
    }
}
