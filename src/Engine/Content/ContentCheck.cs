using System.Xml;

namespace Engine;

/// <summary>Reads every text of the content as the program would and finds what is wrong: names, values, references, missing files.</summary>
public static class ContentCheck
{
    /// <param name="paths">Which files to look at; others than texts are left out.</param>
    public static List<ContentException> Run(App app, Assets assets, IEnumerable<string> paths)
    {
        var problems = new List<ContentException>();
        foreach (string file in paths.Where(p => p.EndsWith(".xml", StringComparison.OrdinalIgnoreCase)).Order(StringComparer.Ordinal))
        {
            try
            {
                Check(file, app, assets);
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

    static void Check(string file, App app, Assets assets)
    {
        byte[] text = assets.Load<byte[]>(Path.ChangeExtension(file, null))!;
        string element = RootOf(text);
        if (assets.Types.TextReader(element) is { } read)
        {
            read(text);
            return;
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
        var nowhere = new Scene(file, -1, app.Scenes);
        switch (assets.Read(type, file))
        {
            case SceneText scene:
                scene.Make(nowhere);
                break;
            case Template template:
                template.Make(nowhere, null, template.Name);
                break;
        }
    }

    static string RootOf(byte[] text)
    {
        using var reader = XmlReader.Create(new MemoryStream(text), new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit });
        reader.MoveToContent();
        return reader.LocalName;
    }
}
