namespace Orvane;

/// <summary>
/// Mirrors its object while the language is read from the right: a page then begins at its right side. Texts stay readable by themselves;
/// a picture that has a left and a right, as a photograph, gets one of its own, which turns it back.
/// </summary>
public sealed class ReadingSide : Component
{
    internal void Show()
    {
        var scale = Transform.Scale;
        Transform.Scale = scale with { X = MathF.Abs(scale.X) * (App.Fonts.IsRightToLeft ? -1 : 1) };
        foreach (var text in Object.GetAllBelow<Text>())
        {
            text.Redraw();      // it stands at the other side of its rectangle now
        }
    }

    protected override void OnActivate() => Show();
}
