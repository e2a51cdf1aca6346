using System.Collections;
using System.Numerics;
using Wrenfield.Inputs;

namespace Orvane.Playset.Glimmerholt;

/// <summary>
/// Shrinks stickers that are carried into a small place and lets them grow again outside. Sizes aren't saved: who stands in one when the castle opens is small.
/// </summary>
public sealed class StickerSizeManager : Component
{
    const float Duration = .1f;

    /// <summary>The scale of a sticker that stands anywhere else.</summary>
    public Vector3 defaultSize = new(2, 2, 1);

    /// <summary>An effect for the moment in which somebody turns small or large.</summary>
    public Template? poof;

    readonly List<Bounds> stickerRegionBounds = [];
    bool isDragging, insideBounds;
    PlaysetController? playsetController;
    IInputRaycastService? irs;

    Vector3 shrunkSize => defaultSize / 3;

    public void InitializeRegions()
    {
        stickerRegionBounds.Clear();
        stickerRegionBounds.AddRange(App.Scenes.FindAll<StickerSizeRegion>().Select(region => region.bounds));
        foreach (var sticker in App.Scenes.FindAll<StickerController>().Where(IsInside))
        {
            SetScale(sticker, shrunkSize);
        }
    }

    protected override void OnBegin()
    {
        InitializeRegions();
        irs = ServiceContainer.GetService<IInputRaycastService>();
        irs?.RaycastDragBegan.AddListener(OnDragBegan);
        playsetController = App.Scenes.Find<PlaysetController>();
        playsetController?.StickerCreated.AddListener(AddSticker);
    }

    protected override void OnTeardown()
    {
        playsetController?.StickerCreated.RemoveListener(AddSticker);
        irs?.RaycastDragBegan.RemoveListener(OnDragBegan);
        irs?.RaycastReleased.RemoveListener(OnReleased);
    }

    /// <summary>A hat is as small as its wearer already, and a slot has a size of its own.</summary>
    bool IsInside(StickerController sticker) => sticker is { IsAlive: true, Carrier: null, InteractableController.IsInInteractable: false }
        && stickerRegionBounds.Exists(region => region.Contains(sticker.Transform.WorldPosition));

    /// <summary>The sign of x says which way a sticker looks.</summary>
    static void SetScale(StickerController sticker, Vector3 size) => sticker.Transform.Scale = size with { X = MathF.CopySign(size.X, sticker.Transform.Scale.X) };

    /// <summary>It comes in the hand that has pulled it out of the side bar.</summary>
    void AddSticker(StickerController sticker)
    {
        Log.Info("STICKER ADDED");
        Follow(sticker);
    }

    void OnDragBegan(SceneObject dragged, TouchInfo touch)
    {
        if (dragged.Get<StickerController>() is { } sticker)
        {
            Follow(sticker);
        }
    }

    void Follow(StickerController sticker)
    {
        if (stickerRegionBounds.Count > 0)
        {
            isDragging = true;
            irs!.RaycastReleased.RemoveListener(OnReleased);
            irs.RaycastReleased.AddListener(OnReleased);
            StopRoutines();
            StartRoutine(StickerPositionCheck(sticker));
        }
    }

    void OnReleased()
    {
        isDragging = false;
        irs!.RaycastReleased.RemoveListener(OnReleased);
    }

    IEnumerator StickerPositionCheck(StickerController sticker)
    {
        bool isScaling = false;
        while (isDragging && sticker.IsAlive)
        {
            bool inside = IsInside(sticker);
            if (isScaling && inside != insideBounds)
            {
                Puff(sticker);
            }
            insideBounds = inside;
            if (inside && !isScaling)
            {
                isScaling = true;
                if (sticker.Transform.Scale.Y > shrunkSize.Y * 1.01f)
                {
                    Puff(sticker);
                }
                StartRoutine(StickerScale(sticker));
            }
            yield return null;
        }
        if (!isScaling)
        {
            yield break;
        }
        // it may fall out of the small place, and a hasty finger lets go before it has grown
        yield return Wait.While(() => sticker is { IsAlive: true, TransformController.Lerping: true });
        if (sticker is { IsAlive: true, Carrier: null, InteractableController.IsInInteractable: false })
        {
            SetScale(sticker, IsInside(sticker) ? shrunkSize : defaultSize);
        }
    }

    void Puff(StickerController sticker)
    {
        if (poof?.Instantiate() is { } effect)
        {
            effect.Transform.WorldPosition = sticker.Transform.WorldPosition + new Vector3(0, .3f, -.1f);
        }
    }

    IEnumerator StickerScale(StickerController sticker)
    {
        float size = sticker.Transform.Scale.Y / defaultSize.Y;
        while (isDragging && sticker is { IsAlive: true, InteractableController.IsInInteractable: false })
        {
            float goal = insideBounds ? 1 / 3f : 1, step = App.Clock.Delta / Duration * (2 / 3f);
            size = MathF.Abs(goal - size) <= step ? goal : size + MathF.CopySign(step, goal - size);
            SetScale(sticker, defaultSize * size);
            yield return null;
        }
    }
}
