namespace Orvane.Inputs;

/// <summary>The program's own stack. Every scene starts with an empty one.</summary>
public sealed class OrvaneHardwareButtonService : BackKeyStack<OrvaneHardwareButtonService>
{
    /// <summary>A guided first visit has no way back.</summary>
    public Func<bool> IsGuided { get; set; } = () => false;

    protected override void OnInitialize() => App.Scenes.SceneUnloaded += OnSceneUnloaded;

    protected override void OnTick()
    {
        if (!IsGuided())
        {
            base.OnTick();
        }
    }

    protected override void OnTeardown()
    {
        App.Scenes.SceneUnloaded -= OnSceneUnloaded;
        base.OnTeardown();
    }

    void OnSceneUnloaded(Scene scene) => ClearListeners();
}
