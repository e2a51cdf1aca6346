/*
 * Checks objects against the rules at their fields and collects the reasons for each failure.
 * IsActiveSceneValid finds the objects in the loaded scenes and hands each to TryValidate, which
 * either lets the object judge itself or calls AreSerializedFieldsValid. FormatErrorMessage then
 * makes one log entry out of an object's messages.
 */
using System.Reflection;

namespace Wrenfield.AssetValidation;

/// <summary>Holds what content has made to the rules that stand at its fields.</summary>
public static class Utilities
{
    /// <summary>A field without a rule must only not be empty, if it holds an object or an asset.</summary>
    public static bool AreSerializedFieldsValid(object target, out List<string> errorMessages)
    {
        errorMessages = [];
        foreach (var field in StoredFieldsOf(target))
        {
            var rules = field.GetCustomAttributes<ValidationBaseAttribute>().ToArray();
            // No rule stops the others: a field that breaks two of them adds two messages.
            foreach (var rule in rules)
            {
                if (!rule.ExecuteValidationStrategy(target, field, out string error))
                {
                    errorMessages.Add(error);
                }
            }
            // A value type can't be null, so an int without rules passes here. One rule of its own
            // is enough to take a field out of this check for emptiness.
            if (rules.Length == 0 && !field.FieldType.IsValueType
                && !new RequiredAttribute().OnExecuteValidationStrategy(target, field, out string missing))
            {
                errorMessages.Add(missing);
            }
        }
        return errorMessages.Count == 0;
    }

    public static bool TryValidate(IValidatableBase target, out List<string> errorMessages)
    {
        bool isValid;
        switch (target)
        {
            // Stands first, so that an object with both interfaces is judged by its own IsValid.
            case IValidatable own:
                isValid = own.IsValid(out errorMessages);
                break;
            case IValidatableSerializedFields:
                isValid = AreSerializedFieldsValid(target, out errorMessages);
                break;
            default:
                errorMessages = [$"Unhandled validatable type {target.GetType()}"];
                return false;
        }
        // IValidatableBase.Problems hands on only the messages, so a failure with an empty list
        // would look like success there.
        if (!isValid && errorMessages.Count == 0)
        {
            errorMessages.Add($"Validation failed for {target.GetType()} but no reason was given.");
        }
        return isValid;
    }

    /// <summary>Goes through all loaded scenes, and what is switched off in them.</summary>
    /// <param name="invalidComponents">Takes those that failed.</param>
    public static bool IsActiveSceneValid(List<Component>? invalidComponents, bool logErrors)
    {
        // Cleared first, so that repeated runs don't pile up. The list may be null when only the
        // verdict is wanted; then the cast below isn't evaluated either.
        invalidComponents?.Clear();
        bool isValid = true;
        foreach (var target in App.Current.Scenes.FindAll<IValidatableBase>(inactive: true))
        {
            if (TryValidate(target, out var errors))
            {
                continue;
            }
            isValid = false;
            invalidComponents?.Add((Component)target);
            if (logErrors)
            {
                Log.Error(FormatErrorMessage(target, errors), target);
            }
        }
        return isValid;
    }

    /// <summary>
    /// A component Lock on an object Door with two messages gives "Door:Lock" in bold, "has 2
    /// error(s):" and then one message a line.
    /// </summary>
    public static string FormatErrorMessage(object target, List<string> errorMessages) => errorMessages.Count == 0 ? ""
        : $"<b>{(target as Component)?.Object.Name ?? target.ToString()}:{target.GetType().Name}</b> has {errorMessages.Count} error(s):\n{string.Join('\n', errorMessages)}";

    /// <summary>Has it never been there, or is it gone?</summary>
    internal static bool IsMissing(object? value) =>
        value is null or SceneObject { IsAlive: false } or Component { IsAlive: false } or Texture { IsAlive: false };

    /// <summary>What content can fill in.</summary>
    static IEnumerable<FieldInfo> StoredFieldsOf(object target) =>
        App.Current?.Assets.Types.Find(target.GetType())?.Type.GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(field => !field.IsInitOnly) ?? [];
}
