namespace Orvane.Playset.Mistwold;

/// <summary>What the stones, their wonders, the giant and the boat tell each other. None of it carries anything.</summary>
public sealed class MistwoldEvent : SimpleEvent
{
    public static readonly string ChannelName = "Mistwold";
    public static readonly int
        RewardFinished = MessagingManager.Hash("Mistwold_RewardFinished"),
        TornadoEvent = MessagingManager.Hash("Mistwold_TornadoEvent"),
        EarthEvent = MessagingManager.Hash("Mistwold_EarthEvent"),
        WaterEvent = MessagingManager.Hash("Mistwold_WaterEvent"),
        FireEvent = MessagingManager.Hash("Mistwold_FireEvent"),
        BoatEvent = MessagingManager.Hash("Mistwold_BoatEvent");

    internal static void Send(int id) => MessagingManager.Instance.DispatchEvent(ChannelName, id);

    /// <summary>The listener goes with the scene, when the stones clear the channel.</summary>
    internal static void Listen(int id, Action answer) => MessagingManager.Instance.RegisterEvent(ChannelName, id, _ => answer());
}
