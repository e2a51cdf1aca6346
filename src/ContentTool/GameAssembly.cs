using System.Reflection;
using System.Runtime.Loader;

namespace ContentTool;

/// <summary>The compiled program: it knows which classes content may name.</summary>
/// <param name="libraries">Where the libraries lie that it uses.</param>
sealed class GameAssembly(string file, string[] libraries)
{
    public Guid Version => Assembly.ManifestModule.ModuleVersionId;

    /// <summary>As the last build left it.</summary>
    public static GameAssembly? LastBuilt(string artifacts)
    {
        var builds = new DirectoryInfo(Path.Combine(artifacts, "obj/Game"));
        var last = builds.Exists ? builds.EnumerateFiles("libraries.txt", SearchOption.AllDirectories).MaxBy(f => f.LastWriteTimeUtc) : null;
        return last == null ? null : new GameAssembly(Path.Combine(last.DirectoryName!, "Orvane.dll"), File.ReadAllLines(last.FullName));
    }

    Assembly Assembly => field ??= Load();

    /// <summary>Reads the texts of the packs as the program would. Each may use what is built in and what its own bundle has.</summary>
    /// <param name="bundles">The files of all bundles.</param>
    /// <param name="homeOf">The bundle whose content a built-in text may use.</param>
    /// <param name="only">The bundles to look at; null for all, with what is built in.</param>
    public List<ContentException> Check(string builtIn, string[] bundles, Func<string, string?> homeOf, string[]? only)
    {
        var register = Assembly.GetType("Orvane.GameTypes", throwOnError: true)!.GetMethod("Register")!;
        var types = (TypeRegistry)register.Invoke(null, [new TypeRegistry()])!;
        using var content = AssetPack.Open(builtIn);
        var app = new App(new AppOptions { DataFolder = Path.Combine(Path.GetTempPath(), "orvane-content-check"), Content = content, Types = types });
        app.Assets.Add(new AssetKind(typeof(Texture), [".png", ".jpg", ".card"], _ => new Texture(1, 1)));       // that they are there is enough
        var log = Console.Error;
        Console.SetError(TextWriter.Null);      // whatever the program would complain about comes back as a problem with its place
        try
        {
            var texts = app.Assets.Paths.ToLookup(homeOf);
            var problems = only == null ? ContentCheck.Run(app, app.Assets, texts[null]) : [];
            foreach (string file in bundles.Where(file => only?.Contains(NameOf(file)) != false))
            {
                var bundle = app.Assets.Bundles.Add(NameOf(file), AssetPack.Open(file));
                problems.AddRange([.. ContentCheck.Run(app, bundle.Assets, bundle.Assets.Paths),
                    .. ContentCheck.Run(app, app.Assets, texts[bundle.Name])]);
                app.Assets.Bundles.Unload(bundle, withAssets: true);
            }
            return ContentCheck.WithoutEffects(problems);
        }
        finally
        {
            Console.SetError(log);
        }

        static string NameOf(string file) => Path.GetFileNameWithoutExtension(file);
    }

    Assembly Load()
    {
        AssemblyLoadContext.Default.Resolving += (context, name) =>
            libraries.FirstOrDefault(l => Path.GetFileNameWithoutExtension(l) == name.Name) is { } library
            ? context.LoadFromAssemblyPath(library) : null;
        return AssemblyLoadContext.Default.LoadFromAssemblyPath(Path.GetFullPath(file));
    }
}
