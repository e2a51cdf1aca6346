using static Orvane.Playset.RecyclingController;

namespace Orvane.Playset;

/// <summary>
/// What a carried sticker tells the bin. Over the bin's corner of the screen
/// the card gives way to its flat picture, for the corner lies above the scene.
/// </summary>
sealed class StickerBinGesture(StickerController sticker)
{
    /// <summary>Shares of the screen, from the bottom left.</summary>
    const float RECYCLING_AREA_WIDTH = .16f, RECYCLING_AREA_HEIGHT = .16f;

    /// <summary>A finger that rests for more steps than this closes the bin.</summary>
    const int StateChangeThreshold = 25;

    /// <summary>Units that the sticker travels before the bin opens.</summary>
    const float OpeningDistance = 1;

    Vector3 cachedPosition;
    int stateFrameCounter;

    public bool IsOverBin { get; private set; }

    public static bool IsInRecyclingArea(Vector2 position) =>
        position.X <= RECYCLING_AREA_WIDTH * App.Current.Screen.Width && position.Y <= RECYCLING_AREA_HEIGHT * App.Current.Screen.Height;

    public void OnPickUp()
    {
        (cachedPosition, stateFrameCounter) = (sticker.Transform.WorldPosition, 0);
        ShowCards(true);        // another child may hold over the bin whom it has just been taken off
        if (CurrentBinState != BinState.Interacting)        // and that one's picture stands there
        {
            ChoosePicture();
        }
    }

    public void OnMove(Vector2 finger)
    {
        stateFrameCounter = 0;
        if (IsInRecyclingArea(finger) != IsOverBin)
        {
            SetInArea(!IsOverBin);
            ChoosePicture();        // another child may have picked one up since
            Tell(IsOverBin ? BinState.Interacting : BinState.InteractingCancelled, held: true);
        }
        if (IsOverBin)
        {
            RecyclingStickerUIFollower.Instance?.SetStickerPosition(finger);
        }
        if (Vector3.Distance(sticker.Transform.WorldPosition, cachedPosition) > OpeningDistance)
        {
            cachedPosition = sticker.Transform.WorldPosition;
            if (CurrentBinState == BinState.Closing)
            {
                Tell(BinState.Opening, held: true);
            }
        }
    }

    /// <summary>The flat picture goes when the bin closes, so the card comes back; the next move opens the bin again.</summary>
    public void OnRest()
    {
        if (++stateFrameCounter > StateChangeThreshold && CurrentBinState != BinState.Closing)
        {
            SetInArea(false);
            Close(held: true);
        }
    }

    /// <param name="mayRemove">Not when the finger was taken away, by another window say: the child has decided nothing.</param>
    public void OnRelease(bool mayRemove)
    {
        bool removes = mayRemove && IsOverBin && CurrentBinState != BinState.Closing;
        SetInArea(false);
        if (removes)
        {
            sticker.Remove();
            Tell(BinState.InteractingFinished, held: false);
        }
        else
        {
            Close(held: false);
        }
    }

    void ChoosePicture() => RecyclingStickerUIFollower.Instance?.GetStickerID(sticker.SaveData.instanceID.stickerID);

    /// <summary>Not while another child holds a sticker over it.</summary>
    static void Close(bool held)
    {
        if (!App.Current.Scenes.FindAll<StickerController>().Exists(static other => other.TouchController.IsOverBin))
        {
            Tell(BinState.Closing, held);
        }
    }

    void SetInArea(bool inside)
    {
        if (inside == IsOverBin)
        {
            return;
        }
        IsOverBin = inside;
        ShowCards(!inside);
    }

    void ShowCards(bool on)
    {
        foreach (var withRiders in sticker.Object.GetAllBelow<StickerController>())
        {
            withRiders.MeshRenderer.Enabled = on;
        }
    }
}
