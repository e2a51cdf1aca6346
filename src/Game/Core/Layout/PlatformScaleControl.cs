/*
 * Picks a landscape factor by the screen's shape when the component begins and scales the panel by
 * it; a later change of shape takes effect only through another call of UpdateScale.
 */
namespace Orvane.UI;

/// <summary>Makes a panel larger or smaller on nearly square screens than on wide ones.</summary>
public sealed class PlatformScaleControl : Component
{
    public float PadScaleRatio_Landscape = 1;
    public float PadScaleRatio_Portrait = 1;
    public float PhoneScaleRatio_Landscape = 1;
    public float PhoneScaleRatio_Portrait = 1;
    public RectTransform? targetPanelRect;

    public void UpdateScale() => setScale(UIOrientationSetup.isTablet ? PadScaleRatio_Landscape : PhoneScaleRatio_Landscape);

    public void setScale(float s)
    {
        // Repeated here because setScale is public and may be called before OnCreate has filled
        // the field.
        targetPanelRect ??= Object.Rect;
        targetPanelRect.Scale = new Vector3(s, s, 0);
    }

    protected override void OnCreate() => targetPanelRect ??= Object.Rect;
    protected override void OnBegin() => UpdateScale();
}
