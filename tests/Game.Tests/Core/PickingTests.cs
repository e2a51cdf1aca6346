/*
 * Plays finger strokes on a small stage of two props and a piece of interface, and checks which
 * prop hears what. Touches pass from the app through InputService to InputGestureService, and from
 * there to a raycast service that finds the thing under the finger. The listeners write into the
 * heard list and the followed dictionary, which the tests compare. The last test sets a plain
 * InputRaycastService beside the first one, on the same gestures.
 */
namespace Game.Tests.Core;

public sealed class PickingTests : IDisposable
{
    /// <summary>A unit is 100 pixels. The shield lies over the upper half of the right prop.</summary>
    const string Stage = """
        <Scene>
          <Object Name="Camera" Position="5 2.5 -10"><Camera Orthographic="true" Size="2.5" /><EventSystem /></Object>
          <Object Name="left" Position="2 2 0"><BoxCollider Size="2 2 1" /></Object>
          <Object Name="right" Position="8 2 0"><BoxCollider Size="2 2 1" /></Object>
          <Rect><Canvas Reference="0 0" /><Rect AnchorMin="0.7 0.4" AnchorMax="0.9 0.6" SizeDelta="0 0"><Image /></Rect></Rect>
        </Scene>
        """;

    /// <summary>
    /// At 100 pixels a unit, Left is (2, 1.5) in the world and lies in the left prop, which spans 1
    /// to 3 both ways. The shield spans 700 to 900 by 200 to 300 pixels, so Shield is on it and
    /// Right just below it, both over the right prop.
    /// </summary>
    static readonly Vector2 Left = new(200, 150), Right = new(800, 150), Shield = new(800, 250), Nothing = new(500, 400);

    readonly TestApp test = new(content: ("Scenes/Stage.xml", Stage));
    readonly InputGestureService gestures;
    readonly List<string> heard = [];
    readonly Dictionary<string, TouchInfo> followed = [];

    public PickingTests()
    {
        // The pixel positions above and the anchors of the shield hold only for a screen of this
        // size.
        test.App.Screen.Change(new Vector2(1000, 500), 1);
        var touches = new InputService();
        gestures = new InputGestureService(touches, new OrvaneInputGestureSettings());
        // Updatables run in the order they were added, so the touches are read before the gestures
        // are made from them.
        ServiceUpdater.Instance.Add(touches);
        ServiceUpdater.Instance.Add(gestures);
        // Nothing needs to hold on to it here; it does its work through the gesture service it is
        // given.
        _ = new Orvane_InputRaycastService(gestures);
        test.Open("Stage");
        foreach (string name in (string[])["left", "right"])
        {
            var prop = test.App.Scenes.FindObject(name)!.Add<TappableInteractable>();
            prop.Pressed.AddListener(() => heard.Add($"press {name}"));
            prop.Released.AddListener(() => heard.Add($"release {name}"));
            prop.Tapped.AddListener(() => heard.Add($"tap {name}"));
            prop.Drag.AddListener(touch => followed[name] = touch);
        }
    }

    Touches Fingers => test.App.Touches;

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Each stage gets a step of its own, because the services look at the touches once a step;
    /// down and up within one step would not show them a held finger.
    /// </summary>
    void Stroke(Vector2 from, Vector2 to)
    {
        Fingers.Down(0, from);
        test.Step();
        Fingers.Move(0, to);
        test.Step();
        Fingers.Up(0, to);
        test.Step(2);
    }

    [Fact]
    public void Two_fingers_on_two_props_each_drag_their_own()
    {
        Fingers.Down(0, Left);
        Fingers.Down(1, Right);
        test.Step();
        Fingers.Move(0, Nothing);
        // The second finger ends on the left prop, yet the right one must go on following it: a
        // finger stays with the prop it pressed.
        Fingers.Move(1, Left);
        test.Step();
        Assert.Equal((Nothing, Left), (followed["left"].currentPosition, followed["right"].currentPosition));
        Fingers.Up(1, Left);
        test.Step();
        Fingers.Up(0, Nothing);
        test.Step();
        Assert.Equal(["press left", "press right", "release right", "release left"], heard);
    }

    [Fact]
    public void The_interface_shields_the_prop_below_it()
    {
        Stroke(Shield, Shield);
        // A stroke that starts on the interface stays lost to the props, even when it ends on one.
        Stroke(Shield, Right);
        Assert.Empty(heard);
        Stroke(Right, Right);
        Assert.Equal(["press right", "release right", "tap right"], heard);
    }

    [Fact]
    public void What_is_let_go_over_the_interface_is_released_but_not_tapped()
    {
        // The lower edge of the shield is at 200, so these ten pixels lead from the prop onto the
        // interface. The stroke after it shows that nothing is left held.
        Stroke(new Vector2(800, 195), new Vector2(800, 205));
        Stroke(Left, Left);
        Assert.Equal(["press right", "release right", "press left", "release left", "tap left"], heard);
    }

    [Fact]
    public void A_tap_on_nothing_is_not_given_to_the_prop_that_was_dragged_before()
    {
        Stroke(Left, Nothing);
        Stroke(Nothing, Nothing);
        Assert.Equal(["press left", "release left"], heard);
    }

    [Fact]
    public void Fingers_reach_through_an_empty_seat_but_not_through_a_wall()
    {
        var seat = new SceneObject("seat");
        // Nearer to the camera at z -10 than the left prop at z 0, and wider than it, so the ray
        // meets the seat first.
        seat.Transform.Position = new Vector3(2, 2, -2);
        seat.Add(new BoxCollider { Size = new Vector3(3, 3, 1) });
        seat.Add<SlotInteractable>();
        Stroke(Left, Left);
        Assert.Equal(["press left", "release left", "tap left"], heard);
        // Only the slot goes; the collider stays and is now an ordinary wall, so the count remains
        // at the three calls of the first stroke.
        seat.Get<SlotInteractable>()!.Destroy();
        test.Step();
        Stroke(Left, Left);
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void The_wheel_presses_nothing()
    {
        test.App.Mouse.Move(Left);
        test.App.Mouse.Wheel(1);
        test.Step(10);
        Assert.Empty(heard);
    }

    sealed class Doll(List<string> heard) : Component, IRaycastTarget
    {
        public void OnPressed() => heard.Add("press doll");
        public void OnReleased() => heard.Add("release doll");
        public void OnTapped() => heard.Add("tap doll");
        public void OnDrag(TouchInfo touchInfo) => heard.Add("follow");
    }

    [Fact]
    public void The_plain_way_holds_one_thing_and_knows_no_interface()
    {
        var plain = new InputRaycastService(gestures);
        test.App.Scenes.FindObject("right")!.Add(new Doll(heard));
        plain.RaycastReleased.AddListener(thing => heard.Add($"let go of {thing!.Name}"));
        // The other service is stopped by the shield, so the press comes from the plain one, which
        // reaches the doll beneath. The stroke over nothing adds no line, which shows that the
        // doll was let go.
        Stroke(Shield, Shield);
        Stroke(Nothing, Nothing);
        Assert.Equal(["press doll", "follow", "let go of right", "release doll", "tap doll"], heard);
    }
}
