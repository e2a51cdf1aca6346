/*
 * Keeps one slide in the window and the others one width to its right, and moves two of them at
 * each change. A tapped dot and the timer in OnTick both go through ShowContentClicked, which
 * starts ChangeTo as a routine. OnBegin makes the dots in the order of content, so one index
 * serves both lists. While a change runs, OnTick leaves the positions to it.
 */
namespace Orvane.UI.Carousels;

/// <summary>A slide show with a dot for each slide. Every few seconds the next slide pushes the one on show out to the left.</summary>
public sealed class ContentCarousel : Component
{
    /// <summary>As wide as a slide.</summary>
    public Mask contentMask = null!;
    public List<Graphic> content = [];
    public ToggleGroup toggleGroup = null!;
    public Template toggleTemplate = null!;
    public float transitionDuration = .5f, transitionInterval = 4, transitionIntervalAfterInteraction = 5;

    readonly List<Toggle> toggles = [];
    int currentContentIndex;
    double nextTransitionTime;
    Routine? transitionRoutine;

    float Width => contentMask.Object.Rect.Size.X;

    public void ShowContentClicked(int index)
    {
        if (index == currentContentIndex)
        {
            return;
        }
        StopRoutine(transitionRoutine);
        // A change cut short leaves two slides halfway, and ChangeTo expects the current one at 0.
        Park();
        transitionRoutine = StartRoutine(ChangeTo(index));
        toggles[index].SetSilently(true);
        nextTransitionTime = App.Clock.Time + transitionDuration + transitionIntervalAfterInteraction;
    }

    protected override void OnActivate()
    {
        currentContentIndex = 0;
        nextTransitionTime = App.Clock.Time + transitionDuration + transitionInterval;
        toggleGroup.TurnAllOff();
        Park();
    }

    protected override void OnBegin()
    {
        // Foreach gives each handler an index of its own; a for loop's variable would be shared.
        foreach (int index in Enumerable.Range(0, content.Count))
        {
            var dot = toggleTemplate.Instantiate(toggleGroup.Object).Get<Toggle>()!;
            dot.Group = toggleGroup;
            dot.Changed.Add(on =>
            {
                if (on)
                {
                    ShowContentClicked(index);
                }
            });
            toggles.Add(dot);
        }
    }

    protected override void OnTick()
    {
        if (transitionRoutine is { IsRunning: true })
        {
            return;
        }
        Park();     // a window that grows would uncover the waiting ones
        if (content.Count > 1 && App.Clock.Time > nextTransitionTime)
        {
            ShowContentClicked((currentContentIndex + 1) % content.Count);
            // Replaces the longer pause that ShowContentClicked has just set: by default 4.5
            // seconds, not 5.5.
            nextTransitionTime = App.Clock.Time + transitionDuration + transitionInterval;
        }
    }

    IEnumerator ChangeTo(int index)
    {
        int old = currentContentIndex;
        currentContentIndex = index;
        for (float t = 0; t < 1; t += App.Clock.Delta / transitionDuration)
        {
            // At t = .25 the old slide stands at -.25 Width and the new one at .75 Width.
            Place(old, -t * Width);
            Place(index, (1 - t) * Width);
            yield return null;
        }
        // The loop stops before it places anything at t = 1, so this sets the exact end.
        Park();
    }

    /// <summary>The slide on show in the window, all others waiting at its right.</summary>
    void Park()
    {
        for (int i = 0; i < content.Count; i++)
        {
            Place(i, i == currentContentIndex ? 0 : Width);
        }
    }

    void Place(int index, float x) => content[index].Rect.AnchoredPosition = new Vector2(x, 0);
}
