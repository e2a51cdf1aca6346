namespace Orvane.UI;

/// <summary>Panels that lie in one place: one is shown, and fades into the next.</summary>
public sealed class PanelGroupController : Component
{
    public CanvasGroup[] panels = [];
    public float transitionTime = .3f;
    public CanvasGroup? activePanel;

    public void SetActivePanel(int index)
    {
        if (panels[index] == activePanel)
        {
            return;
        }
        if (activePanel != null)
        {
            FadeOut(activePanel);
        }
        FadeIn(activePanel = panels[index]);
        SystemSFX.UI_Button_Press.Play();
    }

    protected override void OnCreate() => activePanel ??= panels.FirstOrDefault();

    /// <summary>A step later, so that every panel has begun before it is switched off.</summary>
    protected override void OnBegin() =>
        CallLater(() => Array.ForEach(panels, panel => panel.Object.ActiveSelf = panel == activePanel), Clock.StepSeconds);

    void FadeIn(CanvasGroup panel)
    {
        panel.Object.ActiveSelf = true;
        Fade(panel, 1).Then(() => panel.Interactable = panel.BlocksPointers = true);
    }

    void FadeOut(CanvasGroup panel)
    {
        panel.Interactable = false;
        Fade(panel, 0).Then(() => panel.BlocksPointers = panel.Object.ActiveSelf = false);
    }

    /// <summary>Ends the fade before it: a panel that is called back while it goes must not be switched off afterwards.</summary>
    Tween Fade(CanvasGroup panel, float alpha)
    {
        App.Tweens.Kill(panel);
        return panel.FadeTo(alpha, transitionTime).With(Ease.Linear);
    }
}
