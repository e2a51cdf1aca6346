namespace Wrenfield.Core;

/// <summary>
/// A service with hooks and routines, on an object of its own that survives scene changes. The first use creates it.
/// Never place one in a scene, and never use <see cref="Instance"/> of the same class inside <see cref="OnInitialize"/>.
/// </summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    static T? instance;

    /// <summary>Raised once, right after <see cref="OnInitialize"/>.</summary>
    public event Action? Initialized;

    public static T Instance => Known ?? Create($"(Singleton) {typeof(T).Name}");

    public bool IsInitialized { get; private set; }

    public void Initialize()
    {
        if (!IsInitialized)
        {
            OnInitialize();
            IsInitialized = true;
            Initialized?.Invoke();
        }
    }

    protected static T? Known => instance is { IsAlive: true, Object.Scene.IsLoaded: true } ? instance : null;

    protected static T Create(string name) => Keep(new SceneObject(name).Add<T>());

    protected static T Keep(T one)
    {
        one.Object.KeepAcrossScenes();
        return instance = one;
    }

    protected virtual void OnInitialize() { }

    protected override void OnCreate() => Initialize();

    /// <summary>Who overrides this calls the base at the end.</summary>
    protected override void OnTeardown()
    {
        if (instance == this)
        {
            instance = null;
        }
    }
}
