/*
 * Runs a program on a small made-up catalogue and a temporary folder that outlives restarts. The
 * constructor merges a test's own files into the default content, and Start builds the TestApp and
 * registers its services. Restart ends that program and calls Start again with the same folder and
 * content, so a test can see what was really saved. Dispose ends the last run and removes the
 * folder.
 */
namespace Game.Tests.Catalogue;

/// <summary>A program with a small catalogue and its services.</summary>
public sealed class CatalogueApp : IDisposable
{
    /// <summary>
    /// The entries hang together by their keys: a page has the ID of its sticker and names its
    /// pack. They differ on purpose-made points: owl.Pack1.nut has no page, snow has two brands and
    /// hides its content, scans has no brand and shares priority 2 with wood. Changing a value here
    /// changes it for each test that doesn't bring its own file.
    /// </summary>
    public static readonly (string Path, string Text)[] Content =
    [
        ("Data/Catalogue/Manifests/StickerManifestData.xml", """
            <StickerManifestSO><stickersSaveList>
              <Sticker StickerID="fox.Pack1.red" Facing="Left" IsFree="true" Ip="fox" />
              <Sticker StickerID="fox.Pack1.hat" Facing="Left" IsFree="true" Ip="fox" HasMirrorMask="true" />
              <Sticker StickerID="owl.Pack1.snow" Facing="Right" IsFree="true" Ip="owl" StickerType="StylizedPage" />
              <Sticker StickerID="owl.Pack1.scan" IsFree="true" Ip="owl" IsScan="true" />
              <Sticker StickerID="owl.Pack1.nut" IsFree="true" Ip="owl" StickerType="Prop" />
            </stickersSaveList></StickerManifestSO>
            """),
        ("Data/Catalogue/ColoringPages/ColoringPages.xml", """
            <ColoringPageSO><ColoringPages>
              <Page PageKey="fox.Pack1.red" PageXmlId="fox.Pack1.red" PackKey="wood" CharacterFilter="fox" PlaysetCharacterFilter="fox" />
              <Page PageKey="fox.Pack1.hat" PageXmlId="fox.Pack1.hat" PackKey="wood" CharacterFilter="fox" PlaysetCharacterFilter="fox" />
              <Page PageKey="owl.Pack1.snow" PageXmlId="owl.Pack1.snow" PackKey="snow" CharacterFilter="owl" PlaysetCharacterFilter="owl" />
              <Page PageKey="owl.Pack1.scan" PageXmlId="owl.Pack1.scan" PackKey="scans" CharacterFilter="owl" PlaysetCharacterFilter="owl" />
            </ColoringPages></ColoringPageSO>
            """),
        ("Data/Catalogue/ColoringPacks/ColoringPacks.xml", """
            <ColoringPackSO><ColoringPacks>
              <Pack PackKey="wood" Priority="2" BrandKey="halcyra" />
              <Pack PackKey="snow" Priority="1" BrandKey="halcyra;brevind" ShowContent="false" />
              <Pack PackKey="scans" Priority="2" />
            </ColoringPacks></ColoringPackSO>
            """),
        ("Data/Catalogue/Manifests/PlaysetManifestData.xml", """
            <PlaysetManifestSO><playsets>
              <Playset playsetID="fox.Pack1.Playsets.den" ipHighlightId="fox" StickerScale="2" isFree="true" />
            </playsets></PlaysetManifestSO>
            """),
        ("Data/Catalogue/Manifests/StickerBookManifestData.xml", """
            <StickerBookManifestSO><stickerbooks>
              <Theme themeName="decorate_norrvik_castle"><stickerRoomRawDatas>
                <Room roomName="hall"><stickerPairList><Pair name="a" /><Pair name="b" /><Pair name="c" /></stickerPairList></Room>
                <Room roomName="sauna"><stickerPairList><Pair name="d" /><Pair name="e" /><Pair name="f" /></stickerPairList></Room>
              </stickerRoomRawDatas></Theme>
            </stickerbooks></StickerBookManifestSO>
            """),
        ("Data/Catalogue/Manifests/DressUpMenuManifestData.xml", "<DressUpMenuManifestSO />"),
    ];

    readonly (string Path, string Text)[] content;
    TestApp app = null!;

    /// <param name="instead">Files of the content that a test needs otherwise.</param>
    public CatalogueApp(params (string Path, string Text)[] instead)
    {
        // A file replaces the default with exactly the same path; with another path it is added.
        // One replaced file leaves six in all, one additional file makes seven.
        content = [.. instead, .. Content.ExceptBy(instead.Select(i => i.Path), c => c.Path)];
        Start();
    }

    /// <summary>
    /// Made before the constructor's body runs, as Start already needs it.
    /// </summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("orvane-test-").FullName;
    public App App => app.App;
    /// <summary>
    /// Set anew by each start; a reference taken before Restart belongs to the run that has ended.
    /// </summary>
    public OrvaneDataService Data { get; private set; } = null!;
    /// <summary>
    /// Only those of the current run, since a restart brings a new TestApp.
    /// </summary>
    public IEnumerable<string> Complaints => app.Complaints;

    /// <summary>Ends the program and starts the next run on what it has left.</summary>
    public void Restart(Action? meanwhile = null)
    {
        // The old run has to end first: what happens meanwhile then meets no running program, and
        // the next start reads the files as they were left.
        app.Dispose();
        meanwhile?.Invoke();
        Start();
    }

    public void Step() => app.Step();
    public T Wait<T>(Task<T> task) => app.Wait(task);

    void Start()
    {
        app = new TestApp(types => types.AddCatalogue(), Folder, content);
        ServiceContainer.AddService<IPersistenceService>(PersistenceService.Instance);
        // Instance is read after the program is built, and one assignment serves both, so Data and
        // the container give out the same object.
        ServiceContainer.AddService<IOrvaneDataService>(Data = OrvaneDataService.Instance);
    }

    public string PathOf(string file) => Path.Combine(Folder, file);

    /// <summary>Puts a file there as an earlier run would have left it.</summary>
    public void Leave(string file, string text)
    {
        // The file may lie in a folder that no run has created yet.
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(file))!);
        File.WriteAllText(PathOf(file), text);
    }

    public void Dispose()
    {
        // The program goes before its folder, so that it can't use files that are being deleted.
        app.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    /// <summary>
    /// Gives an opaque grey picture. Fill sets all four bytes of a pixel to the tone, then every
    /// fourth byte, from index 3 on, becomes 255 for the alpha: 64 of the 256 bytes at 8 x 8. In
    /// the other order the tone would overwrite the alpha.
    /// </summary>
    public static Texture Picture(byte tone, int width = 8, int height = 8)
    {
        var picture = new Texture(width, height);
        picture.Pixels.Fill(tone);
        for (int i = 3; i < picture.Pixels.Length; i += 4)
        {
            picture.Pixels[i] = 255;
        }
        return picture;
    }
}
