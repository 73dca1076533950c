using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>Missions count in their day or week, and each reward is taken once in it.</summary>
public sealed class MissionTests : PlayerTest
{
    const int Day = 86400, Login = 1001, DailyClears = 1008, DailyPoints = 1050, WeeklyClears = 2008;

    int Reward(int mission) => Ask(PROTOCOL_TYPE.R_MISSION_REWARD, w => w.Serialize(mission)).ReadByte();
    int Open(int point) => Ask(PROTOCOL_TYPE.R_MISSION_POINT_REWARD, w =>
    {
        w.Serialize(DailyPoints);
        w.Serialize(point);
    }).ReadByte();

    /// <summary>Seconds to the next set, and all counts of this one.</summary>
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
    public void Each_reward_is_taken_once_and_the_next_day_begins_anew()
    {
        const int open = (int)ResultCode.NotOpen, done = (int)ResultCode.AlreadyDone, invalid = (int)ResultCode.NotValid;
        Assert.Equal([0, done, open, open, invalid], [Reward(Login), Reward(Login), Reward(DailyClears), Reward(DailyPoints), Reward(77)]);
        Assert.Equal([open, invalid], [Open(20), Open(21)]);
        Arrange($"UPDATE mission SET count = 40 WHERE account = ?1 AND mission = {DailyPoints}");
        Assert.Equal([0, 0, done, open], [Open(20), Open(40), Open(20), Open(60)]);

        // What counts missions has heard of the one that is done.
        var (seconds, counts) = List(1);
        Assert.Equal((1, 1, 40, 0), (counts[Login], counts[DailyClears], counts[DailyPoints], List(2).Counts[WeeklyClears]));
        Assert.InRange(seconds, 1, Day);
        rig.Now += seconds - 1;
        Assert.Equal((1, 1), (List(1).Seconds, List(1).Counts[Login]));
        rig.Now += 1;
        Assert.Equal(Day, List(1).Seconds);
        Assert.All(List(1).Counts, static row => Assert.Equal(0, row.Value));
        Assert.Equal(open, Reward(Login));
        // A client that stayed open reports for the new day.
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal(0, Reward(Login));

        // A clock that is set back, and on again, brings no day a second time.
        rig.Now -= Day;
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal(done, Reward(Login));
        rig.Now += Day;
        Assert.Equal(done, Reward(Login));
    }

    /// <summary>One start with a wrong date must not cost the years up to it.</summary>
    [Fact]
    public void A_clock_that_was_wrong_costs_no_more_than_the_day()
    {
        const int done = (int)ResultCode.AlreadyDone;
        rig.Passed = TimeSpan.FromDays(3650);
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal(0, Reward(Login));
        Arrange("INSERT INTO upgrade VALUES (?1, 207000, 48000.5)");
        rig.Passed = default;
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal(done, Reward(Login));
        Assert.InRange(rig.Servers.Game.Store.Db.Value<double>("SELECT ready FROM upgrade WHERE upgrade = 207000"), 44000, 44600);
        rig.Now += Day;
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal(0, Reward(Login));
    }

    [Fact]
    public void Progress_is_told_at_once()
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

    /// <summary>The one that asks for six others is a mission of the day, too.</summary>
    [Fact]
    public void Whoever_finishes_all_missions_of_a_day_has_finished_so_many()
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
    public void A_week_ends_on_its_day()
    {
        // The rig begins on a Saturday, and the week on a Monday at four.
        var date = new DateTime(2021, 4, 3).AddSeconds(rig.Now);
        Assert.Equal((new DateTime(2021, 4, 5, 4, 0, 0) - date).TotalSeconds, List(2).Seconds, 1.0);
        Assert.Equal([0, 1, 1], new[] { 4, 5, 11 }.Select(static day => Days.Week((int)new DateTime(2021, 4, day).ToOADate()) - Days.Week((int)new DateTime(2021, 4, 3).ToOADate())));
    }
}
