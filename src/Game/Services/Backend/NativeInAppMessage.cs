namespace Backend.Wrenfield;

/// <summary>A message that the backend shows over the program.</summary>
/// <param name="AgeGate">What it leads to is for grown-ups.</param>
public sealed record NativeInAppMessage(string MessageID, string CampaignName, bool RenderAsTestMessage,
    string Type, string TriggerType, bool AgeGate, string ActionText, string ActionURL);
