/*
 * Taps a prop twice and checks that the tap which hides its cue still reaches a listener added
 * after the cue was set up; ResetTriggers readies the cue for the second round.
 */
namespace Game.Tests.Playset;

public class CueTests
{
    [Fact]
    public void The_tap_that_takes_a_cue_away_is_heard_by_everybody()
    {
        using var test = new TestApp();
        var prop = new SceneObject("Prop").Add<TappableInteractable>();
        var cue = new SceneObject("Cue").Add<TappableInteractableHighlight>();
        cue.triggers = [prop];
        test.Step();
        int taps = 0;
        prop.Tapped.AddListener(() => taps++);
        for (int round = 1; round <= 2; round++)
        {
            prop.OnTapped();
            Assert.Equal((round, false), (taps, cue.Object.ActiveSelf));
            cue.ResetTriggers();
        }
    }
}
