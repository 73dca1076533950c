using System.Runtime.InteropServices;
using Ballclub.Platform.Sound;

namespace Ballclub.Desktop;

/// <summary>
/// A connection to the sound server of a Linux desktop. The window library has one too. But if the server is restarted, that one
/// stays silent and can't be closed any more. It also buffers so little that a busy machine crackles.
/// </summary>
sealed unsafe partial class SoundServer : IDisposable
{
    const int Playback = 1, Floats = 5, FrameBytes = 2 * sizeof(float);
    const uint Usual = uint.MaxValue;
    /// <summary>How much sound is buffered, in seconds. This is almost always enough, and short enough that nobody hears a delay.</summary>
    const float Ahead = 0.06f;

    readonly nint line;

    SoundServer(nint line) => this.line = line;

    /// <summary>Opens a connection. Returns null if there is no server, or if it doesn't answer.</summary>
    /// <param name="address">The address of the server. If null, that of the desktop is used.</param>
    public static SoundServer? Open(string? address = null)
    {
        if (!OperatingSystem.IsLinux()) return null;
        var form = new Form { Kind = Floats, Rate = Mixer.Rate, Channels = 2 };
        var room = new Room { Most = Usual, Ready = (uint)(Ahead * Mixer.Rate) * FrameBytes, Before = Usual, Request = Usual, Heard = Usual };
        try { return pa_simple_new(address, "Ballclub", Playback, null, "Ballclub", &form, 0, &room, null) is var line and not 0 ? new SoundServer(line) : null; }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { return null; }
    }

    /// <summary>Plays some sound, and waits until the buffer has room for it. Returns false if the server is gone.</summary>
    public bool Play(ReadOnlySpan<float> mix)
    {
        fixed (float* samples = mix) return pa_simple_write(line, samples, (nuint)mix.Length * sizeof(float), null) >= 0;
    }

    public void Dispose() => pa_simple_free(line);

    struct Form
    {
        public int Kind, Rate;
        public byte Channels;
    }

    struct Room
    {
        public uint Most, Ready, Before, Request, Heard;
    }

    const string Library = "libpulse-simple.so.0";

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint pa_simple_new(string? server, string name, int way, string? device, string stream, Form* form, nint places, Room* room, int* error);

    [LibraryImport(Library)] private static partial int pa_simple_write(nint line, void* data, nuint bytes, int* error);
    [LibraryImport(Library)] private static partial void pa_simple_free(nint line);
}
