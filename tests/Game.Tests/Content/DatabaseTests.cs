/*
 * Holds the list of bundles to its MessagePack form in both directions. One test compares what
 * DatabaseFile.Encode writes with bytes set down by hand and decodes them again; the others give
 * Decode unusual or broken input. Raw writes a text with its length in front, and Record a whole
 * bundle entry in which only the size differs.
 */
using System.Text;

namespace Game.Tests.Content;

/// <summary>The list of bundles, byte for byte: other programs write and read it too.</summary>
public class DatabaseTests
{
    [Fact]
    public void A_database_has_exactly_these_bytes_and_reads_back_the_same()
    {
        var database = new AssetBundleTargetDataBase { buildTarget = null };
        // Each size needs a wider signed integer: 200 takes two bytes after 0xD1, 70000 (0x11170)
        // four after 0xD2, and 5,000,000,000 (0x12A05F200) eight after 0xD3.
        foreach (long size in (long[])[200, 70000, 5_000_000_000])
        {
            database.lstAssetBundleInfo.Add(new AssetBundleInfo { assetBundleName = "fox", hashAssetBundle = null, size = size, version = -33, extension = ".tpa", downloadProgress = 1 });
        }
        // The list's whole inner array is written, spare places included: with room for four, the
        // three records are followed by a nil under 0x94, and "_size" says that three count.
        database.lstAssetBundleInfo.Capacity = 4;
        byte[] file = DatabaseFile.Encode(database);

        byte[] expected =
        [
            0x82, .. Raw("buildTarget"), 0xC0, .. Raw("lstAssetBundleInfo"), 0x84,
            .. Raw("_items"), 0x94, .. Record([0xD1, 0, 200]), .. Record([0xD2, 0, 1, 0x11, 0x70]),
            .. Record([0xD3, 0, 0, 0, 1, 0x2A, 0x05, 0xF2, 0]), 0xC0,
            .. Raw("_size"), 3, .. Raw("_version"), 3, .. Raw("_syncRoot"), 0xC0,
        ];
        Assert.Equal(Convert.ToHexString(expected), Convert.ToHexString(file));
        Assert.Equal([200, 70000, 5_000_000_000], DatabaseFile.Decode(file).lstAssetBundleInfo.Select(info => info.size));

        // 0x89 opens a map of nine entries. A null text is nil (0xC0) but an empty one is 0xA0;
        // -33 is the first negative number too low for the one-byte form, so it needs 0xD0 in
        // front; and the progress of 1 is the float 0x3F800000.
        static byte[] Record(byte[] size) =>
        [
            0x89, .. Raw("assetBundleName"), .. Raw("fox"), .. Raw("hashAssetBundle"), 0xC0, .. Raw("hashAssetsContent"), 0xA0,
            .. Raw("version"), 0xD0, 0xDF, .. Raw("size"), .. size, .. Raw("extension"), .. Raw(".tpa"), .. Raw("bundle"), 0xC0,
            .. Raw("state"), 0x81, .. Raw("value__"), 3, .. Raw("downloadProgress"), 0xCA, 0x3F, 0x80, 0, 0,
        ];
    }

    [Fact]
    public void Keys_come_in_any_order_and_what_is_missing_is_zero()
    {
        // The unknown key "later" holds an array with a map inside, which must be skipped whole.
        // "_size" comes before "_items" here, and its 1 leaves out the second, nil place. The name
        // of 40 letters needs the longer text form.
        byte[] file = [0x82, .. Raw("later"), 0x91, 0x81, .. Raw("x"), 1, .. Raw("lstAssetBundleInfo"), 0x82, .. Raw("_size"), 1,
            .. Raw("_items"), 0x92, 0x82, .. Raw("version"), 7, .. Raw("assetBundleName"), .. Raw(new string('n', 40)), 0xC0];
        var info = Assert.Single(DatabaseFile.Decode(file).lstAssetBundleInfo);
        Assert.Equal((new string('n', 40), 7, AssetBundleState.Available, null), (info.assetBundleName, info.version, info.state, info.extension));
    }

    /// <summary>
    /// Odd rows get a 0 at the end, because FromHexString throws a FormatException of its own for
    /// half a byte and the test would then pass without reaching Decode. Assert.Throws wants
    /// exactly this type, so running out of memory or past the end of the array would fail.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("3C68746D6C3E")]                                    // <html>
    [InlineData("81AB6275696C645461726765740A")]                    // a number where a text belongs
    [InlineData("81B26C737441737365744275E")]
    [InlineData("81B26C7374417373657442756E646C65496E666F81A65F6974656D73DDFFFFFFFF")]      // four thousand million records
    [InlineData("81B26C7374417373657442756E646C65496E666F81A55F73697A6505")]                // five records of none
    [InlineData("81A1789191919191919191919191919191919191919191919191C0")]                  // too deep
    public void What_is_no_database_is_a_format_error(string hex) =>
        Assert.Throws<FormatException>(() => DatabaseFile.Decode(Convert.FromHexString(hex.Length % 2 == 0 ? hex : hex + "0")));

    /// <summary>
    /// Up to 31 bytes the length fits into the first byte, so "fox" starts with 0xA3; longer texts
    /// take 0xDA and two bytes of length. The upper one is fixed at 0 and characters are counted as
    /// bytes, so this holds for ASCII texts of up to 255 letters.
    /// </summary>
    static byte[] Raw(string text) => text.Length < 32 ? [(byte)(0xA0 | text.Length), .. Encoding.UTF8.GetBytes(text)]
        : [0xDA, 0, (byte)text.Length, .. Encoding.UTF8.GetBytes(text)];
}
