namespace Orvane;

/// <summary>Makes the <see cref="Text"/> of its object show a term, in whatever language is current.</summary>
public sealed class Localize : Component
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

    internal void Show()
    {
        if (term != "")
        {
            Object.Get<Text>()?.Value = Localisation.Instance.GetLocalization(term) ?? "";
        }
    }

    protected override void OnActivate() => Show();
}
