namespace Orvane.UI;

/// <summary>Leads through the gate. A child who doesn't get through hears a friendly word.</summary>
public static class GrownUpsOnly
{
    /// <param name="line">What is said to a child, or the other one, as chance has it.</param>
    public static void Ask(string line, string otherLine, Action onPass, Action? onFail = null, Action? onClose = null) =>
        AgeGateController.Show(onPass, () =>
        {
            onFail?.Invoke();
            TurnAway(line, otherLine);
        }, onClose);

    public static void TurnAway(string line, string otherLine)
    {
        GetService<IAudioManagementService>()?.PlaySystemVO(App.Current.Random.NextDouble() <= .5 ? line : otherLine);
        GetService<IDialogService>()?.ShowError(LocalisedTexts.Messages.ms_error_parents_only);
    }
}
