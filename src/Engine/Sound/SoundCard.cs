/*
 * Opens the default playback device as a stereo float stream; SDL then calls Fill when it wants
 * samples, and Fill has them made by the mix that Open was given.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Peekarium.Engine;

/// <summary>The system's sound. A machine without any is no error.</summary>
public sealed unsafe class SoundCard : ISoundDevice
{
    const int Block = 512;

    public bool Open(Action<Span<float>> mix)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return false;
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = SoundClip.Rate };
        // The handle keeps mix alive while native code holds only a pointer to it.
        var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(GCHandle.Alloc(mix)));
        return stream is not null && SDL_ResumeAudioStreamDevice(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(IntPtr mix, SDL_AudioStream* stream, int more, int total)
    {
        var block = stackalloc float[2 * Block];
        // The request counts bytes and a block is 4096 of them: asked for 5000, two whole blocks
        // go in.
        for (; more > 0; more -= 2 * Block * sizeof(float))
        {
            ((Action<Span<float>>)GCHandle.FromIntPtr(mix).Target!)(new(block, 2 * Block));
            SDL_PutAudioStreamData(stream, (IntPtr)block, 2 * Block * sizeof(float));
        }
    }
}
