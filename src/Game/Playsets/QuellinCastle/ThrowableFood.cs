/*
 * Switches a physics body between resting and falling, and the visible fruit between hidden and
 * shown. It begins hidden and at rest; ShowFruit makes it grow into view and EnableInteraction
 * lets it fall. Contact with a sticker while the fruit is shown ends the flight: both states go
 * back, the crumbs play, and CollidedWithSticker is raised last.
 */
namespace Orvane.Playset.QuellinCastle;

/// <summary>A piece of food that flies, and bursts into crumbs on the first sticker it meets.</summary>
public sealed class ThrowableFood : Component
{
    const string sfxFruitCrackKey = "sfx_FruitCrack", sfxFruitLaunchKey = "sfx_FruitLaunch";
    const float GrowSeconds = .5f, FullSize = .1f;

    /// <summary>What is seen of it; drawn ten times as large as it gets.</summary>
    public SceneObject fruitObject = null!;
    public Particles crackedFruit = null!;
    public RigidBody FruitRigidbody = null!;

    BoxCollider? boxCollider;

    public event Action? CollidedWithSticker;

    public void EnableInteraction() => SetFalling(true);

    public void DisableInteraction()
    {
        (FruitRigidbody.Velocity, FruitRigidbody.AngularVelocity) = (Vector3.Zero, Vector3.Zero);
        SetFalling(false);
    }

    public void ResetPositionAndRotation()
    {
        foreach (var part in (ReadOnlySpan<Transform>)[fruitObject.Transform, crackedFruit.Transform])
        {
            (part.Position, part.Turn) = (Vector3.Zero, Quaternion.Identity);
        }
    }

    public void ShowFruit()
    {
        fruitObject.ActiveSelf = true;
        StartRoutine(Grow());
    }

    /// <summary>It may still have been growing.</summary>
    public void HideFruit()
    {
        // A running Grow would otherwise go on setting the scale after it is zeroed here.
        StopRoutines();
        fruitObject.ActiveSelf = false;
        fruitObject.Transform.Scale = Vector3.Zero;
    }

    public void PlayLaunchSFX() => Object.Sounds?.Play(sfxFruitLaunchKey);

    protected override void OnBegin()
    {
        // Fetched before DisableInteraction, which has to switch the collider off too; without a
        // collider SetFalling skips that step.
        boxCollider = Object.Get<BoxCollider>();
        HideFruit();
        DisableInteraction();
    }

    protected override void OnContactEnter(Contact contact)
    {
        // HideFruit clears ActiveSelf, so one flight bursts once however many contacts follow,
        // until ShowFruit sets it again.
        if (!fruitObject.ActiveSelf || contact.Object.Get<StickerController>() == null)
        {
            return;
        }
        HideFruit();
        DisableInteraction();
        var crumbs = crackedFruit.Transform;
        var way = Vector3.UnitX - Transform.WorldPosition;
        crumbs.WorldPosition = fruitObject.Transform.WorldPosition;
        crumbs.LookAt(crumbs.WorldPosition - (way.Length() < .00001f ? Vector3.Zero : Vector3.Normalize(way)));
        crackedFruit.Play();
        Object.Sounds?.Play(sfxFruitCrackKey);
        CollidedWithSticker?.Invoke();
    }

    void SetFalling(bool falls)
    {
        (FruitRigidbody.UseGravity, FruitRigidbody.IsKinematic) = (falls, !falls);
        boxCollider?.Enabled = falls;
    }

    /// <summary>
    /// Growth is quick at first: at share .5 the scale is already .1 * (1 - .5 * .5 * .5) = .0875.
    /// </summary>
    IEnumerator Grow() => Utils.DoActionForDuration(GrowSeconds,
        share => fruitObject.Transform.Scale = Tween.CubicOut(share, Vector3.Zero, new Vector3(FullSize), 1));
}
