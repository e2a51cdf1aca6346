/*
 * Keeps a switch's label and pictures in step with a state that the subclass supplies through
 * IsOptedIn. A click runs the subclass's ToggleOptInState, which either calls Toggle here for a
 * stored setting or, as DownloadOptInButton does, changes the state its own way and then calls
 * UpdateText.
 */
using static Orvane.Menus.MenuServices;

namespace Orvane.Menus;

/// <summary>A row with a switch. Its label says in words how it stands.</summary>
public abstract class OptInButton : Component, IForceLocalizable, IValidatable
{
    [IsLocalisationKey]
    public string optInKey = "", optOutKey = "";

    public Button toggleButton = null!;
    public Text label = null!;

    /// <summary>The switch in its two positions.</summary>
    public SceneObject? onPicture, offPicture;

    public bool IsValid(out List<string> errorMessages) => Wrenfield.AssetValidation.Utilities.AreSerializedFieldsValid(this, out errorMessages);

    protected abstract bool IsOptedIn { get; }

    public abstract void ToggleOptInState();

    public void UpdateText()
    {
        label.Value = Localisation.Instance.GetLocalization(IsOptedIn ? optInKey : optOutKey) ?? "";
        onPicture?.ActiveSelf = IsOptedIn;
        offPicture?.ActiveSelf = !IsOptedIn;
    }

    public void ForceLocalize() => UpdateText();

    protected override void OnActivate()
    {
        UpdateText();
        toggleButton.Clicked.Add(ToggleOptInState);
    }

    protected override void OnDeactivate() => toggleButton.Clicked.Remove(ToggleOptInState);

    /// <summary>For what is on until the family switches it off.</summary>
    protected static bool IsOn(string key) => App.Current.Settings.GetInt(key, 1) == 1;

    protected void Toggle(string key, string nameInAnalytics)
    {
        App.Settings.Set(key, IsOn(key) ? 0 : 1);
        // Read again after the write, so the new state is reported: a key never stored counts as
        // 1, becomes 0 and is sent as "off".
        Analytics?.SettingAnalytic(nameInAnalytics, IsOn(key) ? "on" : "off");
        UpdateText();
    }
}
