namespace Wrenfield.DebugWindow.Attributes;

// What an annotation can say about a member in the window for testers. The window asks only for these, so that a project can bring annotations of its own.

/// <summary>Puts a member into a tab.</summary>
public interface IDebugInfo;

/// <summary>Changes how a member is shown.</summary>
public interface IDebugModifier;

public interface ICustomName : IDebugModifier { string Name { get; } }

/// <summary>A colour whose opacity is not for choosing.</summary>
public interface IFixedAlpha : IDebugModifier { float Alpha { get; } }

/// <summary>Something that can be gone through shows its items.</summary>
public interface IShowAsList : IDebugModifier;

/// <summary>It is known that this kind of value has no editor.</summary>
public interface ISuppressUnhandledTypeWarningModifier : IDebugModifier;

/// <summary>Is edited as a text, whatever it is.</summary>
public interface IShowAsString : ISuppressUnhandledTypeWarningModifier;

/// <summary>Seconds on the wall until the value is looked up again.</summary>
public interface IPeriodicUpdateConfig : IDebugModifier { float PeriodSeconds { get; } }

public interface ISliderConfig : IDebugModifier
{
    float Min { get; }
    float Max { get; }
}
