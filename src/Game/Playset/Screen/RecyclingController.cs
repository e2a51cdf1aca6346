namespace Orvane.Playset;

/// <summary>
/// The bin in the corner. It only shows and sounds what happens: whoever drags something tells it through
/// <see cref="OnBinVisualActiveChanged"/>, without knowing it, and does the deleting.
/// </summary>
public sealed class RecyclingController : Component
{
    public enum BinState
    {
        /// <summary>At rest.</summary>
        Closing,

        /// <summary>Something is being dragged.</summary>
        Opening,

        /// <summary>It is held over the bin.</summary>
        Interacting,

        /// <summary>It has left the bin again.</summary>
        InteractingCancelled,

        /// <summary>It was dropped in.</summary>
        InteractingFinished,
    }

    const string IsHolding = "IsHolding";

    /// <summary>In the order of the states.</summary>
    static readonly (string Trigger, SystemSFX? Sound)[] shows =
    [
        ("Close", null),
        ("Open", null),
        ("Interacting", SystemSFX.Playset_Bin_Enter),
        ("InteractingCancelled", SystemSFX.Playset_Bin_Exit),
        ("InteractingFinished", SystemSFX.Playset_Sticker_Delete),
    ];

    /// <summary>There was no room for another sticker: with the next one on its finger the child hears what the bin is for.</summary>
    static bool isNeeded;

    public Animator? binAnimatorController;

    public static BinState CurrentBinState { get; private set; }

    /// <summary>Raised by drag code with the new state and whether it still holds its item.</summary>
    public static Action<BinState, bool>? OnBinVisualActiveChanged { get; set; }

    /// <param name="held">Something hangs on the finger.</param>
    public static void Tell(BinState state, bool held) => OnBinVisualActiveChanged?.Invoke(state, held);

    /// <summary>Nobody else has room on the stage or in the picture.</summary>
    public static void TellFull()
    {
        GetService<IDialogService>()?.ShowError(LocalisedTexts.Messages.ms_too_many_stickers_in_playset);
        GetService<IAudioManagementService>()?.PlaySystemVO("AudioVO/max_stickers");
        isNeeded = true;
    }

    protected override void OnActivate()
    {
        CurrentBinState = BinState.Closing;
        OnBinVisualActiveChanged += SetBinVisualActive;
    }

    /// <summary>A child can leave with something on its finger; the lid is shut when it comes back.</summary>
    protected override void OnDeactivate()
    {
        OnBinVisualActiveChanged -= SetBinVisualActive;
        SetBinVisualActive(BinState.Closing, isHolding: false);
        isNeeded = false;
    }

    void SetBinVisualActive(BinState binState, bool isHolding)
    {
        if (!Enum.IsDefined(binState))
        {
            throw new ArgumentOutOfRangeException(nameof(binState));
        }
        if (binState == CurrentBinState)
        {
            return;
        }
        CurrentBinState = binState;
        if (isNeeded && binState == BinState.Opening)
        {
            isNeeded = false;
            GetService<IAudioManagementService>()?.PlaySystemVO("AudioVO/new_tutorial_8");
        }
        if (binAnimatorController is not { IsAlive: true } animator)
        {
            return;
        }
        animator.SetBool(IsHolding, isHolding);
        foreach (var (other, _) in shows)
        {
            animator.ResetTrigger(other);
        }
        var (trigger, sound) = shows[(int)binState];
        animator.SetTrigger(trigger);
        sound?.Play();
    }
}
