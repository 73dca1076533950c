/*
 * Plays one player's requests about attendance and exchange events against the servers and
 * compares the answers. Find asks for the running events and yields the Uid that Attend, Exchange
 * and Taken send, so a test has to call it again once the clock has passed an event's end. Arrange
 * writes items and gold straight into the database, and rig.Now moves the time in seconds. Attend
 * and Exchange turn an answer into a short text, so that gifts and refusals are compared alike.
 */
using Ballclub.EventContents;
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>Events begin and end by the servers' clock, and give each reward once.</summary>
public sealed class EventTests : PlayerTest
{
    const int Day = 86400;

    /// <summary>The offer for the emblem that the club has had from the beginning.</summary>
    const int OwnEmblem = 13;

    (List<RunningEvent> Events, List<Attendance> Days) Running()
    {
        var answer = Ask(PROTOCOL_TYPE.R_EVENT_INFO);
        return (answer.ReadList(RunningEvent.Read), answer.ReadList(Attendance.Read));
    }

    /// <summary>
    /// Single throws if no event or more than one runs for the table, so this also checks that the
    /// event is there. Each call asks the servers again, which keeps SecondsToEnd current.
    /// </summary>
    RunningEvent Find(int table) => Running().Events.Single(some => some.Table == table);

    string Attend(int uid, int day)
    {
        var answer = Ask(PROTOCOL_TYPE.R_EVENT_ATTENDANCE_UPDATE, w =>
        {
            w.Serialize(uid);
            w.Serialize(day);
        });
        // Only a code of 0 is followed by a reward. 10000 pieces of item 901 become "10000x901",
        // and a refusal becomes the name of its code.
        return answer.ReadByte() is var code and > 0 ? $"{(ResultCode)code}" : AttendanceReward.Read(answer) is var got ? $"{got.Count}x{got.Item}" : "";
    }

    string Exchange(int uid, int offer, int times)
    {
        var answer = Ask(PROTOCOL_TYPE.R_EVENT_EXCHANGE_UPDATE, w =>
        {
            foreach (int value in (ReadOnlySpan<int>)[uid, offer, times]) w.Serialize(value);
        });
        if (answer.ReadByte() is var code and > 0) return $"{(ResultCode)code}";
        var outcome = ExchangeOutcome.Read(answer);
        return $"{string.Join(" ", outcome.Paid.Select(Text))} > {string.Join(" ", outcome.Received.Select(Text))}";

        static string Text(ItemUnit unit) => $"{unit.itemCount}x{unit.itemTID}";
    }

    /// <summary>The offers that were taken, and how often.</summary>
    List<(int, int)> Taken(int uid) => ExchangeCounts.Read(Ask(PROTOCOL_TYPE.R_USER_EVENT_EXCHANGE_INFO, w => w.Serialize(uid))).Offers;

    [Fact]
    public void Seven_days_bring_seven_gifts_and_each_day_only_one()
    {
        var some = Find(101);
        Assert.Equal((eEventType.Attend, new Attendance(some.Uid, 0, 0)), (some.Type, Running().Days.Find(day => day.Event == some.Uid)));
        // Day 2 is NotValid while day 1 hasn't been taken. In the loop, the same request after day
        // 1 is only TooEarly.
        Assert.Equal("NotValid", Attend(some.Uid, 2));
        string[] gifts = ["10000x901", "10x301", "1x403", "50x1001", "5x302", "1x1", "1x202"];
        for (int day = 1; day <= gifts.Length; day++)
        {
            // The calls run from left to right, so the first one takes the gift, the second one
            // repeats it and the third one tries the next day at the same moment.
            Assert.Equal((gifts[day - 1], "AlreadyDone", "TooEarly"), (Attend(some.Uid, day), Attend(some.Uid, day), Attend(some.Uid, day + 1)));
            var at = Running().Days.Find(row => row.Event == some.Uid);
            Assert.Equal(day, at.Day);
            rig.Now += at.SecondsToNext;
        }
        Assert.Equal("NotValid", Attend(some.Uid, 8));
        // Setting back the clock brings no second gift.
        rig.Now -= 5 * Day;
        Assert.True(Running().Days.Find(row => row.Event == some.Uid).SecondsToNext > 0);
    }

    [Fact]
    public void An_event_ends_and_returns_as_a_new_one()
    {
        var some = Find(101);
        Assert.Equal("10000x901", Attend(some.Uid, 1));
        rig.Now += some.SecondsToEnd - 1;
        // One second before its end the event still runs, and the next second ends it, so End
        // itself no longer belongs to it.
        Assert.Equal(1, Find(101).SecondsToEnd);
        rig.Now += 1;
        Assert.Equal("TooLate", Attend(some.Uid, 2));
        var next = Find(101);
        Assert.NotEqual(some.Uid, next.Uid);
        // The new event starts exactly when the old one ended, and its first gift can be taken
        // although the old one's was.
        Assert.Equal((some.End, "10000x901"), (next.Start, Attend(next.Uid, 1)));
    }

    [Fact]
    public void Only_new_players_see_events_for_newcomers()
    {
        var welcome = Find(102);
        Assert.Equal(28.0, welcome.End - welcome.Start, 6);
        rig.Now += welcome.SecondsToEnd;
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.DoesNotContain(Running().Events, static some => some.Table == 102);
    }

    [Fact]
    public void An_exchange_takes_its_price_and_has_a_limit()
    {
        int uid = Find(201).Uid;
        Assert.Equal("NotEnoughItems", Exchange(uid, 2, 1));
        Arrange("INSERT INTO item VALUES (?1, 602, 200); INSERT INTO item VALUES (?1, 601, 100)");
        // The first two exchanges leave 10 of item 601, too few for a third. Three more are
        // AlreadyDone although they can't be paid for either, so the limit is checked before the
        // price.
        Assert.Equal(["30x602 30x601 > 3x302", "60x602 60x601 > 6x302", "NotEnoughItems", "AlreadyDone", "NotValid", "NotValid"],
            [Exchange(uid, 2, 1), Exchange(uid, 2, 2), Exchange(uid, 2, 1), Exchange(uid, 2, 3), Exchange(uid, 2, 0), Exchange(uid, 9, 1)]);
        Assert.Equal([(2, 3)], Taken(uid));

        // Gold can be part of a price. If something is missing, nothing is taken at all.
        rig.Now += 7 * Day;
        Arrange("INSERT INTO item VALUES (?1, 1301, 4)");
        int emblems = Find(202).Uid;
        // Two of item 1301 are left for the second offer, which is as many as it costs. What is
        // missing is gold, and that is reported as NotEnoughItems too.
        Assert.Equal(["2x1301 50000x901 > 1x1401", "NotEnoughItems"], [Exchange(emblems, 1, 1), Exchange(emblems, 2, 1)]);
        Assert.Equal([(1, 1), (OwnEmblem, 1)], Taken(emblems));
    }

    [Fact]
    public void A_player_who_takes_all_offers_has_every_emblem()
    {
        rig.Now += 7 * Day;
        Arrange("UPDATE account SET gold = 10000000 WHERE id = ?1; INSERT INTO item VALUES (?1, 1301, 100), (?1, 608, 100)");
        int uid = Find(202).Uid;
        foreach (var offer in Tables.ExchangeOffers.All.Where(static row => row.eventID == 202)) Exchange(uid, offer.sequence, 1);
        foreach (var item in Tables.Items.All.Where(static item => item.itemEffectType == (int)ItemEffectType.Badge))
            Ask(PROTOCOL_TYPE.R_ITEM_USE_BY_BADGE, w =>
            {
                w.Serialize(item.TID);
                w.Serialize(1);
                w.Serialize((byte)0);
            });
        // The emblems are compared in order, so the table has to list them by rising badgeID as
        // the query does.
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call =>
            Assert.Equal(Tables.Badges.All.Select(static badge => badge.badgeID), call.Db.Rows("SELECT badge FROM badge WHERE account = 1 ORDER BY badge", static r => r.GetInt32(0)))));
    }

    /// <summary>A second emblem would only be turned into materials for a part of its price.</summary>
    [Fact]
    public void Nobody_can_buy_an_emblem_that_he_already_has()
    {
        rig.Now += 7 * Day;
        Arrange("UPDATE account SET gold = 500000 WHERE id = ?1; INSERT INTO item VALUES (?1, 1301, 20)");
        Assert.Equal("2x1301 50000x901 > 1x1401", Exchange(Find(202).Uid, 1, 1));
        rig.Now += 28 * Day;
        int uid = Find(202).Uid;
        // This also applies while the emblem is still among his items.
        foreach (bool isShown in (bool[])[false, true])
        {
            if (isShown)
                Assert.Equal(0, Ask(PROTOCOL_TYPE.R_ITEM_USE_BY_BADGE, static w =>
                {
                    w.Serialize(1401);
                    w.Serialize(1);
                    w.Serialize((byte)0);
                }).ReadByte());
            Assert.Equal([(1, 1), (OwnEmblem, 1)], Taken(uid));
            // Gold and materials would suffice, as the exchange after the loop shows, so only the
            // emblem stands in the way.
            Assert.Equal("AlreadyDone", Exchange(uid, 1, 1));
        }
        Assert.Equal("2x1301 50000x901 > 1x1403", Exchange(uid, 2, 1));
        Assert.Equal([(1, 1), (2, 1), (OwnEmblem, 1)], Taken(uid));
    }
}
