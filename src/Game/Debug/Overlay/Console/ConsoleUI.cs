/*
 * Shows the log history as rows and keeps them in step with it. Messages wait in a queue until
 * OnLateTick turns them into rows, filters them and destroys the rows that the history no longer
 * covers. Scrolling is put off as well: requests gather in a dictionary, and one routine applies
 * them at the end of the frame.
 */
namespace Wrenfield.DebugWindow.UI;

/// <summary>The log as a list that can be filtered, and the whole text of the line that was tapped.</summary>
public sealed class ConsoleUI : Component
{
    public ScrollView logScrollRect = null!, detailedViewScrollRect = null!;
    public Template logMessageUITemplate = null!;
    public Text detailLog = null!;
    public SceneObject logListParent = null!;

    /// <summary>The switches for the four flags.</summary>
    public Toggle? errors, warnings, infos, follow;

    /// <summary>
    /// Holds one position for each view, so the last request in a frame wins.
    /// </summary>
    readonly Dictionary<ScrollView, Vector2> scrollRectNormalizedPositions = [];
    readonly List<LogMessage> uiMessageQueue = [];
    /// <summary>
    /// In the order of their making, so the front is the oldest, as in the history.
    /// </summary>
    readonly Queue<LogMessageUI> rows = [];
    string detailedLogMessage = "";
    Routine? scrollToPositionRoutine;
    ILogHistory? history;

    public bool ShowErrors { get; set; }
    public bool ShowWarnings { get; set; }
    public bool ShowInfos { get; set; }
    public bool ScrollToEndOnLog { get; set; }

    public void ScrollToTop() => ScrollToNormalizedPosition(logScrollRect, Vector2.UnitY);
    public void ScrollToEnd() => ScrollToNormalizedPosition(logScrollRect, Vector2.Zero);

    public void UpdateForFilters()
    {
        // OfType drops the children that have no row component.
        foreach (var row in logListParent.Children.Select(child => child.Get<LogMessageUI>()).OfType<LogMessageUI>())
        {
            ApplyFilters(row);
        }
    }

    public void CopyDetailedLogToClipboard() => App.Clipboard = detailedLogMessage;
    public void CopyLogHistoryToClipboard() => App.Clipboard = string.Concat(history ?? Enumerable.Empty<LogMessage>());

    /// <summary>Its row is made late in the step, never while something is being logged.</summary>
    public void QueueMessage(LogMessage logMessage) => uiMessageQueue.Add(logMessage);

    public void ShowDetailedLog(LogMessage logMessage)
    {
        // The clipboard gets this text as it came; only the label gets squares for letters that
        // can't be shown.
        detailedLogMessage = logMessage.ToString();
        detailLog.Value = UiUtilities.GetValidStringForFont(App.Fonts, detailedLogMessage);
        ScrollToNormalizedPosition(detailedViewScrollRect, Vector2.UnitY);
    }

    protected override void OnBegin()
    {
        ShowErrors = ShowWarnings = ShowInfos = ScrollToEndOnLog = true;
        errors?.Changed.Add(on => Filter(ShowErrors = on));
        warnings?.Changed.Add(on => Filter(ShowWarnings = on));
        infos?.Changed.Add(on => Filter(ShowInfos = on));
        follow?.Changed.Add(on => ScrollToEndOnLog = on);
        history = DebugServiceContainer.Instance?.LogHistory;
        if (history != null)
        {
            // Lines from before the console was opened are queued first, then the new ones follow
            // through the event, so the order is kept.
            uiMessageQueue.AddRange(history);
            history.LogReceived += QueueMessage;
        }
        ScrollToEnd();

        // The parameter is there only so that an assignment can be passed: the flag is set before
        // the filters run.
        void Filter(bool _) => UpdateForFilters();
    }

    /// <summary>
    /// Otherwise the history would go on calling a component that is gone.
    /// </summary>
    protected override void OnTeardown() => history?.LogReceived -= QueueMessage;

    protected override void OnLateTick()
    {
        if (uiMessageQueue.Count == 0)
        {
            return;
        }
        // Asked before the new rows change the length of the list. Zero is the end, and a squared
        // length below 1e-10 means within 0.00001 of it, so a list that stands at its end follows
        // even with the switch off.
        bool follows = ScrollToEndOnLog || logScrollRect.NormalizedPosition.LengthSquared() < 1e-10f;
        foreach (var message in uiMessageQueue.ToArray())
        {
            var row = logMessageUITemplate.Instantiate(logListParent).Get<LogMessageUI>()!;
            row.SetContent(message, () => ShowDetailedLog(message));
            ApplyFilters(row);
            rows.Enqueue(row);
        }
        uiMessageQueue.Clear();
        // With 103 rows and 100 lines in the history, the three oldest rows go. Without a history
        // the limit is 0 and no row stays.
        while (rows.Count > (history?.Count ?? 0))
        {
            var oldest = rows.Dequeue().Object;
            // Hidden at once, since destroyed objects go only at the end of the step.
            oldest.ActiveSelf = false;
            oldest.Destroy();
        }
        if (follows)
        {
            ScrollToEnd();
        }
    }

    void ApplyFilters(LogMessageUI row) => row.Object.ActiveSelf = row.LogMessage.Level switch
    {
        MessageLevel.Error or MessageLevel.Assert or MessageLevel.Exception => ShowErrors,
        MessageLevel.Warning => ShowWarnings,
        MessageLevel.Log => ShowInfos,
        _ => false,
    };

    /// <summary>All that is asked for in a step happens together at its end.</summary>
    void ScrollToNormalizedPosition(ScrollView view, Vector2 position)
    {
        scrollRectNormalizedPositions[view] = position;
        // A routine that is already waiting will pick up the new entry too.
        if (scrollToPositionRoutine is not { IsRunning: true })
        {
            scrollToPositionRoutine = StartRoutine(Scroll());
        }
    }

    IEnumerator Scroll()
    {
        yield return Wait.EndOfFrame;
        foreach (var (view, position) in scrollRectNormalizedPositions)
        {
            view.NormalizedPosition = position;
        }
        scrollRectNormalizedPositions.Clear();
    }
}
