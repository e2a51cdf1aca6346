namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>A dart with a soft tip. It is gone when it has hit a target, or after a while.</summary>
public sealed class ZumbroltDart : PooledObject
{
    const string sfxDart = "sfx_zumbrolter_dart", sfxStickerHit = "sfx_sticker_hit";

    public float LifeTime = 2;

    public void TempDestroy() => StartRoutine(ReturnLater(LifeTime));

    public void ImmediateDestroy()
    {
        StopRoutines();
        ReturnToPool();
    }

    protected override void OnBegin() => Object.Sounds?.Play(sfxDart);

    /// <summary>Its body stands still by itself when it is switched off.</summary>
    protected override void OnDeactivate() => (Transform.WorldPosition, Transform.WorldTurn) = (Vector3.Zero, Quaternion.Identity);

    protected override void OnContactEnter(Contact contact)
    {
        if (contact.Object.Get<StickerController>() is { } sticker)
        {
            Object.Sounds?.Play(sfxStickerHit);
            sticker.TransformController.WobbleSubtle();
        }
        if (contact.Object.Get<ZumbroltTarget>() is { } target && target.Transform.Up.Y > 0)
        {
            ImmediateDestroy();
        }
    }

    IEnumerator ReturnLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        ReturnToPool();
    }
}
