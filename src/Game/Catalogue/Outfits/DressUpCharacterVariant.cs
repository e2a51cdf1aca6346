namespace Orvane.Data;

/// <summary>A body that can be dressed, and all that fits it.</summary>
public sealed class DressUpCharacterVariant : IValidatable
{
    static readonly int[] defaultCopies = [6, 4, 4, 3];

    /// <summary>As analytics call it.</summary>
    public string name = "";

    /// <summary>Names the pictures of its four kinds of things.</summary>
    [NonEmptyString]
    public string characterName = "";

    /// <summary>Its page id.</summary>
    [NonEmptyString]
    public string ColoringImagePath = "";
    public int BodyLayer;

    /// <summary>The room in which it is dressed, below "Textures/Dressup".</summary>
    [NonEmptyString]
    public string BackgroundImageName = "";
    public Vector3 ShadowSize = new(.5f);
    public Vector2 ShadowPositionOffset;

    /// <summary>How often each thing can be coloured: clothes, shoes, accessories, caps. Counts only with all four.</summary>
    public int[] OverrideCopyCount = [];

    /// <summary>Of the card on which it stands.</summary>
    [GreaterThanZero]
    public float ModelHeight;

    [AllNonNull]
    public List<DressUpImage> Accessories = [], Shoes = [], Clothes = [], Caps = [];

    [AllNonNull]
    public List<DressUpImageEx> ExItem = [];

    /// <summary>Its page. Null when the catalogue has none.</summary>
    public IRuntimeStickerData? Body => OrvaneDataService.Instance.GetStickerData(ColoringImagePath);

    /// <summary>The list of one of the four kinds that the child chooses from.</summary>
    public List<DressUpImage> ItemsOf(DressKind kind) => kind switch
    {
        DressKind.cloth => Clothes,
        DressKind.shoe => Shoes,
        DressKind.cap => Caps,
        _ => Accessories,
    };

    public int CopiesOf(DressKind kind) => (OverrideCopyCount.Length == defaultCopies.Length ? OverrideCopyCount : defaultCopies)[(int)kind];

    public bool IsValid(out List<string> messages)
    {
        (string Name, IEnumerable<DressUpImage> Items)[] lists =
            [(nameof(Accessories), Accessories), (nameof(Shoes), Shoes), (nameof(Clothes), Clothes), (nameof(Caps), Caps), (nameof(ExItem), ExItem)];
        Wrenfield.AssetValidation.Utilities.AreSerializedFieldsValid(this, out messages);
        messages = [.. messages,
            .. lists.SelectMany(list => list.Items.Where(item => !item.IsValid()).Select(item => $"{list.Name} - {item.id} is invalid"))];
        return messages.Count == 0;
    }
}
