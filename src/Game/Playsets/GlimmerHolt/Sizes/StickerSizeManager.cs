namespace Orvane.Playset.Glimmerholt;

/// <summary>
/// Shrinks stickers that are carried into a small place and lets them grow again
/// outside. Sizes aren't saved: who stands in one when the castle opens is small.
/// </summary>
public sealed class StickerSizeManager : Component
{
    const float Duration = .1f, SmallShare = 1 / 3f;

    /// <summary>The scale of a sticker that stands anywhere else.</summary>
    public Vector3 defaultSize = new(2, 2, 1);

    /// <summary>An effect for the moment in which somebody turns small or large.</summary>
    public Template? poof;

    readonly List<Bounds> stickerRegionBounds = [];
    readonly HashSet<StickerController> carried = [];
    IInputRaycastService? irs;

    public void InitializeRegions()
    {
        stickerRegionBounds.Clear();
        stickerRegionBounds.AddRange(App.Scenes.FindAll<StickerSizeRegion>().Select(region => region.bounds));
        foreach (var sticker in App.Scenes.FindAll<StickerController>().Where(IsInside))
        {
            SetScale(sticker, SmallShare);
        }
    }

    protected override void OnBegin()
    {
        InitializeRegions();
        irs = GetService<IInputRaycastService>();
        irs?.RaycastDragBegan.AddListener(OnDragBegan);
        App.Scenes.Find<PlaysetController>()?.StickerCreated.AddListener(AddSticker);
    }

    protected override void OnTeardown() => irs?.RaycastDragBegan.RemoveListener(OnDragBegan);

    /// <summary>A hat is as small as its wearer already, and a seat in a room behind the doors has a size of its own.</summary>
    static bool IsOurs(StickerController sticker) => sticker.Object.Parent == null || sticker is { Carrier: null, Room: null };

    float SizeOf(StickerController sticker) => sticker.Transform.WorldScale.Y / defaultSize.Y;

    bool IsInside(StickerController sticker) =>
        IsOurs(sticker) && stickerRegionBounds.Exists(region => region.Contains(sticker.Transform.WorldPosition));

    void SetScale(StickerController sticker, float share) => sticker.Transform.Scale *= share / SizeOf(sticker);

    /// <summary>It comes in the hand that has pulled it out of the side bar.</summary>
    void AddSticker(StickerController sticker)
    {
        Log.Detail("STICKER ADDED");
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
        if (stickerRegionBounds.Count > 0 && carried.Add(sticker))
        {
            StartRoutine(StickerScale(sticker));
        }
    }

    /// <summary>
    /// It may fall out of a small place, and a hasty finger lets go before it has grown or catches it in the air:
    /// so it is followed until it lies still.
    /// </summary>
    IEnumerator StickerScale(StickerController sticker)
    {
        float goal = SizeOf(sticker) > .9f ? 1 : SmallShare;
        while (sticker.IsAlive && (sticker.TouchController.IsHeld || sticker.TransformController.Lerping))
        {
            if (!sticker.TransformController.Lerping && IsOurs(sticker))
            {
                if (IsInside(sticker) != goal < 1)
                {
                    goal = IsInside(sticker) ? SmallShare : 1;
                    Puff(sticker);
                }
                float missing = goal - SizeOf(sticker), step = App.Clock.Delta / Duration * (1 - SmallShare);
                if (MathF.Abs(missing) > .001f)
                {
                    SetScale(sticker, SizeOf(sticker) + Math.Clamp(missing, -step, step));
                }
            }
            yield return null;
        }
        carried.Remove(sticker);
        if (sticker is { IsAlive: true, Carrier: { } wearer })
        {
            SetScale(sticker, SizeOf(wearer) * wearer.TransformController.CardScale.Y);     // in the hand it hung above the small place
        }
        else if (sticker.IsAlive && IsOurs(sticker))
        {
            SetScale(sticker, IsInside(sticker) ? SmallShare : 1);
        }
    }

    void Puff(StickerController sticker)
    {
        if (poof?.Instantiate() is { } effect)
        {
            effect.Transform.WorldPosition = sticker.Transform.WorldPosition + new Vector3(0, .3f, -.1f);
        }
    }
}
