namespace Orvane.UI.Common;

/// <summary>A hint that is gone with the first touch, wherever that lands.</summary>
public sealed class HideOnTouch : Component
{
    protected override void OnTick()
    {
        if (App.Touches.Count > 0)
        {
            Object.ActiveSelf = false;
        }
    }
}
