namespace Orvane.Inputs;

/// <summary>A target that keeps the release to itself: the other targets of its object don't hear it. Placed stickers are such.</summary>
public interface ISoleReleaseTarget : IOrvaneRaycastTarget;
