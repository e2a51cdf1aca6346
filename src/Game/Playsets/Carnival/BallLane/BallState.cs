namespace Orvane.Playset.CubbyhillCarnival.JibberBall;

/// <summary>How the lane's ball is moved: by hand, or by gravity while it bounces.</summary>
public enum BallState { Ready = 0, Rolling = 1, Flying = 2, Bouncing = 3, Hidden = 4 }
