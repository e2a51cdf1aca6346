/*
 * Lets the base take the value first, then sizes both axes of the handle by Share: 0.5 between 20
 * and 40 gives 30.
 */
namespace Orvane_Main.Scripts.UI.Common;

/// <summary>A slider whose handle grows with its value.</summary>
public sealed class DynamicScaleSlider : Slider
{
    public RectTransform? _scalerHandler;
    public float _minHandlerSize = 20, _maxHandlerSize = 20;

    protected override void Set(float input, bool sendCallback = true)
    {
        base.Set(input, sendCallback);
        _scalerHandler?.SizeDelta = new Vector2(float.Lerp(_minHandlerSize, _maxHandlerSize, Share));
    }
}
