namespace Orvane.Playset.Glimmerholt;

/// <summary>Hides a piece of clothing until it is tapped.</summary>
public sealed class GiftBox : TappableInteractable
{
    /// <summary>Shows the opened box from near, over everything else.</summary>
    public Camera cam = null!;
    public SceneObject box = null!, lid = null!;

    /// <summary>The glow behind it.</summary>
    public SceneObject bgSprite = null!;

    /// <summary>The small copy inside.</summary>
    public SceneObject? pieceObj;
    public CostumePiece? linkedPiece;

    /// <summary>It stands in the scene from the beginning and wants something to hide.</summary>
    public bool RequestPieceOnSpawn;

    /// <summary>It opens once, however often it is tapped.</summary>
    public bool IsOpened { get; set; }

    protected override void OnBegin()
    {
        if (RequestPieceOnSpawn)
        {
            App.Scenes.Find<SnowmanHuntSpawner>()?.CreateTappableItem(this);
        }
    }
}
