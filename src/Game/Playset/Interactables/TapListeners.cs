namespace Orvane.Playset;

/// <summary>One listener for the taps on several props.</summary>
public static class TapListeners
{
    public static void AddTapListener(this IEnumerable<TappableInteractable> props, Action listener)
    {
        foreach (var prop in props)
        {
            prop.Tapped.AddListener(listener);
        }
    }

    /// <param name="listener">Brings the object of the prop that was tapped.</param>
    public static void AddTapListener(this IEnumerable<TappableInteractable> props, Action<SceneObject> listener)
    {
        foreach (var prop in props)
        {
            prop.Tapped.AddListener(listener);
        }
    }
}
