namespace StickerBook;

/// <summary>The rooms that the child has opened and its favourites, below the one that is chosen. For as many rooms as a theme may have.</summary>
public sealed class CategoryBar : Component
{
    public Image currentCategoryImage = null!;
    public RecyclingItemScrollRect categoryScrollRect = null!;

    StickerBookModel model = null!;
    CategoryData favourites;
    List<CategoryData> others = [];
    string shown = "";

    /// <summary>Hears the name of the room, or that of the favourites.</summary>
    public Action<string>? onCategoryButtonClick { get; set; }

    public void SetData(StickerBookModel stickerBookModel, CategoryData favouritesCategory) =>
        (model, favourites) = (stickerBookModel, favouritesCategory);

    public void Show(string name)
    {
        shown = name;
        others = [.. model.GetPlayedRooms().Select(room => CategoryOf(room.roomName)).Prepend(favourites).Where(category => category.name != name)];
        currentCategoryImage.Texture = (model.RoomOf(name) != null ? CategoryOf(name) : favourites).sprite;
        Object.ActiveSelf = true;
        if (others.Count > 0)
        {
            categoryScrollRect.Init<CategoryRecyclingItem>(others.Count,
                entry => entry.Clicked.Add(() => Choose(others[entry.index].name)), (entry, index) => entry.ResetItem(index, others[index]));
        }
        else
        {
            categoryScrollRect.CleanContent();
        }
    }

    public void Hide() => Object.ActiveSelf = false;

    public void OnCurrentCategoryButton() => Choose(shown);

    CategoryData CategoryOf(string roomName) => new(roomName, model.PictureOf(roomName, "icon"));

    void Choose(string name)
    {
        SystemSFX.StickerBook_Edit_Exit.Play();
        onCategoryButtonClick?.Invoke(name);
    }
}
