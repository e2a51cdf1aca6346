/*
 * Shows a method as a button with up to three argument editors. Each editor stores what is typed
 * in its own ParameterValueModel, and a click collects those values and invokes the method. The
 * values stay in the models, so a second click sends them again.
 */
using System.Reflection;

namespace Wrenfield.DebugWindow.UI;

/// <summary>A button that calls a method, with editors for its first arguments. The others have their defaults.</summary>
public sealed class DebugWindowMethod : Component
{
    const int MaxArguments = 3;

    public Text memberLabel = null!;
    public Button button = null!;
    public Template inputFieldTemplate = null!;
    public SceneObject fieldContainer = null!;

    readonly List<(InputFieldContainer Editor, ParameterValueModel Value)> inputs = [];
    IMethodInstance methodInstance = null!;

    public void BindModel(IMethodInstance model)
    {
        methodInstance = model;
        memberLabel.Value = model.MethodDescriptor.GetUserFacingName();
        // Editors are added in parameter order from the first one on, so inputs[i] belongs to
        // parameter i. HandleButtonClick relies on that.
        foreach (var parameter in model.MethodDescriptor.GetParameters().Take(MaxArguments))
        {
            var value = new ParameterValueModel(parameter);
            var editor = inputFieldTemplate.Instantiate(fieldContainer).Get<InputFieldContainer>()!;
            editor.Object.Name = parameter.Name ?? "Argument";
            editor.BindModel(value);
            // The variable value is new in each round, so each handler writes to its own model.
            // The lambda has no name to remove it by, which is why OnTeardown clears the whole
            // event.
            editor.OnUserSet.Add(set => value.Value = set);
            inputs.Add((editor, value));
        }
        button.Clicked.Add(HandleButtonClick);
    }

    protected override void OnTeardown()
    {
        button.Clicked.Clear();
        inputs.ForEach(input => input.Editor.OnUserSet.Clear());
    }

    void HandleButtonClick()
    {
        // Reflection wants one argument for each parameter, also for those without an editor. With
        // five parameters, slots 0 to 2 are then overwritten from the editors, and 3 and 4 keep
        // their default or null.
        object?[] arguments = Array.ConvertAll(methodInstance.MethodDescriptor.GetParameters(), ParseUtilities.GetDefaultOrNull);
        for (int i = 0; i < inputs.Count; i++)
        {
            arguments[i] = inputs[i].Value.Value;
        }
        methodInstance.Invoke(arguments);
    }

    sealed class ParameterValueModel(ParameterInfo parameter) : IValueModel
    {
        static readonly IDebugModifier[] modifiers = [ParseUtilities.SuppressUnhandledTypeWarningModifier];

        /// <summary>
        /// Starts with the parameter's default, so a click without typing sends that.
        /// </summary>
        public object? Value { get; set; } = ParseUtilities.GetDefaultOrNull(parameter);
        public bool IsReadOnly => false;
        public Type ValueType => parameter.ParameterType;
        public IReadOnlyList<IDebugModifier> Modifiers => modifiers;
        public object? GetValue() => Value;
    }
}
