namespace Wrenfield.Announcements;

/// <summary>How the program's version has to stand to the one that an announcement names.</summary>
public enum VersionOperations
{
    Equals,
    GreaterThanOrEquals,
    LessThanOrEquals,
    LessThan,
    GreaterThan,
    NotEquals,
}
