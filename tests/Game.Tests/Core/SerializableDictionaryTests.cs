/*
 * Writes and reads a SerializableDictionary as a field of a small save object through
 * XmlSerializer. It fixes the layout of the entries, the round trip, and the errors for malformed
 * content. The number that follows the dictionary shows whether reading stopped at the right
 * element.
 */
using System.Xml.Linq;
using System.Xml.Serialization;

namespace Game.Tests.Core;

public class SerializableDictionaryTests
{
    public sealed class Save
    {
        public SerializableDictionary<string, int> Instances = [];
        /// <summary>
        /// Stands behind the dictionary on purpose of the test: were the reader to stop short or
        /// run on, this would not come back as 1.
        /// </summary>
        public int After;
    }

    static readonly XmlSerializer serializer = new(typeof(Save));

    static Save Read(string instances) => (Save)serializer.Deserialize(new StringReader($"<Save>{instances}<After>1</After></Save>"))!;

    [Fact]
    public void Entries_stand_as_items_with_key_and_value()
    {
        var text = new StringWriter();
        // The second key holds characters that XML must escape, so it comes back whole only if
        // they are escaped on writing and restored on reading.
        serializer.Serialize(text, new Save { Instances = { ["bench"] = 2, ["a<b & \"c\""] = -1 }, After = 1 });
        var written = XDocument.Parse(text.ToString()).Root!.Element("Instances")!.Elements().First();
        Assert.Equal("<item><key><string>bench</string></key><value><int>2</int></value></item>", written.ToString(SaveOptions.DisableFormatting));

        var back = (Save)serializer.Deserialize(new StringReader(text.ToString()))!;
        Assert.Equal([new("bench", 2), new("a<b & \"c\"", -1)], back.Instances);
        Assert.Equal(1, back.After);
    }

    [Theory]
    [InlineData("<Instances/>", 0)]
    [InlineData("<Instances>\n</Instances>", 0)]
    [InlineData("<Instances><item><key><string>a</string></key><value><int>0</int></value></item></Instances>", 1)]
    public void Whatever_the_layout_what_follows_is_read_too(string instances, int count)
    {
        var save = Read(instances);
        Assert.Equal((count, 1), (save.Instances.Count, save.After));
    }

    /// <summary>
    /// In order: a key given twice, an unknown element, an entry without a key, and a value that is
    /// no number. XmlSerializer wraps what goes wrong while reading in InvalidOperationException,
    /// so one type covers them all.
    /// </summary>
    [Theory]
    [InlineData("<item><key><string>a</string></key><value><int>0</int></value></item><item><key><string>a</string></key><value><int>1</int></value></item>")]
    [InlineData("<entry/>")]
    [InlineData("<item><value><int>0</int></value></item>")]
    [InlineData("<item><key><string>a</string></key><value><int>many</int></value></item>")]
    public void Anything_unexpected_is_an_error(string items) =>
        Assert.Throws<InvalidOperationException>(() => Read($"<Instances>{items}</Instances>"));
}
