using Wrenfield.DebugWindow.Attributes;
using Wrenfield.DebugWindow.Models;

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
            slider.Changed.Add(_ => Set(new Color(red.Value, green.Value, blue.Value, fixedAlphaValue ?? alpha.Value)));
        }
    }

    protected override bool TryBindValueModel()
    {
        if (ValueModel.ValueType != typeof(Color))
        {
            return false;
        }
        fixedAlphaValue = ValueModel.TryGetModifier<IFixedAlpha>(out var opacity) ? opacity.Alpha : null;
        alpha.Object.ActiveSelf = fixedAlphaValue == null;
        UpdateDisplayValue();
        return true;
    }

    public override void UpdateDisplayValue()
    {
        if (ValueModel.GetValue() is not Color color)
        {
            return;
        }
        preview.Color = color;
        red.SetSilently(color.R);
        green.SetSilently(color.G);
        blue.SetSilently(color.B);
        alpha.SetSilently(color.A);
        hexValue.Value = $"#{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}{Byte(color.A):X2}";

        static int Byte(float channel) => (int)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
    }
}
