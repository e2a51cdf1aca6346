/*
 * Starts a routine when the rectangle changes; it polls until the window's shape and the reported
 * orientation both say landscape, then raises OnChangeOrientation.
 */
namespace Orvane.UI;

/// <summary>Tells when the layout has settled in landscape after its rectangle changed.</summary>
public sealed class UIOrientationController : Component
{
    public event Action? OnChangeOrientation;

    Routine? waitCheckOrientationEnumerator;

    public void OrientationEventAdd(Action handler) => OnChangeOrientation += handler;
    public void OrientationEventRemove(Action handler) => OnChangeOrientation -= handler;

    /// <summary>
    /// A wide window whose orientation still reads portrait doesn't count as settled.
    /// </summary>
    public bool checkOrientation() => App.Screen.Width > App.Screen.Height && UIOrientationSetup.isLandscape;

    protected override void OnRectChanged() => waitCheckOrientationEnumerator = StartRoutine(Watch());

    protected override void OnTeardown() => StopRoutine(waitCheckOrientationEnumerator);

    IEnumerator Watch()
    {
        // Tested before the first wait, so a layout already in landscape is reported without the
        // delay of 0.1 seconds.
        while (!checkOrientation())
        {
            yield return Wait.Seconds(.1f);
        }
        OnChangeOrientation?.Invoke();
    }
}
