/*
 * Checks the loaded scenes again whenever the last of them changes, and keeps the components that
 * failed. OnCreate claims one static slot, OnTick watches for a new scene, and each run goes
 * through Utilities.IsActiveSceneValid, which refills the list that LastValidationResult counts.
 */
namespace Wrenfield.AssetValidation;

/// <summary>Looks through every scene that opens for fields that were forgotten. Only for those who make content.</summary>
public sealed class RuntimeSceneValidator : Component, IRuntimeSceneValidator
{
    static RuntimeSceneValidator? instance;

    readonly List<Component> invalidComponents = [];
    Scene? checkedLast;

    public IReadOnlyList<Component> InvalidComponents => invalidComponents;

    public string LastValidationResult =>
        invalidComponents.Count == 0 ? "Previous scene validation passed" : $"{invalidComponents.Count} Invalid items";

    public static IRuntimeSceneValidator Create()
    {
        var holder = new SceneObject("RuntimeSceneValidator");
        holder.KeepAcrossScenes();
        return holder.Add<RuntimeSceneValidator>();
    }

    public void RunSceneValidation() => ValidateScene(logErrors: true);

    protected override void OnCreate()
    {
        // An instance that is dead or whose scene is no longer loaded doesn't count, so a stale
        // reference can't keep a new validator out.
        if (instance is { IsAlive: true, Object.Scene.IsLoaded: true })
        {
            Log.Warning("Multiple RuntimeSceneValidator instances found, this one will be destroyed");
            Object.Destroy();
            // Going on here would let the duplicate take the slot although it is about to be
            // destroyed.
            return;
        }
        instance = this;
    }

    protected override void OnBegin()
    {
        if (instance != this)
        {
            return;
        }
        if (!AuthoringMode.IsOn)
        {
            Log.Warning("RuntimeSceneValidator should not be used outside of the editor");
            Object.Destroy();
        }
    }

    /// <summary>The newest scene is the last, whether it has replaced the others or was added to them.</summary>
    protected override void OnTick()
    {
        if (instance == this && AuthoringMode.IsOn && App.Scenes.Loaded[^1] != checkedLast)
        {
            // Remembered before the run, so a run that throws isn't repeated at every tick.
            checkedLast = App.Scenes.Loaded[^1];
            RunSceneValidation();
        }
    }

    protected override void OnTeardown()
    {
        // A duplicate is torn down too, and must not empty the slot of the one in use.
        if (instance == this)
        {
            instance = null;
        }
    }

    void ValidateScene(bool logErrors)
    {
        if (!Utilities.IsActiveSceneValid(invalidComponents, logErrors) && logErrors)
        {
            Log.Error($"<color=\"#FF6666\">SCENE CONFIG IS INVALID!</color> {invalidComponents.Count} error(s), see above logs above for details", this);
        }
    }
}
