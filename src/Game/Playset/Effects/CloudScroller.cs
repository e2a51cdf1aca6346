namespace Orvane.Playset;

/// <summary>Lets clouds drift: their pattern and a second one that thins them out, each at its own speed.</summary>
public class CloudScroller : Component
{
    const string Pattern = "_CloudPattern_TilingOffset", Interference = "_CloudInterference_TilingOffset";

    /// <summary>Shares of a tile in a second.</summary>
    public Vector2 patternScrollSpeed, interferenceScrollSpeed;

    Properties material = null!;

    protected override void OnCreate() => material = Object.Get<Renderer>()!.Own.Properties;

    /// <summary>In time with all that sways: the sky is wide, and in the steps between it need not be drawn.</summary>
    protected override void OnTick()
    {
        if (App.Clock.Step % Sway.StepsBetween == 0)
        {
            Scroll(Pattern, patternScrollSpeed);
            Scroll(Interference, interferenceScrollSpeed);
        }
    }

    void Scroll(string name, Vector2 speed)
    {
        var place = material.GetVector(name);
        place.SetZW((place.ZW() + speed * (App.Clock.Delta * Sway.StepsBetween)).Loop(place.XY()));
        material.Set(name, place);
    }
}
