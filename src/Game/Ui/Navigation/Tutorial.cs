/*
 * Keeps the current step as a number in the settings and only the switch isEnabled in memory.
 * While that is false, the queries answer without reading the settings, and NextStep and ResetStep
 * store nothing.
 */
namespace Orvane.UI;

/// <summary>How far the guided first visit has come. It is switched off: it reads as finished, and every screen takes its usual way.</summary>
public sealed class Tutorial : Singleton<Tutorial>
{
    /// <summary>
    /// The order matters: steps are stored as numbers, advanced by one and compared, so Step_12
    /// (12) leads to Finish (13), and an inserted step would shift stored progress.
    /// </summary>
    public enum TutorialState { None, Step_1, Step_2, Step_3, Step_4, Step_5, Step_6, Step_7, Step_8, Step_9, Step_10, Step_11, Step_12, Finish, Invalid }

    internal bool isEnabled { get; set; }

    public bool IsEnabled => isEnabled;

    public bool IsFinished() => !isEnabled || Stored(TutorialState.Finish) > TutorialState.Step_12;
    public bool IsCurrentState(TutorialState step) => !IsFinished() && GetTutorialState() == step;

    public TutorialState GetTutorialState()
    {
        if (!isEnabled)
        {
            return TutorialState.Invalid;
        }
        if (Stored(TutorialState.Finish) == TutorialState.None)
        {
            Store(TutorialState.Step_1);
        }
        return Stored(TutorialState.Step_1);
    }

    public void NextStep()
    {
        if (isEnabled)
        {
            var step = Stored(TutorialState.None);
            Store(step + 1);
            Log.Detail($"Tutorial::NextStep - Current State {(int)step}, Next State {(int)step + 1} ");
        }
    }

    public void ResetStep()
    {
        if (!IsFinished())
        {
            Store(TutorialState.Step_1);
        }
    }

    /// <summary>
    /// With nothing stored, the caller's fallback decides: IsFinished gets Finish and answers true,
    /// while NextStep gets None and stores Step_1.
    /// </summary>
    TutorialState Stored(TutorialState otherwise) => (TutorialState)App.Settings.GetInt(SettingsStoreKeys.TutotialState, (int)otherwise);
    void Store(TutorialState step) => App.Settings.Set(SettingsStoreKeys.TutotialState, (int)step);
}
