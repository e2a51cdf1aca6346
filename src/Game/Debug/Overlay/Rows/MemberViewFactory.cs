/*
 * Supplies the view for tabs whose provider is an IMemberCollectionProvider. TryCreateView copies
 * viewTemplate and looks for an IContentView on it, such as ScrollViewList, while uiFactory makes
 * the rows.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.DebugWindow.UI;

public sealed class MemberViewFactory : IEngineMemberViewFactory
{
    public MemberUIComponentFactory uiFactory = null!;
    public Template viewTemplate = null!;

    public Type DataProviderType => typeof(IMemberCollectionProvider);
    public IMemberUIFactory UIFactory => uiFactory;

    public bool TryCreateView(SceneObject parent, [NotNullWhen(true)] out IContentView? view)
    {
        var made = viewTemplate.Instantiate(parent);
        view = made.Get<IContentView>();
        if (view == null)
        {
            // The copy already hangs under the parent, so it would stay behind there after each
            // failed try.
            made.Destroy();
        }
        return view != null;
    }
}

/// <summary>A list that scrolls.</summary>
public sealed class ScrollViewList : Component, IContentView
{
    public RectTransform contentTransform = null!;

    RectTransform IContentView.Transform => contentTransform;
}
