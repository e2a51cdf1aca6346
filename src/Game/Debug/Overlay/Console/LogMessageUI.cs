/*
 * Shows one message as a row: SetContent colours the label by level, sets the tap's action and
 * keeps the message, by which ConsoleUI filters.
 */
namespace Wrenfield.DebugWindow.UI;

/// <summary>A line of the log. A tap shows all of it.</summary>
public sealed class LogMessageUI : Component
{
    public Color infoColor, warningColor, errorColor;
    public Text logLevelLabel = null!, logMessageLabel = null!;
    public Button button = null!;

    public LogMessage LogMessage { get; private set; }

    public void SetContent(LogMessage logMessage, Action onClickAction)
    {
        LogMessage = logMessage;
        // Cleared first, so a row that is filled again runs only the newest action.
        button.Clicked.Clear();
        button.Clicked.Add(onClickAction);
        logLevelLabel.Value = $"[{logMessage.Level}]";
        logLevelLabel.Color = logMessage.IsErrorType ? errorColor : logMessage.Level == MessageLevel.Warning ? warningColor : infoColor;
        logMessageLabel.Value = UiUtilities.GetValidStringForFont(App.Fonts, logMessage.Message);
    }

    /// <summary>
    /// Lets go of the action and whatever it captured.
    /// </summary>
    protected override void OnTeardown() => button.Clicked.Clear();
}
