namespace Orvane.Debugging;

/// <summary>Gives a colour to a material in each of its three scopes, to show whom that reaches.</summary>
public sealed class MaterialScopes : Component
{
    public Renderer Sharing = null!, Owning = null!, Overriding = null!;
    public Color[] Colors = [Color.White];

    int turn;

    public void TintShared() => Tint(Sharing.Shared!.Properties);
    public void TintOwn() => Tint(Owning.Own.Properties);
    public void TintOverrides() => Tint(Overriding.Overrides);

    void Tint(Properties scope) => scope.Set("_Color", Colors[turn++ % Colors.Length]);
}
