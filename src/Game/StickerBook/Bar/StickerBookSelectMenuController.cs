namespace Orvane.UI.Playset;

/// <summary>
/// The sticker bar of a room: a column with the rooms that the child has opened and its favourites, and the stickers of the chosen one.
/// </summary>
public sealed class StickerBookSelectMenuController : Component
{
    public SideBarPanel panel = null!;
    public RecyclingItemScrollRect m_freeStickerScrollRect = null!;
    public SceneObject ipButtonContainer = null!;
    public Template _ipButtonTemplate = null!;

    /// <summary>Stands below the rooms.</summary>
    public IPButton _ipButtonFavourites = null!;

    /// <summary>Shows in place of an empty list how a sticker becomes a favourite.</summary>
    public SceneObject noFavourites = null!;

    readonly List<IPButton> _ipButtons = [];
    readonly IPButtonChoice choice = new();
    List<StickerItemData> m_stickerItemDatas = [];
    RoomPanelPresenter room = null!;
    StickerBookModel _model = null!;
    bool ftueActive;

    /// <summary>Shows the buttons of the rooms that are open by now.</summary>
    public void Initialise(RoomPanelPresenter room, StickerBookModel stickerBookModel)
    {
        if (_ipButtons.Count == 0)
        {
            (this.room, _model) = (room, stickerBookModel);
            panel.PlaySound = open => _model.PlaySFX(open ? DecorateSFX.menu_panel_open : DecorateSFX.menu_panel_close);
            _ipButtons.AddRange(_model.roomDatas.Select(MakeButton));
            _ipButtons.Add(_ipButtonFavourites);
            _ipButtonFavourites.Object.SiblingIndex = int.MaxValue;
            foreach (var button in _ipButtons)
            {
                button.Object.Get<Button>()!.Clicked.Add(() => OnIPButton(button));
                button.highlighter!.Get<Image>()!.Texture = _model.roomSideMenuSelectedCategoryImage;
            }
        }
        foreach (var button in _ipButtons)
        {
            button.Object.ActiveSelf = button == _ipButtonFavourites || _model.RoomOf(button.IPFilterName)!.wasPlayed;
        }
    }

    /// <summary>Opens the bar with the stickers of a room.</summary>
    public void SetMenuPosition(string roomName)
    {
        panel.SetOpen(true);
        Select(_ipButtons.Find(button => button.IPFilterName == roomName)!);
    }

    public void OnToggleStickerbookState()
    {
        _model.PlaySFX(DecorateSFX.button_press);
        panel.SetOpen(!panel.IsOpen);
    }

    /// <summary>While the child learns to pull a sticker out, the bar can do nothing else.</summary>
    public void SetForFTUE(bool isFtue)
    {
        ftueActive = isFtue;
        foreach (var button in _ipButtons)
        {
            button.Object.Get<Button>()!.Interactable = !isFtue;
        }
        foreach (var card in m_freeStickerScrollRect.Object.GetAllBelow<ScrollStickerItemDrag>())
        {
            card.allowScrolling = !isFtue;
        }
        m_freeStickerScrollRect.VerticalPosition = 1;
        m_freeStickerScrollRect.Vertical = !isFtue;
    }

    protected override void OnCreate() => m_freeStickerScrollRect.Changed.Add(_ => panel.PostponeNudge());

    IPButton MakeButton(StickerRoomRawData data)
    {
        var button = _ipButtonTemplate.Instantiate(ipButtonContainer).Get<IPButton>()!;
        button.Object.Name = button.IPFilterName = button.CharFilterName = data.roomName;
        button.IPImage!.Texture = _model.PictureOf(data.roomName, "icon");
        return button;
    }

    void OnIPButton(IPButton pressedButton)
    {
        _model.PlaySFX(DecorateSFX.button_press);
        if (choice.Hears(pressedButton))
        {
            Select(pressedButton);
        }
    }

    void Select(IPButton button)
    {
        choice.Choose(button);
        panel.PostponeNudge();
        PopulateStickerBar(button == _ipButtonFavourites ? _model.GetFavouriteStickers() : _model.GetStickers(_model.RoomOf(button.IPFilterName)!));
    }

    void PopulateStickerBar(List<StickerItemData> stickers)
    {
        m_stickerItemDatas = stickers;
        noFavourites.ActiveSelf = m_stickerItemDatas.Count == 0;
        if (m_stickerItemDatas.Count > 0)
        {
            m_freeStickerScrollRect.Init<ScrollStickerItemDrag>(m_stickerItemDatas.Count, Prepare, Bind);
        }
        else
        {
            m_freeStickerScrollRect.CleanContent();
        }
    }

    void Prepare(ScrollStickerItemDrag card)
    {
        (card.room, card.allowScrolling) = (room, !ftueActive);
        card.SetStarToggleValueChangedAction(StickerFavouriteChanged);
    }

    void Bind(ScrollStickerItemDrag card, int index) =>
        card.ResetItem(index, m_stickerItemDatas[index], _model.GetStickerSprite(m_stickerItemDatas[index]));

    /// <summary>What loses its heart among the favourites stays there until they are listed again: it may have been a slip.</summary>
    void StickerFavouriteChanged(int index, bool isOn)
    {
        _model.SetStickerFavourite(m_stickerItemDatas[index], isOn);
        _model.PlaySFX(isOn ? DecorateSFX.favourite : DecorateSFX.favourite_undo);
    }
}
