namespace Wrenfield.Messaging.QueuedMessage;

/// <summary>A queued record without fields of its own.</summary>
public class SimpleMessage : SimpleBroadcast;
