namespace Orvane.Playset.CubbyhillCarnival.JibberBall;

/// <summary>Where a finger has touched the ball.</summary>
public enum BallTapPosition { Left = 0, Right = 1, Center = 2 }
