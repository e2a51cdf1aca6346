namespace Wrenfield.LogUtilities;

/// <summary>The number of the frame, for threads that can't ask the program.</summary>
public interface IFrameCountProvider
{
    int GetFrameCount();
}
