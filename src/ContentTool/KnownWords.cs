using System.Xml.Linq;

namespace ContentTool;

/// <summary>
/// What a text can say that the tool itself reads: its elements with their attributes. Anything else would be read over in silence.
/// </summary>
sealed class KnownWords(Dictionary<string, string[]> attributes)
{
    /// <param name="valuesOf">All values that an attribute can have; null for any.</param>
    public void Check(Source source, XElement root, Func<string, string[]?> valuesOf)
    {
        foreach (var line in root.DescendantsAndSelf())
        {
            Refuse(line, "element", line.Name.LocalName, [.. attributes.Keys]);
            foreach (var attribute in line.Attributes())
            {
                string name = attribute.Name.LocalName;
                Refuse(attribute, "attribute", name, attributes[line.Name.LocalName]);
                Refuse(attribute, name, attribute.Value, valuesOf(name));
            }
        }

        void Refuse(XObject place, string what, string word, string[]? known)
        {
            if (known?.Contains(word) == false)
            {
                throw source.Error(place, $"there is no {what} '{word}', only {string.Join(", ", known)}");
            }
        }
    }
}
