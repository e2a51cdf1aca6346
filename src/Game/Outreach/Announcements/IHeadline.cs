namespace Wrenfield.Announcements;

public interface IHeadline
{
    string Text { get; }

    /// <summary>As web pages write it.</summary>
    string Color { get; }
}
