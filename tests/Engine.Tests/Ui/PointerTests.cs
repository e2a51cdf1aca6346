/*
 * Tests which pointer events reach which component, and in what order, when fingers, the mouse or
 * the window's focus change. Tapped and Dragged write what they receive into the shared list
 * heard; Play turns a short script into touches, one step for each command. A test then compares
 * the list with the expected sequence. Since heard is static, it has to be cleared before a
 * gesture is played, which Open does for the common scene.
 */
using System.Numerics;

namespace EngineTests;

public class PointerTests
{
    static readonly List<string> heard = [];

    public sealed class Tapped : Component, IPointerDown, IPointerUp, IPointerClick
    {
        public void OnPointerDown(PointerEvent pointer) => Hear("down", pointer);
        public void OnPointerUp(PointerEvent pointer) => Hear("up", pointer);
        public void OnPointerClick(PointerEvent pointer) => Hear("click", pointer);
        /// <summary>
        /// Finger 0 goes without a number, others are appended to the name: finger 1 on Thing gives
        /// "Thing1 down".
        /// </summary>
        void Hear(string what, PointerEvent pointer) => heard.Add($"{Object.Name}{(pointer.Id == 0 ? "" : pointer.Id)} {what}");
    }

    public sealed class Dragged : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag
    {
        public void OnPotentialDrag(PointerEvent pointer) => Hear("ready", pointer);
        public void OnBeginDrag(PointerEvent pointer) => Hear($"begin {pointer.Delta.X}", pointer);
        public void OnDrag(PointerEvent pointer) => Hear($"drag {pointer.Delta.X}", pointer);
        public void OnEndDrag(PointerEvent pointer) => Hear("end", pointer);
        void Hear(string what, PointerEvent pointer) => heard.Add($"{Object.Name}{(pointer.Id == 0 ? "" : pointer.Id)} {what}");
    }

    // a list with a button in it, a thing that can be dragged and tapped, and a pane that lets everything through
    const string Scene = """
        <Scene>
          <Object Name="Events"><EventSystem DragThreshold="10" /></Object>
          <Rect Name="Sheet"><Canvas Reference="0 0" />
            <Rect Name="List" AnchoredPosition="-300 0" SizeDelta="400 400"><Image /><Dragged />
              <Rect Name="Button" SizeDelta="200 200"><Image /><Tapped /></Rect>
            </Rect>
            <Rect Name="Thing" AnchoredPosition="300 0" SizeDelta="200 200"><Image /><Tapped /><Dragged /></Rect>
            <Rect Name="Pane" SizeDelta="1280 720"><Image /><CanvasGroup BlocksPointers="false" /></Rect>
          </Rect>
        </Scene>
        """;

    static TestApp Open()
    {
        heard.Clear();
        var test = new TestApp(t => t.Add<Tapped>().Add<Dragged>(), content: [("Scenes/Events.xml", Scene)]);
        test.Open("Events");
        return test;
    }

    /// <summary>Places are relative to the middle of the window. Each command takes a step.</summary>
    static void Play(TestApp test, string commands)
    {
        foreach (string command in commands.Split(", "))
        {
            string[] words = command.Split(' ');
            // A digit at the end of the command names the finger: "down1" is finger 1, plain
            // "down" finger 0. TrimEnd below removes just the digit 1, so scripts can use these
            // two fingers.
            int finger = words[0].Length > 1 && char.IsDigit(words[0][^1]) ? words[0][^1] - '0' : 0;
            // The window's middle is 640, 360. Commands with fewer than two numbers, such as "hide
            // Button", need no place.
            var place = words.Length > 2 ? new Vector2(640 + float.Parse(words[1]), 360 + float.Parse(words[2])) : default;
            switch (words[0].TrimEnd('1'))
            {
                case "down": test.App.Touches.Down(finger, place); break;
                case "move": test.App.Touches.Move(finger, place); break;
                case "up": test.App.Touches.Up(finger, place); break;
                case "unfocus": test.App.SetFocus(false); break;
                case "hide": test.App.Scenes.FindObject(words[1])!.ActiveSelf = false; break;
            }
            test.Step();
        }
    }

    /// <summary>
    /// A drag begins 10 or more pixels from the press: 7 is still a tap. Begin reports the whole
    /// way since the press, drag only the last move: from -300 over -296 to -285 that is 15, then
    /// 11. Button loses its press when List starts to scroll, while Thing, pressed and dragged
    /// itself, keeps it until the release. A lost focus ends press and drag without a click, and a
    /// hidden object hears nothing more.
    /// </summary>
    [Theory]
    [InlineData("a tap", "down -300 0, up -300 0", "Button down, List ready, Button up, Button click")]
    [InlineData("trembling is no drag", "down -300 0, move -293 0, up -293 0", "Button down, List ready, Button up, Button click")]
    [InlineData("released beside it", "down -205 0, move -198 0, up -198 0", "Button down, List ready, Button up")]
    [InlineData("scrolling from a button", "down -300 0, move -296 0, move -285 0, move -284 0, up -284 0",
        "Button down, List ready, List begin 15, Button up, List drag 11, List drag 1, List end")]
    [InlineData("dragging what is pressed", "down 300 0, move 320 0, up 322 0",
        "Thing down, Thing ready, Thing begin 20, Thing drag 20, Thing drag 2, Thing up, Thing end")]
    [InlineData("two fingers, two things", "down -300 0, down1 300 0, move1 330 0, up -300 0, up1 330 0",
        "Button down, List ready, Thing1 down, Thing1 ready, Thing1 begin 30, Thing1 drag 30, Button up, Button click, Thing1 up, Thing1 end")]
    [InlineData("the window loses the focus", "down -300 0, move -280 0, unfocus",
        "Button down, List ready, List begin 20, Button up, List drag 20, List end")]
    [InlineData("focus lost under a finger", "down -300 0, unfocus", "Button down, List ready, Button up")]
    [InlineData("gone under the finger", "down -300 0, hide Button, up -300 0", "Button down, List ready")]
    [InlineData("beside everything", "down 0 300, move 30 300, up 30 300", "")]
    public void Events_come_in_order(string gesture, string commands, string expected)
    {
        using var test = Open();
        Play(test, commands);
        Assert.True(string.Join(", ", heard) == expected, $"{gesture}: {string.Join(", ", heard)}");
    }

    [Fact]
    public void A_finger_is_over_the_interface_until_after_its_release()
    {
        using var test = Open();
        var ui = test.App.Ui;
        Play(test, "down 300 0");
        Assert.True(ui.IsPointerOverUi(0));
        // The release still counts as over the interface in its own step, so that game code asking
        // in that step does not take it for a touch of the world. One step later it is over.
        test.App.Touches.Up(0, new Vector2(940, 360));
        test.Step();
        Assert.True(ui.IsPointerOverUi(0));
        test.Step();
        Assert.False(ui.IsPointerOverUi(0));

        // Only Pane lies here, and it lets pointers through.
        Play(test, "down 0 300");
        Assert.False(ui.IsPointerOverUi(0));
    }

    [Fact]
    public void A_small_button_is_as_large_as_a_finger_but_never_covers_its_neighbour()
    {
        using var test = new TestApp(t => t.Add<Tapped>(), content: [("Scenes/Small.xml", """
            <Scene>
              <Object Name="Events"><EventSystem /></Object>
              <Rect Name="Sheet"><Canvas Reference="0 0" />
                <Rect Name="Panel" SizeDelta="800 400"><Image /></Rect>
                <Rect Name="Large" AnchoredPosition="80 0" SizeDelta="100 100"><Image /><Tapped /></Rect>
                <Rect Name="Small" SizeDelta="40 40"><Image /><Tapped /><Button /></Rect>
              </Rect>
            </Scene>
            """)]);
        test.Open("Small");
        heard.Clear();
        // Small reaches 20 from the middle and Large begins at 30. A press at -45 still goes to
        // Small, although Panel is what lies there; at -50 it is out of reach. At 35 Large is hit
        // directly and wins, and at 25, in the gap, Small gets the press.
        Play(test, "down -45 0, up -45 0, down 35 0, up 35 0, down 25 0, up 25 0, down -50 0, up -50 0");
        Assert.Equal(["Small down", "Small up", "Small click", "Large down",
            "Large up", "Large click", "Small down", "Small up", "Small click"], heard);
    }

    [Fact]
    public void What_can_be_pressed_rises_under_the_mouse_but_not_under_a_finger()
    {
        using var test = new TestApp(content: [("Scenes/Card.xml", """
            <Scene>
              <Object Name="Events"><EventSystem /></Object>
              <Rect Name="Sheet"><Canvas Reference="0 0" />
                <Rect Name="Card" SizeDelta="200 200"><Image /><Button Face="Face" /><Rect Name="Face" /></Rect>
              </Rect>
            </Scene>
            """)]);
        test.Open("Card");
        var face = test.App.Scenes.FindObject("Sheet/Card/Face")!.Rect;
        // The finger comes first, while Face is still at rest: a touch may leave no hover behind
        // that would lift it.
        Play(test, "down 0 0, up 0 0");
        test.Seconds(.5);
        Assert.Equal(0, face.AnchoredPosition.Y);

        test.App.Mouse.Move(new Vector2(640, 360));
        test.Seconds(.5);
        // The range leaves the exact height open; it asks for a visible rise that is not a leap.
        Assert.InRange(face.AnchoredPosition.Y, 1, 20);

        test.App.Mouse.Leave();
        test.Seconds(.5);
        Assert.Equal(0, face.AnchoredPosition.Y);
    }
}
