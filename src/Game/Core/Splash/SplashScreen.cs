namespace Wrenfield.Core;

/// <summary>Still cards, one after the other. Each fades by itself after a while, or at once at any key or touch.</summary>
public sealed class SplashScreen : Component, IHardwareButtonListener
{
    const float FadeSeconds = 1.5f;

    /// <summary>Below 0: a short rest with nothing to see follows each card.</summary>
    const float FadedAlpha = -0.2f;

    public List<CanvasGroup> splashGroups = [];
    public float durationInterval = 4;
    public bool HandlesInput = true;

    int pointer;
    bool backPressed;
    Routine? advance;

    public event Action? Complete;

    public bool IsValid() => splashGroups.Count > 0;

    public void BackButton()
    {
        if (!backPressed)
        {
            backPressed = true;
            Advance(0);
        }
    }

    protected override void OnBegin()
    {
        if (IsValid())
        {
            GetService<IHardwareButtonService>()?.PushListener(this);
            ShowCard();
        }
    }

    protected override void OnTick()
    {
        if (HandlesInput && App.Keys.AnyDown)
        {
            Advance(0);
        }
    }

    void ShowCard()
    {
        foreach (var (index, card) in splashGroups.Index())
        {
            card.Alpha = index == pointer ? 1 : 0;
            card.Object.ActiveSelf = index == pointer;
        }
        Advance(durationInterval);
    }

    /// <summary>The newer wish takes the card over as it is.</summary>
    void Advance(float wait)
    {
        if (pointer < splashGroups.Count)
        {
            StopRoutine(advance);
            advance = StartRoutine(FadeCard(splashGroups[pointer], wait));
        }
    }

    IEnumerator FadeCard(CanvasGroup card, float wait)
    {
        yield return wait > 0 ? Wait.Seconds(wait) : null;
        float from = card.Alpha, duration = Math.Abs(from) * FadeSeconds;
        for (float elapsed = 0; elapsed < duration; elapsed += App.Clock.Delta)
        {
            card.Alpha = float.Lerp(from, FadedAlpha, elapsed / duration);
            yield return null;
        }
        pointer++;
        ShowCard();
        if (pointer == splashGroups.Count)
        {
            Complete?.Invoke();
            GetService<IHardwareButtonService>()?.PopListener(this);
        }
    }
}
