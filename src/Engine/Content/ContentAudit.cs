namespace Engine;

/// <summary>Notes the lines that a text's objects come from, to say where one of them names in vain.</summary>
sealed class ContentAudit(string file, Assets content)
{
    readonly Dictionary<object, int> lines = new(ReferenceEqualityComparer.Instance);
    readonly HashSet<(object, string)> inherited = [];

    public List<ContentException> Problems { get; } = [];

    public void Note(object made, int line) => lines[made] = line;

    /// <summary>What is wrong in a template is told there, not wherever it is used.</summary>
    public void Inherit(SceneObject instance) => inherited.UnionWith(ProblemsOf(instance.GetAllBelow<IChecked>(inactive: true)));

    public void Check(IEnumerable<SceneObject> roots)
    {
        var components = roots.SelectMany(root => root.GetAllBelow<IChecked>(inactive: true));
        foreach (var (target, problem) in ProblemsOf(components.Union(lines.Keys.OfType<IChecked>())).Where(found => !inherited.Contains(found)))
        {
            Problems.Add(new ContentException(file, LineOf(target), target is Component ? $"{target.GetType().Name}: {problem}" : problem));
        }
    }

    IEnumerable<(object Target, string Problem)> ProblemsOf(IEnumerable<IChecked> all) =>
        all.SelectMany(target => target.Problems(content).OfType<string>().Select(problem => ((object)target, problem)));

    /// <summary>Its own, or that of the nearest object around it that stands in this text.</summary>
    int LineOf(object target)
    {
        int line = lines.GetValueOrDefault(target);
        for (var place = (target as Component)?.Object; line == 0 && place != null; place = place.Parent)
        {
            line = lines.GetValueOrDefault(place);
        }
        return line;
    }
}
