using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Ballclub.Platform.Base;
using Ballclub.Platform.Sound;
using Raylib_cs;

namespace Ballclub.Desktop;

/// <summary>
/// Plays what the mixer mixes. The device is opened beside the running game, since that can take longer than the whole
/// start; a machine without one stays silent and nothing else changes.
/// </summary>
public sealed unsafe class Speakers : IDisposable
{
    static Mixer? mixer;
    readonly Task opening;
    AudioStream stream;

    public Speakers(Mixer source)
    {
        mixer = source;
        opening = Task.Run(Open);
    }

    void Open()
    {
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("no sound device: the game is silent");
            return;
        }
        stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    // Called by the device's own thread. An exception must not leave it, or the process ends.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        var mix = new Span<float>(buffer, (int)frames * 2);
        try { mixer?.Mix(mix); }
        catch (Exception e)
        {
            mix.Clear();
            mixer = null;
            Log.Error($"the sound has stopped: {e}");
        }
    }

    public void Dispose()
    {
        opening.Wait();
        if (!Raylib.IsAudioDeviceReady()) return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }
}
