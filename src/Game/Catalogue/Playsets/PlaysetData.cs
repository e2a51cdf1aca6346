/*
 * Reads one playset from the XML of the old table. PlaysetManifest calls Read for each PlaysetData
 * element, and PlaysetManifestSO then copies the user's values over the catalogue's playset with
 * the same ID.
 */
using System.Xml.Linq;

namespace Orvane.Data;

/// <summary>A playset of the table that earlier versions kept as a file.</summary>
public sealed class PlaysetData : PlaysetRecord
{
    internal static PlaysetData Read(XElement element)
    {
        // The new record supplies the defaults: without ColoringPagesForUnlock the value stays -1,
        // and without StickerScale it stays 1. UpdateWithUserData copies these defaults as well,
        // not just what the file named.
        var read = new PlaysetData();
        read.playsetID = (string?)element.Attribute("ID") ?? read.playsetID;
        read.playsetTemplate = (string?)element.Element("Template") ?? read.playsetTemplate;
        read.baseTemplate = (string?)element.Element("BaseTemplate") ?? read.baseTemplate;
        read.interactableTemplates = (string?)element.Element("InteractableTemplates") ?? read.interactableTemplates;
        read.playsetUIImage = (string?)element.Element("UIImage") ?? read.playsetUIImage;
        read.musicChannel = (string?)element.Element("MusicChannel") ?? read.musicChannel;
        read.isFree = (bool?)element.Attribute("Free") ?? read.isFree;
        read.isLocked = (bool?)element.Attribute("Locked") ?? read.isLocked;
        read.coloringPagesForUnlock = (int?)element.Attribute("ColoringPagesForUnlock") ?? read.coloringPagesForUnlock;
        read.isNew = (bool?)element.Attribute("IsNew") ?? read.isNew;
        read.HasAddonScene = (bool?)element.Attribute("HasAddonScene") ?? read.HasAddonScene;
        read.HasTutorial = (bool?)element.Attribute("HasTutorial") ?? read.HasTutorial;
        read.StickerScale = (float?)element.Attribute("StickerScale") ?? read.StickerScale;
        // Only a missing element keeps "Core/"; one that is there but empty gives empty text.
        read.EmbeddedPath = (string?)element.Element("EmbeddedPath") ?? read.EmbeddedPath;
        return read;
    }
}
