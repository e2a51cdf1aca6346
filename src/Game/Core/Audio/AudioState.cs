namespace Orvane.Audio;

/// <summary>States of the whole mixer. Each name is that of a snapshot.</summary>
public enum AudioState
{
    On = 0,
    Off = 1,
    Silent = 2,
}
