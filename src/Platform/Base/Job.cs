using System.Collections.Concurrent;

namespace Ballclub.Platform.Base;

/// <summary>
/// Work done beside the game: a load, a web request. Its end is told on the main thread, at the start of a frame.
/// </summary>
public abstract class Job
{
    static readonly ConcurrentQueue<Job> finished = new();
    static int open, begun;

    readonly CancellationTokenSource stop = new();
    readonly int serial = Interlocked.Increment(ref begun);
    volatile float progress;

    /// <summary>True from the frame on in which the result arrived.</summary>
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

    /// <summary>Ends the work; nobody hears of it any more.</summary>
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
    /// Tells of everything that has ended. Headless nothing else uses up the time, so the step waits for what is on its
    /// way: an answer always comes in the same step.
    /// </summary>
    public static void Deliver(TimeSpan wait = default)
    {
        if (wait > default(TimeSpan) && Volatile.Read(ref open) > 0) SpinWait.SpinUntil(static () => finished.Count >= Volatile.Read(ref open), wait);
        if (finished.IsEmpty) return;
        // Only those that are there now: a callback may start the next job, whose answer belongs to the next frame. In the
        // order of their beginning, as far as they have arrived, so that a headless run repeats.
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

    /// <param name="work">Runs on another thread and answers with the last step, which the main thread takes.</param>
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
