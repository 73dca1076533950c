/*
 * Checks the order and timing of a frame: ticks of fixed length, frames, steady ticks for the
 * network, routines and tweens. The tests drive a HeadlessHost by hand, with Step for usual frames
 * and Frame for a given length in seconds, and read the static Time. Counting is the probe that
 * most of them attach to an object to see what was called and when. Expected numbers follow from
 * 60 ticks a second.
 */
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public class FlowTests
{
    readonly HeadlessHost host = new();

    class Counting : Component, ITick, IFrame, ISteadyTick
    {
        public int Ticks, Frames, Steadies;
        public double Clock;
        public bool WentBack;
        public Action? OnFrame;
        public List<double> Times = [];

        public void Tick()
        {
            Ticks++;
            Times.Add(Time.Now);
        }

        public void Frame()
        {
            // Once set, it stays set, so a single step backwards in the whole run is noticed.
            WentBack |= Time.Now < Clock;
            Clock = Time.Now;
            Frames++;
            OnFrame?.Invoke();
        }

        public void SteadyTick() => Steadies++;
    }

    [Theory]
    [InlineData(60)]
    [InlineData(59.94)]
    [InlineData(58)]
    [InlineData(50)]
    [InlineData(40)]
    [InlineData(144)]
    [InlineData(20)]
    public void Ten_seconds_are_600_ticks_at_any_frame_rate(double rate)
    {
        var count = new SceneObject("o").Add<Counting>();
        for (int i = 0; i < rate * 10; i++) host.Frame(1 / rate);
        // The range leaves room for a remainder of time that isn't a full tick yet, and for a
        // frame too many where rate * 10 isn't whole, as with 59.94.
        Assert.InRange(count.Ticks, 598, 601);
        Assert.InRange(Time.RealNow, 9.98, 10.02);
        Assert.InRange(Time.Now, 9.98, 10.02);
        Assert.False(count.WentBack);
    }

    /// <summary>
    /// Each frame has one press near its beginning and one near its end. The game hears of a press in the next frame,
    /// or of a quick click one frame later.
    /// </summary>
    /// <param name="frames">The lengths of the frames in milliseconds, repeated over and over.</param>
    [Theory]
    [InlineData(16)]
    [InlineData(50)]
    [InlineData(16, 16, 60)]
    [InlineData(16, 16, 16, 300)]
    public void A_press_during_a_hitch_is_no_farther_behind_the_game_than_any_other(params int[] frames)
    {
        var clock = new PressClock();
        double now = 0, game = 0, usual = frames[0] / 1000.0;
        List<(double At, double Meant)> before = [];
        for (int i = 0; i < 20; i++)
        {
            double length = frames[i % frames.Length] / 1000.0;
            // A press is meant to act one usual frame after it was made, and game time within a
            // long frame is capped as in the loop. With frames of 16 ms, a press at a tenth is 1.6
            // ms in and should be 14.4 ms old when the next frame begins.
            List<(double At, double Meant)> pressed = [.. new[] { 0.1, 0.9 }.Select(part => (now + part * length, game + Math.Min(part * length, FrameLoop.MostCaughtUp) - usual))];
            clock.Begin(now += length);
            // The first three frames aren't checked. Later, the presses of the last frame are
            // checked together with those of the one before, which covers a click that is heard a
            // frame late.
            if (i > 2) Assert.All(pressed.Concat(before), press => Assert.Equal(press.Meant, game - clock.Since(press.At), 0.0001));
            // Added only after the check, because the clock is compared with game time as it was
            // when the frame began.
            game += Math.Min(length, FrameLoop.MostCaughtUp);
            before = pressed;
        }
    }

    [Fact]
    public void Errors_that_repeat_in_every_frame_are_logged_once_and_the_game_goes_on()
    {
        var count = new SceneObject("o").Add<Counting>();
        host.Loop.Layout += () => throw new InvalidOperationException("no room");
        host.Loop.Draw += () => throw new InvalidOperationException("no light");
        bool saved = false;
        // The first handler throws, and the second must still run, since saving may depend on it.
        host.Ending += () => throw new InvalidOperationException("no way out");
        host.Ending += () => saved = true;
        using (Platform.Base.Log.Capture(out var lines))
        {
            host.Step(10);
            // Ten frames throw twice each, yet there are only two lines. This is checked before
            // End, which raises another error.
            Assert.Collection(lines, static line => Assert.Contains("no room", line), static line => Assert.Contains("no light", line));
            host.End();
        }
        Assert.Equal((10, 10, true), (count.Ticks, count.Frames, saved));
    }

    [Fact]
    public void Ticks_have_the_same_times_whatever_the_frames_were()
    {
        // Each run has a host of its own, and the times of its ticks must start afresh for the
        // runs to be comparable.
        static double[] Run(Func<int, double> frame)
        {
            var other = new HeadlessHost();
            var count = new SceneObject("o").Add<Counting>();
            for (int i = 0; count.Ticks < 500; i++) other.Frame(frame(i));
            // The last frame may bring several ticks, so anything beyond 500 is cut off.
            return [.. count.Times.Take(500)];
        }
        // The times must be equal to the last bit, not just close. The other runs have frames of 1
        // to about 41 ms, and a hitch of 3 seconds every 50 frames.
        var even = Run(static _ => Time.Step);
        Assert.Equal(even, Run(static i => 0.001 + i % 37 * 0.0011));
        Assert.Equal(even, Run(static i => i % 50 == 0 ? 3 : 0.02));
    }

    [Fact]
    public void The_speed_of_the_game_changes_ticks_but_never_the_network()
    {
        var count = new SceneObject("o").Add<Counting>();
        Time.Scale = 0;
        host.Step(60);
        // At scale 0 ticks stop, but frames and steady ticks go on. At scale 3 the next 60 frames
        // bring 180 ticks and still only 60 steady ones.
        Assert.Equal((0, 60, 60), (count.Ticks, count.Frames, count.Steadies));
        Assert.Equal(0, Time.Delta);
        Time.Scale = 3;
        host.Step(60);
        Assert.Equal((180, 120, 120), (count.Ticks, count.Frames, count.Steadies));
        Time.Scale = 1;
        // Five seconds would be 300 ticks, but a long frame is cut, so only about 6 are made up.
        host.Frame(5);
        Assert.InRange(count.Ticks, 185, 187);
    }

    /// <summary>
    /// This happens while a window is minimised: its player must find the game as he left it, and the servers must not take him for gone.
    /// </summary>
    [Fact]
    public void A_halted_game_loses_no_time_and_keeps_talking()
    {
        var count = new SceneObject("o").Add<Counting>();
        host.Step();
        var (now, real, elapsed) = (Time.Now, Time.RealNow, Time.Elapsed);
        for (int i = 0; i < 600; i++) host.Frame(0.1, isHalted: true);
        // 600 frames of 0.1 s are 60 seconds, or 3600 steady ticks, plus one from the step before.
        // Ticks stay at 1.
        Assert.Equal((1, 601, 3601), (count.Ticks, count.Frames, count.Steadies));
        Assert.Equal((now, real, 0), (Time.Now, Time.RealNow, Time.RealDelta));
        Assert.Equal(elapsed + 60, Time.Elapsed, 0.001);
        host.Step();
        // One step gives one tick: the minute of the halt isn't made up afterwards.
        Assert.Equal(2, count.Ticks);
    }

    [Fact]
    public void Each_kind_of_wait_ends_in_its_own_part_of_a_frame()
    {
        var owner = new SceneObject("o").Add<Counting>();
        var steps = new List<string>();
        IEnumerator<Wait> Steps()
        {
            steps.Add($"begin {owner.Frames}");
            yield return Wait.Frame;
            steps.Add($"frame {owner.Frames}");
            yield return Wait.FrameEnd;
            steps.Add($"end {owner.Frames}");
            yield return Wait.Tick;
            steps.Add($"tick {owner.Frames}");
            yield return Wait.RealSeconds(0.08f);
            steps.Add($"a moment {owner.Frames}");
            yield return Wait.Seconds(0.5f);
            steps.Add($"half a second {owner.Frames}");
        }
        Routine? routine = null;
        // Starts the routine from within the first Frame, and only once.
        owner.OnFrame = () => routine ??= owner.Run(Steps());
        host.Step(100);
        // Ticks come before Frame, so the wait for a tick ends in the third frame while the count
        // is still 2. From there 0.08 s take 5 frames, to 8, and half a second takes 30 more, to
        // 38.
        Assert.Equal(["begin 1", "frame 2", "end 2", "tick 2", "a moment 8", "half a second 38"], steps);
        Assert.True(routine!.IsDone);
    }

    [Fact]
    public void An_error_in_a_routine_ends_only_that_routine()
    {
        var owner = new SceneObject("o").Add<Counting>();
        // Hiding the owner disposes its routines, which runs their finally blocks. That works only
        // if Run has already advanced them into the try, as an iterator that was never started
        // skips its finally.
        static IEnumerator<Wait> Bad()
        {
            try { yield return Wait.Seconds(1); }
            finally { throw new InvalidOperationException("no way out"); }
        }
        bool released = false;
        IEnumerator<Wait> Good()
        {
            try { yield return Wait.Seconds(1); }
            finally { released = true; }
        }
        owner.Run(Bad());
        // Started after the bad one, so its release shows that the error didn't stop the others
        // from ending.
        owner.Run(Good());
        using (Platform.Base.Log.Capture(out var lines))
        {
            owner.Object.Active = false;
            Assert.Contains("no way out", Assert.Single(lines));
        }
        Assert.True(released);
        Assert.False(owner.IsRunning);
    }

    [Fact]
    public void Tweens_arrive_exactly_and_end_with_their_object()
    {
        var owner = new SceneObject("o").Add<Counting>();
        float there = -1, swing = -1, lost = -1;
        int ends = 0;
        owner.Tween(0.5f, t => there = t, onEnd: () => ends++);
        // Goes there and back in 0.1 s each, so it is near 1 after 6 frames and back at exactly 0
        // later.
        new Tween { Owner = owner, Apply = t => swing = t, Seconds = 0.1f, Times = 2, Returns = true, Ease = Ease.Linear }.Play();
        // Hiding the owner ends its routines but not its tweens; only Destroy does that.
        owner.Object.Active = false;
        host.Step(6);
        Assert.InRange(swing, 0.95f, 1);
        host.Step(25);
        Assert.Equal((1, 0, 1), (there, swing, ends));

        owner.Tween(0.5f, t => lost = t, onEnd: () => ends++);
        host.Step(5);
        float last = lost;
        owner.Object.Destroy();
        host.Step(60);
        // After Destroy, neither Apply nor onEnd may be called again, so both numbers stay.
        Assert.Equal((last, 1), (lost, ends));
    }

    [Fact]
    public void A_running_game_allocates_nothing()
    {
        for (int i = 0; i < 1000; i++) new SceneObject("o").Add<Quiet>();
        // The objects below this one are shown and hidden in turn with each frame, so that changes
        // to the lists of running components are measured too.
        var hider = new SceneObject("group").Add<Quiet>();
        for (int i = 0; i < 100; i++) new SceneObject("o", hider.Object).Add<Quiet>();
        static IEnumerator<Wait> Steps()
        {
            while (true)
            {
                yield return Wait.Frame;
                yield return Wait.Seconds(0.05f);
                yield return Wait.FrameEnd;
            }
        }
        for (int i = 0; i < 100; i++) new SceneObject("o").Add<Quiet>().Run(Steps());
        new Tween { Owner = new SceneObject("o").Add<Quiet>(), Apply = static _ => { }, Seconds = 0.3f, Times = 0 }.Play();
        void Run(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                hider.Object.Active = i % 2 == 0;
                host.Step();
            }
        }
        // Lets lists grow and methods be compiled before the measurement.
        Run(100);
        Assert.Equal(0, NewMemory.Of(() => Run(1000)));
    }

    /// <summary>
    /// Does a little arithmetic that allocates nothing, so any memory that is measured comes from
    /// the platform.
    /// </summary>
    class Quiet : Component, ITick, IFrame, ILate
    {
        float sum;
        public void Tick() => sum += Time.Delta;
        public void Frame() => sum -= Time.Delta;
        public void Late() => sum *= 0.9f;
    }
}
