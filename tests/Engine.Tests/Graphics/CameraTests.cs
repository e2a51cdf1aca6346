/*
 * Checks the camera's way from world to screen and back, and the messages a component gets when
 * its object comes into view or leaves it. The TestApp supplies the screen size and the steps in
 * which visibility is worked out; cameras and objects are made directly, without a scene text.
 */
using System.Numerics;

namespace EngineTests;

public sealed class CameraTests : IDisposable
{
    readonly TestApp test = new();

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_ray_through_a_pixel_meets_what_is_seen_there(bool orthographic, bool mirrored)
    {
        test.App.Screen.Change(new(800, 600));
        var camera = new SceneObject("Camera").Add<Camera>();
        (camera.Orthographic, camera.Mirrored, camera.Near) = (orthographic, mirrored, 1);
        camera.Transform.Position = new Vector3(3, 2, -9);
        camera.Transform.Rotation = new Vector3(12, -25, 4);
        var point = new Vector3(1, .5f, 2);

        var seen = camera.WorldToScreen(point);

        var ray = camera.ScreenRay(new Vector2(seen.X, seen.Y));
        // The cross product is zero when the point lies along the ray's direction, so this holds
        // at any distance from the origin.
        Assert.Equal(0, Vector3.Cross(point - ray.Origin, ray.Direction).Length(), 3);
        // WorldToScreen keeps the depth in Z, which is what lets ScreenToWorld find the same point
        // again and not just the ray.
        Assert.Equal(0, Vector3.Distance(point, camera.ScreenToWorld(seen)), 3);
        Assert.True(camera.Sees(new Bounds(point, new Vector3(.1f))));
        Assert.False(camera.Sees(new Bounds(camera.Transform.WorldPosition - camera.Transform.Forward * 5, new Vector3(.1f))));
    }

    [Fact]
    public void Pixels_count_from_the_bottom_left()
    {
        test.App.Screen.Change(new(800, 600));
        var camera = new SceneObject("Camera").Add<Camera>();
        (camera.FieldOfView, camera.Transform.Position) = (90, new Vector3(0, 0, -3));

        Assert.Equal(new Vector3(400, 300, 3), camera.WorldToScreen(Vector3.Zero));
        // At 90 degrees and a distance of 3, half the height of the view is 3 units and 300
        // pixels, so one unit is 100 pixels: (1, 1) lands at 400 + 100 and 300 + 100. Y grows
        // upwards.
        Assert.Equal(new Vector3(500, 400, 3), Rounded(camera.WorldToScreen(new Vector3(1, 1, 0))));

        static Vector3 Rounded(Vector3 v) => new(MathF.Round(v.X, 2), MathF.Round(v.Y, 2), MathF.Round(v.Z, 2));
    }

    sealed class Landmark : Component
    {
        /// <summary>
        /// Keeps the messages in order, "+" for seen and "-" for gone, so a missing or doubled one
        /// shows.
        /// </summary>
        public string Heard = "";
        protected internal override void OnCameraVisible() => Heard += "+";
        protected internal override void OnCameraInvisible() => Heard += "-";
    }

    [Fact]
    public void A_thing_hears_when_it_comes_into_view_and_when_it_is_gone()
    {
        var eye = new SceneObject("Camera").Add<Camera>();
        eye.Transform.Position = new Vector3(0, 0, -10);
        var thing = new SceneObject("Thing").Add<SpriteRenderer>();
        thing.Size = Vector2.One;
        var landmark = thing.Object.Add<Landmark>();
        test.Step(2);
        // Half a turn puts the thing behind the camera. It is then moved to -20, which the camera
        // at -10 now faces, and is seen again.
        eye.Transform.Rotation = new Vector3(0, 180, 0);
        test.Step(2);
        thing.Transform.Position = new Vector3(0, 0, -20);
        test.Step(2);
        Assert.Equal(("+-+", true), (landmark.Heard, thing.IsSeen));
        // The filter alone hides the thing and shows it again; neither it nor the camera moves.
        eye.Filter = other => other != thing.Object;
        test.Step();
        eye.Filter = other => other == thing.Object;
        test.Step();
        Assert.Equal(("+-+-+", true), (landmark.Heard, thing.IsSeen));
        // No step follows: switching the renderer off must send the message at once.
        thing.Enabled = false;
        Assert.Equal(("+-+-+-", false), (landmark.Heard, thing.IsSeen));
    }
}
