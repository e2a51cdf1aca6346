namespace Orvane.Menus;

/// <summary>Shows a long term on the <see cref="Text"/> of its object. "\n" in the term begins a new line.</summary>
public sealed class LocalizeByTermPopup : Component, IForceLocalizable, IChecked
{
    [IsLocalisationKey]
    public string termPopup = "";

    public void ForceLocalize() => Object.Get<Text>()?.Value = (Localisation.Instance.GetLocalization(termPopup) ?? "").Replace(@"\n", "<br>");

    public IEnumerable<string?> Problems(Assets content) => [content.MissingTerm(termPopup)];

    protected override void OnActivate() => ForceLocalize();
}
