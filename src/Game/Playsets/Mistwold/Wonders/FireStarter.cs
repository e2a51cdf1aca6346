namespace Orvane.Playset.Mistwold;

/// <summary>The little fire. It needs the mode "Loop", or its second run would end at once.</summary>
public sealed class FireStarter : RewardPathFollower;
