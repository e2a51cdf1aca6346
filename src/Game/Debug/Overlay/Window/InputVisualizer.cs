/*
 * Puts a mark under each finger, once per late tick. Marks whose finger is gone are first switched
 * off and put into touchIndicatorPool; then each finger gets its mark from activeIndicators, from
 * the pool or, if that is empty, from the template. A mark is in one of the two collections at a
 * time. As freeing comes before marking, no more marks are made than there have been fingers at
 * once.
 */
namespace Wrenfield.DebugWindow;

/// <summary>Marks every finger on the screen, for films and for whoever looks for a lost touch.</summary>
public sealed class InputVisualizer : Component
{
    public Template touchIndicatorTemplate = null!;

    readonly Dictionary<int, TouchIndicator> activeIndicators = [];
    /// <summary>
    /// Used only within a tick and empty between ticks; as a field it spares a new list each time.
    /// </summary>
    readonly List<int> lifted = [];
    readonly Stack<TouchIndicator> touchIndicatorPool = [];

    [ShowInDebugWindow, UpdateEverySecond]
    public bool IsEnabled { get; set; } = true;

    /// <summary>Counts for fingers that come later.</summary>
    [ShowInDebugWindow]
    public bool IsTouchInfoVisible { get; set; }

    protected override void OnLateTick()
    {
        var fingers = App.Touches;
        foreach (int id in activeIndicators.Keys)
        {
            // When the marks are disabled, each id passes this test, so all of them go back to the
            // pool at the next tick.
            if (!IsEnabled || !fingers.TryGet(id, out _))
            {
                lifted.Add(id);
            }
        }
        foreach (int id in lifted)
        {
            // The id was taken from the keys in this same tick, so the mark is there and can't be
            // null.
            activeIndicators.Remove(id, out var indicator);
            indicator!.SetEnabled(false);
            touchIndicatorPool.Push(indicator);
        }
        lifted.Clear();
        if (IsEnabled && fingers.Count > 0)
        {
            // Looked up only while there are fingers. The object has to hang below a Canvas.
            float scale = Object.GetAbove<Canvas>()!.Scale;
            foreach (var finger in fingers.Current)
            {
                Mark(finger, scale);
            }
        }
    }

    void Mark(Finger finger, float scale)
    {
        if (!activeIndicators.TryGetValue(finger.Id, out var indicator))
        {
            indicator = touchIndicatorPool.TryPop(out var free) ? free : touchIndicatorTemplate.Instantiate(Object).Get<TouchIndicator>()!;
            // Set only when a finger gets its mark, for pooled marks too, as they may still carry
            // the setting of an earlier finger.
            indicator.SetIsLabelVisible(IsTouchInfoVisible);
            indicator.SetEnabled(true);
            activeIndicators[finger.Id] = indicator;
        }
        // Converts from screen to canvas units: at a scale of 2, a finger at (400, 300) is marked
        // at (200, 150).
        indicator.Object.Rect.AnchoredPosition = finger.Position / scale;
        indicator.SetIndexLabel($"{finger.Id}");
        indicator.SetPhaseLabel($"{finger.Phase}");
    }
}

/// <summary>The mark under a finger.</summary>
public sealed class TouchIndicator : Component
{
    public Text indexLabel = null!, phaseLabel = null!;

    public void SetIndexLabel(string text) => indexLabel.Value = text;
    public void SetPhaseLabel(string text) => phaseLabel.Value = text;
    public void SetIsLabelVisible(bool isVisible) => indexLabel.Object.ActiveSelf = phaseLabel.Object.ActiveSelf = isVisible;
    public void SetEnabled(bool isEnabled) => Object.ActiveSelf = isEnabled;
}
