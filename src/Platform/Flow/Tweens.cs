using System.Runtime.CompilerServices;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Flow;

/// <summary>A value on its way from 0 to 1 in a given time; <see cref="Apply"/> turns it into whatever moves.</summary>
public sealed class Tween
{
    internal double Began;

    public required Component Owner { get; init; }
    public required Action<float> Apply { get; init; }
    public float Seconds { get; init; }
    public float Delay { get; init; }
    /// <summary>May be changed while the tween runs.</summary>
    public float Speed
    {
        get;
        set
        {
            Began = Clock - (Clock - Began) * field / value;
            field = value;
        }
    } = 1;
    public Ease Ease { get; init; } = Ease.OutCubic;
    /// <summary>How often it runs; 0 means for ever. With <see cref="Returns"/>, every second run goes backwards.</summary>
    public int Times { get; init; } = 1;
    public bool Returns { get; init; }
    /// <summary>True if it also runs while the game is paused.</summary>
    public bool RealTime { get; init; }
    /// <summary>Called once at the end, also when <see cref="Complete"/> skips the way there.</summary>
    public Action? OnEnd { get; init; }
    public bool IsDone { get; private set; }

    internal double Clock => RealTime ? Time.RealNow : Time.Now;

    internal void Step()
    {
        double passed = (Clock - Began) * Speed - Delay;
        if (passed < 0) return;
        double runs = Seconds > 0 ? passed / Seconds : Times > 0 ? Times : 1;
        if (Times > 0 && runs >= Times)
        {
            Complete();
            return;
        }
        float part = (float)(runs - Math.Floor(runs));
        if (Returns && ((long)runs & 1) == 1) part = 1 - part;
        Apply(Ease.At(part));
    }

    public void Complete()
    {
        if (IsDone) return;
        IsDone = true;
        Apply(Returns && (Times & 1) == 0 ? 0 : 1);
        OnEnd?.Invoke();
    }

    /// <summary>Stops the tween where it is, without calling <see cref="OnEnd"/>.</summary>
    public void Stop() => IsDone = true;
}

/// <summary>All running tweens of a world. They also run while their object is hidden, and end when it is destroyed.</summary>
public sealed class Tweens
{
    static readonly ConditionalWeakTable<GameWorld, Tweens> all = [];
    readonly List<Tween> tweens = [];

    internal static Tweens Of(GameWorld world) => all.GetValue(world, static _ => new Tweens());

    internal Tween Add(Tween tween)
    {
        tween.Began = tween.Clock;
        tweens.Add(tween);
        if (tween.Delay <= 0) tween.Step();
        return tween;
    }

    internal void Run()
    {
        int last = tweens.Count;
        for (int i = 0; i < last; i++)
        {
            var tween = tweens[i];
            if (tween.IsDone) continue;
            if (!tween.Owner.IsAlive) tween.Stop();
            else
                try { tween.Step(); }
                catch (Exception e)
                {
                    tween.Stop();
                    tween.Owner.World.Report(tween.Owner, e);
                }
        }
        tweens.RemoveAll(static t => t.IsDone);
    }
}

public static class TweenExtensions
{
    public static Tween Play(this Tween tween) => Tweens.Of(tween.Owner.World).Add(tween);

    /// <summary>The short form: <c>this.Tween(0.22f, t => group.Alpha = t)</c>.</summary>
    public static Tween Tween(this Component owner, float seconds, Action<float> apply, Ease ease = Ease.OutCubic, float delay = 0, Action? onEnd = null) =>
        new Tween { Owner = owner, Apply = apply, Seconds = seconds, Ease = ease, Delay = delay, OnEnd = onEnd }.Play();
}
