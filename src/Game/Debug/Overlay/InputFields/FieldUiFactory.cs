/*
 * Picks a template by the value's type and modifiers and creates the editor from it. The caller
 * still has to bind the model.
 */
namespace Wrenfield.DebugWindow.UI;

/// <summary>Knows which editor fits a value.</summary>
public sealed class FieldUiFactory
{
    static readonly HashSet<Type> FullySupportedTypes =
        [typeof(bool), typeof(int), typeof(long), typeof(float), typeof(double), typeof(string), typeof(Color), typeof(Color32)];

    public Template textFieldTemplate = null!, sliderFieldTemplate = null!, toggleFieldTemplate = null!, colorFieldTemplate = null!;

    /// <summary>Others are shown, but can't be written back.</summary>
    public static bool HasFullSupportForType(Type type) => FullySupportedTypes.Contains(type);

    public IInputField CreateInputFieldForValue(IValueModel valueModel, SceneObject parent)
    {
        var type = valueModel.ValueType;
        // The order decides when several cases fit. IShowAsString beats the type, so a bool with
        // it gets a text field. A slider config comes last, so a bool with one still gets a
        // toggle, while an int gets a slider, or a text field without the config.
        var template = type == typeof(string) || valueModel.HasModifier<IShowAsString>() ? textFieldTemplate
            : type == typeof(bool) ? toggleFieldTemplate
            : type == typeof(Color) || type == typeof(Color32) ? colorFieldTemplate
            : valueModel.HasModifier<ISliderConfig>() ? sliderFieldTemplate
            : textFieldTemplate;
        return template.Instantiate(parent).Get<BaseInputField>()!;
    }
}
