namespace Orvane.Playset.Glimmerholt;

/// <summary>
/// Six candies are hidden in the castle. When all are found, the cauldron rises and asks for one after the other; in the end it gives a sticker.
/// Every visit begins anew, and only the sticker stays.
/// </summary>
public sealed class CandyHuntController : Component, IChecked
{
    const float Spin = 2;

    /// <summary>The cauldron has come up, and the candies fly to it.</summary>
    const float RiseSeconds = 2;

    /// <summary>No longer hidden, but offered: as large as the place between them allows.</summary>
    const float OfferedSize = 1.35f;

    /// <summary>Units a second: slow enough to be seen coming out of the cauldron.</summary>
    const float RewardSpeed = 3;

    static readonly Vector3 beforeTheSteam = new(0, 0, -.15f);

    public static CandyHuntUI? candyHuntUI;

    public HalloweenCandy[] Candies = [];

    /// <summary>Where candies may hide, and where those that were found wait unseen for the cauldron: one for each candy or more.</summary>
    public Transform[] spawnPositions = [], acquiredCandyPositions = [];
    public Template poofFX = null!;
    public Particles endGameSmoke = null!;
    public Cauldron cauldron = new();

    /// <summary>The pages of which one is the reward.</summary>
    public string[] stickerIDs = [];
    public AudioSourceAsset audioSourceAsset = null!;

    /// <summary>The bubbling.</summary>
    public AudioSource sfxLoopSource = null!;

    /// <summary>How long a unit of the game is on this stage.</summary>
    public float unit = 1;

    public int candiesCollected, candySortIndex;
    public bool gameActive;

    /// <summary>In the order in which they are asked for.</summary>
    public List<string> candyColors = ["blue", "green", "orange", "purple", "red", "yellow"];

    readonly Dictionary<string, Color> colorDict = [];

    /// <summary>They hang over the cauldron. On their way there a tap would pull them out of line.</summary>
    bool areCandiesReady;

    /// <summary>Earned with the last candy, and unseen until the cauldron has swallowed it: the child may leave meanwhile.</summary>
    StickerController? prize;

    public void CandyTapped(SceneObject candyObj)
    {
        if (Array.Find(Candies, candy => candy.obj == candyObj) is not { } tapped)
        {
            return;
        }
        if (gameActive)
        {
            if (areCandiesReady)
            {
                TryDropCandy(tapped);
            }
        }
        else if (!tapped.found)
        {
            CollectCandy(tapped);
        }
    }

    public void GenerateCandies()
    {
        var free = spawnPositions.ToList();
        foreach (var candy in Candies)
        {
            int place = App.Random.Next(free.Count);
            MoveTo(candy, free[place]);
            free.RemoveAt(place);
            candy.obj.ActiveSelf = true;
        }
    }

    public void CollectCandy(HalloweenCandy candy)
    {
        candy.found = true;
        candyHuntUI?.AcquireCandy(candy);
        candiesCollected++;
        CollectCandyAnimation(candy);
        if (candiesCollected == Candies.Length)
        {
            ActivateGame();
        }
        audioSourceAsset.Play("candy_collected_" + candiesCollected);
    }

    public void CollectCandyAnimation(HalloweenCandy candy)
    {
        Puff(candy.obj).Play();
        MoveCandyToCauldronPos(candy);
    }

    public void MoveCandyToCauldronPos(HalloweenCandy candy)
    {
        int[] free = [.. Enumerable.Range(0, acquiredCandyPositions.Length).Where(place => Candies.All(other => other.foundPos != place))];
        if (free.Length > 0)
        {
            candy.foundPos = free.Pick();
            MoveTo(candy, acquiredCandyPositions[candy.foundPos]);
        }
        candy.obj.ActiveSelf = false;
    }

    public void ActivateGame()
    {
        gameActive = true;
        ShuffleColors();
        NextGameStep();
        Log.Detail("STARTING GAME");
        var rest = cauldron.transform.WorldPosition;
        cauldron.ActivateGameAnim(unit);
        MoveCandiesToGamePosition(rest);
        CallLater(PlayCauldrounSFX, RiseSeconds);
        CallLater(ServeCandies, RiseSeconds);
    }

    public void ShuffleColors()
    {
        for (int p = 0; p < candyColors.Count; p++)
        {
            int q = App.Random.Next(p, candyColors.Count);
            (candyColors[p], candyColors[q]) = (candyColors[q], candyColors[p]);
        }
    }

    public string NextCauldronColor() => candyColors.ElementAtOrDefault(candySortIndex) ?? "none";
    public string PrevCauldronColor() => candyColors.ElementAtOrDefault(candySortIndex - 1) ?? "none";

    public void NextGameStep()
    {
        string colour = NextCauldronColor();
        cauldron.SetCauldronColor(colour);
        cauldron.SetLineColor(colorDict.GetValueOrDefault(colour, Color.White));
    }

    /// <summary>One after the other they fly into a V above the place where the cauldron stood.</summary>
    public void MoveCandiesToGamePosition(Vector3 rest)
    {
        int half = Candies.Length / 2;
        var flight = new TweenSequence(this).Wait(RiseSeconds);
        for (int i = 0; i < Candies.Length; i++)
        {
            int dip = half - Math.Abs(i % Candies.Length - half);
            var place = rest + new Vector3(3 * (i - half), 9 - 2 * dip, 0) * unit + beforeTheSteam;
            flight.Append(Candies[i].transform.MoveInWorldTo(place, .25f)).Join(Candies[i].transform.ScaleTo(OfferedSize, .25f)).Wait(.25f);
        }
        flight.Then(RotateCandies);
    }

    /// <summary>Like wheels: they are flat, and turned any other way they would be gone half of the time.</summary>
    public void RotateCandies()
    {
        areCandiesReady = true;
        foreach (var candy in Candies)
        {
            candy.transform.TurnBy(new Vector3(0, 0, 360), Spin).Repeated(-1, Repeat.Further);
        }
    }

    public void TryDropCandy(HalloweenCandy candy)
    {
        if (candy.IsDropped)
        {
            return;
        }
        if (candy.colorName() == NextCauldronColor())
        {
            DropCandyAnim(candy);
            audioSourceAsset.Play("candy_dropped");
        }
        else
        {
            WrongCandyAnim(candy);
            audioSourceAsset.Play("candy_wrong");
        }
    }

    public void DropCandyAnim(HalloweenCandy candy)
    {
        candy.IsDropped = true;
        if (Array.TrueForAll(Candies, other => other.IsDropped))
        {
            EarnPrize();
        }
        var puff = Puff(cauldron.cauldron);
        puff.Transform.WorldPosition += new Vector3(0, unit, 0);
        var pot = cauldron.transform.WorldPosition;
        new TweenSequence(candy.transform)
            .Append(candy.transform.MoveInWorldTo(pot + new Vector3(0, 8, 3) * unit, .25f).With(Ease.InOutQuad))
            .Wait(.25f)
            .Append(candy.transform.MoveInWorldTo(pot, .25f).With(Ease.InOutQuad))
            .Join(candy.transform.ScaleTo(.25f, .25f))
            .Then(() =>
            {
                cauldron.PlaySmoke();
                candy.obj.ActiveSelf = false;
                puff.Play();
                CandyAnimEnd();
            });
    }

    public void WrongCandyAnim(HalloweenCandy candy) => candy.transform.ShakeScale(.75f, Vector3.One);

    public void CandyAnimEnd()
    {
        if (candySortIndex < Candies.Length)
        {
            candySortIndex++;
        }
        if (candySortIndex < Candies.Length)
        {
            NextGameStep();
        }
        else
        {
            EndGame();
        }
    }

    public void EndGame()
    {
        if (prize is { IsAlive: true })
        {
            prize.Object.ActiveSelf = true;
            prize.Transform.WorldPosition = cauldron.transform.WorldPosition + beforeTheSteam;
            prize.TransformController.LerpToPosition(BesideTheFire(), RewardSpeed);
        }
        cauldron.EndGameAnimation();
        Puff(cauldron.cauldron).Play();
        endGameSmoke.Play();
        CancelCalls(PlayCauldrounSFX);
        sfxLoopSource.Stop();
        cauldron.stinkyLines.Stop();        // it longs for nothing any more
        audioSourceAsset.Play("completed");
    }

    void EarnPrize()
    {
        prize = stickerIDs.Pick() is { } reward ? App.Scenes.Find<PlaysetHost>()?.HandOut(reward, BesideTheFire()) : null;
        prize?.Object.ActiveSelf = false;
    }

    void ServeCandies()
    {
        candyHuntUI?.AreServed = true;
        foreach (var candy in Candies)
        {
            candy.obj.ActiveSelf = true;
            Puff(candy.obj).Play();
        }
    }

    public void PlayCauldrounSFX() => sfxLoopSource.Play();

    public IEnumerable<string?> Problems(Assets content) =>
    [
        .. stickerIDs.Select(content.MissingSticker),
        .. new[] { "candy_dropped", "candy_wrong", "completed" }.Concat(Enumerable.Range(1, 6).Select(count => "candy_collected_" + count))
            .Select(audioSourceAsset.Missing),
        spawnPositions.Length < Candies.Length ? "there are more candies than places to hide them" : null,
    ];

    protected override void OnCreate()
    {
        candyHuntUI = App.Scenes.Find<CandyHuntUI>();
        foreach (string colour in (ReadOnlySpan<string>)["blue", "green", "orange", "purple", "red", "yellow"])
        {
            if (Array.Find(Candies, candy => candy.colorName() == colour) is { } first)
            {
                colorDict[colour] = first.color;
            }
        }
    }

    protected override void OnBegin()
    {
        foreach (var candy in Candies)
        {
            candy.obj.ActiveSelf = false;
            candy.tappableInteractable.Tapped.AddListener(CandyTapped);
        }
        GenerateCandies();
    }

    /// <summary>What is remembered here would keep the castle in memory.</summary>
    protected override void OnTeardown() => candyHuntUI = null;

    /// <summary>On the grass, where nothing else stands.</summary>
    Vector3 BesideTheFire()
    {
        var place = cauldron.startPos + new Vector3(4, 0, -5) * unit;
        return App.Physics.Raycast(new Ray(place, -Vector3.UnitY), 100, (int)LayerMaskIds.LayerMask.PLACEMENT_MESH, out var ground)
            ? ground.Point : place;
    }

    static void MoveTo(HalloweenCandy candy, Transform place) =>
        (candy.transform.WorldPosition, candy.transform.WorldTurn) = (place.WorldPosition, place.WorldTurn);

    /// <summary>Made where a thing is, and left there when the thing goes on.</summary>
    Particles Puff(SceneObject at)
    {
        var puff = poofFX.Instantiate(at, at.Transform.WorldPosition);
        puff.SetParent(null);
        return puff.Get<Particles>()!;
    }
}
