using System.Collections.Concurrent;

namespace Ballclub.Platform.Base;

/// <summary>
/// Work on another thread, such as loading or a web request. Its callback runs on the main thread, at the start of a frame.
/// </summary>
public abstract class Job
{
    static readonly ConcurrentQueue<Job> finished = new();
    static int open, begun;

    readonly CancellationTokenSource stop = new();
    readonly int serial = Interlocked.Increment(ref begun);
    volatile float progress;

    /// <summary>True from the frame in which the result arrived.</summary>
    public bool IsDone { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress
    {
        get => progress;
        set => progress = value;
    }

    /// <summary>Why there is no result; null when all went well.</summary>
    public string? Error => Failure?.Message;
    public Exception? Failure { get; private protected set; }

    public CancellationToken Stopped => stop.Token;

    /// <summary>Cancels the work. Its callback won't be called.</summary>
    public void Abort() => stop.Cancel();

    private protected abstract void Finish();

    private protected async void Run(Func<Task> work)
    {
        Interlocked.Increment(ref open);
        try { await Task.Run(work); }
        catch (Exception e) { Failure = e; }
        finished.Enqueue(this);
    }

    /// <summary>
    /// Calls the callbacks of all finished jobs. In a headless run a frame takes no time of its own, so it waits up to
    /// <paramref name="wait"/> for the jobs that are still running. That way a result always arrives in the same frame.
    /// </summary>
    public static void Deliver(TimeSpan wait = default)
    {
        if (wait > default(TimeSpan) && Volatile.Read(ref open) > 0) SpinWait.SpinUntil(static () => finished.Count >= Volatile.Read(ref open), wait);
        if (finished.IsEmpty) return;
        // Takes only the jobs that have finished by now: a callback may start another one, whose result belongs to the next
        // frame. They are handled in the order in which they were started, so that headless runs are repeatable.
        var arrived = new List<Job>();
        while (finished.TryDequeue(out var job)) arrived.Add(job);
        arrived.Sort(static (a, b) => a.serial.CompareTo(b.serial));
        foreach (var job in arrived)
        {
            Interlocked.Decrement(ref open);
            if (job.stop.IsCancellationRequested) continue;
            job.Progress = 1;
            job.IsDone = true;
            try { job.Finish(); }
            catch (Exception e) { Log.Error($"{job}: {e}"); }
        }
    }
}

public sealed class Job<T> : Job where T : class
{
    Func<T?>? make;
    Action<Job<T>>? done;

    /// <summary>Null until the job is done, and when it failed.</summary>
    public T? Result { get; private set; }

    /// <param name="work">Runs on another thread. It returns a function that creates the result on the main thread.</param>
    public static Job<T> Start(Func<Job<T>, Task<Func<T?>>> work, Action<Job<T>>? done = null)
    {
        var job = new Job<T> { done = done };
        job.Run(async () => job.make = await work(job));
        return job;
    }

    private protected override void Finish()
    {
        try { Result = make?.Invoke(); }
        catch (Exception e) { Failure = e; }
        done?.Invoke(this);
    }
}
