/*
 * Renders a mirrored camera that looks out from behind a pane of glass, and counts the pixels that
 * are not background in each half of its picture. The empty picture has to count zero on both
 * sides before a sticker is put in front of it.
 */
namespace Game.Tests.Playset;

public sealed class MirrorTests
{
    /// <summary>The mirror hangs behind the sticker: who stands left of its middle is seen at the left.</summary>
    [Fact]
    public void A_mirror_shows_the_sticker_that_stands_before_it()
    {
        using var yard = new Yard();
        using var screen = new TestScreen(yard.App);
        var glass = new SceneObject("Glass");
        glass.Transform.Position = new Vector3(0, 1.5f, 3);
        var sprite = new SpriteRenderer { Size = new Vector2(4, 3) };
        glass.Add(sprite);
        var eye = new SceneObject("Eye", glass);
        eye.Transform.Rotation = new Vector3(0, 180, 0);
        var camera = new Camera
        {
            Orthographic = true,
            Size = 1.5f,
            Near = .05f,
            Far = 6,
            Mirrored = true,
            Background = Color.White,
            Mask = (int)LayerMaskIds.LayerMask.STICKER,
        };
        eye.Add(camera);
        eye.Add(new CameraPicture { Screen = sprite, Pixels = new(400, 300) });
        yard.Step();
        Assert.Equal((0, 0), Seen());

        // The sticker stands between the viewer and the glass at z = 3, one unit to the left.
        yard.Put(Yard.Zebra, new Vector3(-1, 0, 1.5f));
        var (left, right) = Seen();
        Assert.True(left > 5000 && right < left / 4, $"{left} pixels at the left, {right} at the right");

        (int Left, int Right) Seen()
        {
            camera.Render();
            var picture = ((RenderTexture)sprite.Texture!).Read();
            int[] sides = [0, 0];
            for (int i = 0; i < picture.Width * picture.Height; i++)
            {
                // Column 199 of 400 gives 398 / 400 = 0, the left half, and column 200 gives 1. A
                // pixel has four bytes; its second is below 250 only where something covers the
                // white.
                sides[i % picture.Width * 2 / picture.Width] += picture.Pixels[4 * i + 1] < 250 ? 1 : 0;
            }
            return (sides[0], sides[1]);
        }
    }
}
