using System.Numerics;

namespace Orvane.Painting;

/// <summary>While the confetti falls the tools make way, and the whole page dances.</summary>
public sealed class PageCelebration : Component
{
    public CanvasGroup tools = null!;
    public PaintingManager paintingManager = null!;
    public Animator page = null!;
    public SceneObject confetti = null!;

    protected override void OnActivate()
    {
        tools.FadeTo(0, .25f);
        paintingManager.SetCameraSettings(Vector2.Zero, float.MaxValue);
        page.Play("Dances");
        confetti.ActiveSelf = true;
    }
}
