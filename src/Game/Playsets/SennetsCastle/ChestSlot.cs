namespace Orvane.Playset.SennetsCastle;

/// <summary>A chest whose guest grows out of it as the lid opens, among coins, and shrinks back when it closes.</summary>
public sealed class ChestSlot : DefaultSlotInteractable
{
    public Particles coinParticles = null!;
    public DoorContainer doorContainer = null!;

    /// <summary>How high the guest stands while it is still half in the chest.</summary>
    public float targetHeight = 1;

    float stickerHeight;
    StickerController? stickerController;

    /// <summary>Who is put into a closed chest would be gone from the child's hand: the lid lets it out again at once.</summary>
    public override void OnStickerPlaced(SceneObject stickerSceneObject)
    {
        base.OnStickerPlaced(stickerSceneObject);
        stickerController = stickerSceneObject.Get<StickerController>();
        stickerHeight = MathF.Max(stickerController!.GetHeight(), .01f);
        doorContainer.OpenDoor();
    }

    public override void OnStickerRemoved()
    {
        base.OnStickerRemoved();
        stickerController?.IsTouchable = true;      // one hand may have held it while the other closed the lid
        stickerController = null;
    }

    protected override void OnBegin()
    {
        doorContainer.Opening.AddListener(PlayCoins);
        doorContainer.Closing.AddListener(StopCoins);
    }

    protected override void OnTick()
    {
        if (stickerController is not { IsAlive: true } || transformController == null)
        {
            return;
        }
        float open = doorContainer.CalculateDoorT();
        transformController.SetInteractableScale(new Vector3(open * float.Lerp(targetHeight, stickerHeight, Math.Clamp(open, 0, 1)) / stickerHeight));
        stickerController.IsTouchable = doorContainer.CurrentState == DoorContainer.State.Open;
    }

    void PlayCoins() => coinParticles.Play();
    void StopCoins() => coinParticles.Stop();
}
