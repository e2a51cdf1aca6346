namespace Orvane.Playset.MirabethsCastle;

/// <summary>Who stands on a place of the dance floor: sways from side to side, and now and then turns twice round.</summary>
sealed class Dancer(DefaultSlotInteractable slot, float baseSpinSpeed, float maxSpinRotation)
{
    const float MinimumDanceSpeed = 1;

    float spinSpeed, spinTime, twirlTime, accumTime, timeToSpin, timeToTwirl, twirlStart, twirlEnd;
    bool isTwirling;

    public void Reset()
    {
        var random = App.Current.Random;
        (spinTime, twirlTime, accumTime, isTwirling) = (0, 0, 0, false);
        (timeToSpin, timeToTwirl) = (4 + 2 * random.NextSingle(), 1.5f + random.NextSingle());
        float speed = (2 * random.NextSingle() - 1) * baseSpinSpeed;
        spinSpeed = MathF.Abs(speed) < MinimumDanceSpeed ? speed < 0 ? -MinimumDanceSpeed : MinimumDanceSpeed : speed;
        Turn(0);
    }

    public void Update(float seconds)
    {
        if (Sticker == null)
        {
            return;
        }
        if (isTwirling)
        {
            float share = Math.Clamp(twirlTime / timeToTwirl, 0, 1);
            Turn(float.Lerp(twirlStart, twirlEnd, Ease.SmoothStep(share)));
            twirlTime += seconds;
            if (twirlTime > timeToTwirl)
            {
                (twirlTime, isTwirling) = (0, false);
            }
            return;
        }
        float angle = maxSpinRotation * MathF.Sin(accumTime * spinSpeed);
        Turn(angle);
        spinTime += seconds;
        accumTime += seconds;
        if (spinTime > timeToSpin)
        {
            (spinTime, isTwirling, twirlStart) = (0, true, angle);
            twirlEnd = angle + (App.Current.Random.NextSingle() < .5f ? -720 : 720);
        }
    }

    StickerController? Sticker => slot.Object.GetBelow<StickerController>();

    void Turn(float angle) => Sticker?.TransformController.SetInteractableRotation(new Vector3(0, angle, 0));
}
