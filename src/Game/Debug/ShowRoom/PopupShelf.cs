namespace Orvane.Debugging;

/// <summary>Opens each panel of a notice that no screen opens yet.</summary>
public sealed class PopupShelf : Component
{
    public SceneObject Buttons = null!;
    public TobbitCommercialPopup Popup = null!;

    protected override void OnBegin()
    {
        foreach (var (i, label) in ((string[])["Coming_soon", "Leaving_soon", "Gone"]).Index())
        {
            Choices.AddButton(Buttons, label, () => Popup.DebugOpenPopup(i));
        }
    }
}
