namespace Orvane.Debugging;

/// <summary>Labelled cards for lists that only the running program knows. Each bears its label as its name, for scripts.</summary>
static class Choices
{
    /// <summary>One of a <see cref="ToggleGroup"/>.</summary>
    public static void Add(SceneObject group, string label, Action chosen)
    {
        var toggle = Make("Choice", group, label).Get<Toggle>()!;
        toggle.Group = group.Get<ToggleGroup>();
        toggle.Changed.Add(on =>
        {
            if (on)
            {
                chosen();
            }
        });
    }

    public static void AddButton(SceneObject parent, string label, Action clicked) =>
        Make("TextButton", parent, label).Get<Button>()!.Clicked.Add(clicked);

    static SceneObject Make(string template, SceneObject parent, string label)
    {
        var made = App.Current.Assets.Load<Template>($"Templates/Showroom/Parts/{template}")!.Instantiate(parent);
        made.Name = label;
        made.GetBelow<Text>()!.Value = label.Replace('_', ' ');
        return made;
    }
}
