namespace Orvane.Playset;

/// <summary>
/// How a guest moves in its slot: it sways from side to side, and every few seconds it hops among confetti, if it cheers, or turns twice round,
/// if it dances.
/// </summary>
/// <param name="speed">Of the sway, in radians a second.</param>
public sealed class GuestDance(float swaySeconds, float twirlSeconds, float speed)
{
    /// <summary>Whoever sways more slowly seems to stand.</summary>
    const float MinimumDanceSpeed = 1;

    float time, swayed, twirled, twirlEnd;

    /// <summary>In degrees. Whoever has turned the guest since it swayed last says from where the twirl goes on.</summary>
    public float TwirlStart { get; set; }

    public static GuestDance Cheering() => new(float.Lerp(1.5f, 2, App.Current.Random.NextSingle()), 0, 5);

    /// <summary>At most so fast, to either side.</summary>
    public static float RandomSpeed(float most)
    {
        float speed = float.Lerp(-most, most, App.Current.Random.NextSingle());
        return MathF.CopySign(MathF.Max(MathF.Abs(speed), MinimumDanceSpeed), speed);
    }

    /// <summary>How far the sway has turned it.</summary>
    /// <param name="most">Degrees to each side.</param>
    public float Angle(float most) => most * MathF.Sin(time * speed);

    public void CheeringSticker(StickerController guest, float most, float seconds, Particles? confetti)
    {
        if (Swing(guest, most, seconds))
        {
            guest.TransformController.Wobble();
            confetti?.Play();
        }
    }

    /// <returns>Whether it is time for a twirl.</returns>
    public bool PivotSticker(StickerController guest, float most, float seconds)
    {
        if (!Swing(guest, most, seconds))
        {
            return false;
        }
        TwirlStart = guest.Transform.Rotation.Y;
        twirlEnd = TwirlStart + (App.Current.Random.NextSingle() < .5f ? -720 : 720);
        return true;
    }

    /// <returns>Whether it has ended.</returns>
    public bool TwirlSticker(StickerController guest, float seconds)
    {
        Turn(guest, float.Lerp(TwirlStart, twirlEnd, Ease.SmoothStep(Math.Clamp(twirled / twirlSeconds, 0, 1))));
        return IsOver(ref twirled, seconds, twirlSeconds);
    }

    bool Swing(StickerController guest, float most, float seconds)
    {
        Turn(guest, Angle(most));
        time += seconds;
        return IsOver(ref swayed, seconds, swaySeconds);
    }

    static void Turn(StickerController guest, float angle) => guest.TransformController.SetInteractableRotation(new Vector3(0, angle, 0));

    /// <summary>Then it begins anew.</summary>
    static bool IsOver(ref float passed, float seconds, float end)
    {
        passed += seconds;
        if (passed <= end)
        {
            return false;
        }
        passed = 0;
        return true;
    }
}
