/*
 * Names the ways up a screen can stand, and gives each one a bit of its own: LandscapeLeft, value
 * 2, becomes 1 << 2 = 4.
 */
namespace Engine;

public enum ScreenOrientation { Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight }

[Flags]
public enum ScreenOrientations
{
    Portrait = 1 << ScreenOrientation.Portrait,
    PortraitUpsideDown = 1 << ScreenOrientation.PortraitUpsideDown,
    LandscapeLeft = 1 << ScreenOrientation.LandscapeLeft,
    LandscapeRight = 1 << ScreenOrientation.LandscapeRight,
    All = Portrait | PortraitUpsideDown | LandscapeLeft | LandscapeRight,
}
