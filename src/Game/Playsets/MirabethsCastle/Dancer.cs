namespace Orvane.Playset.MirabethsCastle;

/// <summary>Who stands on a place of the dance floor: sways from side to side, and now and then turns twice round.</summary>
sealed class Dancer(DefaultSlotInteractable slot, float baseSpinSpeed, float maxSpinRotation)
{
    GuestDance dance = null!;
    bool isTwirling;

    StickerController? GetSticker() => slot.Object.GetBelow<StickerController>();

    public void Reset()
    {
        var random = App.Current.Random;
        dance = new GuestDance(4 + 2 * random.NextSingle(), 1.5f + random.NextSingle(), GuestDance.RandomSpeed(baseSpinSpeed));
        isTwirling = false;
        GetSticker()?.TransformController.SetInteractableRotation(Vector3.Zero);
    }

    public void Update(float seconds)
    {
        if (GetSticker() is { } guest && (isTwirling ? dance.TwirlSticker(guest, seconds) : dance.PivotSticker(guest, maxSpinRotation, seconds)))
        {
            isTwirling = !isTwirling;
        }
    }
}
