namespace Engine;

/// <summary>A value between two ends, shown by a handle that a finger moves. The handle's parent is the way it can go.</summary>
public class Slider : Control, IPotentialDrag, IDrag
{
    float value, minimum, maximum = 1, grip;
    bool wholeNumbers;
    RectTransform? handle, fill;

    public Listeners<float> Changed { get; } = new();

    public float Value { get => value; set => Set(value); }
    public float Minimum { get => minimum; set => Limit(ref minimum, value); }
    public float Maximum { get => maximum; set => Limit(ref maximum, value); }

    /// <summary>Rounds, halves to the even neighbour.</summary>
    public bool WholeNumbers { get => wholeNumbers; set => Limit(ref wholeNumbers, value); }

    public RectTransform? Handle { get => handle; set => Limit(ref handle, value); }

    /// <summary>Reaches from the beginning to the handle.</summary>
    public RectTransform? Fill { get => fill; set => Limit(ref fill, value); }

    /// <summary>The value's share of the way, 0 to 1.</summary>
    public float Share => maximum == minimum ? 0 : Math.Clamp((value - minimum) / (maximum - minimum), 0, 1);

    public void SetSilently(float value) => Set(value, sendCallback: false);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable || handle == null)
        {
            return;
        }
        // a finger on the handle holds it where it is, beside it calls it
        bool held = handle.TryFromScreen(pointer.Position, out var point) && handle.Area.Contains(point);
        grip = held ? point.X - handle.Area.Center.X : 0;
        if (!held)
        {
            OnDrag(pointer);
        }
    }

    public void OnPotentialDrag(PointerEvent pointer) => pointer.UsesThreshold = false;

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsInteractable || handle?.Object.Parent?.Transform is not RectTransform way || !way.TryFromScreen(pointer.Position, out var point))
        {
            return;
        }
        float share = (point.X - grip - way.Area.X) / way.Size.X;
        Value = minimum + (maximum - minimum) * Math.Clamp(share, 0, 1);
    }

    protected internal override void OnCreate() => Set(value, sendCallback: false);

    /// <summary>Every change of the value comes through here.</summary>
    protected virtual void Set(float input, bool sendCallback = true)
    {
        if (!Created)
        {
            value = input;              // still being put together: the ends may come later
            return;
        }
        float next = Math.Clamp(input, minimum, MathF.Max(minimum, maximum));
        next = wholeNumbers ? MathF.Round(next) : next;
        bool changed = next != value;
        value = next;
        Show();
        if (changed && sendCallback)
        {
            Changed.Call(next);
        }
    }

    void Limit<T>(ref T field, T next)
    {
        field = next;
        Set(value, sendCallback: false);
    }

    void Show()
    {
        if (handle != null)
        {
            handle.AnchorMin = handle.AnchorMin with { X = Share };
            handle.AnchorMax = handle.AnchorMax with { X = Share };
        }
        if (fill != null)
        {
            fill.AnchorMax = fill.AnchorMax with { X = Share };
        }
    }
}
