namespace Orvane.UI.Carousels;

/// <summary>
/// A ring of banners that turns by itself and under the finger; a tap goes to the panel that owns it.
/// "Templates/UI/FeaturedCarousel" is one that is ready to use.
/// </summary>
public sealed class FeaturedCarousel : Component
{
    const float MinIntervalDistance = .1f, MaxIntervalDistance = .55f;

    /// <summary>The one in the middle, its neighbours, and theirs while they come and go.</summary>
    const int Reach = 2, CellCount = 2 * Reach + 1;

    public Scroller _scroller = null!;
    public Template _cellTemplate = null!;

    /// <summary>Seconds from turn to turn.</summary>
    public float _cellInterval = 6;

    readonly List<Cell> cells = [];
    List<CarouselItemModel> items = [];
    MenuController? controller;
    Routine? _routine;
    bool _resetTimer;
    float cellSpacing;

    public int SelectedIndex { get; private set; } = -1;

    /// <summary>Shows the first banner and begins to turn. It stops when it is switched off: call this with every showing.</summary>
    public void InitializeCarousel(IEnumerable<CarouselItemModel> data, MenuController? controller)
    {
        (items, this.controller) = ([.. data], controller);
        float aspect = App.Screen.Size.X / App.Screen.Size.Y;
        cellSpacing = float.Lerp(MaxIntervalDistance, MinIntervalDistance, aspect / (aspect + 1));
        if (cells.Count == 0)
        {
            Build();
        }
        SelectedIndex = items.Count > 0 ? 0 : -1;
        _scroller.TotalCount = items.Count;
        _scroller.JumpTo(0);
        StopRoutine(_routine);
        _routine = items.Count > 1 ? StartRoutine(Rotate()) : null;
    }

    public void SelectCell(int index)
    {
        if (index >= 0 && index < items.Count && index != SelectedIndex)
        {
            UpdateSelection(index);
            _scroller.ScrollTo(index);
        }
    }

    void Build()
    {
        for (int i = 0; i < CellCount; i++)
        {
            var cell = _cellTemplate.Instantiate(Object).Get<Cell>()!;
            cell.button.Clicked.Add(() => OnCellClicked(cell.Index));
            cells.Add(cell);
        }
        _scroller.PositionChanged += UpdateCells;
        _scroller.SelectionChanged += UpdateSelection;
        _scroller.DragBegan += () => SystemSFX.Swipe.Play();
    }

    void UpdateSelection(int index)
    {
        _resetTimer |= index != SelectedIndex;
        SelectedIndex = index;
    }

    /// <summary>A cell keeps its place of the ring while that is in reach. The nearer the middle, the further in front.</summary>
    void UpdateCells()
    {
        int middle = (int)MathF.Round(_scroller.Position);
        for (int rank = 0; rank < CellCount; rank++)
        {
            int away = Reach - rank / 2, place = middle + (rank % 2 == 0 ? -away : away);
            var cell = cells[(place % CellCount + CellCount) % CellCount];
            float position = .5f + (place - _scroller.Position) * cellSpacing;
            cell.Object.ActiveSelf = position is > 0 and < 1 && (items.Count > 1 || (items.Count == 1 && away == 0));
            if (cell.Object.SiblingIndex != rank)
            {
                cell.Object.SiblingIndex = rank;
            }
            if (cell.Object.ActiveSelf)
            {
                cell.UpdateContent(_scroller.ItemAt(place), items[_scroller.ItemAt(place)]);
                cell.UpdatePosition(position);
            }
        }
    }

    IEnumerator Rotate()
    {
        var pause = Wait.Seconds(_cellInterval);
        while (true)
        {
            _resetTimer = false;
            yield return pause;
            if (!_resetTimer && !_scroller.IsDragging)      // who has just chosen a banner gets time to look at it
            {
                SelectCell((SelectedIndex + 1) % items.Count);
            }
        }
    }

    void OnCellClicked(int index)
    {
        var item = items[index];
        string prefix = MenuController.CurrentScreenViewName switch
        {
            "screen_homescreen_coloring" => "featureBanners_",
            "screen_homescreen_playset" => "playsetBanners_",
            _ => "",
        };
        GetService<AnalyticsService>()?.Send("homescreen_item_tap", "item", prefix + item.Category.Split('.')[0]);
        SelectCell(index);
        controller?.FeaturedPress(item.ContentType, item.Category, item.SceneName);
    }
}
