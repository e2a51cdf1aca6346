namespace Orvane.UI;

/// <summary>Celebrates a sticker: it is shown as a piece of card, with a word of praise and confetti.</summary>
public sealed class StickerUnlockedMenuController : StickerMenu
{
    const float PlaysetScale = 2.5f, GrowSeconds = .4f, StaySeconds = 2.5f, ShrinkSeconds = .15f, LeaveSeconds = .25f;

    static readonly string[] newStickerLines = ["AudioVO/info_new_sticker_1", "AudioVO/info_new_sticker_3", "AudioVO/info_new_sticker_4"];
    internal static readonly string[] Praises = [.. Enumerable.Range(1, 7).Select(i => $"AudioVO/congrat_{i}")];

    bool _isHiding;

    /// <summary>Only in the colouring scene: the buttons then leave that screen.</summary>
    public CanvasController? canvasController { get; set; }
    public StickerUnlockedMeshController meshContainer { get; set; } = null!;
    public Particles? particles { get; set; }
    public SceneObject? coloringMenuButton { get; set; }
    public SceneObject? genericDoneButton { get; set; }

    /// <summary>No mode shows it: whoever wants it switches it on.</summary>
    public SceneObject? playsetMenuButton { get; set; }

    /// <summary>Seen only where there is a colouring screen to keep the picture.</summary>
    public SceneObject? shareButton { get; set; }

    /// <summary>The sticker grows, stays a moment and goes by itself.</summary>
    public bool _playsetMode { get; set; }

    /// <summary>The voice announces a new sticker instead of praising.</summary>
    public bool IsNewSticker { get; set; }
    public bool playVO { get; set; } = true;

    /// <summary>The child has seen enough of it; not in the colouring scene.</summary>
    public Listeners Done { get; } = new();

    /// <summary>The child wants to play with it at once; not in the colouring scene.</summary>
    public Listeners PlaysetsWanted { get; } = new();

    /// <summary>Runs once, when it is hidden next.</summary>
    public Action? onAfterHide { get; set; }

    /// <summary>Offers to colour another page.</summary>
    public void DisplayPlaysetMenuOption() => ShowButtons(anotherPage: true);
    public void DisplayOnlyDoneButton() => ShowButtons(anotherPage: false);
    public void DisplayDoneAndPlayset() => ShowButtons(anotherPage: false);

    /// <summary>Once it is shown, for a celebration that ends by itself.</summary>
    public void DisplayNoButtons()
    {
        foreach (var button in (ReadOnlySpan<SceneObject?>)[coloringMenuButton, genericDoneButton, playsetMenuButton, shareButton])
        {
            button?.ActiveSelf = false;
        }
    }

    /// <summary>Once it is shown: the wait for the picture takes the back key, and gives back whatever lies on top.</summary>
    /// <param name="stickerID">Or the key of an outfit.</param>
    /// <param name="colored">In the child's colours instead of the page's own.</param>
    public void SetMesh(string stickerID, bool colored)
    {
        ShowSticker(stickerID, colored, meshContainer);
        if (_playsetMode)
        {
            ActiveSticker?.Object.Transform.Scale = Vector3.Zero;
        }
    }

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        shareButton?.ActiveSelf = canvasController != null;
        if (playVO)
        {
            Audio?.PlaySystemVO((IsNewSticker ? newStickerLines : Praises).Pick()!, withFanfare: true);
        }
        SystemSFX.new_sticker_unlock.Play();
        if (_playsetMode)
        {
            StartRoutine(PlaysetShowSequence());
        }
    }

    public override void HideMenu(float transitionTime)
    {
        base.HideMenu(transitionTime);
        StopRoutines();
        var after = onAfterHide;
        onAfterHide = null;
        after?.Invoke();
    }

    public override void BackButton() => OnBack();

    public void OnBack()
    {
        SystemSFX.UI_Select_Item.Play();
        if (canvasController != null)
        {
            canvasController.OnBack();
        }
        else
        {
            HideMenu(0);
            Done.Call();
        }
    }

    /// <summary>For a button that leads to the playsets.</summary>
    public void OnPlaysetMenu()
    {
        SystemSFX.UI_Select_Item.Play();
        if (canvasController is PaintingUIController colouring)
        {
            colouring.OnPlaysetMenu();
        }
        else
        {
            HideMenu(0);
            PlaysetsWanted.Call();
        }
    }

    public void OnShare()
    {
        SystemSFX.UI_Select_Item.Play();
        HideMenu(0);
        canvasController?.ShowMenu(UIMenuStates.MenuState.ShareMenu, true);
    }

    public void OnHideButton()
    {
        if (!_isHiding)
        {
            StartRoutine(PlaysetHideSequence());
        }
    }

    protected override void OnActivate()
    {
        _isHiding = false;
        particles?.Play();
        base.OnActivate();
    }

    IEnumerator PlaysetShowSequence()
    {
        SystemSFX.Playset_Celebration_Start.Play();
        yield return null;
        ScaleSticker(PlaysetScale, GrowSeconds);
        yield return Wait.Seconds(StaySeconds);
        OnHideButton();
    }

    IEnumerator PlaysetHideSequence()
    {
        SystemSFX.Playset_Celebration_End.Play();
        _isHiding = true;
        ScaleSticker(0, ShrinkSeconds);
        yield return Wait.Seconds(LeaveSeconds);
        BackButton();
    }

    void ScaleSticker(float scale, float seconds)
    {
        if (ActiveSticker?.Object.Transform is { } sticker)
        {
            App.Tweens.Kill(sticker);
            sticker.ScaleTo(scale, seconds).With(Ease.InOutBounce);
        }
    }

    void ShowButtons(bool anotherPage)
    {
        coloringMenuButton?.ActiveSelf = anotherPage;
        genericDoneButton?.ActiveSelf = !anotherPage;
        playsetMenuButton?.ActiveSelf = false;
    }
}
