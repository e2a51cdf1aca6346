/*
 * Opens one real window on an App with a temporary data folder and shares it, through xunit's
 * collection "Gpu", with the tests that draw.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

/// <summary>One window for all tests that draw; they run one after another.</summary>
[CollectionDefinition("Gpu", DisableParallelization = true)]
public sealed class GpuTests : ICollectionFixture<GpuFixture>;

public sealed class GpuFixture : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("orvane-").FullName;

    public GpuFixture()
    {
        App = new App(new AppOptions { DataFolder = folder, Seed = 1, Types = new TypeRegistry().AddEngine() });
        Window = new Window(App, "tests", 320, 240);
        Display = new Display(App, Window.Gl);
    }

    public App App { get; }
    public Window Window { get; }
    public Display Display { get; }

    public void Dispose()
    {
        // The window was made from the app and goes before it; the folder goes last, when the app
        // no longer uses it.
        Window.Dispose();
        App.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
