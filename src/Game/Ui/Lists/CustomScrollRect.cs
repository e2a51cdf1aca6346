namespace Orvane.UI.Common;

/// <summary>A scroll view that tells when a drag of it begins.</summary>
public class CustomScrollRect : ScrollView
{
    public event Action<CustomScrollRect>? OnDragBegin;

    public override void OnBeginDrag(PointerEvent eventData)
    {
        base.OnBeginDrag(eventData);
        OnDragBegin?.Invoke(this);
    }
}
