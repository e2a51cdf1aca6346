/*
 * Runs rounds of throwing between two launchers while both slots are taken. Slot events keep
 * stickersPlaced and give each launcher its target; at two guests StartFoodFight starts the
 * FoodFight routine, which launches one side and then the other. OnTick waits until both launchers
 * reach Recover, puts them to rest and starts the next round. foodFightCR is null when no round is
 * on.
 */
namespace Orvane.Playset.QuellinCastle;

/// <summary>Lets two guests at the long table throw food at each other, volley after volley, for as long as both sit there.</summary>
public sealed class FoodFightController : Component, IInteractable
{
    const int maxStickerCount = 2;
    const float FirstPause = .5f, MinPause = .8f, MaxPause = 1.2f;

    public DiningTableSlotController leftGoldenware = null!, rightGoldenware = null!;
    public FoodLauncher leftFoodLauncher = null!, rightFoodLauncher = null!;

    int stickersPlaced;
    Routine? foodFightCR;
    FoodLauncher[] launchers = [];
    Vector3 usualGravity;

    public void OnStart()
    {
        launchers = [leftFoodLauncher, rightFoodLauncher];
        usualGravity = App.Physics.Gravity;
        Listen(leftGoldenware.DiningTableSlotInteractable, OnLeftStickerPlaced);
        Listen(rightGoldenware.DiningTableSlotInteractable, OnRightStickerPlaced);
    }

    /// <summary>Food flies quicker than things fall elsewhere.</summary>
    protected override void OnTeardown()
    {
        // An empty array means that OnStart has not run and usualGravity holds nothing to give
        // back.
        if (launchers.Length > 0)
        {
            App.Physics.Gravity = usualGravity;
        }
    }

    /// <summary>Both sides are done: the next volley.</summary>
    protected override void OnTick()
    {
        // A launcher that has thrown stays in Recover until Rest, so the first waits there for the
        // second, which is still Idle before its throw.
        if (foodFightCR == null || !Array.TrueForAll(launchers, launcher => launcher.state == FoodLauncher.State.Recover))
        {
            return;
        }
        StopFight();
        if (ShouldStartFight())
        {
            StartFoodFight();
        }
    }

    void Listen(SlotInteractable slot, Action<StickerController> onPlaced)
    {
        slot.StickerPlaced.AddListener(onPlaced);
        slot.StickerLoadedInSlot.AddListener(onPlaced);
        slot.StickerRemoved.AddListener(OnStickerRemoved);
    }

    /// <summary>
    /// The sides cross: whoever sits left is the target of the right launcher.
    /// </summary>
    void OnLeftStickerPlaced(StickerController sticker) => StickerAddedToSlot(sticker, rightFoodLauncher);
    void OnRightStickerPlaced(StickerController sticker) => StickerAddedToSlot(sticker, leftFoodLauncher);

    void StickerAddedToSlot(StickerController sticker, FoodLauncher opposite)
    {
        opposite.SetTarget(sticker.Transform);
        stickersPlaced++;
        if (ShouldStartFight())
        {
            StartFoodFight();
        }
    }

    bool ShouldStartFight() => stickersPlaced == maxStickerCount;

    void OnStickerRemoved()
    {
        stickersPlaced--;
        StopFight();
    }

    /// <summary>
    /// Does nothing while a round is on; StopFight has to clear foodFightCR before another can
    /// start.
    /// </summary>
    void StartFoodFight() => foodFightCR ??= StartRoutine(FoodFight());

    void StopFight()
    {
        StopRoutine(foodFightCR);
        foodFightCR = null;
        Array.ForEach(launchers, launcher => launcher.Rest());
    }

    IEnumerator FoodFight()
    {
        yield return Wait.Seconds(FirstPause);
        yield return null;
        Array.ForEach(launchers, launcher => launcher.throwableFood.ShowFruit());
        yield return Wait.Seconds(FirstPause);
        float pause = float.Lerp(MinPause, MaxPause, App.Random.NextSingle());
        // Chance decides which side opens the round; the other follows .8 to 1.2 seconds later.
        var (first, second) = App.Random.NextSingle() > .5f ? (leftFoodLauncher, rightFoodLauncher) : (rightFoodLauncher, leftFoodLauncher);
        first.Launch();
        yield return Wait.Seconds(pause);
        second.Launch();
    }
}
