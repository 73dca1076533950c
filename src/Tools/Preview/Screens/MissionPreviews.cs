/*
 * Fills the mission manager with sample progress and then opens the mission box on one tab, or
 * queues a finished-mission notice and steps to it. The managers are shared singletons, so a
 * preview signs in and loads its data before the UI reads it.
 */
using Ballclub.Mission;

namespace Ballclub.Tools;

// Daily missions of which some are completed, those of a new day, and weekly missions at the end of the week.
sealed class MissionBoxUIPreview
{
    /// <summary>
    /// Missions 0, 3, 6 and so on ask for 99, which Open cuts down to what the mission needs, so
    /// they are complete. Mission 3 alone is also received. The others have their index as
    /// progress, again cut to the need.
    /// </summary>
    public void Usual(MissionBoxUI box) => Open(box, MissionTab.Daily, static i => (i % 3 == 0 ? 99 : i, i == 3), 45, 20);
    public void NewDay(MissionBoxUI box) => Open(box, MissionTab.Daily, static _ => (0, false), 0);
    public void Done(MissionBoxUI box) => Open(box, MissionTab.Weekly, static _ => (99999, true), 130, 20, 40, 60, 80, 100);

    static void Open(MissionBoxUI box, MissionTab tab, Func<int, (int Count, bool IsReceived)> progress, int points, params int[] opened)
    {
        MadeUpClub.SignIn();
        var missions = MissionManager.Inst;
        missions.Initialize();
        missions.SetDailyRemainSeconds(30000);
        missions.SetWeeklyRemainSeconds(300000);
        int i = 0;
        foreach (var mission in missions.GetMissionList((int)tab))
        {
            var (count, isReceived) = progress(i++);
            missions.AddMissionBase(mission.TID, Math.Min(count, mission.needCount), isReceived, 0);
        }
        // The points of a tab are kept as the progress of a mission of their own, whose ID is also
        // the key for the point rewards already opened.
        int counter = missions.GetMissionBase_PointTID((int)tab);
        missions.AddMissionBase(counter, points, false, 0);
        foreach (int point in opened) missions.AddPointRewardRecv(counter, point);
        box.Init();
        box.Apply((int)tab);
        box.Refresh();
    }
}

sealed class MissionNoticeUIPreview
{
    public void Usual(MissionNoticeUI notice)
    {
        MadeUpClub.SignIn();
        MissionNoticeUI.Open([new(1006, 1, 5)]);
        MissionNoticeUI.Resume();
        notice.Next();
    }
}
