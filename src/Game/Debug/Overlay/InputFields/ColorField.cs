/*
 * Edits a Color or Color32 through sliders, with a preview and a hex line that is only for
 * reading. Moving a slider builds a whole new colour and passes it to Set.
 */
namespace Wrenfield.DebugWindow.UI.InputFields;

/// <summary>A colour by its four channels.</summary>
public sealed class ColorField : BaseInputField
{
    public Image preview = null!;
    public TextInput hexValue = null!;
    public Slider red = null!, green = null!, blue = null!, alpha = null!;

    float? fixedAlphaValue;

    public override bool IsUserEditing => false;

    protected override void OnCreate()
    {
        hexValue.IsReadOnly = true;
        foreach (var slider in (Slider[])[red, green, blue, alpha])
        {
            slider.Changed.Add(ValueChangedEvent);
        }
    }

    protected override bool TryBindValueModel()
    {
        if (ValueModel.ValueType != typeof(Color) && ValueModel.ValueType != typeof(Color32))
        {
            return false;
        }
        // With a fixed alpha of 0.5 the alpha slider is hidden, and every colour the user sets
        // carries 0.5.
        fixedAlphaValue = ValueModel.TryGetModifier<IFixedAlpha>(out var opacity) ? opacity.Alpha : null;
        alpha.Object.ActiveSelf = fixedAlphaValue == null;
        UpdateDisplayValue();
        return true;
    }

    public override void UpdateDisplayValue()
    {
        Color color;
        switch (ValueModel.GetValue())
        {
            case Color fine: color = fine; break;
            case Color32 bytes: color = bytes; break;
            // A failed read can give null; the last colour then stays on display.
            default: return;
        }
        preview.Color = color;
        red.SetSilently(color.R);
        green.SetSilently(color.G);
        blue.SetSilently(color.B);
        alpha.SetSilently(color.A);
        hexValue.Value = ((Color32)color).ToString();
    }

    void ValueChangedEvent(float _)
    {
        var color = new Color(red.Value, green.Value, blue.Value, fixedAlphaValue ?? alpha.Value);
        // The boxed type must be exactly the member's, since CanSetWith refuses a Color for a
        // Color32. Without the cast to object, the conditional could convert the Color32 back to
        // Color before boxing it.
        Set(ValueModel.ValueType == typeof(Color32) ? (object)(Color32)color : color);
    }
}
