/*
 * Holds a parsed catalogue against fixed tables of words, from the root down: Check looks up the
 * attributes known for each element, Refuse tests one name or value, and the first refusal throws,
 * so a run reports one problem at most.
 */
using System.Xml.Linq;

namespace ContentTool;

/// <summary>What "catalogue.xml" can say. Anything else would be read over in silence.</summary>
static class CatalogueWords
{
    /// <summary>
    /// These must stand above the table below: static fields are set in the order of the text, and
    /// sheet would still be null there.
    /// </summary>
    static readonly string[] anything = [], sheet = ["Id", "Facing", "Type"];

    static readonly Dictionary<string, string[]> attributes = new()
    {
        ["Catalogue"] = [],
        ["Franchise"] = ["Key", "BrandKey", "PlaysetFilter"],
        ["Pack"] = ["Key", "PackName", "BrandKey"],
        ["Page"] = sheet,
        ["Sticker"] = sheet,
    };

    /// <param name="brands">Those that have a picture.</param>
    public static void Check(Source source, XElement catalogue, IEnumerable<string> brands)
    {
        foreach (var line in catalogue.DescendantsAndSelf())
        {
            string[] known = attributes.GetValueOrDefault(line.Name.LocalName) ?? throw source.Error(line, $"there is no <{line.Name}> here, only {string.Join(", ", attributes.Keys)}");
            foreach (var attribute in line.Attributes())
            {
                Refuse(attribute, attribute.Name.LocalName, known, "attribute");
                // Three attributes have a closed set of values; others, such as Key, take any
                // text. Facing="Up" fails with "there is no Facing 'Up', only Left, Right".
                Refuse(attribute, attribute.Value, attribute.Name.LocalName switch
                {
                    "BrandKey" => [.. brands],
                    "Facing" => ["Left", "Right"],
                    "Type" => ["Sticker", "StylizedPage", "Prop", "DressUp"],
                    _ => anything,
                }, attribute.Name.LocalName);
            }
        }

        void Refuse(XAttribute place, string name, string[] known, string what)
        {
            if (known != anything && !known.Contains(name))
            {
                throw source.Error(place, $"there is no {what} '{name}', only {string.Join(", ", known)}");
            }
        }
    }
}
