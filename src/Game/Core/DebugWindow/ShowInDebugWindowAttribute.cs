namespace Wrenfield.DebugWindow.Attributes;

// The annotations that members of any subsystem can bear. In a family's program nobody reads them.

/// <summary>Testers see this member of every object in the scene, or the static one of its class.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class ShowInDebugWindowAttribute : Attribute, IDebugInfo;

/// <summary>A fact about the program or the machine.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class AppInfoAttribute : Attribute, IDebugInfo;

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class CustomNameAttribute(string name) : Attribute, ICustomName { public string Name => name; }

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class FixedAlphaAttribute(float alpha) : Attribute, IFixedAlpha { public float Alpha => alpha; }

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class ShowAsListAttribute : Attribute, IShowAsList;

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class ShowAsStringAttribute : Attribute, IShowAsString;

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public class UpdateEveryAttribute(float periodSeconds) : Attribute, IPeriodicUpdateConfig { public float PeriodSeconds => periodSeconds; }

public sealed class UpdateEverySecond() : UpdateEveryAttribute(1);

public sealed class UpdateOften() : UpdateEveryAttribute(.15f);

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class SliderAttribute(float min, float max) : Attribute, ISliderConfig
{
    public float Min => min;
    public float Max => max;
}
