namespace Engine;

/// <summary>
/// Of a long row behind a window, only what is in view or may come next keeps its pictures; they are there again before they are seen.
/// It lies on the row itself, and with that all of them are put away.
/// </summary>
public sealed class NearPictures : Component
{
    /// <summary>
    /// Windows' widths beside the window. The second leaves some way to go, or a row that rocks would unpack the same things over and over.
    /// </summary>
    const float Near = .4f, Far = .7f;

    /// <summary>A quick swipe takes a few steps from item to item, and whoever opens the row first moves it to its place.</summary>
    const int StepsBetweenLooks = 4;

    readonly HashSet<SceneObject> away = [];
    int seenPlace, steps;

    protected internal override void OnActivate() => (seenPlace, steps) = (-1, 0);

    protected internal override void OnDeactivate()
    {
        away.UnionWith(Object.Children);
        App.Ui.Pack(Object);
        App.Display?.Gpu.ReleaseSoon();
    }

    protected internal override void OnLateTick()
    {
        if (++steps % StepsBetweenLooks != 0 || seenPlace == Transform.Version || App.Display == null)
        {
            return;
        }
        seenPlace = Transform.Version;
        if (Object.Children.Where(item => away.Contains(item) && IsWithin(item, Near)).ToArray() is { Length: > 0 } near)
        {
            away.ExceptWith(near);
            StartRoutine(App.Ui.Prepare(near));
        }
        if (Object.Children.Where(item => !away.Contains(item) && !IsWithin(item, Far)).ToArray() is { Length: > 0 } far)
        {
            away.UnionWith(far);
            App.Ui.Pack(far);
        }
    }

    bool IsWithin(SceneObject item, float widths)
    {
        var window = (RectTransform)Object.Parent!.Transform;
        Area opening = Flat.Bounds(window.World, window.Area), place = Flat.Bounds(item.Rect.World, item.Rect.Area);
        float reach = opening.Width * widths;
        return place.Max.X > opening.Min.X - reach && place.Min.X < opening.Max.X + reach;
    }
}
