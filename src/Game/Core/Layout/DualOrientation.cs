/*
 * Compares the window's sides at each tick and activates one object while deactivating the other;
 * either may be left unset.
 */
namespace Orvane.UI;

/// <summary>Shows one of two objects, by the window's shape.</summary>
public sealed class DualOrientation : Component
{
    public SceneObject? portrait;
    public SceneObject? landScape;

    protected override void OnTick()
    {
        // A square window, say 800 by 800, counts as landscape.
        bool tall = App.Screen.Height > App.Screen.Width;
        if (portrait != null)
        {
            portrait.ActiveSelf = tall;
        }
        if (landScape != null)
        {
            landScape.ActiveSelf = !tall;
        }
    }
}
