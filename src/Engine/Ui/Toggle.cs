namespace Engine;

/// <summary>Is on or off and changes with every tap. In a group only one is on.</summary>
public class Toggle : Control, IPointerClick
{
    bool isOn;
    ToggleGroup? group;
    SceneObject? mark;

    /// <summary>Hears the new value, after the others of the group have gone off.</summary>
    public Listeners<bool> Changed { get; } = new();

    public bool IsOn { get => isOn; set => Set(value, tell: Created); }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Toggles.Remove(this);
            group = value;
            group?.Toggles.Add(this);
        }
    }

    /// <summary>Is there only while it is on.</summary>
    public SceneObject? Mark
    {
        get => mark;
        set
        {
            mark = value;
            ShowMark();
        }
    }

    /// <summary>Changes the value without telling anyone.</summary>
    public void SetSilently(bool on) => Set(on, tell: false);

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable && !(isOn && group != null))         // a tap never leaves a group without a choice
        {
            IsOn = !isOn;
        }
    }

    protected internal override void OnTeardown() => Group = null;

    void Set(bool on, bool tell)
    {
        if (isOn == on)
        {
            return;
        }
        isOn = on;
        ShowMark();
        if (on)
        {
            group?.TurnOffAllBut(this, tell);
        }
        if (tell)
        {
            Changed.Call(on);
        }
    }

    void ShowMark()
    {
        if (mark is { IsAlive: true })
        {
            mark.ActiveSelf = isOn;
        }
    }
}
