using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Ballclub.Platform.Base;
using Ballclub.Platform.Sound;
using Raylib_cs;

namespace Ballclub.Desktop;

/// <summary>
/// Plays the sound of the mixer. The device is opened while the game is already running, since that can take longer than the
/// whole start. Without a device, the game just stays silent. If a sound server is restarted, it is connected again.
/// </summary>
public sealed unsafe class Speakers : IDisposable
{
    static readonly TimeSpan pause = TimeSpan.FromSeconds(0.5), patience = TimeSpan.FromSeconds(2);

    static Mixer? mixer;
    readonly ManualResetEventSlim ending = new();
    readonly Task playing;
    AudioStream stream;

    public Speakers(Mixer source)
    {
        mixer = source;
        Mixer.IsHeard = true;
        playing = Task.Factory.StartNew(Play, TaskCreationOptions.LongRunning);
    }

    void Play()
    {
        const int stretch = Mixer.Rate / 100;
        var mix = new float[stretch * 2];
        bool isServed = false;
        while (!ending.IsSet)
            if (SoundServer.Open() is { } server)
            {
                isServed = true;
                using (server)
                    do Fill(mix);
                    while (server.Play(mix) && !ending.IsSet);
            }
            else if (!isServed) break;
            else ending.Wait(pause);
        if (isServed || ending.IsSet) return;
        Open();
        ending.Wait();
        Close();
    }

    void Open()
    {
        // Without a sound card, both libraries would fill the console with messages. The game logs a single line instead.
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

    // Called by the device's own thread.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames) => Fill(new Span<float>(buffer, (int)frames * 2));

    // An exception must not leave this method, because that would end the process.
    static void Fill(Span<float> mix)
    {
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

    /// <summary>Doesn't wait for ever for a device that no longer answers. It is closed with the process.</summary>
    public void Dispose()
    {
        ending.Set();
        playing.Wait(patience);
    }

    void Close()
    {
        if (!Raylib.IsAudioDeviceReady()) return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }
}
