/*
 * Picks the zebra's next animation by weighted chance. Once the animator's state has played
 * through and no transition runs, OnTick lets RandomizeState draw a ZebraState, which
 * UpdateZebraAnimation turns into the Drink flag.
 */
namespace Orvane.Playset.Kavuro;

/// <summary>Whenever the zebra has finished something, chance decides whether it looks about or drinks next.</summary>
public sealed class ZebraController : Component, IInteractable
{
    const string zebraDrinkingAnimParam = "Drink";

    public Animator zebraAnimator = null!;
    public AnimationProbabilitySettings[] animationProbabilitySettings = [];

    ZebraState state;
    float animationProbabilitySum;

    public enum ZebraState { None = 0, Idle = 1, Drink = 2 }

    /// <summary>
    /// Summed once, so a weight changed later would not fit the range of the draw.
    /// </summary>
    public void OnStart() => animationProbabilitySum = animationProbabilitySettings.Sum(s => s.probability);

    protected override void OnTick()
    {
        if (zebraAnimator is { StateTime: >= 1, IsInTransition: false })
        {
            RandomizeState();
            UpdateZebraAnimation();
        }
    }

    void RandomizeState()
    {
        // With weights 3 and 1, a draw of .8 gives 3.2; taking off 3 leaves .2, then 1 leaves -.8,
        // so the second is chosen.
        float rest = App.Random.NextSingle() * animationProbabilitySum;
        foreach (var choice in animationProbabilitySettings)
        {
            rest -= choice.probability;
            if (rest <= 0)
            {
                state = choice.animationState;
                return;
            }
        }
    }

    void UpdateZebraAnimation() => zebraAnimator.SetBool(zebraDrinkingAnimParam, state == ZebraState.Drink);

    /// <summary>Something that the zebra may do, and its weight among the others.</summary>
    public sealed class AnimationProbabilitySettings
    {
        public ZebraState animationState;
        public float probability;
    }
}
