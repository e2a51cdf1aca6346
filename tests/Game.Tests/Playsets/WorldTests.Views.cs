using Game.Tests.Playset;

namespace Game.Tests.Playsets;

/// <summary>What is seen of a world, looked at in small pictures in which a colour that no drawing has marks what is asked for.</summary>
public sealed partial class WorldTests
{
    /// <summary>
    /// From the corners of the stage, near and far, in windows from 4:3 to one that fills a screen of 21:9 between its bars:
    /// sky, and below it hills or rooms that reach down to the ground. The horizon may lie a little lower than it, where a plain closes it.
    /// </summary>
    [Theory]
    [MemberData(nameof(Worlds))]
    public void The_view_never_reaches_the_end_of_the_stage(string world)
    {
        const float horizon = -.3f;
        using var visit = Visit.To(world);
        using var screen = new TestScreen(visit.App);
        var eye = Camera.Main!;
        eye.Background = new Color(1, 0, 1, 1);
        var scenery = visit.App.Scenes.FindAll<Renderer>();
        float back = scenery.Max(thing => thing.Transform.WorldPosition.Z);
        var sky = scenery.FindAll(thing => thing.Enabled && thing.Transform.WorldPosition.Z > back - .2f);
        var ends = new List<string>();
        foreach (int width in (int[])[960, 1280, 1856])
        {
            visit.App.Screen.Change(new Vector2(width, 720));
            using var picture = new RenderTexture(screen.Gpu, width / 2, 360);
            foreach (var corner in from z in (int[])[-999, 0] from y in (int[])[-99, 99] from x in (int[])[-99, 99] select new Vector3(x, y, z))
            {
                eye.Transform.Position = corner;
                visit.Step();
                bool isOpen = MarkedIn(picture).Any();
                sky.ForEach(thing => thing.Enabled = false);
                if (isOpen || MarkedIn(picture).Any(pixel => HeightAtSky(pixel * 2) < horizon))
                {
                    ends.Add($"{corner} in {width} x 720");
                }
                sky.ForEach(thing => thing.Enabled = true);
            }
        }
        Assert.Empty(ends);

        float HeightAtSky(Vector2 pixel) => eye.ScreenRay(pixel) is var look ? look.At((back - look.Origin.Z) / look.Direction.Z).Y : 0;
    }

    /// <summary>
    /// It stands in view, and a quarter of a figure at least looks out from behind the scenery, or the child takes it for lost. In a slot it may hide.
    /// </summary>
    [Theory]
    [MemberData(nameof(Worlds))]
    public void Whatever_is_let_go_anywhere_can_be_seen(string world)
    {
        const float least = .25f;
        using var visit = Visit.To(world);
        using var screen = new TestScreen(visit.App);
        var size = new Vector2(1280, 720);
        visit.App.Screen.Change(size);
        using var picture = new RenderTexture(screen.Gpu, 640, 360);
        using var paint = new Texture(1, 1, [255, 0, 255, 255]);
        var eye = Camera.Main!;
        eye.Air = Color.Clear;
        var lost = new List<string>();
        foreach (var (view, place) in from view in (int[])[-99, 0, 99] from place in Enumerable.Range(0, 40) select (view, place))
        {
            var pixel = new Vector2(place % 8 + .5f, place / 8 + .5f) / new Vector2(8, 5) * size;
            if (pixel is { X: < 216, Y: < 144 })
            {
                continue;       // there is the bin
            }
            eye.Transform.Position = eye.Transform.Position with { X = view };
            string id = place % 5 == 4 ? Hat : Guest;
            var sticker = visit.Drop(id, pixel);
            if (sticker == null || (!sticker.InteractableController.IsInInteractable
                && (!visit.App.Screen.SafeArea.Contains(Yard.Pixel(sticker.Transform.WorldPosition))
                    || (id == Guest && !IsSeen(sticker.MeshRenderer) && !IsSeenLater(sticker.MeshRenderer)))))
            {
                lost.Add($"{id} at {pixel} of view {view}");
            }
            if (sticker != null)
            {
                StickerFactory.RemoveSticker(id, sticker.Object);
            }
        }
        Assert.Empty(lost);

        bool IsSeen(MeshRenderer sticker)
        {
            sticker.Texture = paint;
            int seen = MarkedIn(picture).Count();
            sticker.Order = 9999;       // before all scenery
            int whole = MarkedIn(picture).Count();
            sticker.Order = 0;
            return seen >= least * whole;
        }

        bool IsSeenLater(MeshRenderer sticker)
        {
            visit.Seconds(9);           // a boat sails by, or leaves have to settle
            return IsSeen(sticker);
        }
    }

    /// <summary>At the right one the open side bar comes back over it: closed, it must not take the view away from there.</summary>
    [Theory]
    [MemberData(nameof(Worlds))]
    public void Who_is_let_go_at_the_edge_of_any_window_stays_in_reach(string world)
    {
        using var visit = Visit.To(world);
        var bar = visit.App.Scenes.Find<SideBarPanel>()!;
        var eye = Camera.Main!;
        var lost = new List<string>();
        foreach (var (width, side, height) in
            from width in (int[])[960, 1152, 1280, 1680] from side in (int[])[-99, 99] from height in (int[])[150, 300] select (width, side, height))
        {
            visit.App.Screen.Change(new Vector2(width, 720));
            bar.SetOpen(true);
            eye.Transform.Position = new Vector3(side, 0, -99);
            visit.Seconds(1);
            var sticker = visit.Drop(Guest, new Vector2(side < 0 ? 1 : width - 2, height));
            bar.SetOpen(false);
            visit.Seconds(1);
            eye.Transform.Position += new Vector3(side, 0, 0);
            visit.Step();
            if (sticker == null || Yard.Pixel(sticker.Transform.WorldPosition).X is var x && (x < 0 || x > width))
            {
                lost.Add($"{height} at side {side} of {width}");
            }
            if (sticker != null)
            {
                StickerFactory.RemoveSticker(Guest, sticker.Object);
            }
        }
        Assert.Empty(lost);
    }

    /// <summary>On many laptops the full screen is narrower than the window in which the program opens, and shows more beside the side bar.</summary>
    [Theory]
    [MemberData(nameof(Worlds))]
    public void Whoever_only_a_narrow_window_reaches_comes_into_view_in_a_wide_one(string world)
    {
        using var visit = Visit.To(world, 1152);
        Camera.Main!.Transform.Position = new Vector3(99, 0, -99);
        visit.Step();
        var place = visit.Drop(Guest, new Vector2(1140, 150))!.Transform.WorldPosition;
        foreach (int width in (int[])[1280, 1152])
        {
            visit.App.Screen.Change(new Vector2(width, 720));
            visit.Enter(world);
            var foot = visit.App.Scenes.Find<StickerController>()!.Transform.WorldPosition;
            Assert.True(width == 1152 ? Vector3.Distance(place, foot) < .01f : Yard.Pixel(foot).X is > 0 and < 1280,
                $"{foot} in {width}, let go at {place}");
        }
    }

    /// <summary>By the corner of the world from which it is let go. High up the fall leads out of the view, behind things that were below it.</summary>
    [Theory]
    [InlineData("brakka.Pack1.Playsets.yenra_castle", Hat, 99, 99, 1280, 960, 60)]          // a boat
    [InlineData("vromley.Pack1.Playsets.dustmere", Hat, 0, 99, 1280, 704, 180)]             // a tyre
    [InlineData("cubbyhill.Pack1.Playsets.carnival", Hat, 99, -99, 1280, 192, 540)]         // the turret
    [InlineData("ovaline.Pack1.Playsets.ice_palace", Hat, -99, -99, 1280, 576, 300)]        // a door to knock at
    public void Who_falls_behind_something_can_be_taken_again(string world, string id, int x, int y, int width, int column, int row)
    {
        using var visit = Visit.To(world, width);
        var eye = Camera.Main!;
        eye.Transform.Position = new Vector3(x, y, 0);
        visit.Step();
        var sticker = visit.Drop(id, new Vector2(column, row))!;
        visit.App.Scenes.Find<SideBarPanel>()!.SetOpen(false);
        visit.Seconds(1);
        var middle = sticker.Transform.WorldPosition + new Vector3(0, sticker.GetHeight() / 2, 0);
        eye.Transform.WorldPosition += middle - eye.ScreenToWorld(new Vector3(width / 2f, 360, eye.WorldToScreen(middle).Z));
        visit.Step();
        visit.App.Touches.Down(0, Yard.Pixel(middle));
        visit.Step(2);
        Assert.True(sticker.TouchController.IsHeld, $"it lies at {sticker.Transform.WorldPosition}");
    }

    /// <summary>Takes a picture and finds all marked pixels in it.</summary>
    static IEnumerable<Vector2> MarkedIn(RenderTexture picture)
    {
        var eye = Camera.Main!;
        eye.Target = picture;
        eye.Render();
        eye.Target = null;
        byte[] bytes = picture.Read().Pixels.ToArray();
        return Enumerable.Range(0, bytes.Length / 4).Where(i => bytes[4 * i] > 240 && bytes[4 * i + 1] < 15 && bytes[4 * i + 2] > 240)
            .Select(i => new Vector2(i % picture.Width, i / picture.Width));
    }
}
