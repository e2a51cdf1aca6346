using System.Reflection;
using System.Runtime.Loader;
using Engine;

namespace ContentTool;

/// <summary>The compiled program: it knows which classes content may name.</summary>
/// <param name="libraries">Where the libraries lie that it uses.</param>
sealed class GameAssembly(string file, string[] libraries)
{
    public Guid Version => Assembly.ManifestModule.ModuleVersionId;

    Assembly Assembly => field ??= Load();

    /// <summary>Reads all texts of the packs as the program would.</summary>
    public List<ContentException> Check(string builtIn, string[] bundles)
    {
        var register = Assembly.GetType("Orvane.GameTypes", throwOnError: true)!.GetMethod("Register")!;
        var types = (TypeRegistry)register.Invoke(null, [new TypeRegistry()])!;
        using var content = AssetPack.Open(builtIn);
        var app = new App(new AppOptions { DataFolder = Path.Combine(Path.GetTempPath(), "orvane-content-check"), Content = content, Types = types });
        app.Assets.Add(new AssetKind(typeof(Texture), [".png", ".card"], _ => new Texture(1, 1)));       // that they are there is enough
        return [.. ContentCheck.Run(app, app.Assets), .. bundles.SelectMany(bundle => ContentCheck.Run(app, app.Assets.Bundles.Add(Path.GetFileNameWithoutExtension(bundle), AssetPack.Open(bundle)).Assets))];
    }

    Assembly Load()
    {
        AssemblyLoadContext.Default.Resolving += (context, name) =>
            libraries.FirstOrDefault(l => Path.GetFileNameWithoutExtension(l) == name.Name) is { } library ? context.LoadFromAssemblyPath(library) : null;
        return AssemblyLoadContext.Default.LoadFromAssemblyPath(Path.GetFullPath(file));
    }
}
