using Ballclub.Mission;
using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// Daily and weekly missions. Requests report to <see cref="Count"/> what a player has done. Counts are stored with their day or
/// week, and ignored when it is over, so nothing has to be reset. If a count belongs to a later period, the clock was set back.
/// Then it is continued, so that no reward can be taken twice.
/// </summary>
static class Missions
{
    /// <summary>
    /// The count of a mission, and whether its reward was taken. For a point counter, Rewarded has a bit for each of its boxes.
    /// </summary>
    public readonly record struct Progress(int Count, int Rewarded);

    static readonly MissionTab[] tabs = [MissionTab.Daily, MissionTab.Weekly];

    static int PeriodOf(Call call, int tab) => tab == (int)MissionTab.Daily ? call.Today : Days.Week(call.Today);

    public static int SecondsToNext(Call call, int tab) => tab == (int)MissionTab.Daily ? Days.SecondsToNext(call) : Days.SecondsToNextWeek(call);

    /// <summary>Returns the current set of missions, from the table MissionRecordDate.</summary>
    static int RecordOf(Call call, int tab) => Tables.MissionRecords.All.FindLast(row => row.tab == tab && row.date <= call.Now.Date)?.record ?? 0;

    /// <summary>Returns the missions of a tab, including its point counter.</summary>
    public static List<MissionData> Of(Call call, int tab)
    {
        int record = RecordOf(call, tab);
        return Tables.Missions.All.FindAll(row => row.missionTab == tab && row.recordNo == record);
    }

    /// <summary>Returns null if the mission isn't in the current set.</summary>
    public static MissionData? Find(Call call, int mission) =>
        Tables.Missions.Find(mission) is { } row && row.recordNo == RecordOf(call, row.missionTab) ? row : null;

    public static List<MissionPointData> Boxes(Call call, int tab)
    {
        int record = RecordOf(call, tab);
        return Tables.MissionPoints.All.FindAll(row => row.missionTab == tab && row.record == record);
    }

    public static Progress At(Call call, MissionData mission) =>
        call.Db.Rows("SELECT count, rewarded FROM mission WHERE account = ?1 AND mission = ?2 AND period >= ?3",
            static r => new Progress(r.GetInt32(0), r.GetInt32(1)),
            call.Account, mission.missionTID, PeriodOf(call, mission.missionTab)) is [var found] ? found : default;

    static void Set(Call call, MissionData mission, Progress to) =>
        call.Db.Run("INSERT INTO mission VALUES (?1, ?2, ?3, ?4, ?5) ON CONFLICT DO UPDATE SET period = max(period, ?3), count = ?4, rewarded = ?5",
            call.Account, mission.missionTID, PeriodOf(call, mission.missionTab), to.Count, to.Rewarded);

    /// <summary>Moves counts from future periods to the current one, after the clock was set right.</summary>
    public static void ForgetLater(Call call)
    {
        foreach (var mission in Tables.Missions.All)
            call.Db.Run("UPDATE mission SET period = min(period, ?3) WHERE account = ?1 AND mission = ?2",
                call.Account, mission.missionTID, PeriodOf(call, mission.missionTab));
    }

    // --- Progress

    /// <summary>Counts something that the player has done, for missions and for long-term goals.</summary>
    public static void Count(Call call, MissionType what, int times = 1)
    {
        Achievements.Count(call, what, times);
        foreach (var tab in tabs)
            foreach (var mission in Of(call, (int)tab))
                if (mission.type == (int)what) Advance(call, mission, times);
    }

    static void Advance(Call call, MissionData mission, int times)
    {
        var now = At(call, mission);
        if (now.Count >= mission.needCount || times < 1) return;
        int count = (int)Math.Min((long)now.Count + times, mission.needCount);
        Set(call, mission, now with { Count = count });
        call.Progress(mission.missionTID, now.Count, count);
        if (count < mission.needCount) return;
        Announce(call, mission.missionTab);
        var clear = mission.missionTab == (int)MissionTab.Daily ? MissionType.DailyMissionClear : MissionType.WeeklyMissionClear;
        // Missions that count other missions don't count themselves. For long-term goals, they count like all others.
        if ((MissionType)mission.type is MissionType.DailyMissionClear or MissionType.WeeklyMissionClear) Achievements.Count(call, clear, 1);
        else Count(call, clear);
    }

    // --- Rewards

    /// <summary>Returns how many rewards of a tab the player can take now.</summary>
    public static int Waiting(Call call, int tab)
    {
        int waiting = 0;
        foreach (var mission in Of(call, tab))
        {
            var at = At(call, mission);
            if (mission.type == (int)MissionType.MissionPoint) waiting += Boxes(call, tab).Count(box => box.needPoint <= at.Count && (at.Rewarded & 1 << box.step) == 0);
            else if (at.Count >= mission.needCount && at.Rewarded == 0) waiting++;
        }
        return waiting;
    }

    static void Announce(Call call, int tab) =>
        call.NotifyCount(tab == (int)MissionTab.Daily ? NType.nMISSION_DAILY : NType.nMISSION_WEEKLY, Waiting(call, tab), SecondsToNext(call, tab));

    /// <summary>Gives the player a mission's points and its money, including the bonus from team upgrades.</summary>
    public static ResultCode Reward(Call call, MissionData mission)
    {
        var at = At(call, mission);
        if (mission.type == (int)MissionType.MissionPoint || at.Count < mission.needCount) return ResultCode.NotOpen;
        if (at.Rewarded != 0) return ResultCode.AlreadyDone;
        Set(call, mission, at with { Rewarded = 1 });
        var bonus = mission.missionTab == (int)MissionTab.Daily ? TeamUpgradeType.DayMissionGoldExp : TeamUpgradeType.WeekMissionGoldExpCount;
        Goods.Earn(call, (MoneyType)mission.rewardMoneyType, mission.rewardMoneyValue + mission.Bonus(Goods.Upgraded(call, bonus)));
        if (Of(call, mission.missionTab).Find(static row => row.type == (int)MissionType.MissionPoint) is { } counter)
        {
            var points = At(call, counter);
            Set(call, counter, points with { Count = points.Count + mission.missionPoint });
        }
        Announce(call, mission.missionTab);
        return ResultCode.Success;
    }

    /// <summary>Opens the box that needs a certain number of points.</summary>
    public static ResultCode Open(Call call, MissionData counter, MissionPointData box)
    {
        var at = At(call, counter);
        if (at.Count < box.needPoint) return ResultCode.NotOpen;
        if ((at.Rewarded & 1 << box.step) != 0) return ResultCode.AlreadyDone;
        Set(call, counter, at with { Rewarded = at.Rewarded | 1 << box.step });
        Goods.Give(call, box.rewardItemID, box.rewardItemCount);
        Announce(call, counter.missionTab);
        return ResultCode.Success;
    }
}
