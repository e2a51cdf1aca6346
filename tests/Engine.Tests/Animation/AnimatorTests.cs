/*
 * Plays an animation written as XML on an object of a small scene and reads the outcome from its
 * transforms, the animator's state and the songs its events have called. The constructor opens the
 * scene, then each test sets a trigger or a switch and lets a measured time pass. Expected numbers
 * follow from the curves and transition times in the XML, so a change there must be carried into
 * the tests.
 */
namespace EngineTests;

public sealed class AnimatorTests : IDisposable
{
    /// <summary>
    /// An event finds its method by name: Call="Sing" ends up in Sing, with the event's Text as
    /// argument. The type is registered below so that the scene can name it as an element.
    /// </summary>
    public sealed class Bird : Component
    {
        public readonly List<string> Songs = [];
        public void Sing(string song) => Songs.Add(song);
    }

    readonly TestApp test = new(types => types.Add<Bird>(), content:
    [
        ("Animations/Bird.xml", """
            <Animation>
              <States>
                <State Name="Sits" />
                <State Name="Hops">
                  <Tracks><Track Value="Y" Curve="linear 0 0; 0.5 10; 1 0" /><Track Of="Tail" Value="Turn" Curve="linear 0 0; 1 90" /></Tracks>
                  <Events><Event Time="1" Call="Sing" Text="hop" /></Events>
                </State>
                <State Name="Flaps" Loops="true">
                  <Tracks><Track Value="ScaleY" Curve="linear 0 1; 0.1 2" /></Tracks>
                  <Events><Event Call="Sing" Text="flap" /></Events>
                </State>
              </States>
              <Transitions>
                <Transition To="Hops" On="Hop" Seconds="0" />
                <Transition From="Hops" To="Sits" AtEnd="true" Seconds="0.5" />
                <Transition From="Sits" To="Flaps" While="Frightened" />
                <Transition From="Flaps" To="Sits" While="!Frightened" Seconds="0" />
              </Transitions>
            </Animation>
            """),
        ("Scenes/Yard.xml", """<Scene><Object Name="Bird" Position="3 0 0"><Bird /><Animator Animation="Animations/Bird" /><Object Name="Tail" Rotation="0 0 20" /></Object></Scene>"""),
    ]);

    readonly Animator animator;
    readonly Bird bird;

    public AnimatorTests()
    {
        test.Open("Yard");
        animator = test.App.Scenes.Find<Animator>()!;
        bird = test.App.Scenes.Find<Bird>()!;
    }

    public void Dispose() => test.Dispose();

    float Y => animator.Transform.Position.Y;
    float Tail => animator.Object.Children[0].Transform.Rotation.Z;

    [Fact]
    public void A_trigger_plays_a_state_that_then_fades_back()
    {
        test.Seconds(1);
        animator.SetTrigger("Hop");
        test.Seconds(.5);
        // Half a second into Hops, Y is at its peak of 10 and the tail halfway to 90. X has no
        // track and keeps its authored 3.
        Assert.Equal((10, 45, 3), (Y, Tail, animator.Transform.Position.X), Near);
        animator.Enabled = false;                   // stands still in the air
        test.Seconds(1);
        Assert.Equal(10, Y, .01f);
        animator.Enabled = true;
        // The first half second ends Hops, the next quarter is half of the fade, which puts the
        // tail at (90 + 20) / 2 = 55.
        test.Seconds(.5 + .25 + Clock.StepSeconds);
        Assert.Equal(("Sits", true), (animator.StateName, animator.IsInTransition));
        Assert.Equal(55, Tail, 1.5f);               // on its way from 90 back to the authored 20
        test.Seconds(.5);
        Assert.Equal((0, 20, 3), (Y, Tail, animator.Transform.Position.X), Near);
        // The event sits at the very end of the state and must be called once, neither lost nor
        // repeated by the fade.
        Assert.Equal(["hop"], bird.Songs);
    }

    [Fact]
    public void A_switch_keeps_a_loop_going()
    {
        animator.SetBool("Frightened", true);
        test.Seconds(.35);
        Assert.Equal("Flaps", animator.StateName);
        // The loop lasts .1 seconds, as its curve does, and the event comes at its start: at 0,
        // .1, .2 and .3.
        Assert.Equal(["flap", "flap", "flap", "flap"], bird.Songs);
        animator.SetBool("Frightened", false);
        test.Step(2);
        // Sits has no track for the scale, so it returns to the authored 1, at once as this
        // transition takes no time.
        Assert.Equal(("Sits", 1), (animator.StateName, animator.Transform.Scale.Y));
    }

    static bool Near((float, float, float) a, (float, float, float) b) =>
        MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) + MathF.Abs(a.Item3 - b.Item3) < .01f;
}
