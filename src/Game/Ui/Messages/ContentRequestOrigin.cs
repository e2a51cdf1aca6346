/*
 * Travels with a ContentRequestBroadcast; FromContentId copies it in without reading it.
 */
namespace Orvane.UI;

public enum ContentRequestOrigin { Announcement, DeepLink, Other }
