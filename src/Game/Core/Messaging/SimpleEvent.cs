namespace Wrenfield.Messaging.EventSystem;

/// <summary>What listeners of a channel's events get.</summary>
public class SimpleEvent(object? data = null) : SimpleBroadcast(0, data);
