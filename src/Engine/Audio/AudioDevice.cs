using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// The loudspeaker. A thread of its own mixes a little ahead of what is heard: long enough that neither a busy machine
/// nor the runtime's cleaning up leaves a gap, short enough that a tap is heard at once.
/// </summary>
public sealed unsafe class AudioDevice : IDisposable
{
    const int FrameSize = 2 * sizeof(float);
    const int Piece = 256, Ahead = 2048;            // frames; 46 ms ahead, of which half is played before the next mixing

    readonly Audio audio;
    readonly SDL_AudioStream* stream;
    readonly Thread? thread;
    volatile bool closing;

    /// <summary>Without a device the program runs on silently.</summary>
    public AudioDevice(Audio audio)
    {
        this.audio = audio;
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "512"u8);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Audio.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        }
        if (stream == null)
        {
            Log.Info($"AudioDevice::Open - no sound here: {SDL_GetError()}");
            return;
        }
        audio.HasDevice = true;
        thread = new Thread(Feed) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.Highest };
        thread.Start();
        SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>Lets what sounds fade out first.</summary>
    public void Dispose()
    {
        if (thread != null)
        {
            audio.SetPaused(true);
            closing = true;
            thread.Join();
            audio.HasDevice = false;
            SDL_DestroyAudioStream(stream);
        }
    }

    void Feed()
    {
        float* samples = stackalloc float[Piece * 2];
        while (true)
        {
            int waiting = SDL_GetAudioStreamQueued(stream) / FrameSize;
            if (waiting < Ahead && audio.Mix(new Span<float>(samples, Piece * 2)))
            {
                SDL_PutAudioStreamData(stream, (nint)samples, Piece * FrameSize);
                continue;
            }
            if (closing && waiting == 0)
            {
                return;
            }
            Thread.Sleep(1000 * Ahead / 2 / Audio.Rate);        // waking costs more than mixing
        }
    }
}
