namespace Orvane.DressUp;

/// <summary>The dressed character: the body and up to five things on it, each on its own layer.</summary>
public sealed class ClothesMenu_CharacterGroup : Component
{
    const float EditSeconds = 2.5f;

    /// <summary>Below the face.</summary>
    static readonly Vector2 onBody = new(0, -190);

    public CharacterNode Body = null!, Accessories = null!, Shoes = null!, Clothes = null!, Caps = null!, ExItem = null!;

    /// <summary>Lies on the part that was tapped last.</summary>
    public SceneObject brush = null!;

    /// <summary>Around all that the mirror shows.</summary>
    public Transform mirrorImages = null!;

    /// <summary>The character's own button, with a brush of its own.</summary>
    public Transform portrait = null!;

    CharacterNode? edited;
    DressUpCharacterVariant currentDressUpCharacterVariant = null!;

    /// <summary>Done when all pictures are there.</summary>
    public Task Loading => Task.WhenAll(All.Select(part => part.Loading));

    /// <summary>Workers unpack the drawings of all that is worn, which a sticker shows larger than the screen.</summary>
    public Task Unpack() => Task.WhenAll(FromBackToFront.SelectMany(part => new[] { part.LineArt, part.getColorTexture() })
        .Select(picture => picture?.Unpack() ?? Task.CompletedTask));

    /// <summary>What is worn, the hindmost first.</summary>
    public IEnumerable<CharacterNode> FromBackToFront => All.Where(part => part.IsWorn).OrderBy(part => part.Layer).ThenBy(part => part.Rank);

    CharacterNode[] All => [Body, Shoes, Clothes, Accessories, Caps, ExItem];

    /// <summary>Whom the child dresses, with nothing on.</summary>
    public void InitBodyImage(DressUpCharacterVariant variant)
    {
        Clear();
        currentDressUpCharacterVariant = variant;
        Body.SetBodySticker(variant.ColoringImagePath, variant.BodyLayer);
    }

    /// <summary>Puts a thing on in place of the one that was worn. What isn't in the list takes that one off.</summary>
    public void SetupDress(DressKind kind, WornCopy copy)
    {
        DisableEditButtons();
        var items = currentDressUpCharacterVariant.ItemsOf(kind);
        if (!copy.IsWorn || copy.Item >= items.Count)
        {
            GetCharacterNode(kind).Clear();
        }
        else
        {
            GetCharacterNode(kind).SetSticker(items[copy.Item], copy, items.Count);
        }
        CheckExEnable(items.ElementAtOrDefault(copy.IsWorn ? copy.Item : -1));
        MoveDressLayer();
    }

    public CharacterNode GetCharacterNode(DressKind kind) => kind switch
    {
        DressKind.cloth => Clothes,
        DressKind.shoe => Shoes,
        DressKind.cap => Caps,
        _ => Accessories,
    };

    public void Clear()
    {
        DisableEditButtons();
        foreach (var part in All)
        {
            part.Clear();
        }
    }

    /// <summary>The first tap shows the brush on a part, the second one colours it.</summary>
    public void OnTap(CharacterNode part)
    {
        if (part == edited)
        {
            part.OnEditAction();
            return;
        }
        SystemSFX.Dressup_Clothes_Select_Item.Play();
        ShowBrush(part);
        CallLater(DisableEditButtons, EditSeconds);
    }

    /// <summary>The one in the mirror hops, and the brush lies on a piece that is still white, until the child does something else.</summary>
    public void InviteToColour()
    {
        Hop(mirrorImages, .06f);
        if (Array.Find([Clothes, Body, Caps, Shoes, Accessories], part => part.IsWorn && !part.IsColoured) is { } part)
        {
            ShowBrush(part);
        }
    }

    /// <summary>What the child has just put on asks for colours too.</summary>
    public async void InviteToColour(DressKind kind)
    {
        var (part, copy) = (GetCharacterNode(kind), GetCharacterNode(kind).Copy);
        await Task.WhenAny(part.Loading);       // one that fails is reported by whoever waits for all
        if (IsAlive && part.IsWorn && !part.IsColoured && part.Copy == copy && edited == null)
        {
            ShowBrush(part);
        }
    }

    public void OnMirror()
    {
        SystemSFX.Dressup_Clothes_Select_Item.Play();
        InviteToColour();
    }

    public void OnBrush() => edited?.OnEditAction();

    public void DisableEditButtons()
    {
        CancelCalls(DisableEditButtons);
        edited = null;
        brush.ActiveSelf = false;
    }

    /// <summary>The hindmost is drawn first.</summary>
    public void MoveDressLayer()
    {
        int place = 0;
        foreach (var part in FromBackToFront)
        {
            part._mirrorImage.Object.SiblingIndex = place;
            part.Object.SiblingIndex = place++;
        }
    }

    void ShowBrush(CharacterNode part)
    {
        CancelCalls(DisableEditButtons);
        edited = part;
        brush.ActiveSelf = part != Body || !Clothes.IsWorn;
        if (brush.ActiveSelf)
        {
            brush.Rect.AnchoredPosition = part == Body ? onBody : LowerCorner(part);
        }
        else
        {
            Hop(portrait, .2f);         // on a dressed character the brush would lie on the clothes, and seem to mean them
        }
    }

    void Hop(Transform picture, float size)
    {
        App.Tweens.Kill(picture);
        picture.Scale = Vector3.One;
        picture.PunchScale(new Vector3(size), .5f, 2, .5f);
    }

    /// <summary>At the right. The middle of a thing stays free: there the child takes it off.</summary>
    static Vector2 LowerCorner(CharacterNode part)
    {
        var half = new Vector2(part.Range.Width, part.Range.Height) * part.Object.Rect.Size / 2;
        return part.Middle + new Vector2(MathF.Max(half.X - 90, 0), 50 - half.Y);
    }

    /// <summary>The extra comes with the thing that was put on last, and stays as long as anything worn brings it along.</summary>
    void CheckExEnable(DressUpImage? latest)
    {
        if (currentDressUpCharacterVariant.ExItem.Find(extra => latest != null && extra.id == latest.ExId) is { } extra)
        {
            ExItem.SetExSticker(extra);
        }
        else if (ExItem.IsWorn && !All.Any(part => part._dressData is { ExId: not "" }))
        {
            ExItem.Clear();
        }
    }
}
