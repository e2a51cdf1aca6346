/*
 * Ties three sounds to the button's listeners: one when a hold starts, and one for either way it
 * can end.
 */
namespace Orvane_Main.Scripts.UI.Common;

/// <summary>Lets a <see cref="HoldButton"/> be heard, through the sound player on its object.</summary>
public sealed class HoldButtonAudioController : Component
{
    public string _startHoldingAudioId = "StartHolding", _clickCompletedAudioId = "ClickCompleted", _clickIncompleteAudioId = "ClickIncomplete";

    string _holdAudioId = "";

    protected override void OnBegin()
    {
        // Without both on the same object no listener is added.
        if (Object.Get<HoldButton>() is not { } button || Object.Get<AudioSourceAsset>() is not { } player)
        {
            return;
        }
        button.OnStartHolding.Add(() => _holdAudioId = player.Play(_startHoldingAudioId));
        button.Clicked.Add(() => EndWith(_clickCompletedAudioId));
        button.OnIncompleteClick.Add(() => EndWith(_clickIncompleteAudioId));

        void EndWith(string sound)
        {
            // Play returned this id when the hold began; the starting sound is stopped before the
            // closing one plays.
            player.Stop(_holdAudioId);
            player.Play(sound);
        }
    }
}
