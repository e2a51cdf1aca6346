/*
 * Deals the pieces out to gift boxes when it begins, and turns a tap on a box into a reveal that
 * dresses the bear. GeneratePieces fills the gift spots, then the spawn positions, and keeps the
 * rest in disabledPieces, from which boxes already in the scene draw once it is filled. Both ways
 * link piece, box and copy in CreateTappableItem. PieceTapped then starts CollectPiece, which
 * hands the piece to the Snowman that the sack uses too.
 */
namespace Orvane.Playset.Glimmerholt;

/// <summary>
/// Hides the snow bear's clothes in gift boxes, and dresses it in each that is found. Every visit begins anew.
/// </summary>
public sealed class SnowmanHuntSpawner : Component, IChecked
{
    /// <summary>Spawn positions are used until so many pieces are hidden in all.</summary>
    const int MostSpawned = 10;

    /// <summary>What only the boxes' own cameras show.</summary>
    const int RevealLayer = 8;

    /// <summary>
    /// CollectPiece waits for three of these, 1.5 seconds in all: tweens of one second fill the
    /// first two, those of .45 end just within the last.
    /// </summary>
    const float StepSeconds = .5f;

    public Template[] GiftBoxes = [];

    /// <summary>Hiding places for when all gift spots are taken.</summary>
    public Transform[] spawnPositions = [];
    public Snowman snowman = null!;
    public List<CostumePiece> pieces = [];
    public AudioSourceAsset? audioSourceAsset;

    /// <summary>How long a unit of what flies out of a box is on this stage.</summary>
    public float unit = 1;

    readonly List<CostumePiece> activePieces = [], disabledPieces = [];
    int piecesSpawned;

    /// <summary>Hidden in boxes.</summary>
    public IReadOnlyList<CostumePiece> ActivePieces => activePieces;

    /// <summary>
    /// Gift spots take any piece and aren't held to MostSpawned; piecesToSpawn and the limit count
    /// for spawn positions alone. With 3 spots, 12 positions and 20 pieces, all to be spawned, 3 go
    /// to spots, 7 to positions and 10 to disabledPieces.
    /// </summary>
    public void GeneratePieces(IReadOnlyCollection<CostumePiece> piecesToSpawn)
    {
        List<Transform> free = [.. spawnPositions];
        free.Shuffle();
        pieces.Shuffle();
        var spots = App.Scenes.FindAll<GiftSpot>().ToArray();
        foreach (var piece in pieces)
        {
            Transform? place = null;
            if (piecesSpawned < spots.Length)
            {
                place = spots[piecesSpawned].Transform;
            }
            else if (piecesSpawned < MostSpawned && free.Count > 0 && piecesToSpawn.Contains(piece))
            {
                place = free[^1];
                free.RemoveAt(free.Count - 1);
            }
            if (place == null)
            {
                disabledPieces.Add(piece);
                continue;
            }
            CreateTappableItem(piece, place, priority: false);
            activePieces.Add(piece);
            piecesSpawned++;
        }
    }

    /// <param name="location">Where a new box is put, or with priority the box itself that has asked for a piece.</param>
    public void CreateTappableItem(CostumePiece piece, Transform location, bool priority)
    {
        // A piece for a waiting box comes out of disabledPieces, so the lists are put right here;
        // for the others GeneratePieces does it after the call.
        if (priority)
        {
            disabledPieces.Remove(piece);
            activePieces.Add(piece);
            piecesSpawned++;
        }
        var box = (priority ? location.Object : GiftBoxes.Pick()!.Instantiate(location.Object)).Get<GiftBox>()!;
        box.Transform.Scale += new Vector3(.2f * Utils.SignedRandomValue());
        var copy = piece.Copy(box.Object);
        copy.Transform.Position = new Vector3(0, .05f, 0);
        copy.Transform.Rotation = Vector3.Zero;
        // Cancels the box's final scale, as the copy hangs under it: in a box of world scale 2 it
        // gets .005 and is still seen at .01.
        copy.Transform.Scale = new Vector3(.01f) / box.Transform.WorldScale;
        (piece.GiftBox, box.pieceObj, box.linkedPiece) = (box, copy, piece);
        box.Tapped.AddListener(PieceTapped);
    }

    /// <summary>For a box that stands there already. It stays empty when nothing is left.</summary>
    public void CreateTappableItem(GiftBox box)
    {
        if (box.linkedPiece == null && disabledPieces.Count > 0)
        {
            CreateTappableItem(disabledPieces[App.Random.Next(disabledPieces.Count)], box.Transform, priority: true);
        }
    }

    public void PieceTapped(SceneObject tapped)
    {
        if (tapped.Get<GiftBox>() is { IsOpened: false, linkedPiece: { } piece } box)
        {
            // Set before the routine starts, so a second tap during the reveal can't collect the
            // piece again.
            box.IsOpened = true;
            StartRoutine(CollectPiece(piece));
        }
    }

    public IEnumerator CollectPiece(CostumePiece piece)
    {
        var box = piece.GiftBox!;
        SceneObject copy = box.pieceObj!, glow = box.bgSprite;
        // The box hangs under a spot that may be rolling. Its tweens are stopped, and then it is
        // set upright, since it may have halted at any angle.
        if (box.Object.Parent is { } spot && App.Tweens.Kill(spot))
        {
            spot.Transform.WorldTurn = Quaternion.Identity;
        }
        ShowFromNear(box, copy);
        Shine(glow);
        Rise(copy);
        box.lid.Transform.ScaleTo(0, 1);
        audioSourceAsset?.Play("present_open");
        yield return Wait.Seconds(StepSeconds);

        audioSourceAsset?.Play($"present_appear_{App.Random.Next(4)}");
        yield return Wait.Seconds(StepSeconds);

        CostumePiece.Poof(copy);
        copy.ActiveSelf = false;
        // Done while the box still lives, because Equip puffs at it for a piece found for the
        // first time.
        snowman.EquipPiece(piece);
        audioSourceAsset?.Play("present_disappear");
        box.box.Transform.ScaleTo(0, .45f);
        glow.Transform.ScaleTo(0, .45f);
        yield return Wait.Seconds(StepSeconds);

        // Copy and glow have left the box by now, so each needs a Destroy of its own.
        box.Object.Destroy();
        copy.Destroy();
        glow.Destroy();
    }

    public List<CostumePiece> OutfitPieces(SnowmanOutfit outfit) => pieces.FindAll(piece => piece.outfit == outfit);

    public static CostumePiece? FindPieceOfType(SnowmanClothingType type, IEnumerable<CostumePiece> availablePieces) =>
        availablePieces.Where(piece => piece.clothingType == type).ToList().Shuffle().FirstOrDefault();

    public IEnumerable<string?> Problems(Assets content) =>
        new[] { "present_open", "present_appear_0", "present_appear_1", "present_appear_2", "present_appear_3", "present_disappear" }.Select(sound =>
            audioSourceAsset?.Missing(sound));

    protected override void OnCreate()
    {
        snowman = new Snowman();
        // Gives each clothing type an entry of null; EquipPiece reads the dictionary by key and
        // would throw without one.
        snowman.Reset();
    }

    protected override void OnBegin() => GeneratePieces(pieces);

    static void ShowFromNear(GiftBox box, SceneObject copy)
    {
        box.cam.Object.ActiveSelf = true;
        box.Object.Layer = RevealLayer;
        foreach (var part in box.Object.Children)
        {
            part.Layer = RevealLayer;
        }
        // Comes after the loop: the copy is still a child of the box there and would end up on
        // RevealLayer.
        copy.Layer = box.cam.Object.Layer;
        copy.SetParent(null);
    }

    static void Shine(SceneObject glow)
    {
        glow.ActiveSelf = true;
        glow.SetParent(null);
        var size = glow.Transform.Scale;
        glow.Transform.Scale = Vector3.Zero;
        glow.Transform.ScaleTo(size, .5f);
        glow.Transform.TurnBy(new Vector3(0, 0, 100), 1).Repeated(-1, Repeat.Further);
    }

    void Rise(SceneObject copy)
    {
        copy.Transform.MoveTo(copy.Transform.Position + new Vector3(0, 4 * unit, 0), 1);
        copy.Transform.ScaleTo(.7f, 1);
        copy.Transform.ShakeRotation(1, new Vector3(45));
        CostumePiece.SparkleTrail(copy);
    }
}
