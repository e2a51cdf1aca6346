namespace Orvane.Playset;

/// <summary>
/// How the side bar moves: in and out at the right edge, out of the way of a carried sticker, and a nudge when it has been left alone for a while.
/// </summary>
public sealed class SideBarPanel : Component
{
    const float StickerPanelOpenTime = .5f, StickerPanelCloseTime = .25f;
    const float KeptShare = .7f;
    const float NudgePause = 8, FirstNudgePause = NudgePause + .5f, NudgeWay = 45;

    /// <summary>The pile of stickers that opens the closed bar.</summary>
    public SceneObject _sidePanelButton = null!;

    /// <summary>The list, which the nudge bounces.</summary>
    public RectTransform stickersButtonScrollRect = null!;
    public Grid cards = null!;
    public float wideWidth = 600, wideCard = 248, narrowWidth = 480, narrowCard = 200;

    /// <summary>What sticks out at its left and has to leave the window too: handle and shadow.</summary>
    public float overhang = 96;

    bool isMakingWay;
    double nextNudge;

    public bool IsOpen { get; private set; }

    /// <summary>What is heard when it opens or closes.</summary>
    public Action<bool> PlaySound { get; set; } = static open => (open ? SystemSFX.Playset_Sidebar_Open : SystemSFX.Playset_Sidebar_Close).Play();

    /// <summary>Pixels at the right edge of the window that it covers just now.</summary>
    public float CoveredWidth => MathF.Max(0, App.Screen.Size.X - Object.Rect.ScreenArea.X);

    /// <summary>
    /// Pixels at the right edge that the view leaves to the bar in a narrow
    /// window, where too little is seen beside it. Closed, it keeps them: a sticker that was let go there could not be taken again.
    /// Not all of its width: while it is away the child sees what lies there, and every stage ends somewhere.
    /// </summary>
    public float KeptWidth => UIOrientationSetup.isTablet ? KeptShare * Object.Rect.ScreenArea.Width : 0;

    /// <summary>Open, and not out of the way of a sticker.</summary>
    public bool IsOut => IsOpen && !isMakingWay;
    float RestX => IsOut ? 0 : Object.Rect.Size.X + overhang;

    public void SetOpen(bool open)
    {
        if (open == IsOpen)
        {
            return;
        }
        IsOpen = open;
        PlaySound(open);
        _sidePanelButton.ActiveSelf = !open;
        Slide(Ease.InOutBack);
    }

    /// <summary>Leaves the scene free while a sticker is carried, and stays open or closed as it was.</summary>
    public void MakeWay(bool away)
    {
        if (away != isMakingWay)
        {
            isMakingWay = away;
            Slide(Ease.InOutCubic);
        }
    }

    public void PostponeNudge() => nextNudge = App.Clock.Time + FirstNudgePause;

    protected override void OnActivate()
    {
        App.Screen.Resized += Fit;
        Fit();
        PostponeNudge();
    }

    protected override void OnDeactivate() => App.Screen.Resized -= Fit;

    protected override void OnTick()
    {
        if (App.Clock.Time >= nextNudge && !isMakingWay)
        {
            nextNudge = App.Clock.Time + NudgePause;
            Nudge();
        }
    }

    void Fit()
    {
        bool narrow = UIOrientationSetup.isTablet;
        var rect = Object.Rect;
        App.Tweens.Kill(rect);
        cards.CellSize = new Vector2(narrow ? narrowCard : wideCard);
        rect.SizeDelta = rect.SizeDelta with { X = narrow ? narrowWidth : wideWidth };
        rect.AnchoredPosition = rect.AnchoredPosition with { X = RestX };
    }

    void Slide(Func<float, float> ease)
    {
        App.Tweens.Kill(Object.Rect);
        Object.Rect.SlideToX(RestX, IsOut ? StickerPanelOpenTime : StickerPanelCloseTime).With(ease);
        PostponeNudge();
    }

    void Nudge()
    {
        if (IsOpen)
        {
            SystemSFX.Playset_Sidebar_Stickers_Wobble.Play();
            var list = stickersButtonScrollRect;
            float y = list.AnchoredPosition.Y;
            new TweenSequence(list).Append(list.SlideToY(y - NudgeWay, .25f).With(Ease.InOutBack))
                .Append(list.SlideToY(y, .25f).With(Ease.InOutBack));
        }
        else
        {
            SystemSFX.Playset_Sidebar_Wobble.Play();
            var bar = Object.Rect;
            new TweenSequence(bar).Append(bar.SlideToX(RestX - NudgeWay, .2f).With(Ease.InOutQuad))
                .Append(bar.SlideToX(RestX, .4f).With(Ease.InOutBack));
        }
    }
}
