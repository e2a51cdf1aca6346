namespace Wrenfield.CloudSaving.API;

/// <summary>Which version of a record stays: the one held so far, or the other.</summary>
public enum ConflictChoice { Current, Incoming }
