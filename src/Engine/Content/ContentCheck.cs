using System.Xml;

namespace Engine;

/// <summary>Reads every text of the content as the program would and finds what is wrong: names, values, references, missing files.</summary>
public static class ContentCheck
{
    /// <summary>Also those of all bundles on this machine.</summary>
    public static List<ContentException> RunAll(App app) =>
    [
        .. Run(app, app.Assets, app.Assets.Paths),
        .. app.Assets.Bundles.Names.Select(app.Assets.Bundles.Load).OfType<Bundle>()
            .SelectMany(bundle => Run(app, bundle.Assets, bundle.Assets.Paths)),
    ];

    /// <param name="paths">Which files to look at; others than texts are left out.</param>
    public static List<ContentException> Run(App app, Assets assets, IEnumerable<string> paths)
    {
        var problems = new List<ContentException>();
        foreach (string file in paths.Where(p => p.EndsWith(".xml", StringComparison.OrdinalIgnoreCase)).Order(StringComparer.Ordinal))
        {
            try
            {
                problems.AddRange(Check(file, app, assets));
            }
            catch (ContentException problem)
            {
                problems.Add(problem);
            }
            catch (Exception error)
            {
                problems.Add(new ContentException(file, error as XmlException, error.Message));
            }
        }
        return problems;
    }

    /// <summary>A file can't be read either when one that it uses has errors: only those are left.</summary>
    public static List<ContentException> WithoutEffects(List<ContentException> problems) =>
        problems.FindAll(problem => !FollowsFromAnother(problem, problems));

    static bool FollowsFromAnother(ContentException problem, List<ContentException> all)
    {
        var seen = new HashSet<ContentException>();
        for (var next = problem; next != null && seen.Add(next);)
        {
            if (next.Cause is not { } cause)
            {
                return next != problem;
            }
            next = all.Find(other => Path.ChangeExtension(other.File, null).Equals(cause, StringComparison.OrdinalIgnoreCase));
        }
        return false;
    }

    /// <returns>What is wrong although it can be read.</returns>
    static List<ContentException> Check(string file, App app, Assets assets)
    {
        byte[] text = assets.Load<byte[]>(Path.ChangeExtension(file, null))!;
        string element = RootOf(text);
        if (assets.Types.TextReader(element) is { } read)
        {
            read(text);
            return [];
        }
        var type = element switch
        {
            "Scene" => typeof(SceneText),
            "Object" or "Rect" or "Instance" => typeof(Template),
            "Material" => typeof(Material),
            _ => assets.Types.Find(element, file)?.Type is { } record && assets.Types.IsRecord(record) ? record
                : throw new ContentException(file, 1, $"nothing in the program reads <{element}>"),
        };

        // objects are made too, without a hook, since only then do their references lead somewhere
        var nowhere = new Scene(file, app.Scenes);
        var audit = new ContentAudit(file, assets);
        if (assets.Types.IsRecord(type))
        {
            DataText.Parse(new AssetFile(file, assets, text), type, audit);
            return audit.Problems;
        }
        switch (assets.Read(type, file))
        {
            case SceneText scene:
                scene.Make(nowhere, audit);
                break;
            case Template template:
                template.Make(nowhere, null, template.Name, audit);
                break;
        }
        return audit.Problems;
    }

    static string RootOf(byte[] text)
    {
        using var reader = XmlReader.Create(new MemoryStream(text), new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit });
        reader.MoveToContent();
        return reader.LocalName;
    }
}
