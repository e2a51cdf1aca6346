namespace Orvane;

/// <summary>Makes the <see cref="Text"/> of its object show a term, in whatever language is current.</summary>
public sealed class Localize : Component, IChecked
{
    string term = "";

    /// <summary>"Messages/ms_yes". While it is empty the text is left to others.</summary>
    [IsLocalisationKey]
    public string Term
    {
        get => term;
        set
        {
            term = value;
            if (IsActive)
            {
                Show();
            }
        }
    }

    public IEnumerable<string?> Problems(Assets content) => [content.MissingTerm(term)];

    internal void Show()
    {
        if (term != "")
        {
            Object.Get<Text>()?.Value = Localisation.Instance.GetLocalization(term) ?? "";
        }
    }

    protected override void OnActivate() => Show();
}
