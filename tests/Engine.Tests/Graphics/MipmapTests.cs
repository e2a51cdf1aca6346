/*
 * Checks that Mipmaps.Halve averages neighbouring pixels correctly when source and target are the
 * same array.
 */
namespace EngineTests;

public class MipmapTests
{
    /// <summary>
    /// Bytes average separately: 255 / 4 rounds to 0x40, and 3 * 255 / 4 to 0xBF. An odd middle
    /// column, here 99, is dropped.
    /// </summary>
    [Theory]
    [InlineData(2, 2, new uint[] { 0xFF0000FF, 0xFF00FF00, 0xFFFF0000, 0 }, new uint[] { 0xBF404040 })]
    [InlineData(5, 1, new uint[] { 2, 4, 99, 10, 20 }, new uint[] { 3, 15 })]
    [InlineData(1, 4, new uint[] { 2, 4, 10, 20 }, new uint[] { 3, 15 })]
    public void A_picture_is_halved_in_its_own_memory(int width, int height, uint[] pixels, uint[] expected)
    {
        var (columns, rows) = Mipmaps.Halve(pixels, width, height, pixels);
        Assert.Equal(expected, pixels[..(columns * rows)]);
    }
}
