using Orvane.Audio;
using Orvane.Data;
using Orvane.UI;
using Wrenfield.Messaging;

namespace Orvane.Menus;

/// <summary>What a playset's scene has to be told when it opens.</summary>
public static class WayToPlayset
{
    /// <returns>The scene to show.</returns>
    public static string Queue(PlaysetAssetData playset)
    {
        MessagingManager.Instance.ClearChannel(PlaysetNavigationBroadcast.channel);
        MessagingManager.Instance.QueueMessage(PlaysetNavigationBroadcast.channel,
            new PlaysetNavigationBroadcast { templateId = playset.playsetID, ipHighlightId = playset.ipHighlightId });
        return playset.sceneName == "" ? SceneNames.Playset : playset.sceneName;
    }

    /// <summary>Opens it without the menu, as its developers do.</summary>
    /// <param name="folder">Its folder in the content.</param>
    public static string? QueueDirectly(string folder)
    {
        if (App.Current.Assets.Load<PlaysetAssetData>($"Data/{folder}/playset") is not { } playset)
        {
            return null;
        }
        MenuServices.AudioService?.PlayMusic(playset.musicChannel);
        return Queue(playset);
    }
}
