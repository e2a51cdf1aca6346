using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// The loudspeaker. A thread of its own mixes a little ahead of what is heard: long enough that neither a busy machine
/// nor the runtime's cleaning up leaves a gap, short enough that a tap is heard at once. All that may hang with the system's
/// sound server happens on that thread too; meanwhile the program runs on silently.
/// </summary>
public sealed unsafe class AudioDevice : IDisposable
{
    const int FrameSize = 2 * sizeof(float);
    const int Piece = 256, Ahead = 2048;            // frames; 46 ms ahead, of which half is played before the next mixing

    /// <summary>A server that starts again must be there first: whoever comes before it takes the loudspeaker away from it.</summary>
    const int MillisecondsToReturn = 5000;

    /// <summary>Some servers need more than one second until they begin.</summary>
    const int MillisecondsToStandStill = 3000;
    const int MostMillisecondsToFade = 500;

    readonly Audio audio;
    readonly Thread thread;
    readonly ManualResetEventSlim closing = new();
    string complaint = "";

    public AudioDevice(Audio audio)
    {
        this.audio = audio;
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "512"u8);
        thread = new Thread(Run) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.Highest };
        thread.Start();
    }

    /// <summary>Lets what sounds fade out first, if anything is still played.</summary>
    public void Dispose()
    {
        audio.SetPaused(true);
        closing.Set();
        thread.Join(MostMillisecondsToFade);
    }

    /// <summary>Opens the loudspeaker, and again whenever it is lost.</summary>
    void Run()
    {
        do
        {
            var stream = Open();
            if (stream != null)
            {
                audio.HasDevice = true;
                Feed(stream);
                audio.HasDevice = false;
                SDL_DestroyAudioStream(stream);
            }
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
        while (!closing.Wait(MillisecondsToReturn));
    }

    SDL_AudioStream* Open()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Audio.Rate };
        var stream = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)
            ? SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0) : null;
        if (stream != null)
        {
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, SDL_GetCurrentAudioDriver());        // the way back is the same
            SDL_ResumeAudioStreamDevice(stream);
        }
        else if (complaint != (complaint = SDL_GetError() ?? ""))
        {
            Log.Info($"AudioDevice::Open - no sound here: {complaint}");
        }
        return stream;
    }

    /// <summary>Until the program ends or the device is lost.</summary>
    void Feed(SDL_AudioStream* stream)
    {
        float* samples = stackalloc float[Piece * 2];
        long nextLook = Environment.TickCount64 + MillisecondsToStandStill;
        bool moves = false;
        while (true)
        {
            int waiting = SDL_GetAudioStreamQueued(stream) / FrameSize;
            if (waiting < Ahead && audio.Mix(new Span<float>(samples, Piece * 2)))
            {
                SDL_PutAudioStreamData(stream, (nint)samples, Piece * FrameSize);
                moves = true;
                continue;
            }
            if (closing.IsSet && waiting == 0)
            {
                return;
            }
            if (Environment.TickCount64 > nextLook)
            {
                if (!moves && waiting > 0 || !IsThere(stream))
                {
                    Log.Info("AudioDevice::Feed - the sound has stopped, so it is opened anew");
                    return;
                }
                (nextLook, moves) = (Environment.TickCount64 + MillisecondsToStandStill, false);
            }
            Thread.Sleep(1000 * Ahead / 2 / Audio.Rate);        // waking costs more than mixing
        }
    }

    /// <summary>Some sound is still taken when its device has gone, and nobody hears it.</summary>
    static bool IsThere(SDL_AudioStream* stream)
    {
        string? name = SDL_GetAudioDeviceName(SDL_GetAudioStreamDevice(stream));
        using var devices = SDL_GetAudioPlaybackDevices();
        for (int i = 0; i < devices?.Count; i++)
        {
            if (SDL_GetAudioDeviceName(devices[i]) == name)
            {
                return true;
            }
        }
        return false;
    }
}
