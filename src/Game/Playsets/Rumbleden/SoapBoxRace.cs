namespace Orvane.Playset.Rumbleden;

/// <summary>A soap box with somebody at the wheel races off to the right, round the pond, and comes home from the left. An empty one asks for a driver.</summary>
public sealed class SoapBoxRace : TriggerableObject
{
    const string RaceAudioID = "race", FinishAudioID = "finish";

    /// <summary>No window shows so much of the track.</summary>
    const float Edge = 18;
    const float RunUp = .45f, SecondsToRunUp = .45f, SecondsOut = 1.3f, SecondsHome = 1.9f;

    /// <summary>Degrees by which the nose rises when it speeds up, and dips when it brakes.</summary>
    const float Lift = 7, Dip = -3;

    /// <summary>From its middle to an axle.</summary>
    const float Axle = 1.1f;

    public SlotInteractable seat = null!;
    public Particles exhaust = null!, prize = null!;

    Routine? race;

    public override void Trigger()
    {
        if (!seat.IsOccupied)
        {
            seat.ResetSlotHighlight();
        }
        else if (race is not { IsRunning: true })
        {
            race = StartRoutine(Race());
        }
    }

    IEnumerator Race()
    {
        float home = Transform.Position.X;
        Object.Sounds?.Play(RaceAudioID);
        exhaust.Play();
        yield return Drive(home, home - RunUp, SecondsToRunUp, Ease.SmoothStep, Dip);
        yield return Drive(home - RunUp, Edge, SecondsOut, share => share * share, Lift);
        yield return Drive(-Edge, home, SecondsHome, share => 1 - (1 - share) * (1 - share), Dip);
        exhaust.Stop();
        if (seat.IsOccupied)
        {
            prize.Play();
            Object.Sounds?.Play(FinishAudioID);
        }
    }

    IEnumerator Drive(float from, float to, float seconds, Func<float, float> ease, float lean) => Utils.DoActionForDuration(seconds, share =>
    {
        float turn = lean * MathF.Sin(share * MathF.PI);
        float height = Axle * MathF.Sin(MathF.Abs(turn) * MathF.PI / 180);     // the lower wheel stays on the ground
        Transform.Position = Transform.Position with { X = float.Lerp(from, to, ease(share)), Y = height };
        Transform.Rotation = new Vector3(0, 0, turn);
    });
}
