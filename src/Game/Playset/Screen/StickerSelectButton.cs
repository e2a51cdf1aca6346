namespace Orvane.Playset;

/// <summary>The taps on a card of the side bar: the first brings up its brush, the second takes it to be coloured.</summary>
public sealed class StickerSelectButton : Component, IPointerClick
{
    /// <summary>Seconds between the two taps that open an outfit.</summary>
    const float DoubleClickTime = .4f;

    /// <summary>Children click twice at once. Who does hasn't seen the brush yet.</summary>
    const float BrushSeenTime = .25f;

    public SceneObject editOverlay = null!, newOverlay = null!;

    /// <summary>The gold ring, which lies behind the picture.</summary>
    public SceneObject ring = null!;
    public StickerControl control = null!;

    bool isProgressLocked, isNew, isDressup;
    double clickTimer;

    public Action<StickerSelectButton>? singleClickHandler { get; set; }
    public Action<string>? doubleClickHandler { get; set; }
    public bool isInEditMode { get; private set; }

    /// <summary>A card that is used for another sticker forgets the tap on the last one.</summary>
    public void ResetItem(bool isProgressLocked, bool isNew, string stickerId)
    {
        (this.isProgressLocked, this.isNew, isDressup, control.stickerID) = (isProgressLocked, isNew, false, stickerId);
        TurnEditModeOff();
    }

    /// <summary>An outfit has no brush: two quick taps lead back to its clothes.</summary>
    public void ResetDressupItem(string outfit)
    {
        ResetItem(isProgressLocked: false, isNew: false, outfit);
        (isDressup, clickTimer) = (true, 0);
    }

    public void TurnEditModeOn() => Show(editing: !isProgressLocked);
    public void TurnEditModeOff() => Show(editing: false);

    public void OnPointerClick(PointerEvent pointer)
    {
        double sinceLast = pointer.PressTime - clickTimer;
        clickTimer = pointer.PressTime;
        if (isInEditMode && sinceLast < BrushSeenTime)
        {
            return;
        }
        if (isDressup ? sinceLast < DoubleClickTime : isInEditMode)
        {
            doubleClickHandler?.Invoke(control.stickerID);
        }
        else if (!isDressup)
        {
            singleClickHandler?.Invoke(this);
        }
    }

    void Show(bool editing)
    {
        isInEditMode = editOverlay.ActiveSelf = ring.ActiveSelf = editing;
        newOverlay.ActiveSelf = isNew && !editing;
        control.Enabled = !isProgressLocked && !editing;        // without it a drag goes straight to the list
    }
}
