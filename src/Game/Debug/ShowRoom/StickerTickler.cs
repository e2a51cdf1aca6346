namespace Orvane.Debugging;

/// <summary>
/// Makes visible what a detection box and a volume report: glints at every sticker in the box, a wobble of one that enters the volume.
/// </summary>
public sealed class StickerTickler : Component, IStickerDetectorListener
{
    const int StepsBetweenGlints = 6;

    public Particles? Glints;

    public void StickerDetected(StickerController sticker)
    {
        if (Glints != null && App.Clock.Step % StepsBetweenGlints == 0)
        {
            Glints.Transform.WorldPosition = sticker.MeshRenderer.Bounds.Center;
            Glints.Emit(1);
        }
    }

    protected override void OnBegin() =>
        Object.Get<TriggerableInteractable>()?.onStickerTriggerBegin.AddListener(sticker => sticker.TransformController.Wobble());
}
