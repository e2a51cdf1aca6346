/*
 * Copies one GateProperties value into the texts and images of a gate. Nothing is kept of the
 * value, so a later change to the properties shows only after another call of Show.
 */
namespace Orvane.Outreach;

/// <summary>Gives a gate its words and colours.</summary>
public sealed class GateLook : Component
{
    public Text title = null!, instruction = null!, finePrint = null!;
    public Text[] dashes = [];
    public Image top = null!, bottom = null!, border = null!;

    public void Show(GateProperties look)
    {
        (title.Value, title.Color) = (look.TitleText, look.TextColor);
        (instruction.Value, instruction.Color) = (look.InstructionText, look.TextColor);
        (finePrint.Value, finePrint.Color) = (look.FinePrintText, look.FinePrintColor);
        // All dashes share one colour, however many there are; an empty array is simply passed
        // over.
        Array.ForEach(dashes, dash => dash.Color = look.DashColor);
        (top.Color, bottom.Color, border.Color) = (look.GradientTopColor, look.GradientBottomColor, look.BorderColor);
        border.Enabled = !look.RemoveInnerBorder;
    }
}
