using System.Diagnostics;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Servers.Store;

namespace Ballclub.Servers;

/// <summary>The servers can't start, since they have nowhere to write.</summary>
public sealed class DiskFaultException(DiskFault fault) : IOException($"the disk: {fault}")
{
    public DiskFault Fault => fault;

    /// <summary>Of whatever kept servers from starting.</summary>
    public static DiskFault Of(Exception e) => e switch
    {
        DiskFaultException known => known.Fault,
        AggregateException { InnerException: { } inner } => Of(inner),
        _ => DiskFaults.Of(e),
    };
}

/// <summary>
/// The servers of a game with a window. They end with it, however it ends, since they listen to its end of a pipe; and
/// when they die first, they come back on the same ports, where clients reconnect.
/// </summary>
public sealed class ServerProcess : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(1), pause = TimeSpan.FromSeconds(3);

    readonly string program;
    readonly List<string> arguments;
    readonly Lock gate = new();
    Process process;
    bool ending;
    TimeSpan passed;

    /// <param name="bundles">Packed content for clients to fetch.</param>
    /// <param name="program">The servers' assembly; the one beside this program unless given.</param>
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

    /// <summary>Of the process that serves now; while it starts again this waits.</summary>
    public int Id
    {
        get
        {
            lock (gate) return process.Id;
        }
    }

    /// <summary>Starts the process and waits until it serves; gives the addresses that it tells.</summary>
    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(process))]
    string[] Start()
    {
        // New servers tell of their own.
        Fault = DiskFault.None;
        process = new Process { StartInfo = OwnProgram.Start(program, arguments), EnableRaisingEvents = true };
        process.StartInfo.RedirectStandardInput = process.StartInfo.RedirectStandardOutput = true;
        // On Windows they would open a console of their own beside a game that has none.
        process.StartInfo.CreateNoWindow = true;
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
        process.Exited += (ended, _) =>
        {
            // Its last words say what was in the way, and a busy game may not have read them yet.
            ((Process)ended!).WaitForExit();
            // Whoever waits for these to start decides what follows when they can't.
            ready.TrySetException(new InvalidOperationException("the servers ended before they were ready"));
            if (ready.Task.IsCompletedSuccessfully) Restart($"they ended with code {((Process)ended).ExitCode}");
        };
        process.Start();
        process.BeginOutputReadLine();
        if (!ready.Task.Wait(patience))
        {
            process.Kill();
            throw new TimeoutException("the servers don't start");
        }
        if (passed > TimeSpan.Zero) Tell(passed);
        return ready.Task.Result;
    }

    /// <summary>So much time goes by for the servers at once, also for those that take their place.</summary>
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

    /// <summary>Until they serve: players wait for them, and what is in the way may go, such as a full disk or a program that copies the clubs.</summary>
    void Restart(string why)
    {
        lock (gate)
        {
            if (ending) return;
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
        // The rest is done outside the lock: the process tells of its end under a lock of its own, and then asks for ours.
        lock (gate) ending = true;
        process.StandardInput.Close();
        if (!process.WaitForExit(TimeSpan.FromSeconds(3))) process.Kill();
        process.Dispose();
    }
}
