/*
 * Couples a slider with a TextField on the same model. Both report through this editor's
 * UserChangedValue: the slider after conversion from float to the member's type, the text field
 * with a value it has already parsed.
 */
namespace Wrenfield.DebugWindow.UI.InputFields;

/// <summary>A number between two ends, with a line to type it in. A number beyond the ends stays as it is until somebody moves the handle.</summary>
public sealed class SliderField : BaseInputField
{
    public TextField textField = null!;
    public Slider sliderField = null!;

    public override bool IsUserEditing => textField.IsUserEditing;

    protected override bool TryBindValueModel()
    {
        if (ValueModel.TryGetModifier<ISliderConfig>(out var range))
        {
            (sliderField.Minimum, sliderField.Maximum) = (range.Min, range.Max);
        }
        sliderField.WholeNumbers = ValueModel.ValueType == typeof(int) || ValueModel.ValueType == typeof(long);
        sliderField.Changed.Clear();
        sliderField.Changed.Add(OnSliderChanged);
        textField.BindValueModel(ValueModel);
        // Added after the binding, which gives the text field a new listener list.
        textField.UserChangedValue.Add(OnTextChanged);
        UpdateDisplayValue();
        return true;
    }

    public override void UpdateDisplayValue()
    {
        object? value = ValueModel.GetValue();
        if (ParseUtilities.TryParseNumericAsFloat(value, out float number))
        {
            // SetSilently keeps a mere display from passing as a user's move. The text field reads
            // the model itself, so it shows a number beyond the ends as it is.
            sliderField.SetSilently(number);
            textField.UpdateDisplayValue();
        }
        else
        {
            Log.Error($"Could not parse {value}[{ValueModel.ValueType.Name}] as float");
        }
    }

    /// <summary>
    /// Set is not needed here: the text field has already turned back changes to a read-only value.
    /// </summary>
    void OnTextChanged(object? value) => UserChangedValue.Call(value);

    void OnSliderChanged(float newValue)
    {
        // The slider only knows floats. An int member needs a boxed int, or CanSetWith would
        // refuse the write.
        if (ParseUtilities.TryParseFloatAsNumeric(newValue, ValueModel.ValueType, out object? value))
        {
            Set(value);
        }
        else
        {
            Log.Error($"Could not convert from float to {ValueModel.ValueType}");
        }
    }
}
