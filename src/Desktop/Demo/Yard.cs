using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Sound;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.Demo;

/// <summary>
/// A yard full of bouncing balls. It is the smallest program on this platform, and shows that a run with a window and one without
/// have the same results. Every second, it logs a number that stands for the whole state.
/// </summary>
sealed class Yard : Component, ITick
{
    public const float HalfWidth = 9, HalfDepth = 6;
    const int Count = 90;
    const float Rebound = 0.9f;

    readonly List<Ball> balls = [];
    int ticks;
    int lastTick;

    internal IReadOnlyList<Ball> Balls => balls;

    /// <summary>Opens the yard. The program ends after this many ticks; 0 for no end.</summary>
    public static Yard Open(int lastTick)
    {
        var camera = new SceneObject("camera") { Position = new Vector3(0, 4.2f, -15) };
        camera.Add<Camera>().fieldOfView = 42;
        camera.LookAt(new Vector3(0, 2.4f, 0));
        var yard = new SceneObject("yard").Add<Yard>();
        yard.lastTick = lastTick;
        return yard;
    }

    protected override void OnCreated()
    {
        var chance = Chance.Match;
        var knock = Knock();
        for (int i = 0; i < Count; i++)
        {
            var ball = new SceneObject($"ball {i}", Object).Add<Ball>();
            ball.Radius = chance.Range(0.28f, 0.5f);
            ball.Speed = new Vector3(chance.Range(-6f, 6f), chance.Range(-2f, 6f), chance.Range(-6f, 6f));
            ball.Object.LocalPosition = new Vector3(chance.Range(-8f, 8f), chance.Range(1f, 9f), chance.Range(-5f, 5f));
            ball.Object.LocalEuler = new Vector3(chance.Range(0f, 360f), chance.Range(0f, 360f), 0);
            ball.Sound = ball.Object.Add<SoundSource>();
            ball.Sound.Clip = knock;
            balls.Add(ball);
        }
    }

    /// <summary>Creates the sound of a ball on grass: a low tone with a little noise, which fades within a tenth of a second.</summary>
    static SoundClip Knock()
    {
        var samples = new short[Mixer.Rate / 8];
        for (int i = 0; i < samples.Length; i++)
        {
            double time = (double)i / Mixer.Rate, tone = Math.Sin(Math.Tau * 150 * time * (1 - time)) + Chance.Show.Range(-0.3f, 0.3f) * Math.Exp(-time * 200);
            samples[i] = (short)(12000 * tone * Math.Exp(-time * 45));
        }
        return new SoundClip("knock", Mixer.Rate, 1, samples);
    }

    // The yard was created before its balls, so its tick comes first. It separates balls that collided in the last tick.
    public void Tick()
    {
        for (int i = 0; i < balls.Count; i++)
            for (int k = i + 1; k < balls.Count; k++) Part(balls[i], balls[k]);
        if (++ticks % 60 == 0) Log.Info($"{ticks / 60,3} s  {State():X16}");
        if (ticks == lastTick) GameHost.Current.End();
    }

    static void Part(Ball a, Ball b)
    {
        var way = b.Object.LocalPosition - a.Object.LocalPosition;
        float reach = a.Radius + b.Radius, distance = way.Length();
        if (distance >= reach || distance == 0) return;
        way /= distance;
        a.Object.LocalPosition -= way * ((reach - distance) / 2);
        b.Object.LocalPosition += way * ((reach - distance) / 2);
        float closing = Vector3.Dot(a.Speed - b.Speed, way);
        if (closing <= 0) return;
        float weightA = MathF.Pow(a.Radius, 3), weightB = MathF.Pow(b.Radius, 3);
        var push = way * (closing * (1 + Rebound) / (weightA + weightB));
        a.Speed -= push * weightB;
        b.Speed += push * weightA;
    }

    /// <summary>Returns a hash of all positions and speeds. It only stays the same if every bit does.</summary>
    ulong State()
    {
        var state = new Fingerprint();
        foreach (var ball in balls)
        {
            var (p, v) = (ball.Object.LocalPosition, ball.Speed);
            state.Add(p.X, p.Y, p.Z, v.X, v.Y, v.Z);
        }
        return state.Value;
    }
}
