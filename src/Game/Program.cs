/*
 * Starts the game from its arguments and returns the exit code: 0 after a normal run, help or an
 * installation, 2 for arguments or a scene that it can't read or find, 1 for other failures. It
 * claims the data folder, opens the content, builds the App and checks the scene's name, and only
 * then opens the window. Loader and first scene follow, and Loop runs until the game ends. Links
 * that come in meanwhile reach the App through Listen.
 */
using System.Runtime.InteropServices;

Terminal.ShowLog(args);
LaunchOptions options;
try
{
    options = LaunchOptions.Parse(args);
}
catch (FormatException error)
{
    Console.Error.WriteLine($"{error.Message}\n\n{LaunchOptions.Usage}");
    return 2;
}

if (options.Help)
{
    Console.WriteLine(LaunchOptions.Usage);
    return 0;
}
// Comes before the claim below, so installing doesn't depend on whether Orvane is already open.
if (options.Install)
{
    try
    {
        Console.WriteLine($"Orvane is {new Installation("Orvane", "orvane").Write()} now");
        return 0;
    }
    catch (Exception error) when (error is IOException or UnauthorizedAccessException or ExternalException)
    {
        string text = $"This computer lets nobody put Orvane into the menu or onto the desktop: {error.Message}";
        Console.Error.WriteLine(text);
        if (OperatingSystem.IsWindows())
        {
            SystemMessage.Show("Orvane", text);        // a double click shows no terminal
        }
        return 1;
    }
}
// DoNotVerify gives the path even where the folder doesn't exist yet; without it the result would
// be empty there.
string dataFolder = Path.GetFullPath(options.DataFolder ?? Path.Combine(
    Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Orvane"));
// Null means that this start has nothing more to do, which is no error. Since using variables are
// disposed in reverse order, the claim is let go last, after loudspeaker, window and App.
using var instance = OnlyInstance.Claim(dataFolder, options.Link);
if (instance == null)
{
    return 0;
}
AssetPack content;
try
{
    content = AssetPack.Open(Path.Combine(AppContext.BaseDirectory, "content.pack"));
}
catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
{
    Log.Error($"Program - without its content there is nothing to show: {error.Message}");
    if (!options.IsAlone)
    {
        // Windows opens a program inside a ZIP file by itself alone, without what lies beside it
        SystemMessage.Show("Orvane", (error is FileNotFoundException && OperatingSystem.IsWindows()
            ? "Was Orvane opened inside its ZIP file? Please unpack that first (\"Extract all\") and open Orvane in the new folder."
            : "A part of Orvane is missing or damaged. Please install it once more; all pictures are still there.") + $"\n\n{error.Message}");
    }
    return 1;
}
using var app = new App(new AppOptions
{
    Product = Engine.Product.Of(typeof(GameTypes).Assembly, "com.wrenfield.orvane"),
    DataFolder = dataFolder,
    PicturesFolder = options.DataFolder == null
        ? Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify) : null,
    Content = content,
    Types = GameTypes.Register(new TypeRegistry()),
    Link = options.Link,
    Time = options.Date is { } date ? new OtherDay(date) : TimeProvider.System,
    Seed = options.Script == null ? null : 1,       // a script meets the same luck every time
});
string scene = options.Scene ?? GameLoader.FirstScene;
// The second part of the path is the name: a/b/playset gives b.
string[] playsets = [.. app.Assets.PathsIn<PlaysetAssetData>("Data").Where(p => p.EndsWith("/playset")).Select(p => p.Split('/')[1])];
string[] stickerBooks = [.. app.Assets.PathsIn<StickerBookRawData>("Data").Where(p => p.EndsWith("/rooms")).Select(p => p.Split('/')[1])];
// The first match wins: playset, sticker book, scene, then sticker page. What is kept is only a
// function, because queueing has to wait for the loader, while a wrong name should be refused
// before a window opens.
Func<string>? open = playsets.Contains(scene) ? () => WayToPlayset.QueueDirectly(scene)!
    : stickerBooks.Contains(scene) ? () => WayToStickerBook.Queue(scene)
    : app.Scenes.Exists(scene) ? () => scene
    : app.Assets.MissingSticker(scene) == null ? () => WayToColouring.Queue(OrvaneDataService.Instance.GetStickerData(scene)!)
    : null;
if (open == null)
{
    Console.Error.WriteLine($"there is no scene {scene}, only: {string.Join(", ", [.. app.Scenes.Names, .. playsets, .. stickerBooks])} and pages, as kelvaru.Pack1.zebra");
    return 2;
}
using var window = Window.Open(app, "Orvane", options);
if (window == null)
{
    return 1;
}
if (app.Assets.Load<Texture>("Pictures/icon") is { } icon)
{
    window.SetIcon(icon);
}
app.SystemLanguages = SystemLanguages.Read();
using var loudspeaker = new AudioDevice(app.Audio);
// These have to be in place before InitializeGameLoader runs.
GameLoader.ContentHost = options.Host;
Addresses.Feeds = options.Feeds;
ConfigurationService.Deployment = options.Staging ? "staging" : null;
GameLoader.InitializeGameLoader();
// Only ever switches details on, so a run without a script keeps what was set before.
Log.ShowsDetails |= options.Script != null;     // who plays by a script wants to see what came of it
app.Scenes.Load(open());
QualityControl.Create();
Listen();
// Closing stops the listening, so when the app stays open after all, it has to begin again.
app.StayedOpen += Listen;
app.Closing += () =>
{
    instance.StopListening();
    return Task.CompletedTask;
};
try
{
    // Only a run that IsAlone turns the errors named below into exit code 1; in other runs they go
    // on up.
    new Loop(app, window, options).Run();
}
catch (Exception error) when (options.IsAlone && error is (IOException or UnauthorizedAccessException or FormatException or TimeoutException))
{
    Console.Error.WriteLine(error.Message);     // the script asks for what isn't there, or a picture was to be saved where that is not allowed
    return 1;
}
return 0;

void Listen() => instance.Listen(link =>
{
    window.ComeForward();
    // Without a link, the call only brings the window forward.
    if (link != "")
    {
        app.OpenLink(link);
    }
});
