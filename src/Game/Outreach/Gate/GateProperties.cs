/*
 * Holds the look of a gate as a value that can't change once it is made. Each property starts with
 * a default, so a caller names only what differs, in an initializer or a with expression.
 */
namespace Orvane.Outreach;

/// <summary>The words and colours of the gate for links.</summary>
public readonly record struct GateProperties
{
    /// <summary>
    /// The initializers below run only through a constructor. default(GateProperties) skips them
    /// and leaves the texts null, so write new() instead.
    /// </summary>
    public GateProperties() { }

    public string TitleText { get; init; } = LocalisedTexts.ParentGate.pg_title;
    public string InstructionText { get; init; } = LocalisedTexts.ParentGate.pg_description;
    public string FinePrintText { get; init; } = LocalisedTexts.ParentGate.pg_safe_information;
    public Color TextColor { get; init; } = Color.Parse("#0a6382");
    public Color FinePrintColor { get; init; } = Color.Parse("#708f9c");

    /// <summary>The places of the digits.</summary>
    public Color DashColor { get; init; } = Color.Parse("#21d6eb");
    public Color GradientTopColor { get; init; } = Color.Parse("#21d6eb");
    public Color GradientBottomColor { get; init; } = Color.Parse("#17c7e1");
    public Color BorderColor { get; init; } = Color.White;
    public bool RemoveInnerBorder { get; init; }
}
