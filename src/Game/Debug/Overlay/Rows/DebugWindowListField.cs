/*
 * Shows a sequence as a heading with its count and a read-only row for each item. BindModel builds
 * the rows, and if the field has an update period, a routine goes on comparing the live sequence
 * with listMirror and rebuilds all rows on a difference. BuildView fills listMirror and HasChanged
 * reads it, so it has to hold just what was last counted and shown.
 */
namespace Wrenfield.DebugWindow.UI;

/// <summary>A list with its items, which can only be looked at.</summary>
public sealed class DebugWindowListField : Component
{
    const int MaxDisplayItems = 99;

    public Text label = null!;
    public SceneObject listRoot = null!;
    public Template listItemTemplate = null!, labelTemplate = null!;

    /// <summary>
    /// A copy, as the live list compared with itself would show no difference. It holds the items
    /// beyond the display limit too, so a change among those also leads to a rebuild.
    /// </summary>
    readonly List<object?> listMirror = [];
    IFieldInstance fieldInstance = null!;

    public void BindModel(IFieldInstance listFieldInstance)
    {
        fieldInstance = listFieldInstance;
        BuildView();
        if (listFieldInstance.FieldDescriptor.TryGetModifier<IPeriodicUpdateConfig>(out var config))
        {
            StartRoutine(Refresh(config.PeriodSeconds));
        }
    }

    void BuildView()
    {
        string name = fieldInstance.FieldDescriptor.GetUserFacingName();
        object? value = fieldInstance.GetValue();
        if (value == null)
        {
            label.Value = $"{name} (list is null)";
            return;
        }
        if (value is not IEnumerable items)
        {
            Log.Error($"{value.GetType()} {fieldInstance.FieldDescriptor.Name} is not assignable to IList");
            return;
        }
        listMirror.Clear();
        listMirror.AddRange(items.Cast<object?>());
        label.Value = $"{name} (count: {listMirror.Count})";
        // With 120 items the heading says 120, the rows run from 0 to 98, and a label below tells
        // of the 21 left out.
        for (int i = 0; i < Math.Min(MaxDisplayItems, listMirror.Count); i++)
        {
            listItemTemplate.Instantiate(listRoot)
                .Get<ListItemField>()!.BindModel(i, new ListItemModel(listMirror[i], fieldInstance.FieldDescriptor.Modifiers));
        }
        if (listMirror.Count > MaxDisplayItems)
        {
            labelTemplate.Instantiate(listRoot).Get<DebugWindowLabel>()!.SetText($"{listMirror.Count - MaxDisplayItems} more item(s) not shown...");
        }
    }

    IEnumerator Refresh(float seconds)
    {
        while (true)
        {
            yield return Wait.RealSeconds(seconds);
            if (fieldInstance.GetValue() is not IEnumerable items)
            {
                yield break;
            }
            if (HasChanged(items))
            {
                // BuildView only adds rows, so the old ones have to go first or they would stand
                // there twice.
                listRoot.Empty();
                BuildView();
            }
        }
    }

    /// <summary>Another object counts as a change, a change within an object doesn't.</summary>
    bool HasChanged(IEnumerable items)
    {
        int count = 0;
        foreach (object? item in items)
        {
            // The count is checked first, so that a longer live list doesn't read past the mirror:
            // with [1, 2] mirrored and [1, 2, 3] live, the third item already returns true. Value
            // types need Equals, because their boxes can be new on each pass and would differ by
            // reference.
            if (count == listMirror.Count || !(item is ValueType ? item.Equals(listMirror[count]) : ReferenceEquals(item, listMirror[count])))
            {
                return true;
            }
            count++;
        }
        // Catches a list that got shorter: [1] against [1, 2] leaves the loop with 1, which isn't
        // 2.
        return count != listMirror.Count;
    }

    sealed class ListItemModel(object? item, IReadOnlyList<IDebugModifier> modifiers) : IValueModel
    {
        public bool IsReadOnly => true;
        /// <summary>
        /// The item's own type chooses the editor, so a list of mixed objects can have different
        /// ones. A null item has no type and passes as a string.
        /// </summary>
        public Type ValueType => item?.GetType() ?? typeof(string);
        public IReadOnlyList<IDebugModifier> Modifiers => modifiers;
        public object? GetValue() => item;
    }
}

/// <summary>An item of a list.</summary>
public sealed class ListItemField : Component
{
    public Text indexText = null!;
    public InputFieldContainer inputFieldContainer = null!;

    public void BindModel(int index, IValueModel itemValueModel)
    {
        indexText.Value = $"{index}";
        // No handler for typed values is added, since the list's item models are read-only.
        inputFieldContainer.BindModel(itemValueModel);
    }
}
