namespace Orvane.Playset.Mistwold;

/// <summary>
/// Lets a picture drift over its surface: the faster, the further from the middle of the world that stands, and the other way left of it.
/// </summary>
public sealed class TextureScroller : Component
{
    public string texture_name = "_MainTex";

    /// <summary>Pictures a second, one unit right of the middle.</summary>
    public Vector2 speed;

    Material? material;
    Vector2 current_offset;

    protected override void OnBegin() => material = Object.Get<Renderer>()?.Own;

    protected override void OnTick()
    {
        if (material != null && Sway.IsTurn)
        {
            current_offset = (current_offset + speed * Sway.Delta * Transform.WorldPosition.X).Loop(Vector2.One);
            material.Properties.SetOffset(texture_name, current_offset);
        }
    }
}
