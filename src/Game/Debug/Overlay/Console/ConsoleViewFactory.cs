/*
 * Offers a tab named Console and fills it with a new instance of the template under the given
 * parent.
 */
namespace Wrenfield.DebugWindow.UI;

/// <summary>Puts the log into a tab.</summary>
public sealed class ConsoleViewFactory : IEngineCustomViewFactory
{
    public Template consoleUiTemplate = null!;

    public string Title => "Console";

    public void CreateCustomView(SceneObject parent) => consoleUiTemplate.Instantiate(parent);
}
