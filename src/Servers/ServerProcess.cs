using System.Diagnostics;
using System.Text;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Servers.Store;

namespace Ballclub.Servers;

/// <summary>The servers can't start, because they can't write their files.</summary>
public sealed class DiskFaultException(DiskFault fault) : IOException($"the disk: {fault}")
{
    public DiskFault Fault => fault;

    /// <summary>Returns what is wrong with the disk, for an error that kept the servers from starting.</summary>
    public static DiskFault Of(Exception e) => e switch
    {
        DiskFaultException known => known.Fault,
        AggregateException { InnerException: { } inner } => Of(inner),
        _ => DiskFaults.Of(e),
    };
}

/// <summary>
/// The servers of a game with a window, in their own process. They read from a pipe to the game, so they end when the game ends,
/// in whatever way. If they end first, they are started again on the same ports, and clients reconnect.
/// </summary>
public sealed class ServerProcess : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(1), pause = TimeSpan.FromSeconds(3);

    readonly string program;
    readonly List<string> arguments;
    readonly Lock gate = new();
    readonly CancellationTokenSource ending = new();
    Process process;
    TimeSpan passed;

    /// <param name="bundles">The folder with packed content that clients can download.</param>
    /// <param name="program">The assembly of the servers. If null, the one beside this program is used.</param>
    public ServerProcess(string data, string? bundles = null, string? program = null, bool forDevelopers = false)
    {
        this.program = program ?? typeof(ServerProcess).Assembly.Location;
        arguments = ["--attached", "--data", data];
        if (bundles != null) arguments.AddRange(["--bundles", bundles]);
        if (forDevelopers) arguments.Add("--developers");
        var ports = Start();
        WebAddress = new Uri(ports[0]);
        arguments.AddRange(["--web-port", $"{WebAddress.Port}", "--game-port", ports[1], "--match-port", ports[2]]);
    }

    public Uri WebAddress { get; }

    /// <summary>Why clubs can't be saved at present.</summary>
    public DiskFault Fault { get; private set; }

    /// <summary>The ID of the current process. While the servers are being restarted, this waits.</summary>
    public int Id
    {
        get
        {
            lock (gate) return process.Id;
        }
    }

    /// <summary>Starts the process and waits until it is ready. Returns the addresses that it reports.</summary>
    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(process))]
    string[] Start()
    {
        // The new servers report their own faults.
        Fault = DiskFault.None;
        process = new Process { StartInfo = OwnProgram.Start(program, arguments), EnableRaisingEvents = true };
        process.StartInfo.RedirectStandardInput = process.StartInfo.RedirectStandardOutput = process.StartInfo.RedirectStandardError = true;
        // On Windows, the servers would otherwise open a console window beside the game.
        process.StartInfo.CreateNoWindow = true;
        process.StartInfo.StandardOutputEncoding = process.StartInfo.StandardErrorEncoding = Encoding.UTF8;
        var ready = new TaskCompletionSource<string[]>(TaskCreationOptions.RunContinuationsAsynchronously);
        process.OutputDataReceived += (_, line) =>
        {
            if (line.Data is not { } text) return;
            if (text.StartsWith(ServerProgram.Ready)) ready.TrySetResult(text[ServerProgram.Ready.Length..].Split(' '));
            else if (text.StartsWith(ServerProgram.Fault) && Enum.TryParse(text[ServerProgram.Fault.Length..], out DiskFault fault))
            {
                Fault = fault;
                ready.TrySetException(new DiskFaultException(fault));
            }
            else Log.Info(text);
        };
        process.ErrorDataReceived += static (_, line) =>
        {
            // Only marked as an error, since a match reports all errors that are logged while it runs as its own. The further lines
            // of an exception are indented.
            if (line.Data is { } text) Log.Step(text.StartsWith(' ') ? text : $"ERROR {text}");
        };
        process.Exited += (ended, _) =>
        {
            // The last lines of the process say what was wrong. This waits until they have been read.
            ((Process)ended!).WaitForExit();
            // If the first start fails, the caller decides what to do.
            ready.TrySetException(new InvalidOperationException("the servers ended before they were ready"));
            if (ready.Task.IsCompletedSuccessfully) Restart($"they ended with code {((Process)ended).ExitCode}");
        };
        process.Start();
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        if (!ready.Task.Wait((int)patience.TotalMilliseconds, ending.Token))
        {
            process.Kill();
            throw new TimeoutException("the servers don't start");
        }
        if (passed > TimeSpan.Zero) Tell(passed);
        return ready.Task.Result;
    }

    /// <summary>Moves the servers' clock forward. This also applies to servers that are started later.</summary>
    public void Pass(TimeSpan time)
    {
        lock (gate)
        {
            passed += time;
            Tell(time);
        }
    }

    void Tell(TimeSpan time)
    {
        process.StandardInput.WriteLine($"{ServerProgram.Pass}{time.Ticks}");
        process.StandardInput.Flush();
    }

    /// <summary>
    /// Starts the servers again, and repeats this until it works. The cause may disappear, such as a full disk, or a
    /// program that is copying the files.
    /// </summary>
    void Restart(string why)
    {
        lock (gate)
        {
            if (ending.IsCancellationRequested) return;
            Log.Error($"the servers start again: {why}");
            process.Dispose();
            try
            {
                Start();
                return;
            }
            catch (Exception e) { why = (e.InnerException ?? e).Message; }
        }
        Task.Delay(pause).ContinueWith(_ => Restart(why));
    }

    public void Dispose()
    {
        // If the servers are being started again, nobody waits until they are ready: the window would stay open and frozen.
        ending.Cancel();
        // The process must end outside the lock: it reports its end under its own lock and then needs this one, which would be a deadlock.
        lock (gate) { }
        process.StandardInput.Close();
        if (!process.WaitForExit(TimeSpan.FromSeconds(3))) process.Kill();
        process.Dispose();
    }
}
