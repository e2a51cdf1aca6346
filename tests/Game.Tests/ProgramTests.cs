namespace Game.Tests;

/// <summary>The whole program with all its services, in a window that is drawn: for tests that work it with a finger.</summary>
public abstract class ProgramTests : IDisposable
{
    protected readonly TestApp test;
    protected readonly TestScreen window;

    /// <param name="content">The program's own when there is none.</param>
    protected ProgramTests(AssetPack? content = null, int width = 640, int height = 360, Func<TypeRegistry, TypeRegistry>? types = null)
    {
        test = new TestApp(types ?? GameTypes.Register, null, content ?? TestApp.BuiltIn);
        window = new TestScreen(App, width, height);
        GameLoader.InitializeGameLoader();
    }

    protected App App => test.App;

    /// <summary>A finger on its middle meets it first.</summary>
    protected bool IsInView(SceneObject target)
    {
        var hits = new List<Graphic>();
        App.Ui.HitsAt(App.Screen.PlaceOf(target), hits);
        return App.Screen.SafeArea.Contains(App.Screen.PlaceOf(target))
            && hits is [var first, ..] && first.Object.FullPath.StartsWith(target.FullPath);
    }

    public void Dispose()
    {
        window.Dispose();
        test.Dispose();
        GC.SuppressFinalize(this);
    }
}
