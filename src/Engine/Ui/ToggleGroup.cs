namespace Engine;

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    internal List<Toggle> Toggles { get; } = [];

    /// <summary>The one that is on.</summary>
    public Toggle? Chosen => Toggles.Find(static t => t.IsOn);

    /// <summary>A tap can't do this, code can.</summary>
    public void TurnAllOff(bool silently = false) => TurnOffAllBut(null, !silently);

    internal void TurnOffAllBut(Toggle? chosen, bool tell)
    {
        for (int i = 0; i < Toggles.Count; i++)
        {
            if (Toggles[i] == chosen)
            {
                continue;
            }
            if (tell)
            {
                Toggles[i].IsOn = false;
            }
            else
            {
                Toggles[i].SetSilently(false);
            }
        }
    }
}
