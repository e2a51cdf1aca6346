namespace Wrenfield.DebugWindow.UI;

/// <summary>Takes the rows of a tab.</summary>
public interface IContentView { RectTransform Transform { get; } }

/// <summary>Makes the rows.</summary>
public interface IMemberUIFactory
{
    void CreateLabel(SceneObject parent, string text);
    void CreateDebugUIComponent(SceneObject viewTransform, IMemberInstance memberInstance);
}

/// <summary>Makes what a tab shows.</summary>
public interface IEngineViewFactory;

/// <summary>A view that is of its own kind, as the log.</summary>
public interface IEngineCustomViewFactory : IEngineViewFactory
{
    string Title { get; }
    void CreateCustomView(SceneObject parent);
}

/// <summary>A view for the members of a data provider.</summary>
public interface IEngineMemberViewFactory : IEngineViewFactory
{
    /// <summary>The kind of provider that it can show.</summary>
    Type DataProviderType { get; }
    bool TryCreateView(SceneObject parent, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out IContentView? view);
    IMemberUIFactory UIFactory { get; }
}
