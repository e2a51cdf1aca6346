namespace Orvane_Main.Scripts.UI.Common;

/// <summary>A button that has to be held for a while: for what must not happen by a slip of the hand.</summary>
public class HoldButton : Button
{
    public float _holdTime = .5f;

    /// <summary>Fills while the button is held.</summary>
    public Image? _loadMask;

    float _loadTime;
    bool _isLoading;

    public Listeners OnStartHolding { get; } = new();
    public Listeners OnIncompleteClick { get; } = new();

    protected override void OnCreate()
    {
        base.OnCreate();
        Show(0);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (IsActive && IsInteractable && !_isLoading)
        {
            _loadTime = 0;
            _isLoading = true;
            OnStartHolding.Call();
        }
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        if (_isLoading)
        {
            Complete();
        }
    }

    /// <summary>A tap is not enough.</summary>
    public override void OnPointerClick(PointerEvent pointer) { }

    protected override void OnTick()
    {
        if (!_isLoading)
        {
            return;
        }
        _loadTime += App.Clock.Delta;
        Show(_loadTime / _holdTime);
        if (IsHeldLongEnough)
        {
            Complete();
        }
    }

    /// <summary>Hidden in the middle of it: what was begun doesn't finish by itself later.</summary>
    protected override void OnDeactivate()
    {
        if (_isLoading)
        {
            _loadTime = 0;
            Complete();
        }
        base.OnDeactivate();
    }

    // the time is a sum of steps, which may fall short of a round number by a hair
    bool IsHeldLongEnough => _loadTime > _holdTime - Clock.StepSeconds / 100;

    void Complete()
    {
        _isLoading = false;
        Show(0);
        if (IsHeldLongEnough)
        {
            Clicked.Call();
        }
        else
        {
            OnIncompleteClick.Call();
        }
        ShowRest();
    }

    void Show(float share)
    {
        if (_loadMask != null)
        {
            _loadMask.FillAmount = share;
        }
    }
}
