namespace Orvane.UI.Common;

/// <summary>
/// A scroll view inside others that scroll the other way. A drag that starts along an axis it doesn't scroll belongs to them,
/// for its whole length.
/// </summary>
public class NestedScrollRect : CustomScrollRect
{
    bool routeToParent;

    /// <summary>Only this one gets the drags. Without it all get them that lie above.</summary>
    public ScrollView? parentScrollRect { get; set; }

    public override void OnPotentialDrag(PointerEvent eventData)
    {
        TellAbove<IPotentialDrag>(eventData, static (handler, e) => handler.OnPotentialDrag(e));
        base.OnPotentialDrag(eventData);
    }

    public override void OnBeginDrag(PointerEvent eventData)
    {
        float across = MathF.Abs(eventData.Delta.X), along = MathF.Abs(eventData.Delta.Y);
        routeToParent = !Horizontal && across > along || !Vertical && across < along;
        if (routeToParent)
        {
            TellAbove<IBeginDrag>(eventData, static (handler, e) => handler.OnBeginDrag(e));
        }
        else
        {
            base.OnBeginDrag(eventData);
        }
    }

    public override void OnDrag(PointerEvent eventData)
    {
        if (routeToParent)
        {
            TellAbove<IDrag>(eventData, static (handler, e) => handler.OnDrag(e));
        }
        else
        {
            base.OnDrag(eventData);
        }
    }

    public override void OnEndDrag(PointerEvent eventData)
    {
        if (routeToParent)
        {
            TellAbove<IEndDrag>(eventData, static (handler, e) => handler.OnEndDrag(e));
        }
        else
        {
            base.OnEndDrag(eventData);
        }
        routeToParent = false;
    }

    /// <summary>The one that is named, or every handler on every object above, the nearest first.</summary>
    void TellAbove<T>(PointerEvent eventData, Action<T, PointerEvent> call) where T : class
    {
        if (parentScrollRect != null)
        {
            if (parentScrollRect is { IsActive: true } and T named)
            {
                call(named, eventData);
            }
            return;
        }
        for (var above = Object.Parent; above != null; above = above.Parent)
        {
            for (int i = 0; i < above.Components.Count; i++)
            {
                if (above.Components[i] is { IsActive: true } and T handler)
                {
                    call(handler, eventData);
                }
            }
        }
    }
}
