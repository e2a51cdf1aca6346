using Engine;
using Orvane;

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

using var app = new App(new AppOptions
{
    Product = Product.Of(typeof(GameTypes).Assembly, "com.wrenfield.orvane"),
    DataFolder = options.DataFolder ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Orvane"),
    PicturesFolder = options.DataFolder == null ? Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify) : null,
    Content = AssetPack.Open(Path.Combine(AppContext.BaseDirectory, "content.pack")),
    Types = GameTypes.Register(new TypeRegistry()),
    Seed = options.Script == null ? null : 1,       // a script meets the same luck every time
});
string scene = options.Scene ?? GameLoader.FirstScene;
if (!app.Scenes.Exists(scene))
{
    Console.Error.WriteLine($"there is no scene {scene}, only: {string.Join(", ", app.Scenes.Names)}");
    return 2;
}
using var window = new Window(app, "Orvane", options.Width, options.Height);
if (app.Assets.Load<Texture>("Pictures/icon") is { } icon)
{
    window.SetIcon(icon);
}
using var loudspeaker = new AudioDevice(app.Audio);
GameLoader.InitializeGameLoader();
app.Scenes.Load(scene);
QualityControl.Create();
new Loop(app, window, options).Run();
return 0;
