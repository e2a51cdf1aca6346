namespace Wrenfield.UI;

/// <summary>Keeps something within the part of the screen that no notch or rounded corner covers, if need be at one side only.</summary>
public abstract class SafeArea : Component
{
    public enum AffectedDimension { Horizontal = 0, Vertical = 1, All = 2, Left = 3, Right = 4, Top = 5, Bottom = 6 }

    public AffectedDimension dimension = AffectedDimension.All;

    protected Area lastSafeArea;
    protected ScreenOrientation lastOrientation;

    public virtual void ApplySafeArea(Area safeArea) { }

    protected override void OnActivate() => ApplySafeArea(App.Screen.SafeArea);
    protected override void OnTick() => ApplySafeArea(App.Screen.SafeArea);
}
