/*
 * Fades the bed's colour to the next in bedColors with each tap, starting from whatever shade
 * Paint last stored.
 */
namespace Orvane.Playset.QuellinCastle;

/// <summary>A bed under a quilt of icing that takes another flavour with each tap.</summary>
public sealed class FairyBed : TappableInteractable
{
    const string AudioId = "bed_tap", BedColor = "_BedColor";

    /// <summary>
    /// Needs at least one entry, as OnBegin paints the first and OnTapped takes a remainder by the
    /// length.
    /// </summary>
    public Color[] bedColors = [Color.White];
    public Renderer bedRenderer = null!;
    public AudioSourceAsset audioAsset = null!;
    public Particles particles = null!;
    public float timeToChangeColor = .25f;

    int colorIndex;
    Color color;
    Routine? colorChangeRoutine;

    public override void OnTapped()
    {
        base.OnTapped();
        StopRoutine(colorChangeRoutine);
        colorIndex = (colorIndex + 1) % bedColors.Length;
        // The start is held apart because Paint overwrites color at each step; a tap in mid-fade
        // goes on from the shade now seen.
        Color from = color, to = bedColors[colorIndex];
        colorChangeRoutine = StartRoutine(Utils.DoActionForDuration(timeToChangeColor, progress => Paint(Color.Lerp(from, to, progress))));
        particles.Play();
        audioAsset.Play(AudioId);
    }

    protected override void OnBegin() => Paint(bedColors[0]);

    void Paint(Color now)
    {
        color = now;
        bedRenderer.Overrides.Set(BedColor, now);
    }
}
