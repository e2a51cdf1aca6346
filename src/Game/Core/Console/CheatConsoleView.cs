/*
 * Sorts the commands it is handed into categories and shows one category at a time. Refresh
 * rebuilds the groups and their buttons, and a press on such a button leads to ShowCategory, which
 * fills rows through CheatContentView.Setup. Rows are switched off and reused, while category
 * buttons are destroyed and made anew.
 */
namespace Wrenfield.Core;

/// <summary>The panel: categories on the one side, the commands of the chosen one on the other.</summary>
public sealed class CheatConsoleView
{
    public SceneObject _panel = null!, _categoryContent = null!, _cheatsContent = null!;
    public Template _categoryButtonTemplate = null!, _cheatContentTemplate = null!;

    /// <summary>Rows that are used again. They may stand in the panel from the start.</summary>
    public List<CheatContentView> _cheatsContentList = [];

    readonly Dictionary<string, List<CheatDrawData>> _categoryContents = [];
    readonly List<Button> _categoryButtons = [];
    string? _currentCategory;

    public void Open() => _panel.ActiveSelf = true;
    public void Close() => _panel.ActiveSelf = false;

    public void Refresh(IEnumerable<CheatDrawData> cheats)
    {
        // Without this, choosing the same category after a refresh would return early in
        // ShowCategory and leave the rows hidden.
        _currentCategory = null;
        _categoryContents.Clear();
        HideRows();
        _categoryButtons.ForEach(button => button.Object.Destroy());
        _categoryButtons.Clear();
        foreach (var cheat in cheats)
        {
            if (!_categoryContents.TryGetValue(cheat.Category, out var ofCategory))
            {
                // The first command of a category makes its button too, so each category gets a
                // single one.
                _categoryContents[cheat.Category] = ofCategory = [];
                AddCategoryButton(cheat.Category);
            }
            ofCategory.Add(cheat);
        }
    }

    public void ShowCategory(string category)
    {
        if (category == _currentCategory || !_categoryContents.TryGetValue(category, out var cheats))
        {
            return;
        }
        _currentCategory = category;
        HideRows();
        foreach (var cheat in cheats)
        {
            // A row is free when its own object is off, so each must be switched on before the
            // next search, or the same row would be handed out again.
            var row = _cheatsContentList.Find(row => !row.Object.ActiveSelf);
            if (row == null)
            {
                row = _cheatContentTemplate.Instantiate(_cheatsContent).Get<CheatContentView>()!;
                _cheatsContentList.Add(row);
            }
            row.Setup(cheat);
            row.Object.ActiveSelf = true;
        }
    }

    void AddCategoryButton(string category)
    {
        var made = _categoryButtonTemplate.Instantiate(_categoryContent);
        made.Name = $"CheatButton_{category}";
        made.GetBelow<Text>(inactive: true)!.Value = category;
        var button = made.Get<Button>()!;
        button.Clicked.Add(() => ShowCategory(category));
        _categoryButtons.Add(button);
    }

    void HideRows()
    {
        // Goes by the children of the panel, so a row in _cheatsContentList that lies elsewhere
        // would stay taken.
        foreach (var row in _cheatsContent.Children)
        {
            row.ActiveSelf = false;
        }
    }
}
