/*
 * Feeds touches to a PlaneTouchDrag through the prop's TappableInteractable and compares the
 * start, update and end calls it makes. Steered writes these down as text, so a single string
 * shows both their order and their places.
 */
namespace Game.Tests.Playset;

public sealed class PlaneTouchDragTests
{
    /// <summary>Writes down what it hears, with x of the places.</summary>
    sealed class Steered : PlaneTouchDrag
    {
        public readonly List<string> Heard = [];
        public float Away = 1;

        /// <summary>
        /// This is the plane z = Away. At 1 it holds the points that At projects to the screen.
        /// </summary>
        protected override Plane TouchPlane => new(0, 0, -1, Away);

        protected override void OnCreate()
        {
            // Has to be set before OnAwake, so the prop must get its TappableInteractable before
            // this component.
            trappable = Object.Get<TappableInteractable>()!;
            OnAwake();
        }

        protected override void StartDrag(Vector3 at) => Heard.Add($"start {at.X:0}");
        protected override void UpdateDrag(TouchInfo touch, Vector3 from, Vector3 to) => Heard.Add($"{from.X:0}>{to.X:0}");
        protected override void EndDrag() => Heard.Add("end");
    }

    [Fact]
    public void One_finger_steers_it_until_it_is_lifted_or_lost()
    {
        using var yard = new Yard();
        var prop = new SceneObject("Prop");
        var tappable = prop.Add<TappableInteractable>();
        var steered = prop.Add<Steered>();

        Down(0, 0);
        tappable.OnDrag(Touch(0));
        Down(1, 2);
        tappable.OnDrag(Touch(1));                  // a second finger changes nothing
        Assert.Equal("start 0 0>0", string.Join(' ', steered.Heard));
        Move(0, 3);
        yard.App.Touches.Up(0, At(3));
        yard.Step(3);
        // The step that sees the finger lifted gives one last update, 3>3, and then the end. The
        // remaining steps add nothing.
        Assert.Equal("start 0 0>0 0>3 3>3 end", string.Join(' ', steered.Heard));

        steered.Heard.Clear();
        steered.Away = -100;                        // behind the viewer
        // The ray of this touch misses the plane, so no drag starts, and the next attempt must not
        // find the component occupied.
        tappable.OnDrag(Touch(1));
        steered.Away = 1;
        Assert.Empty(steered.Heard);
        tappable.OnDrag(Touch(1));
        // The touch vanishes without being lifted, and the drag still has to end, here without a
        // last update.
        GetService<IInputGestureService>()!.GetInputService().ClearTouches();
        yard.Step(2);
        Assert.Equal("start 2 end", string.Join(' ', steered.Heard));

        Vector2 At(float x) => Yard.Pixel(new Vector3(x, 1, 1));
        void Down(int finger, float x)
        {
            yard.App.Touches.Down(finger, At(x));
            yard.Step();
        }
        void Move(int finger, float x)
        {
            yard.App.Touches.Move(finger, At(x));
            yard.Step();
        }
        static TouchInfo Touch(int finger) => TouchHelpers.TryGetTouch(out var touch, finger) ? touch : throw new InvalidOperationException();
    }
}
