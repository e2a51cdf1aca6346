namespace Orvane.Painting;

/// <summary>The short feast after "done", which ends by itself, or with a tap.</summary>
public sealed class PageCelebration : Component
{
    public PaintingUIController screen = null!;
    public StickerUnlockedMenuController stage = null!;
    public CanvasGroup tools = null!;
    public PaintingManager paintingManager = null!;
    public Animator page = null!;
    public SceneObject sun = null!, confetti = null!;

    /// <summary>The picture has become a sticker, and turns on the stage.</summary>
    public void ShowSticker(string stickerID)
    {
        Object.ActiveSelf = true;
        stage.ShowMenu(0);
        stage.DisplayNoButtons();
        stage.SetMesh(stickerID, colored: true);
    }

    /// <summary>A page that makes no sticker dances as it is, while the tools make way and the sun rises behind it.</summary>
    public void ShowPage()
    {
        Object.ActiveSelf = sun.ActiveSelf = confetti.ActiveSelf = true;
        sun.Transform.Scale = Vector3.Zero;
        sun.Transform.ScaleTo(1, .6f).With(Ease.OutCubic);
        tools.FadeTo(0, .25f);
        paintingManager.SetCameraSettings(Vector2.Zero, float.MaxValue);
        page.Play("Dances");
    }

    /// <summary>Any touch counts: while the picture is still loading, the interface keeps fingers off.</summary>
    protected override void OnTick()
    {
        foreach (var finger in App.Touches.Current)
        {
            if (finger.Phase == FingerPhase.Began)
            {
                screen.SkipCelebrateColouringComplete();
                return;
            }
        }
    }
}
