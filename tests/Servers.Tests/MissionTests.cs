using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>Missions count within their day or week, and each reward can be taken once in that time.</summary>
public sealed class MissionTests : PlayerTest
{
    const int Day = 86400, Login = 1001, DailyClears = 1008, DailyPoints = 1050, WeeklyClears = 2008;

    int Reward(int mission) => Ask(PROTOCOL_TYPE.R_MISSION_REWARD, w => w.Serialize(mission)).ReadByte();
    int Open(int point) => Ask(PROTOCOL_TYPE.R_MISSION_POINT_REWARD, w =>
    {
        w.Serialize(DailyPoints);
        w.Serialize(point);
    }).ReadByte();

    /// <summary>The seconds until the next missions, and the progress of the present ones.</summary>
    (int Seconds, Dictionary<int, int> Counts) List(byte tab)
    {
        var answer = Ask(PROTOCOL_TYPE.R_MISSION_LIST, w => w.Serialize(tab));
        Assert.Equal(tab, answer.ReadByte());
        int seconds = answer.ReadInt32();
        var counts = new Dictionary<int, int>();
        for (int n = answer.ReadByte(); n > 0; n--)
        {
            counts.Add(answer.ReadInt32(), answer.ReadInt32());
            answer.ReadByte();
        }
        return (seconds, counts);
    }

    [Fact]
    public void Each_reward_can_be_taken_once_and_missions_start_again_the_next_day()
    {
        const int open = (int)ResultCode.NotOpen, done = (int)ResultCode.AlreadyDone, invalid = (int)ResultCode.NotValid;
        Assert.Equal([0, done, open, open, invalid], [Reward(Login), Reward(Login), Reward(DailyClears), Reward(DailyPoints), Reward(77)]);
        Assert.Equal([open, invalid], [Open(20), Open(21)]);
        Arrange($"UPDATE mission SET count = 40 WHERE account = ?1 AND mission = {DailyPoints}");
        Assert.Equal([0, 0, done, open], [Open(20), Open(40), Open(20), Open(60)]);

        // Missions that count other missions have noticed the completed one.
        var (seconds, counts) = List(1);
        Assert.Equal((1, 1, 40, 0), (counts[Login], counts[DailyClears], counts[DailyPoints], List(2).Counts[WeeklyClears]));
        Assert.InRange(seconds, 1, Day);
        rig.Now += seconds - 1;
        Assert.Equal((1, 1), (List(1).Seconds, List(1).Counts[Login]));
        rig.Now += 1;
        Assert.Equal(Day, List(1).Seconds);
        Assert.All(List(1).Counts, static row => Assert.Equal(0, row.Value));
        Assert.Equal(open, Reward(Login));
        // A client that was left open signs in for the new day.
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal(0, Reward(Login));

        // Setting the clock back and forward again doesn't repeat a day.
        rig.Now -= Day;
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal(done, Reward(Login));
        rig.Now += Day;
        Assert.Equal(done, Reward(Login));
    }

    /// <summary>If the servers once start with a wrong date, the player must not lose the years up to that date.</summary>
    [Fact]
    public void A_wrong_clock_costs_no_more_than_one_day()
    {
        const int done = (int)ResultCode.AlreadyDone, pack = 1001;
        // This pack is sold three times a day.
        int Buy() => Ask(PROTOCOL_TYPE.R_SHOPPRODUCT_PURCHASE, static w =>
        {
            w.Serialize((byte)0);
            w.Serialize(pack);
            w.Serialize(1);
        }).ReadByte();

        rig.Passed = TimeSpan.FromDays(3650);
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal(0, Reward(Login));
        Assert.Equal([0, 0, 0, done], [Buy(), Buy(), Buy(), Buy()]);
        Arrange("INSERT INTO upgrade VALUES (?1, 207000, 48000.5)");
        rig.Passed = default;
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal([done, done], [Reward(Login), Buy()]);
        Assert.InRange(rig.Servers.Game.Store.Db.Value<double>("SELECT ready FROM upgrade WHERE upgrade = 207000"), 44000, 44600);
        rig.Now += Day;
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal([0, 0], [Reward(Login), Buy()]);
    }

    [Fact]
    public void Progress_is_reported_at_once()
    {
        Arrange("INSERT INTO item VALUES (?1, 301, 9)");
        foreach (var (used, before, now) in new[] { (2, 0, 2), (4, 2, 5) })
        {
            Ask(PROTOCOL_TYPE.R_ITEM_PLAYER_EXP_USE, w =>
            {
                w.Serialize(20211101);
                w.Serialize(301);
                w.Serialize(used);
            });
            var told = Receive(PROTOCOL_TYPE.E_MISSION_REFRESH);
            Assert.Equal((1006, now, before), (told.ReadByte() > 0 ? told.ReadInt32() : 0, told.ReadInt32(), told.ReadInt32()));
        }
    }

    /// <summary>One of the daily missions asks for six others, and counts as a mission itself.</summary>
    [Fact]
    public void A_player_who_finishes_all_missions_of_a_day_has_finished_enough_for_the_last_one()
    {
        var missions = Tables.Missions.All.FindAll(static row => row.missionTab == 1 && row.type != (int)MissionType.MissionPoint);
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call =>
        {
            foreach (var mission in missions.Where(static row => row.type != (int)MissionType.DailyMissionClear)) Missions.Count(call, (MissionType)mission.type, mission.needCount);
            Assert.Equal(missions.Count, Achievements.Done(call, MissionType.DailyMissionClear));
        }));
        var counts = List(1).Counts;
        Assert.All(missions, mission => Assert.Equal(mission.needCount, counts[mission.missionTID]));
    }

    [Fact]
    public void A_week_ends_on_Monday_at_four()
    {
        // The test begins on a Saturday, and weeks begin on Monday at four o'clock.
        var date = new DateTime(2021, 4, 3).AddSeconds(rig.Now);
        Assert.Equal((new DateTime(2021, 4, 5, 4, 0, 0) - date).TotalSeconds, List(2).Seconds, 1.0);
        Assert.Equal([0, 1, 1], new[] { 4, 5, 11 }.Select(static day => Days.Week((int)new DateTime(2021, 4, day).ToOADate()) - Days.Week((int)new DateTime(2021, 4, 3).ToOADate())));
    }
}
