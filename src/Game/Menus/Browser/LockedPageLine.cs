namespace Orvane.Menus;

/// <summary>Tells a child at a locked page how pages are opened, but not at every tap.</summary>
sealed class LockedPageLine
{
    const float Pause = 5;

    double next;

    public void PlayInstructionVO()
    {
        double now = App.Current.Clock.Time;
        if (now >= next)
        {
            next = now + Pause;
            MenuServices.AudioService?.PlaySystemVO(LocalisedTerms.LocalizationKey.AudioVO.color_more_to_unlock_1);
        }
    }
}
