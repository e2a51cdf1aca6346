using System.Numerics;

namespace Engine;

/// <summary>
/// Something to be operated with a finger. It looks like thick card: while pressed its face sinks onto the edge below;
/// out of use it is paler. Under the mouse it rises a little. Without a face nothing moves.
/// </summary>
public abstract class Control : Component, IPointerDown, IPointerUp, IFader
{
    const float SinkSeconds = .06f, RiseSeconds = .12f, FadeSeconds = .15f, Pale = .45f;
    const float Lift = 7, LiftSeconds = .1f;

    bool interactable = true;
    float sunk, lifted, opacity = 1;
    Tween? sinking, lifting, fading;
    IFader? above;

    /// <summary>Off: it is paler and hears no finger.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
            {
                return;
            }
            interactable = value;
            fading?.Kill();
            float goal = value || !Pales ? 1 : Pale;
            if (Object != null && IsActive)
            {
                fading = Tween.To(this, () => opacity, o => opacity = o, goal, FadeSeconds);     // one that comes right back hardly flickers
            }
            else
            {
                opacity = goal;
            }
        }
    }

    /// <summary>Interactable, and all groups around it are.</summary>
    public bool IsInteractable
    {
        get
        {
            for (var current = interactable ? Object : null; current != null; current = current.Parent)
            {
                if (current.Get<CanvasGroup>() is { IsActive: true, Interactable: false })
                {
                    return false;
                }
            }
            return interactable;
        }
    }

    /// <summary>The upper sheet, which sinks.</summary>
    public RectTransform? Face { get; set; }

    /// <summary>How far the face sinks.</summary>
    public float Depth { get; set; } = 14;

    /// <summary>Off: out of use it looks no different.</summary>
    public bool Pales { get; set; } = true;

    /// <summary>A finger is on it.</summary>
    public bool IsPressed { get; private set; }

    float IFader.TotalAlpha => opacity * (above?.TotalAlpha ?? 1);
    IFader? IFader.Above { set => above = value; }

    /// <summary>Back to the look of rest at once, also under a finger.</summary>
    public void ShowRest()
    {
        IsPressed = false;
        sinking?.Kill();
        Sink(0);
        lifting?.Kill();
        Raise(0);
    }

    /// <summary>The mouse has come over it, or has gone on.</summary>
    internal void Offer(bool on)
    {
        if (IsActive)
        {
            lifting?.Kill();
            lifting = Tween.To(this, () => lifted, Raise, on ? Lift : 0, LiftSeconds);
        }
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (IsInteractable)
        {
            IsPressed = true;
            sinking?.Kill();
            sinking = Tween.To(this, () => sunk, Sink, 1, SinkSeconds).With(Ease.Linear).Then(RiseUnlessPressed);
        }
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        IsPressed = false;
        if (sinking is not { IsRunning: true })         // a quick tap is seen too: the face goes all the way down first
        {
            RiseUnlessPressed();
        }
    }

    /// <summary>It has become the one that was pressed last.</summary>
    protected internal virtual void OnSelected() { }
    protected internal virtual void OnDeselected() { }

    protected internal override void OnDeactivate() => ShowRest();

    void RiseUnlessPressed()
    {
        if (!IsPressed && sunk > 0)
        {
            sinking = Tween.To(this, () => sunk, Sink, 0, RiseSeconds);
        }
    }

    /// <summary>Moves the face by the difference only, so that others may move it too.</summary>
    void Sink(float to)
    {
        if (Face != null && sunk != to)
        {
            Face.AnchoredPosition += new Vector2(0, (sunk - to) * Depth);
        }
        sunk = to;
    }

    void Raise(float to)
    {
        if (Face != null && lifted != to)
        {
            Face.AnchoredPosition += new Vector2(0, to - lifted);
        }
        lifted = to;
    }
}
