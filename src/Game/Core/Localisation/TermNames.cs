namespace Orvane;

/// <summary>For the build's check of content.</summary>
static class TermNames
{
    /// <returns>The words for a term that isn't in the list, else null. An empty one asks for nothing.</returns>
    public static string? MissingTerm(this Assets content, string term) =>
        term == "" || content.Load<TermTable>("Terms/en-US")?.Texts.ContainsKey(term) == true ? null : $"there is no term '{term}'";
}
