/*
 * Loads scenes and templates from XML given as strings and checks the components that come out, or
 * the complaints. Start makes a TestApp that knows Bell and Note; the tests then open the scene
 * Yard or instantiate a template, and look at the fields of the bells. Bell has a field for many
 * kinds of value a text can set, and its Ring and Hear make an event set in the text visible as a
 * count.
 */
using System.Numerics;

namespace EngineTests;

public class SceneTextTests
{
    public enum Mood { Calm, Wild }

    public sealed class Note
    {
        public float Pitch;
        public Mood Mood;
    }

    public sealed class Bell : Component
    {
        public int Count;
        public float Weight;
        public Vector3 Way;
        public Mood Mood;
        public string[] Names = [];
        public List<Note> Tune = [];
        public Bell? Next;
        public SceneObject[] Friends = [];
        /// <summary>
        /// The text sets this by target and method, as in "#two.Hear". Ring on one bell then raises
        /// Count on the other.
        /// </summary>
        public event Action? Rung;
        public void Ring() => Rung?.Invoke();
        public void Hear() => Count++;
    }

    /// <summary>
    /// Both types must be registered, because the texts name them as elements; an unknown name is a
    /// complaint, as the theory below shows with Bel.
    /// </summary>
    static TestApp Start(params (string, string)[] content) => new(types => types.Add<Bell>().Add<Note>(), content: content);

    [Fact]
    public void Fields_references_and_events_are_set_before_any_hook()
    {
        using var test = Start(
            ("Scenes/Yard.xml", """
                <Scene>
                  <Object Name="one">
                    <Bell Weight="1.5" Way="1 2 3" Mood="Wild" Names="a; b" Next="#two" Friends="/one/inner; #two" Rung="#two.Hear">
                      <Tune><Note Pitch="2" /><Note Pitch="3" Mood="Wild" /></Tune>
                    </Bell>
                    <Object Name="inner" />
                  </Object>
                  <Instance Template="Templates/Tower" Id="two" Position="5 0 0"><Bell Count="10" /></Instance>
                </Scene>
                """),
            ("Templates/Tower.xml", """<Object Name="any"><Bell Count="1" Weight="7" Next="top" /><Object Name="top"><Bell /></Object></Object>"""));
        test.Open("Yard");
        // The instance is found as "Tower", after its template's path, and not as "any", the name
        // the template gives its root.
        var (one, two) = (test.App.Scenes.FindObject("one")!.Get<Bell>()!, test.App.Scenes.FindObject("Tower")!.Get<Bell>()!);
        Assert.Equal((1.5f, new Vector3(1, 2, 3), Mood.Wild, 2), (one.Weight, one.Way, one.Mood, one.Names.Length));
        Assert.Equal([(2, Mood.Calm), (3, Mood.Wild)], one.Tune.Select(n => (n.Pitch, n.Mood)));
        // "#two" stands further down in the text than the bell that names it, so references can be
        // filled in only once the later objects exist.
        Assert.Same(two, one.Next);
        Assert.Equal(["inner", "Tower"], one.Friends.Select(f => f.Name));
        // The template's values stay where the instance says nothing: Weight is 7 from the
        // template, while the position is the instance's own.
        Assert.Equal((7, "top", 5), (two.Weight, two.Next!.Object.Name, two.Transform.Position.X));
        one.Ring();
        // The instance's Count of 10 replaced the template's 1, and Ring reached Hear once: 10 + 1
        // = 11.
        Assert.Equal(11, two.Count);

        var copy = two.Object.Clone().Get<Bell>()!;
        // Next pointed at a child inside the copied object, so the copy must point at its own
        // "top". Count is taken as it stands now, 11, and not as the text had it.
        Assert.Equal("Tower/top", copy.Next!.Object.FullPath);
        Assert.NotSame(two.Next, copy.Next);
        Assert.Equal(11, copy.Count);
    }

    [Fact]
    public void A_copy_has_lists_of_its_own_that_name_its_own_children()
    {
        using var test = Start(("Templates/Tower.xml", """<Object><Bell Friends="top"><Tune><Note /></Tune></Bell><Object Name="top" /></Object>"""));
        var first = test.App.Assets.Load<Template>("Templates/Tower")!.Instantiate().Get<Bell>()!;
        var copy = first.Object.Clone().Get<Bell>()!;
        copy.Tune.Clear();
        Assert.Single(first.Tune);
        // Friends is an array, and the reference in it must be turned to the copy's child just as
        // a plain field is.
        Assert.Same(copy.Object.Children[0], copy.Friends[0]);
    }

    /// <summary>
    /// Each line goes into the scene as its third line. Among them, a comma is refused as a decimal
    /// mark, a number is refused for an enum, and Templates/Self contains itself, which counts as
    /// an error in the template.
    /// </summary>
    [Theory]
    [InlineData("""<Bell Wieght="1" />""", "Bell has no field 'Wieght'; it has Count, ")]
    [InlineData("""<Bel />""", "there is no registered component 'Bel', or there are two")]
    [InlineData("""<Bell Weight="1,5" />""", "'1,5' is no Single")]
    [InlineData("""<Bell Way="1 2 3 4" />""", "'1 2 3 4' is no Vector3")]
    [InlineData("""<Bell Mood="Wlid" />""", "'Wlid' is no Mood: one of ")]
    [InlineData("""<Bell Mood="7" />""", "'7' is no Mood")]
    [InlineData("""<Bell Next="#nobody" />""", "there is no Bell at '#nobody'")]
    [InlineData("""<Bell Rung="x.Dance" />""", "no component of 'x' has a method 'Dance'")]
    [InlineData("""<Object Active="perhaps" />""", "'perhaps' is no Boolean")]
    [InlineData("""<Object Layer="nowhere" />""", "there is no layer 'nowhere'")]
    [InlineData("""<Instance Template="Templates/Self" />""", "there is no template 'Templates/Self', or it has errors")]
    [InlineData("""<Bell""", "")]
    public void Whatever_is_wrong_in_a_text_is_named_with_file_and_line(string line, string problem)
    {
        using var test = Start(
            ("Scenes/Yard.xml", $"""
                <Scene>
                  <Object Name="other"><Object Name="x" />
                    {line}
                  </Object>
                </Scene>
                """),
            ("Templates/Self.xml", """<Object><Instance Template="Templates/Self" /></Object>"""));
        test.Open("Yard");
        test.Step();
        Assert.Contains(test.Complaints, c => c.Contains("Scenes/Yard.xml:3: " + problem) || problem == "" && c.Contains("Scenes/Yard.xml:"));
    }
}
