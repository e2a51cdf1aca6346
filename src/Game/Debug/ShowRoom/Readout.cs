namespace Orvane.Debugging;

/// <summary>Says in the text of its object what a control has just reported.</summary>
public sealed class Readout : Component
{
    public Slider? Slider;

    int clicks;

    public void Count() => Show(++clicks == 1 ? "1 click" : $"{clicks} clicks");
    public void TooShort() => Show("Too short");

    protected override void OnBegin()
    {
        if (Slider != null)
        {
            Slider.Changed.Add(Show);
            Show(Slider.Value);
        }
    }

    void Show(float value) => Show($"{value:0.##}");
    void Show(string text) => Object.Get<Text>()!.Value = text;
}
