namespace Wrenfield.UI;

/// <summary>Keeps something within the part of the screen that no notch or rounded corner covers.</summary>
public abstract class SafeArea : Component
{
    public enum AffectedDimension { Horizontal = 0, Vertical = 1, All = 2 }

    public AffectedDimension dimension = AffectedDimension.All;

    protected Area lastSafeArea;

    public abstract void ApplySafeArea(Area safeArea);

    protected override void OnActivate() => ApplySafeArea(App.Screen.SafeArea);
    protected override void OnTick() => ApplySafeArea(App.Screen.SafeArea);
}
