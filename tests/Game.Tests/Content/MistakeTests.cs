/*
 * Builds a small app from a template, a scene and an animation that refer to each other by name,
 * breaks one name at a time, and compares the messages of ContentCheck with the expected ones. The
 * unbroken texts must give none.
 */
namespace Game.Tests.Content;

/// <summary>Content names most things by plain texts. The build says where one of them leads nowhere.</summary>
public sealed class MistakeTests
{
    /// <summary>
    /// The expected messages contain line numbers counted from the first line of these texts, so
    /// TriggerAnimation is at 4. A line added here shifts them.
    /// </summary>
    const string Lamp = """
        <Object>
          <Animator Animation="Animations/Nod" />
          <TappableInteractable />
          <TriggerAnimation triggers="." animator="." triggerName="Tapped" audioSourceAsset="." audioId="tap" />
          <AudioSourceAsset />
          <Object Name="Head" />
        </Object>
        """;
    const string Yard = """
        <Scene>
          <Instance Template="Templates/Lamp" />
          <Instance Template="Templates/Lamp">
            <AudioSourceAsset><Assets><Sound AudioDescription="tap" /></Assets></AudioSourceAsset>
          </Instance>
          <Object><PlaysetSceneController><ownRecord playsetID="yard" isFree="true" playsetTemplate="Templates/Lamp" /></PlaysetSceneController></Object>
        </Scene>
        """;
    const string Nod = """
        <Animation>
          <States><State Name="Rests" /><State Name="Nods"><Tracks><Track Of="Head" Value="Turn" Curve="0 0; 1 9" /></Tracks></State></States>
          <Transitions><Transition To="Nods" On="Tapped" /></Transitions>
        </Animation>
        """;

    [Theory]
    [InlineData("", "")]
    [InlineData("triggerName='Tapped'", "triggerName='Topped'",
        "Templates/Lamp.xml:4: TriggerAnimation: the animation has no transition On='Topped'")]
    [InlineData("Of='Head'", "Of='Hood'", "Templates/Lamp.xml:2: Animator: 'Animations/Nod' moves 'Hood', which 'Lamp' doesn't have")]
    [InlineData("To='Nods'", "To='Nod'", "Animations/Nod.xml:1: there is no state 'Nod'")]
    [InlineData("AudioDescription='tap'", "AudioDescription='top'", "Scenes/Yard.xml:3: TriggerAnimation: there is no sound 'tap', only top")]
    [InlineData("playsetTemplate='Templates/Lamp'", "playsetTemplate='Templates/Lump' musicChannel='hum'",
        "Scenes/Yard.xml:6: there is no 'Templates/Lump'", "Scenes/Yard.xml:6: there is no music channel 'hum'")]
    [InlineData("<TappableInteractable", "<TapableInteractable", "Templates/Lamp.xml:3: there is no registered component 'TapableInteractable', or there are two")]
    public void A_name_that_leads_nowhere_is_told_once_where_it_stands(string right, string wrong, params string[] problems)
    {
        // Quotes become single ones first, so that the rows can be written without escapes. The
        // row without a change skips this, as Replace throws on an empty search text.
        using var test = new TestApp(GameTypes.Register, null, Text("Templates/Lamp.xml", Lamp), Text("Scenes/Yard.xml", Yard), Text("Animations/Nod.xml", Nod));
        Assert.Equal(problems, ContentCheck.WithoutEffects(ContentCheck.Run(test.App, test.App.Assets, test.App.Assets.Paths))
            .Select(problem => problem.Message));

        (string, string) Text(string file, string text) => (file, right == "" ? text : text.Replace('"', '\'').Replace(right, wrong));
    }
}
