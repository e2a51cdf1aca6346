namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>Where on the belt a target is: on a straight run, or on its way round a wheel.</summary>
public enum ZumbroltTargetState { Top = 0, RotatingRight = 1, RotatingLeft = 2 }
