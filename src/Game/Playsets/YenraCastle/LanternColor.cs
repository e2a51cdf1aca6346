/*
 * Flips isOn with each tap and tints the renderer to match; OnBegin shows the flag's starting
 * value, so the two agree before the first tap.
 */
namespace Orvane.Playset.YenraCastle;

/// <summary>A lantern that is lit or dark.</summary>
public sealed class LanternColor : TappableInteractable
{
    public Color darkenedColor = new(.65f, .65f, .65f, 1);
    public Renderer lightRenderer = null!;
    public bool isOn;

    public override void OnTapped()
    {
        base.OnTapped();
        isOn = !isOn;
        Show();
    }

    protected override void OnBegin() => Show();

    void Show() => lightRenderer.Overrides.Set("_Color", isOn ? Color.White : darkenedColor);
}
