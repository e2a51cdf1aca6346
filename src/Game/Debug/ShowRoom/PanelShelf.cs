/*
 * Makes one toggle per panel, in the order of Group.panels, whose index the toggle passes to
 * SetActivePanel.
 */
namespace Orvane.Debugging;

/// <summary>A tab for each panel of a group.</summary>
public sealed class PanelShelf : Component
{
    public SceneObject Tabs = null!;
    public PanelGroupController Group = null!;

    protected override void OnBegin()
    {
        foreach (var (i, panel) in Group.panels.Index())
        {
            Choices.Add(Tabs, panel.Object.Name, () => Group.SetActivePanel(i));
        }
        // Marks the first tab without choosing its panel.
        Tabs.GetBelow<Toggle>()!.SetSilently(true);
    }
}
