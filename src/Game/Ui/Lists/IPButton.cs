namespace Orvane.UI.Common;

/// <summary>A filter button: the keys it stands for, and a highlight while it is the chosen one.</summary>
public sealed class IPButton : Component
{
    const string SelectedHighlightPath = "UI/category_button_selected";

    public Image? IPImage;
    public string CharFilterName = "";
    public string IPFilterName = "";
    public Image? ButtonImage;
    public SceneObject? highlighter;
    public bool isHighlighted;

    public void Highlight() => SetHighlight(true);
    public void UnHighlight() => SetHighlight(false);

    public void SetHighlight(bool on)
    {
        isHighlighted = on;
        if (highlighter != null)
        {
            highlighter.ActiveSelf = on;
        }
    }

    protected override void OnCreate()
    {
        highlighter ??= App.Assets.Load<Template>(SelectedHighlightPath)?.Instantiate(Object);
        SetHighlight(isHighlighted);
    }
}
