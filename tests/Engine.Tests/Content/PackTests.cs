/*
 * Puts packs and bundles through a TestApp: when a bundle is opened and closed, and what comes of
 * packs whose bytes are changed, cut off or untrue about their own size. xunit makes a new
 * instance for every test, so no app or bundle state passes from one to the next. Bundles come in
 * through Bundles.Find, which the tests replace, or through Bundles.Add; packs are built by
 * TestApp.PackOf or written with AssetPack.Write and then altered. Memory is counted on the test's
 * own thread, around the reading alone.
 */
using System.Buffers.Binary;
using System.Text;

namespace EngineTests;

/// <summary>Packs come over the network: whatever is in them, the program goes on.</summary>
public sealed class PackTests : IDisposable
{
    /// <summary>More than this nobody may be made to take, for a pack of a few kilobytes.</summary>
    const long MostMemory = 100 << 20;

    /// <summary>
    /// The list gives "far" what lies under Wood and the scene Clearing. Scenes/Home lies outside
    /// the bundle, so opening it needs no pack.
    /// </summary>
    readonly TestApp app = new(null, null, ("Data/Bundles.txt", "far = far.pack\n  Wood\n  Scenes/Clearing\n"), ("Scenes/Home.xml", "<Scene />"));

    public void Dispose() => app.Dispose();

    [Fact]
    public void A_bundle_is_opened_when_something_in_it_is_asked_for_and_closed_when_another_scene_needs_nothing_of_it()
    {
        // Notes every call of Find, so that the last assertion can show a single opening over the
        // whole test.
        var opened = new List<string>();
        app.App.Assets.Bundles.Find = name =>
        {
            opened.Add(name);
            return TestApp.PackOf([("Wood/Tree.txt", "green"u8.ToArray()),
                ("Scenes/Clearing.xml", "<Scene><Object Name=\"Moss\" /></Scene>"u8.ToArray()),
                ("Scenes/Town.xml", "<Scene />"u8.ToArray())]);
        };
        // Nothing in the list covers Field, so this ends in a complaint without Find being called.
        Assert.Null(app.App.Assets.Load<string>("Field/Tree"));
        Assert.Empty(opened);
        // The pack holds "Wood/Tree.txt": names are matched without regard to case and asked for
        // without their ending.
        Assert.Equal("green", app.App.Assets.Load<string>("wood/tree"));
        // Wood is listed, so the bundle is the right place to look, but the pack has no Bush. The
        // complaint reads the same as for a name outside the list.
        Assert.Null(app.App.Assets.Load<string>("Wood/Bush"));
        Assert.Equal(["there is no String 'Field/Tree'", "there is no String 'Wood/Bush'"], app.Complaints);
        app.Open("Clearing");
        // Clearing came from the bundle and is the open scene, so releasing must leave the bundle
        // open.
        app.App.Assets.ReleaseUnused();
        Assert.NotNull(app.App.Scenes.FindObject("Moss"));
        Assert.Single(app.App.Assets.Bundles.Open);

        app.Open("Town");       // the list doesn't name it, but the bundle is still open
        app.Open("Home");
        app.App.Assets.ReleaseUnused();
        Assert.Empty(app.App.Assets.Bundles.Open);
        Assert.Equal(["far"], opened);
    }

    [Fact]
    public void A_damaged_picture_of_a_bundle_is_found_when_a_worker_unpacks_it()
    {
        byte[] picture = new Texture(20, 10).EncodePng();
        string file = Path.Combine(app.Folder, "far.pack");
        AssetPack.Write(file, [("Wood/Leaf.png", picture)]);
        byte[] pack = File.ReadAllBytes(file);
        // IDAT is the PNG chunk with the compressed pixels. Its name takes 4 bytes, so +6 spoils
        // the third byte of the data and leaves the header whole: the size can still be read
        // below, and the damage shows only on unpacking.
        pack[pack.AsSpan().IndexOf("IDAT"u8) + 6] ^= 0xFF;
        var reported = new List<string>();
        app.App.Assets.Bundles.Find = _ => new AssetPack(pack);
        app.App.Assets.Bundles.Damaged = reported.Add;

        var leaf = app.App.Assets.Load<Texture>("Wood/Leaf")!;
        Assert.Equal((20, 10), (leaf.Width, leaf.Height));
        _ = leaf.Unpack();
        // The report comes from a worker at a time of its own, so the test waits for it instead of
        // asserting at once.
        app.Until(() => reported.Count > 0);
        Assert.Equal(["far"], reported);
    }

    [Fact]
    public void A_pack_with_any_byte_changed_or_cut_off_gives_what_was_in_it_or_nothing()
    {
        byte[] picture = new Texture(20, 10).EncodePng();
        (string Path, byte[] Bytes)[] content = [("a.png", picture), ("b.xml", "<Object Name=\"x\" />"u8.ToArray())];
        string file = Path.Combine(app.Folder, "x.pack");
        AssetPack.Write(file, content);
        byte[] whole = File.ReadAllBytes(file);
        // Every place is tried twice: with that byte inverted, and with everything from it on
        // missing. Place 0 makes the second an empty pack.
        for (int place = 0; place < whole.Length; place++)
        {
            byte[] changed = [.. whole];
            changed[place] ^= 0xFF;
            Try(changed);
            Try(whole[..place]);
        }

        void Try(byte[] bytes)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                // Refusal may come from opening or from reading, but only as InvalidDataException;
                // any other exception fails the test.
                using var pack = new AssetPack(bytes);
                foreach (var (path, original) in content)
                {
                    // A null from Read counts as "nothing" and is replaced by the original, so the
                    // comparison passes. Bytes that do come back must be the original ones.
                    Assert.Equal(original, pack.Read(path) ?? original);
                }
            }
            catch (InvalidDataException)
            {
            }
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
        }
    }

    /// <summary>Whole packs of bad will: every sum is right, but not what the files say of themselves.</summary>
    [Fact]
    public void Files_that_lie_about_their_size_are_refused()
    {
        byte[] picture = new Texture(20, 10).EncodePng();
        // A PNG has 8 bytes of signature, 4 of length and 4 of chunk name before its width at 16
        // and height at 20. At 4 bytes a pixel, 60000 by 60000 would ask for 14.4 GB.
        BinaryPrimitives.WriteInt32BigEndian(picture.AsSpan(16), 60000);
        BinaryPrimitives.WriteInt32BigEndian(picture.AsSpan(20), 60000);
        SetSum(picture);
        var mesh = new Mesh(new Vertex[4], [0, 1, 2]).Encode();
        // Claims 40 million in a mesh that has four vertices and three indices.
        BinaryPrimitives.WriteInt32LittleEndian(mesh.AsSpan(4), 40_000_000);
        // 50000 objects inside one another make only 850,000 bytes of text, but a reader that
        // calls itself for each level could overflow the stack, which .NET can't catch.
        byte[] deep =
            Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat("<Object>", 50000)) + string.Concat(Enumerable.Repeat("</Object>", 50000)));
        var assets = app.App.Assets.Bundles.Add("bad", TestApp.PackOf([("a.png", picture), ("b.mesh", mesh), ("c.xml", deep)])).Assets;

        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Null(assets.Load<Texture>("a"));
        Assert.Null(assets.Load<Mesh>("b"));
        Assert.Null(assets.Load<Template>("c"));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, MostMemory);
        Assert.Equal(3, app.Complaints.Count());

        // the sum of a PNG's first part, which the decoder looks at before anything else
        static void SetSum(byte[] png)
        {
            // The sum covers the chunk's name and data, 4 + 13 = 17 bytes from 12 on, and is
            // stored right after them at 29. Left as it was, it would have the picture refused for
            // its sum and not for its size.
            uint sum = System.IO.Hashing.Crc32.HashToUInt32(png.AsSpan(12, 17));
            BinaryPrimitives.WriteUInt32BigEndian(png.AsSpan(29), sum);
        }
    }
}
