using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.DebugWindow;

/// <summary>The window with the tabs.</summary>
public interface IDebugOverlay
{
    void Show();
    void Hide();
    void SetIconAlignment(IconAlignment iconAlignment);

    /// <summary>Shows an object's members, as <typeparamref name="T"/> has them.</summary>
    void AddObjectInstanceAsTab<[DynamicallyAccessedMembers(MemberBindingFlags.Shown)] T>(T instance, string? title = null) where T : class;
    void RemoveObjectInstanceTab(object instance);
    void AddViewForDataProvider(IDataProvider dataProvider);
    void RemoveViewForDataProvider(IDataProvider dataProvider);
    void AddViewFactory(IEngineMemberViewFactory viewFactory);
    Canvas? GetRootDebugCanvas();
    void DestroyDebugOverlay();
}

/// <summary>Where the button stands that opens the window. The middle stays free.</summary>
public enum IconAlignment { UpperLeft, UpperCentre, UpperRight, MiddleLeft, MiddleRight, LowerLeft, LowerCentre, LowerRight }
