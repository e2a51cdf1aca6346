namespace Orvane.UI.Common;

/// <summary>How a scene reads what the one before it left.</summary>
public static class MessagingManagerHelper
{
    /// <summary>Takes the oldest record. null when there is none, or when it is of another class.</summary>
    public static T? DequeueMessage<T>(string name) where T : SimpleBroadcast
    {
        try
        {
            return MessagingManager.Instance.DequeueMessage(name) as T;
        }
        catch (InvalidOperationException error)
        {
            Log.Warning($"No message of type ({typeof(T).FullName}) found for channel ({name}) error ({error.Message})");
            return null;
        }
    }

    /// <summary>Takes the oldest record and clears the whole channel: newer records and all listeners go.</summary>
    public static T? TryGetMessageAndClear<T>(string name) where T : SimpleBroadcast
    {
        var message = MessagingManager.Instance.HasQueueItems(name) ? DequeueMessage<T>(name) : null;
        MessagingManager.Instance.ClearChannel(name);
        return message;
    }
}
