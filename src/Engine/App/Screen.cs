using System.Numerics;

namespace Engine;

/// <summary>The window's inside as the program sees it: pixels from the bottom left.</summary>
public sealed class Screen
{
    /// <summary>The density that programs made for fingers expect: their thresholds then fit a mouse in a child's hand.</summary>
    const float DotsPerInch = 210;

    public event Action? Resized;

    public Vector2 Size { get; private set; } = new(1280, 720);
    public int Width => (int)Size.X;
    public int Height => (int)Size.Y;

    /// <summary>The system's scale for this display.</summary>
    public float Scale { get; private set; } = 1;
    public float Dpi => DotsPerInch * Scale;

    /// <summary>What nothing of the device covers. On a desktop that is the whole window.</summary>
    public Area SafeArea => new(0, 0, Size.X, Size.Y);

    /// <summary>Where the middle of an object is seen.</summary>
    public Vector2 PlaceOf(SceneObject target)
    {
        var middle = target.Transform is RectTransform rect ? rect.ToWorld(new Vector3(rect.Area.Center, 0)) : target.Transform.WorldPosition;
        return new Vector2(middle.X, middle.Y);
    }

    /// <summary>The system has changed the window, or a test pretends it.</summary>
    public void Change(Vector2 size, float scale = 1)
    {
        if (size != Size || scale != Scale)
        {
            (Size, Scale) = (size, scale);
            Resized?.Invoke();
        }
    }
}
