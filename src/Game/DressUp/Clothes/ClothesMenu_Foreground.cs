/*
 * Shows the things of one kind at a time as cards that can be scrolled. Init has to come first,
 * because it sets the variant from which the lists are built; it and the kind buttons both end in
 * List, which binds the cards, marks the worn one and scrolls to it. Choosing a card goes out to
 * the menu controller, which dresses the character and calls ShowChosen to move the mark. What is
 * worn is therefore not stored here but read from the character group as a card index.
 */
namespace Orvane.DressUp;

/// <summary>The wardrobe: a button for each kind of thing, and below them a card for every copy of every thing of the chosen kind.</summary>
public sealed class ClothesMenu_Foreground : Component
{
    const float CategoryInputDelay = .75f;
    const string DefaultIcons = "Data/Catalogue/DressupData/DressUpCategoriesSpritesSO";

    /// <summary>What is listed instead of a kind of which there is nothing.</summary>
    static readonly Dictionary<DressKind, DressKind[]> fallbacks = new()
    {
        [DressKind.cloth] = [DressKind.accessory, DressKind.cap, DressKind.shoe],
        [DressKind.shoe] = [DressKind.cloth, DressKind.accessory, DressKind.cap],
        [DressKind.accessory] = [DressKind.cloth, DressKind.cap, DressKind.shoe],
        [DressKind.cap] = [DressKind.cloth, DressKind.accessory, DressKind.shoe],
    };

    public ClothesMenuController menu = null!;
    public DressKindToggle[] dressKindToggles = [];
    public Image characterEditImage = null!;

    /// <summary>Lies behind the cards.</summary>
    public Image _itemBg = null!;
    public ScrollView clothesScrollRect = null!;
    public Template CharacterVariantIconTemplate = null!;
    public CarriedThing carried = null!;

    /// <summary>
    /// Cards are reused between kinds: the list grows to the longest one needed and spare cards are
    /// only switched off. A card's position here is the index that WornCard is compared with.
    /// </summary>
    readonly List<DressUpCharacterVariantView> dressupButtonList = [];
    DressUpCharacterVariant variant = null!;
    /// <summary>
    /// Clock time before which another kind can't be listed; Init sets it to 0 so that a new
    /// character starts without a wait.
    /// </summary>
    double nextKindInput;

    public DressKind currentKind { get; private set; }

    List<DressUpImage> Items => variant.ItemsOf(currentKind);

    /// <summary>-1 when nothing of the listed kind is worn.</summary>
    int WornCard => menu.characterGroup.GetCharacterNode(currentKind).dressIndex;

    /// <param name="kind">What is listed first, or another kind when there is nothing of it.</param>
    public void Init(DressUpCharacterVariant variant, DressKind kind)
    {
        this.variant = variant;
        SetupCategoryButtons(variant.characterName);
        characterEditImage.Texture = variant.Body is { } body ? body.Load<Texture>(body.DressupEditIconPath) : null;
        nextKindInput = 0;
        // With no cloth and no accessory but some caps, a request for cloth lists caps. If the
        // fallbacks are empty too, the last of them is taken and the list stays empty.
        List(variant.ItemsOf(kind).Count > 0 || !fallbacks.TryGetValue(kind, out var others)
            ? kind : others.FirstOrDefault(other => variant.ItemsOf(other).Count > 0, others[^1]));
    }

    /// <summary>Marks the card of what is worn.</summary>
    public void ShowChosen()
    {
        // An index of -1 matches no card, so every mark is taken away.
        int chosen = WornCard;
        for (int i = 0; i < dressupButtonList.Count; i++)
        {
            dressupButtonList[i].Choose(i == chosen);
        }
    }

    public void Clear() => dressupButtonList.ForEach(static button => button.Clear());

    protected override void OnCreate()
    {
        foreach (var toggle in dressKindToggles)
        {
            toggle.Object.Get<Button>()!.Clicked.Add(() => OnDressToggle(toggle.Kind));
        }
    }

    /// <summary>A kind of which there is nothing has none.</summary>
    void SetupCategoryButtons(string characterName)
    {
        var icons = IconsOf(characterName);
        foreach (var toggle in dressKindToggles)
        {
            toggle.Object.ActiveSelf = variant.ItemsOf(toggle.Kind).Count > 0;
            toggle.SetIcons(toggle.Kind switch
            {
                DressKind.cloth => icons?.clothesSprite,
                DressKind.shoe => icons?.shoesSprite,
                DressKind.cap => icons?.headwearSprite,
                _ => icons?.accessorySprite,
            });
        }
    }

    static DressUpCategorySpriteData? IconsOf(string characterName)
    {
        var all = App.Current.Assets.Load<DressUpCategoriesSpritesSO>(DefaultIcons)?.dressUpCategorySpriteData ?? [];
        // An empty key is skipped because every name contains it. Without a match the first entry
        // serves, and without any entries the result is null and the icons stay empty.
        return Array.Find(all, icons => icons.characterKey != "" && characterName.Contains(icons.characterKey)) ?? all.FirstOrDefault();
    }

    /// <summary>A child who drums on the buttons only hears them: the lists don't flicker.</summary>
    void OnDressToggle(DressKind kind)
    {
        SystemSFX.Dressup_Clothes_Select_Category_Switch.Play();
        // After a switch at 10 s the next one counts from 10.75 s. Ignored presses don't prolong
        // the wait.
        if (kind != currentKind && App.Clock.Time >= nextKindInput)
        {
            nextKindInput = App.Clock.Time + CategoryInputDelay;
            List(kind);
            if (kind == DressKind.cloth)
            {
                DressingRoomVoice.SuggestClothes();
            }
        }
    }

    void List(DressKind kind)
    {
        // Has to be set before Items and WornCard are read below, as both depend on it.
        currentKind = kind;
        SetDressSilentToggle(kind);
        // One card per copy of each thing: 6 things in 3 copies need 18 cards.
        int count = Items.Count * variant.CopiesOf(kind);
        while (dressupButtonList.Count < count)
        {
            dressupButtonList.Add(CharacterVariantIconTemplate.Instantiate(clothesScrollRect.Content!.Object).Get<DressUpCharacterVariantView>()!);
        }
        for (int i = 0; i < dressupButtonList.Count; i++)
        {
            var button = dressupButtonList[i];
            button.Object.ActiveSelf = i < count;
            if (i < count)
            {
                Bind(button, WornCopy.Split(i, Items.Count), kind);
            }
            else
            {
                // Clearing also makes the card drop pictures that are still loading for what it
                // showed before.
                button.Clear();
            }
        }
        ShowChosen();
        ScrollToClothesItem(WornCard);
    }

    /// <summary>Its button stands out, and the wardrobe has its colour.</summary>
    void SetDressSilentToggle(DressKind kind)
    {
        foreach (var toggle in dressKindToggles)
        {
            toggle.SetSelected(toggle.Kind == kind);
            if (toggle.Kind == kind)
            {
                _itemBg.Color = toggle.baseColor;
            }
        }
    }

    void Bind(DressUpCharacterVariantView button, WornCopy copy, DressKind kind)
    {
        var item = Items[copy.Item];
        button.Object.Name = $"Card_{item.id}_{copy.Copy}";
        button.Carried = carried;
        // The actions hold this card's own kind and copy rather than reading currentKind; binding
        // the card again replaces them.
        button.Chosen = () => menu.OnItemChosen(kind, copy);
        button.onEditEvent = () => menu.OnEditClothes(item, kind, copy);
        button.SetStickerData(item, copy.Copy, menu.Pictures);
    }

    /// <summary>Its row comes to the top, as far as the list goes.</summary>
    void ScrollToClothesItem(int index)
    {
        var cards = clothesScrollRect.Content!.Object.Get<Grid>()!;
        // The cards have just been switched on or off, so the grid is laid out anew before its
        // height is read.
        cards.Rebuild();
        clothesScrollRect.Velocity = default;
        // The whole-number division gives the row: index 7 in 3 columns is row 2, so with a row
        // step of 200 there are 400 above it. With nothing worn, -1 counts as the first card.
        float hidden = cards.Object.Rect.Size.Y - clothesScrollRect.Viewport!.Size.Y,
            above = Math.Max(index, 0) / cards.ConstraintCount * (cards.CellSize.Y + cards.Spacing.Y);
        // 1 is the top and 0 the bottom: 400 above with 1000 hidden gives 0.6, and 1200 above
        // stops at 0. When everything fits, the top is taken without dividing.
        clothesScrollRect.VerticalPosition = hidden <= 0 ? 1 : 1 - Math.Min(above / hidden, 1);
    }
}
