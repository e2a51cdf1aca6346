/*
 * Builds the content of a tab when it is chosen and empties it when it is left. The base class
 * keeps parent, flag and button in step, and a subclass only fills Parent in OnCreateView.
 * CreateView has to come first, since DestroyView and ReloadView use the parent it stored.
 */
namespace Wrenfield.DebugWindow.UI;

/// <summary>A tab. What it shows exists only while it is chosen.</summary>
abstract class TabViewController(TabButton tabButton)
{
    public TabButton TabButton => tabButton;
    public bool IsActive { get; private set; }
    protected SceneObject Parent { get; private set; } = null!;

    protected abstract void OnCreateView();

    public void CreateView(SceneObject viewParent)
    {
        // Stored before OnCreateView, which reads it.
        Parent = viewParent;
        OnCreateView();
        IsActive = true;
        tabButton.Interactable = false;
    }

    public void DestroyView()
    {
        tabButton.Interactable = true;
        IsActive = false;
        Parent.Empty();
    }
}

sealed class CustomTabViewController(IEngineCustomViewFactory viewFactory, TabButton tabButton) : TabViewController(tabButton)
{
    protected override void OnCreateView() => viewFactory.CreateCustomView(Parent);
}

/// <summary>The members of a provider, with a button that asks for them anew.</summary>
sealed class MemberTabViewController(IMemberCollectionProvider dataProvider, IEngineMemberViewFactory viewFactory, TabButton tabButton)
    : TabViewController(tabButton)
{
    public void ReloadView()
    {
        DestroyView();
        // DestroyView empties the parent but keeps the reference, so the same one serves again.
        CreateView(Parent);
    }

    protected override void OnCreateView()
    {
        if (!viewFactory.TryCreateView(Parent, out var view))
        {
            Log.Error($"Could not spawn view for {viewFactory.GetType()}");
            // CreateView goes on after this, so the tab still counts as active, only empty.
            return;
        }
        var (rows, factory) = (view.Transform.Object, viewFactory.UIFactory);
        // GetMethod without flags finds public methods only, so ReloadView has to stay public.
        var reload = MemberDescriptorUtilities.CreateMethodDescriptor(typeof(MemberTabViewController).GetMethod(nameof(ReloadView))!, null, null)!;
        // Added before the members are asked for, so that it is there to try again when they are
        // not ready.
        factory.CreateDebugUIComponent(rows, new MethodInstance(reload, this));
        if (!dataProvider.TryGetMembers(out var groups))
        {
            factory.CreateLabel(rows, "Could not create view, debug utility may still be parsing attributes.");
            return;
        }
        foreach (var group in groups)
        {
            factory.CreateLabel(rows, group.Title);
            foreach (var member in group.MemberInstances)
            {
                factory.CreateDebugUIComponent(rows, member);
            }
        }
    }
}
