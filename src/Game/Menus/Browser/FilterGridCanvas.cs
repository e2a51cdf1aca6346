using System.Numerics;
using Orvane.Audio;
using Orvane.UI.Common;

namespace Orvane.Menus;

/// <summary>All filters of one kind on a screen of their own. Each leads to its pages.</summary>
public abstract class FilterGridCanvas : HubScreen
{
    public FilterController _filter = null!;
    public FillingGrid _gridLayout = null!;
    public RectTransform _categoryContainer = null!;
    public ScrollView ipButtonScrollRect = null!;

    protected abstract Vector2 AlternativeGridSize { get; }
    protected abstract float SlideSeconds { get; }

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        var ipButtonContainer = _gridLayout.Object;
        if (ipButtonContainer.Children.Count == 0)
        {
            InitializeCategories(ipButtonContainer).ForEach(button => button.Object.Get<Button>()!.Clicked.Add(() => OnIPButton(button)));
        }
        _gridLayout.Hold(ipButtonContainer.Children.Count, AlternativeGridSize);
        ipButtonScrollRect.NormalizedPosition = Vector2.Zero;
        SystemSFX.UI_Panel_Items_Appear.Play();
        SlideIn(_categoryContainer, FromBelow, SlideSeconds);
    }

    public abstract void OnIPButton(IPButton button);

    protected abstract List<IPButton> InitializeCategories(SceneObject ipButtonContainer);
}
