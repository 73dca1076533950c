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
        Mixer.IsHeard = true;
        opening = Task.Run(Open);
    }

    void Open()
    {
        // Both libraries would fill the console of a machine without a sound card; one line of ours says it.
        if (OperatingSystem.IsLinux())
            try { snd_lib_error_set_handler(&Ignore); }
            catch (DllNotFoundException) { }
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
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
        try { mixer?.Mix(mix, isLive: true); }
        catch (Exception e)
        {
            mix.Clear();
            mixer = null;
            Log.Error($"the sound has stopped: {e}");
        }
    }

    [DllImport("libasound.so.2")]
    static extern int snd_lib_error_set_handler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }

    public void Dispose()
    {
        opening.Wait();
        if (!Raylib.IsAudioDeviceReady()) return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }
}
