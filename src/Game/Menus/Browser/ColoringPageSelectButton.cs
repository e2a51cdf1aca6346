namespace Orvane.Menus;

/// <summary>The marks on a page's sheet: new, a reward, coloured last.</summary>
public sealed class ColoringPageSelectButton : Component
{
    public SceneObject newOverlay = null!;
    public SceneObject rewardIcon = null!;

    /// <summary>The golden sheet behind the page.</summary>
    public SceneObject shineImage = null!;
    public SceneObject _sparklePanelGroup = null!;

    /// <summary>Without marks, for the next page that the button stands for.</summary>
    public void ResetItem() => newOverlay.ActiveSelf = rewardIcon.ActiveSelf = false;

    public void SetAsNew(bool show) => newOverlay.ActiveSelf = show;

    public void EnableShine(bool isShine) => shineImage.ActiveSelf = _sparklePanelGroup.ActiveSelf = isShine;
}
