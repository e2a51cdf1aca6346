namespace Orvane.Debugging;

/// <summary>Puts a shader over the whole picture, and takes it off again.</summary>
public sealed class EffectSwitch : Component
{
    public CameraEffect Effect = null!;

    public void Flip() => Effect.Enabled = !Effect.Enabled;
}
