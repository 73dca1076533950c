/*
 * Moves the rig's clock and time zone and checks what the server then says about days, weeks, the
 * ranked league and gifts for attendance. Speak runs server code directly, while Attend goes
 * through the request for a gift. Time only moves forward within a test, so a step begins where
 * the one before it ended.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;

namespace Ballclub.Tests;

/// <summary>Days begin and end by the player's own clock, wherever he lives and travels.</summary>
public sealed class ClockTests : PlayerTest
{
    /// <summary>In summer, clocks are an hour ahead.</summary>
    static readonly TimeZoneInfo NewYork = TimeZoneInfo.CreateCustomTimeZone("New York", TimeSpan.FromHours(-5), null, null, null,
        [TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1), Change(3, 2), Change(11, 1))]);

    /// <summary>
    /// For example, (3, 2) is the second Sunday in March at 02:00.
    /// </summary>
    static TimeZoneInfo.TransitionTime Change(int month, int sunday) => TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new DateTime(1, 1, 1, 2, 0, 0), month, sunday, DayOfWeek.Sunday);

    static TimeZoneInfo ZoneOf(string city) => city == "Seoul" ? Rig.Seoul : NewYork;

    T Speak<T>(Func<Call, T> ask)
    {
        T answer = default!;
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call => answer = ask(call)));
        return answer;
    }

    /// <summary>
    /// From 23:00 to 04:00, a clock shows five hours. In the night when summer time ends, one hour
    /// comes twice and six pass; when it begins, one is skipped and four pass.
    /// </summary>
    [Theory]
    [InlineData("Seoul", "2021-05-01 03:59", 1)]
    [InlineData("Seoul", "2021-05-01 04:00", 24 * 60)]
    [InlineData("New York", "2021-11-06 23:00", 6 * 60)]
    [InlineData("New York", "2022-03-12 23:00", 4 * 60)]
    public void Days_end_at_four_and_each_countdown_is_exact(string city, string time, int minutes)
    {
        // The given time is one on this city's clock, so the zone is set before the time is turned
        // into a moment.
        rig.Zone = ZoneOf(city);
        rig.Passed += rig.Moment.DateOf(DateTime.Parse(time)) - rig.Moment.Date;
        Assert.Equal(minutes * 60, Speak(Days.SecondsToNext));
        foreach (var left in (Func<Call, int>[])[Days.SecondsToNext, Days.SecondsToNextWeek, static call => RankedLeague.SecondsLeft(call.Now)])
        {
            int seconds = Speak(left);
            // A second before the end, a countdown has to say 1. Another second later, the next
            // period must have begun, with more than an hour left.
            rig.Now += seconds - 1;
            Assert.Equal(1, Speak(left));
            rig.Now += 1;
            Assert.True(Speak(left) > 3600);
        }
    }

    /// <summary>The player has taken his gift for newcomers in Seoul. In New York, his clock shows the day before.</summary>
    [Fact]
    public void A_traveller_keeps_his_progress_and_sees_the_time_until_his_next_day()
    {
        rig.Now += 5 * 3600;
        Arrange($"UPDATE account SET created = {rig.Moment.Date.ToOADate()} WHERE id = ?1");
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        int gift = Gift().Event;
        Assert.Equal(0, Attend(gift, 1));
        rig.Zone = NewYork;
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal((gift, 1), (Gift().Event, Gift().Day));
        Assert.Equal(ResultCode.TooEarly, (ResultCode)Attend(gift, 2));
        // Countdown and refusal have to agree to the second: the gift is still refused in the last
        // one and given right after it.
        rig.Now += Gift().SecondsToNext - 1;
        Assert.Equal(ResultCode.TooEarly, (ResultCode)Attend(gift, 2));
        rig.Now += 1;
        Assert.Equal(0, Attend(gift, 2));
    }

    Attendance Gift() => Speak(static call => Events.AttendanceOf(call, Events.Of(call).Single(static some => some.Table == 102).Uid));

    byte Attend(int gift, int day) => Ask(PROTOCOL_TYPE.R_EVENT_ATTENDANCE_UPDATE, w =>
    {
        w.Serialize(gift);
        w.Serialize(day);
    }).ReadByte();
}
