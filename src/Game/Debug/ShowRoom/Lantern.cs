/*
 * Offers fields and methods for the debug window to show and call. OnTick works out the glass
 * colour from them every frame, so a changed field shows without a setter.
 */
namespace Orvane.Debugging;

/// <summary>A thing with a member of every kind, to be looked at and changed with the tools.</summary>
public sealed class Lantern : Component, IValidatableSerializedFields
{
    [Required]
    public Image Glass = null!;

    [Slider(0, 1), ShowInDebugWindow, UpdateOften]
    public float brightness = 1;

    [ShowInDebugWindow, FixedAlpha(1)]
    public Color Light = Color.Parse("#F6B93B");

    [ShowInDebugWindow]
    public bool isLit = true;
    public int candles = 3;

    [ShowInDebugWindow]
    public string engraving = "For Doze";
    public List<string> guests = ["moth", "owl"];

    [ShowInDebugWindow]
    public void Blink() => Glass.Transform.PunchScale(new System.Numerics.Vector3(.2f), .4f, 2, .5f);

    [ShowInDebugWindow]
    public string Invite(string guest, int times = 1)
    {
        // Guests pile up over calls: a first Invite("bat", 2) returns "For Doze: moth, owl, bat,
        // bat". A negative count throws.
        guests.AddRange(Enumerable.Repeat(guest, times));
        return $"{engraving}: {string.Join(", ", guests)}";
    }

    /// <summary>
    /// The field can be set past its slider, hence the clamp.
    /// </summary>
    protected override void OnTick() =>
        Glass?.Color = isLit ? Color.Lerp(Color.Parse("#4A2C40"), Light, Math.Clamp(brightness, 0, 1)) : Color.Parse("#4A2C40");
}
