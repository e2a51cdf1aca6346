namespace Orvane.Playset;

/// <summary>Tells a listener in every step which stickers reach into a box round its object.</summary>
public sealed class StickerDetectionBox : Component, IInteractable
{
    const int maxStickers = 32;

    public Vector3 halfExtents = Vector3.One;
    public SceneObject? stickerDetectionListener;

    readonly Collider[] colliders = new Collider[maxStickers];
    IStickerDetectorListener? listener;

    public void OnAwake() => listener = stickerDetectionListener?.Get<IStickerDetectorListener>();

    protected override void OnTick()
    {
        if (listener == null)
        {
            return;
        }
        int count = App.Physics.OverlapBox(Transform.WorldPosition, Vector3.Abs(halfExtents * Transform.WorldScale), Transform.WorldTurn,
            (int)LayerMaskIds.LayerMask.STICKER, colliders);
        for (int i = 0; i < count; i++)
        {
            if (colliders[i] is MeshCollider card && card.Object.Get<StickerController>() is { } sticker)      // its badge has a body too
            {
                listener.StickerDetected(sticker);
            }
        }
    }
}
