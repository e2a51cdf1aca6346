/*
 * Registers the prop kit's component types in one chain and returns the last Add's result, so a
 * caller can go on chaining. The abstract bases TimedReaction, RoutineReaction and PlaneTouchDrag
 * have no entry, and a concrete class derived from them is not covered until it gets its own.
 */
namespace Orvane.Playset;

/// <summary>What content may name of the kit from which the props of all playsets are put together.</summary>
public static class PropKitTypes
{
    public static TypeRegistry AddPropKit(this TypeRegistry types)
    {
        // Runs at each call, before the first Add, so this method does more than fill the
        // registry, unlike AddPlayset.
        LayerMaskIds.Name();
        // Movement is nested in CameraIntroAnimation and is added by itself, as the entry for the
        // outer type names only that type.
        return types
            .Add<BedBounceInteractable>()
            .Add<BedWobbler>()
            .Add<CameraBounds>()
            .Add<CameraController>()
            .Add<CameraIntroAnimation>()
            .Add<CameraIntroAnimation.Movement>()
            .Add<ConstantWobbleOnTapInteractable>()
            .Add<CycleAudioOnTap>()
            .Add<CycleSoundOnTapInteractable>()
            .Add<DefaultSlotInteractable>()
            .Add<DefaultSlotInteractableHighlight>()
            .Add<InteractableLayersSetup>()
            .Add<InteractableTemplates>()
            .Add<PlayParticlesOnTapInteractable>()
            .Add<PlaySoundOnTapInteractable>()
            .Add<PoseCycleInteractable>()
            .Add<RandomTriggerableObject>()
            .Add<ScaleWobble>()
            .Add<SlotInteractable>()
            .Add<SlotInteractableHighlight>()
            .Add<StickerDetectionBox>()
            .Add<SwapObject>()
            .Add<SwapTexturesOnTapInteractable>()
            .Add<TappableInteractable>()
            .Add<TappableInteractableHighlight>()
            .Add<TouchSpotInteractable>()
            .Add<TriggerAnimation>()
            .Add<TriggerableAudioSourceAsset>()
            .Add<TriggerableAudioSourceAssetSequence>()
            .Add<TriggerableChangeParticleColor>()
            .Add<TriggerableInteractable>()
            .Add<TriggerableParticles>()
            .Add<TriggerableSquash>()
            .Add<VineGrower>()
            .Add<WobbleOnTapInteractable>();
    }
}
