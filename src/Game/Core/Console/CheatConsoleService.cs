using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Wrenfield.Core;

/// <summary>
/// A panel with the commands of all objects that have joined, for those who test a staging build. Three quick presses in the middle of the
/// upper edge open it. Elsewhere joining does nothing, and there is no panel.
/// </summary>
public sealed class CheatConsoleService : Component
{
    public const string TEMPLATE_PATH = "Templates/UI/CheatConsole/CheatConsole";
    public const float CLICK_TIMEOUT = 2;
    public const int CLICKS_TO_OPEN = 3;

    static CheatConsoleService? m_instance;

    readonly OrderedDictionary<Type, CheatsDrawList> _registeredCheatsList = [];
    int _clickCount;
    double _lastClickTime = double.NegativeInfinity;

    public CheatConsoleView _cheatConsoleView = new();

    /// <summary>To the letter: a build called "Staging" has none.</summary>
    public static bool IsEnabled => ConfigurationService.Instance.DeploymentTarget == "staging";

    static CheatConsoleService? Current => m_instance is { IsAlive: true, Object.Scene.IsLoaded: true } ? m_instance : null;

    public static void Init()
    {
        if (!IsEnabled || Current != null)
        {
            return;
        }
        m_instance = App.Current.Assets.Load<Template>(TEMPLATE_PATH)?.Instantiate().Get<CheatConsoleService>();
        if (m_instance != null)
        {
            m_instance.Object.Name = "Cheat Console Service";
            m_instance.Object.KeepAcrossScenes();
        }
    }

    /// <summary>Offers all methods that bear <see cref="CheatCommand"/>. One object of a class is enough; a second one is refused.</summary>
    public static void Register<[DynamicallyAccessedMembers(DynamicallyAccessedMemberTypes.PublicMethods
        | DynamicallyAccessedMemberTypes.NonPublicMethods)] T>(T obj) where T : class
    {
        Init();
        if (!IsEnabled || Current is not { } console)
        {
            return;
        }
        var type = typeof(T);
        if (console._registeredCheatsList.ContainsKey(type))
        {
            Log.Warning($"#CHEAT CONSOLE SERVICE# Theres already a cheat registered from {type.Name}");
            return;
        }
        List<CheatDrawData> cheats =
        [
            .. from method in type.GetMethods(BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
               let mark = method.GetCustomAttribute<CheatCommand>()
               where mark != null
               select new CheatDrawData(mark.Category, method, obj),
        ];
        console._registeredCheatsList.Add(type, new CheatsDrawList(cheats));
        Log.Info($"#CHEAT CONSOLE SERVICE# Register cheat from {type.Name} , with {cheats.Count} cheats");
    }

    /// <summary>An open panel shows them until it is opened again.</summary>
    public static void UnRegister<T>(T obj) where T : class
    {
        Init();
        if (IsEnabled && Current?._registeredCheatsList.Remove(typeof(T)) == true)
        {
            Log.Info($"#CHEAT CONSOLE SERVICE# Unregister cheat from {typeof(T).Name}");
        }
    }

    /// <summary>A press on the hidden control.</summary>
    public void OnOpenViewClicked()
    {
        double now = App.Clock.Time;
        _clickCount = now - _lastClickTime > CLICK_TIMEOUT ? 1 : _clickCount + 1;
        _lastClickTime = now;
        if (_clickCount >= CLICKS_TO_OPEN)
        {
            _cheatConsoleView.Refresh(_registeredCheatsList.Values.SelectMany(list => list.CheatData));
            _cheatConsoleView.Open();
        }
    }

    public void OnCloseClicked() => _cheatConsoleView.Close();
}
