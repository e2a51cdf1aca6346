namespace Orvane.UI;

/// <summary>Pictures that a button shows and hides. Hidden they can still be touched, as a trace of them stays.</summary>
public sealed class ToggleStates : Component
{
    const float OffAlpha = .01f;

    public List<Image> _toggleImages = [];

    bool _state = true;

    public void ToggleState()
    {
        _state = !_state;
        _toggleImages.ForEach(image => image.Alpha = _state ? 1 : OffAlpha);
    }
}
