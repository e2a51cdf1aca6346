namespace Wrenfield.Messaging;

/// <summary>Lets a debugging tool watch the events: called with null when listeners change, and with each listener after it ran.</summary>
public static class MessagingExplorerHelper
{
    public static Action<Action<SimpleEvent?>?>? m_ActionCaller;
}
