using System.Text;
using System.Xml.Linq;

namespace Orvane.Data;

public sealed partial class PlaysetSaveManager
{
    /// <summary>What the child has placed in one playset.</summary>
    public sealed class PlaysetSave(string playsetID)
    {
        public string playsetID { get; } = playsetID;
        public readonly List<PlaysetSaveUnit> stickers = [];
        public readonly List<PlaysetSaveUnit> props = [];

        /// <summary>
        /// For each sticker the number that its next item gets. It only grows, so that no two items are ever mistaken for each other.
        /// </summary>
        public readonly SerializableDictionary<string, int> instanceDict = [];

        /// <summary>The items of this run.</summary>
        public readonly Dictionary<string, List<SceneObject>> sceneObjects = [];

        /// <summary>A file that can't be read stands aside afterwards, and the playset begins empty.</summary>
        public static PlaysetSave LoadPlayset(string playsetID) =>
            App.Current.Files.Read(PathOf(playsetID), file => Parse(playsetID, file)) ?? new PlaysetSave(playsetID);

        /// <summary>What was given to the disk last.</summary>
        XElement? latest;

        /// <summary>Another program holds the file. The stage is empty, but not for the child.</summary>
        public bool IsLocked => App.Current.Files.IsLocked(PathOf(playsetID));

        /// <returns>Whether the file stands.</returns>
        public Task<bool> SavePlayset()
        {
            var instances = new XElement("Instances");
            using (var writer = instances.CreateWriter())
            {
                instanceDict.WriteXml(writer);
            }
            var root = new XElement("PlaysetSave", new XAttribute("PlaysetID", playsetID),
                new XElement("Stickers", stickers.Select(u => u.Write())),
                new XElement("Props", props.Select(u => u.Write())),
                instances);
            if (XNode.DeepEquals(root, latest))
            {
                return App.Current.Files.Stands(PathOf(playsetID));
            }
            latest = root;
            return Write(root);
        }

        async Task<bool> Write(XElement root)
        {
            bool stands = await App.Current.Files.Write(PathOf(playsetID), () => XmlFile.Write(root, Encoding.ASCII));
            if (!stands && await App.Current.Files.Stands(PathOf(playsetID)) && latest == root)
            {
                latest = null;      // refused and not owed: nobody but the next save tries it again
            }
            return stands;
        }

        public void AddSaveUnit(PlaysetSaveUnit unit, bool isProp) => (isProp ? props : stickers).Add(unit);

        public void RemoveSaveUnit(PlaysetSaveUnit unit)
        {
            stickers.Remove(unit);
            props.Remove(unit);
        }

        public static string Folder => Path.Combine(App.Current.DataFolder, "PlaysetSaves");

        static string PathOf(string playsetID) => Path.Combine(Folder, playsetID + ".xml");

        /// <summary>The id asked for holds, whatever the file says: a copied file must not lead later saves to another one.</summary>
        static PlaysetSave Parse(string playsetID, byte[] file)
        {
            var root = XmlFile.Read(new MemoryStream(file), "PlaysetSave");
            var save = new PlaysetSave(playsetID);
            save.stickers.AddRange(Units("Stickers").Where(u => u.position != null || u.slotID != null));
            save.props.AddRange(Units("Props"));
            foreach (var (sticker, count) in root.Elements("Instances").Elements("item")
                .ReadEach(item => Tuple.Create(item.Element("key")!.Value, (int)item.Element("value")!)))
            {
                save.instanceDict[sticker] = count;
            }
            // a file without its counters would give a number out again, and a hat would find the wrong head
            foreach (var (sticker, instance) in save.stickers.Concat(save.props).Select(u => u.instanceID))
            {
                save.instanceDict[sticker] = Math.Max(save.instanceDict.GetValueOrDefault(sticker), instance + 1);
            }
            return save;

            IEnumerable<PlaysetSaveUnit> Units(string list) => root.Elements(list).Elements("SaveUnit").ReadEach(PlaysetSaveUnit.Read);
        }
    }
}
