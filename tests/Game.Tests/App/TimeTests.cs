/*
 * Checks timers and their texts against the clock of the game. A call of host.Step moves that
 * clock by sixtieths of a second, and a new Time.Start moves the date without any steps. StringTBL
 * is loaded before each test, ahead of the texts that the timers build.
 */
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public class TimeTests : GameTest
{
    public TimeTests() => TestTables.Load(StringTBL.Inst);

    /// <summary>
    /// Smaller parts are cut off, not rounded: 95,400 seconds are a day and two and a half hours,
    /// and the half hour disappears. When nothing is left the text is empty, as it is before the
    /// timer is started.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(59.5, "59s")]
    [InlineData(3_600, "1h 0m")]
    [InlineData(95_400, "1d 2h")]
    public void Remaining_time_shows_its_two_largest_parts(double seconds, string text)
    {
        var timer = new ExpireTimer();
        Assert.Equal("", timer.GetRemainTimeToString());
        timer.Active(TimeSpan.FromSeconds(seconds));
        Assert.Equal(text, timer.GetRemainTimeToString());
    }

    /// <summary>
    /// A unit must be exceeded, not just reached. Exactly 60 seconds therefore show only their
    /// seconds part, which is 0, and 86,400 show 0 hours and 0 minutes; one second more brings the
    /// minute or the day.
    /// </summary>
    [Theory]
    [InlineData(0, "0s")]
    [InlineData(60, "0s")]
    [InlineData(61, "1m 1s")]
    [InlineData(86_400, "0h 0m")]
    [InlineData(86_401, "1d 0h")]
    public void Past_time_only_shows_units_that_are_exceeded(int seconds, string text)
    {
        var timer = new PastTimer();
        timer.Active(seconds);
        Assert.Equal(text, timer.ToString());
    }

    [Fact]
    public void A_countdown_goes_on_evenly_when_summer_time_begins()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "the time zone of this program can't be changed there");
        var home = Environment.GetEnvironmentVariable("TZ");
        try
        {
            Move("America/New_York");
            var timer = new ExpireTimer();
            // Start is in UTC, and the time already run is subtracted, so it is now 6:59:50 there
            // and 1:59:50 in New York. Ten seconds later the clocks jump from 2 to 3. After 15
            // seconds the hour is 3, but the countdown may only have lost 15.
            Platform.Flow.Time.Start = new DateTime(2022, 3, 13, 6, 59, 50).AddSeconds(-Platform.Flow.Time.RealNow);
            timer.Active(60);
            Assert.Equal((1, 60), (Platform.Flow.Time.Date.Hour, timer.secondsLeft));
            host.Step(60 * 15);
            Assert.Equal((3, 45), (Platform.Flow.Time.Date.Hour, timer.secondsLeft));
        }
        finally { Move(home); }

        static void Move(string? zone)
        {
            Environment.SetEnvironmentVariable("TZ", zone);
            // .NET remembers the local time zone, so a changed TZ has no effect until this cache
            // is cleared.
            TimeZoneInfo.ClearCachedData();
        }
    }

    [Fact]
    public void A_countdown_reports_every_second_and_can_be_restarted_when_it_ends()
    {
        var timer = new SceneObject("timer").Add<CustomTimerEx>();
        var told = new List<int>();
        int ends = 0;
        // The first end restarts the timer from inside its own callback; the second one doesn't,
        // or the countdown would go on forever.
        void End() { if (++ends == 1) timer.StartTimer(1, End, Tick); }
        void Tick() => told.Add((int)timer.time.TotalSeconds);
        timer.StartTimer(3, End, Tick);
        host.Step(60 * 3 + 2);
        // The first run tells its start value and its 0. Two steps after its end, the second run
        // has told only its start value, 1.
        Assert.Equal([3, 2, 1, 0, 1], told);
        host.Step(120);
        Assert.Equal((2, TimeSpan.Zero), (ends, timer.time));
    }

    [Fact]
    public void Repeating_actions_fire_again_and_condition_actions_every_day()
    {
        int fired = 0, days = 0;
        var timer = new ActionTimer(5, () => fired++, isRepeat: true);
        var conditions = ConditionTimer.Inst;
        conditions.Initialize();
        conditions.AddAction(new ConditionTimer.Action(ConditionTimer.Type.MyClub_Player, () => days++));
        conditions.OnStart(2);
        for (int i = 0; i < 11 * 60; i++)
        {
            host.Step();
            timer.Action();
            conditions.OnUpdate();
        }
        // Eleven seconds hold two spans of five. The daily action fires once, however often it is
        // updated on the same day.
        Assert.Equal((2, 1), (fired, days));
        Platform.Flow.Time.Start = Platform.Flow.Time.Start.AddDays(1);
        conditions.OnUpdate();
        Assert.Equal(2, days);
        // The instance is shared and would keep the action of this test.
        conditions.Destroy();
    }

    [Fact]
    public void Flags_wrap_around_and_dates_are_read_from_digits()
    {
        var flags = new Bit32Flag();
        flags.Active(33);
        var long64 = new Bit64Flag();
        long64.Active(64);
        // The number of a flag wraps at the width of the value: 33 is bit 1 of 32, which gives 2,
        // and 64 is bit 0 of 64, which gives 1.
        Assert.Equal((2u, 1ul), (flags.value, long64.value));
        Assert.Equal(new Date(2024, 3, 15), DateUtility.GetDateFromEightDigitNumber(20240315));
        Assert.Equal(default, DateUtility.GetDateFromEightDigitNumber(2024031));
    }
}
