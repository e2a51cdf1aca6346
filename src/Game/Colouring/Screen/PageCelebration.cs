using System.Numerics;
using Orvane.UI;

namespace Orvane.Painting;

/// <summary>The short feast after "done", which ends by itself. It lies over everything and takes the tap that cuts it short.</summary>
public sealed class PageCelebration : Component
{
    public StickerUnlockedMenuController stage = null!;
    public CanvasGroup tools = null!;
    public PaintingManager paintingManager = null!;
    public Animator page = null!;
    public SceneObject confetti = null!;

    /// <summary>The picture has become a sticker, and turns on the stage.</summary>
    public void ShowSticker(string stickerID)
    {
        Object.ActiveSelf = true;
        stage.ShowMenu(0);
        stage.DisplayNoButtons();
        stage.SetMesh(stickerID, colored: true);
    }

    /// <summary>A page that makes no sticker dances as it is, while the tools make way.</summary>
    public void ShowPage()
    {
        Object.ActiveSelf = confetti.ActiveSelf = true;
        tools.FadeTo(0, .25f);
        paintingManager.SetCameraSettings(Vector2.Zero, float.MaxValue);
        page.Play("Dances");
    }
}
