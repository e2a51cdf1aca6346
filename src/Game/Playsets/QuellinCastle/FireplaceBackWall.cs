/*
 * Swaps the wall's material for an effect material while it dissolves and returns. OnCreate sets
 * the point the effect starts from and puts the base material in place; PlayAnimation then starts
 * Dissolve, which drives the phase up and down again. With a delay of 1, fades of 2 and a gap of 3
 * seconds it lasts about 8.
 */
namespace Orvane.Playset.QuellinCastle;

/// <summary>The wall at the back of the oven. It crumbles away from one point, and closes again.</summary>
public sealed class FireplaceBackWall : Component
{
    const string audioShowID = "show", audioHideID = "hide", doorFadePointID = "_FadePoint", doorEffectPhaseID = "_AnimationPhase";

    /// <summary>Where it begins to go, as seen from the wall.</summary>
    public Vector3 fadeOriginOffset;
    public Material baseMaterial = null!, effectMaterial = null!;

    Renderer doorRenderer = null!;

    public void PlayAnimation(float initialDelay, float fadeDuration, float wallInvisibleDuration) =>
        StartRoutine(Dissolve(initialDelay, fadeDuration, wallInvisibleDuration));

    protected override void OnCreate()
    {
        // The offset turns with the wall but is not scaled, and the point is worked out once, not
        // followed if the wall moves.
        effectMaterial.Properties.Set(doorFadePointID, Transform.WorldPosition + Vector3.Transform(fadeOriginOffset, Transform.WorldTurn));
        doorRenderer = Object.Get<Renderer>()!;
        doorRenderer.Replace(baseMaterial, Card.FaceSlot);
    }

    IEnumerator Dissolve(float initialDelay, float fadeDuration, float wallInvisibleDuration)
    {
        doorRenderer.Replace(effectMaterial, Card.FaceSlot);
        // Read after the Replace, so that the phase goes to the material now in the slot.
        var values = doorRenderer.OwnAt(Card.FaceSlot).Properties;
        yield return Wait.Seconds(initialDelay);
        Object.Sounds?.Play(audioHideID);
        yield return Utils.DoActionForDuration(fadeDuration, progress => values.Set(doorEffectPhaseID, progress));
        yield return Wait.Seconds(wallInvisibleDuration);
        Object.Sounds?.Play(audioShowID);
        yield return Utils.DoActionForDuration(fadeDuration, progress => values.Set(doorEffectPhaseID, 1 - progress));
        doorRenderer.Replace(baseMaterial, Card.FaceSlot);
    }
}
