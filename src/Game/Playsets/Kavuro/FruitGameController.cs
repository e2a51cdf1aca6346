namespace Orvane.Playset.Kavuro;

/// <summary>
/// The board shows a fruit and the child looks for it among a few. The right one hops into the turtle shell and colours its water,
/// a wrong one just bursts. Round follows round; there is no score and no losing.
/// </summary>
public sealed class FruitGameController : Component, IInteractable
{
    const string colorID = "_Color";
    const string spawnSfxID = "sfx_kvr_FruitSpawn", fruitToShellSfxID = "sfx_kvr_FruitToShell", fruitIndicatorSfxId = "sfx_kvr_FruitIndicator";
    const float ShellReach = 1, Pause = .5f;

    /// <summary>The game begins with the second.</summary>
    static readonly int[] fruitPerLevel = [2, 3, 3, 4, 4, 5, 6, 6];

    /// <summary>One for each kind.</summary>
    public FruitSetting[] fruitSettings = [];

    /// <summary>At least as many as the largest round has fruits.</summary>
    public Transform[] slotPositions = [];

    /// <summary>A fruit has arrived within one unit of this.</summary>
    public Transform turtleShell = null!;
    public Renderer turtleShellWaterRend = null!;
    public Color waterStartColor = Color.White;
    public Particles waterDrops = null!;
    public Renderer boardSpriteRend = null!;

    readonly List<HiddenFruit> fruitsThisTurn = [];
    HiddenFruit[] fruits = [];
    Particles[] drops = [];
    FruitType currentFruitWanted;
    int currentLevel;

    Properties Water => turtleShellWaterRend.OwnAt(Card.FaceSlot).Properties;

    public void OnAwake()
    {
        fruits = [.. Object.GetAllBelow<HiddenFruit>()];
        drops = [.. waterDrops.Object.GetAllBelow<Particles>()];
    }

    public void OnStart()
    {
        foreach (var fruit in fruits)
        {
            fruit.TappableInteractable.Tapped.AddListener(OnFruitTapped);
            fruit.FruitInShell += OnFruitInShell;
            fruit.ShellPosition = turtleShell.WorldPosition;
            fruit.Object.ActiveSelf = false;
        }
        CheckForNewRound();
        Water.Set(colorID, waterStartColor);
    }

    protected override void OnTick()
    {
        foreach (var fruit in fruits)
        {
            if (fruit.FruitState == HiddenFruit.State.Falling
                && Vector3.Distance(fruit.TappableInteractable.Transform.WorldPosition, turtleShell.WorldPosition) <= ShellReach)
            {
                waterDrops.Play();
                fruit.FruitReachedShell();
            }
        }
    }

    void OnFruitTapped(SceneObject tapped)
    {
        var fruit = tapped.GetAbove<HiddenFruit>()!;
        if (fruit.FruitSetting.fruitType == currentFruitWanted)
        {
            Object.Sounds?.Play(fruitToShellSfxID);
            fruit.MoveToShell();
        }
        else
        {
            fruit.ExplodeInPlace();
        }
    }

    void OnFruitInShell(HiddenFruit fruit)
    {
        fruit.FruitState = HiddenFruit.State.ReadyForRecover;
        StartRoutine(ClearRoundSequence(fruit));
    }

    void CheckForNewRound()
    {
        currentLevel = (currentLevel + 1) % fruitPerLevel.Length;
        ShuffleFruitOutCome();
        fruitsThisTurn.ForEach(fruit => fruit.SpawnFruit());
    }

    /// <summary>The first fruit is the wanted one, and no other is of its kind; the spots are shuffled.</summary>
    void ShuffleFruitOutCome()
    {
        var wanted = fruitSettings.Pick()!;
        var others = Array.FindAll(fruitSettings, setting => setting != wanted);
        currentFruitWanted = wanted.fruitType;
        slotPositions.Shuffle();
        fruitsThisTurn.Clear();
        for (int i = 0; i < fruitPerLevel[currentLevel]; i++)
        {
            fruits[i].SetFruitSettings(i == 0 ? wanted : others.Pick()!);
            fruits[i].Transform.WorldPosition = slotPositions[i].WorldPosition;
            fruits[i].Object.ActiveSelf = true;
            fruitsThisTurn.Add(fruits[i]);
        }
        foreach (var effect in drops)
        {
            effect.Colors = [wanted.waterColor];
        }
        boardSpriteRend.Own.MainTexture = wanted.fruitIndicator;
    }

    IEnumerator ClearRoundSequence(HiddenFruit arrived)
    {
        yield return DyeWater(arrived.FruitSetting.waterColor);
        yield return Wait.Seconds(Pause);
        fruitsThisTurn.ForEach(fruit => fruit.ExplodeInPlace());
        yield return Wait.Seconds(Pause);
        yield return DyeWater(waterStartColor);
        fruitsThisTurn.ForEach(fruit => fruit.ResetFruit());
        yield return Wait.Seconds(Pause);
        CheckForNewRound();
        Object.Sounds?.Play(spawnSfxID);
        Object.Sounds?.Play(fruitIndicatorSfxId);
    }

    IEnumerator DyeWater(Color goal)
    {
        var start = Water.GetColor(colorID);
        return Utils.DoActionForDuration(1, share => Water.Set(colorID, Color.Lerp(start, goal, share)));
    }
}
