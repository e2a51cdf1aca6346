namespace Orvane.Menus;

/// <summary>Says below a page of the tutorial what it shows, for those who don't understand the voice.</summary>
public sealed class TutorialMenuContentController : Component
{
    /// <summary>The number of the page follows, in two digits.</summary>
    public string localizeTermPath = "Tutorial/tutorial/content";

    public Localize contentLocalize = null!;

    public void UpdateContent(int page) => contentLocalize.Term = $"{localizeTermPath}{page + 1:00}";
}
