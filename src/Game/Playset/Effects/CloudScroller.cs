namespace Orvane.Playset;

/// <summary>Lets clouds drift: their pattern and a second one that thins them out, each at its own speed.</summary>
public class CloudScroller : Component
{
    const string patternTilingOffsetId = "_CloudPattern_TilingOffset", interferenceTilingOffsetId = "_CloudInterference_TilingOffset";

    /// <summary>Shares of a tile in a second.</summary>
    public Vector2 patternScrollSpeed, interferenceScrollSpeed;

    Properties material = null!;

    protected override void OnCreate() => material = Object.Get<Renderer>()!.Own.Properties;

    protected override void OnTick()
    {
        if (Sway.IsTurn)
        {
            Scroll(patternTilingOffsetId, patternScrollSpeed);
            Scroll(interferenceTilingOffsetId, interferenceScrollSpeed);
        }
    }

    void Scroll(string name, Vector2 speed)
    {
        var place = material.GetVector(name);
        place.SetZW((place.ZW() + speed * Sway.Delta).Loop(place.XY()));
        material.Set(name, place);
    }
}
