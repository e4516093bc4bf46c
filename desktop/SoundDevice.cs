using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Zorla.Desktop;

/// <summary>Carries the mixed sound to the loudspeakers. Without any, the app plays on in silence.</summary>
sealed unsafe class SoundDevice : IDisposable
{
    const int PieceFrames = 512;
    const int MostSecondsToClose = 1;

    readonly SDL_AudioStream* stream;

    public SoundDevice()
    {
        SDL_AudioSpec format = new() { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = Mixer.Rate };
        if (SDL_Init(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0);
        if (stream == null)
            Log.Warning($"There will be no sound: {SDL_GetError()}");
        else
            SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>A sound server that hangs, as it may during a log-out, does not keep the app from ending.</summary>
    public void Dispose()
    {
        if (stream != null)
            Task.Run(() => SDL_DestroyAudioStream(stream)).Wait(TimeSpan.FromSeconds(MostSecondsToClose));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint _, SDL_AudioStream* stream, int wanted, int total)
    {
        var piece = stackalloc float[2 * PieceFrames];
        for (; wanted > 0; wanted -= 2 * PieceFrames * sizeof(float))
        {
            Mixer.Fill(new(piece, 2 * PieceFrames));
            SDL_PutAudioStreamData(stream, (nint)piece, 2 * PieceFrames * sizeof(float));
        }
    }
}
