/*
 * Requests the missions and their rewards and keeps missionMgr in step with the answers. The list
 * handler sets the countdown, renews the tab and adds its missions. Rewards come in two ways: a
 * mission pays points and money, reported through MissionRewardInfo, and a point box pays an item,
 * which is booked and shown at once. Progress messages arrive without a request and only open a
 * notice.
 */
using Ballclub.Mission;
using Ballclub.Platform.Base;

namespace Ballclub.Net;

public sealed class MissionRewardInfo
{
    /// <summary>
    /// Stays at -1 if the request was refused or the mission is unknown to missionMgr.
    /// </summary>
    public int missionTab { get; set; } = -1;
    /// <summary><c>Max</c> if the mission gave no money.</summary>
    public MoneyType moneyType { get; set; } = MoneyType.Max;
    /// <summary>
    /// The rise of the balance named by moneyType, or 0 if neither balance rose.
    /// </summary>
    public int gainMoney { get; set; }
    public int gainPoint { get; set; }
}

// Daily and weekly missions.
public static partial class GProtocol
{
    public static Result OnSend_R_MISSION_LIST(byte btMissionTab) => Request(PROTOCOL_TYPE.R_MISSION_LIST, message => message.Serialize(btMissionTab));

    public static Result OnRecv_A_MISSION_LIST(PacketRead reader)
    {
        EndRequest(reader);
        var (tab, seconds, missions) = MissionTabState.Read(reader);
        // Other tabs set no countdown, but they are still renewed and their missions still get the
        // seconds.
        if (tab == (int)MissionTab.Daily) missionMgr.SetDailyRemainSeconds(seconds);
        else if (tab == (int)MissionTab.Weekly) missionMgr.SetWeeklyRemainSeconds(seconds);
        missionMgr.Renew(tab);
        foreach (var mission in missions) missionMgr.AddMissionBase(mission.Mission, mission.Count, mission.IsRewarded, seconds);
        return Result.OK;
    }

    public static Result OnSend_R_MISSION_POINT_INFO(int nMissionID) => Request(PROTOCOL_TYPE.R_MISSION_POINT_INFO, message => message.Serialize(nMissionID));

    public static Result OnRecv_A_MISSION_POINT_INFO(PacketRead reader)
    {
        EndRequest(reader);
        var opened = OpenedBoxes.Read(reader);
        // Each value is marked as received in the same way as after a successful claim in
        // OnRecv_A_MISSION_POINT_REWARD.
        foreach (int points in opened.Points) missionMgr.AddPointRewardRecv(opened.Counter, points);
        return Result.OK;
    }

    public static Result OnSend_R_MISSION_REWARD(int nMissionID) => Request(PROTOCOL_TYPE.R_MISSION_REWARD, message => message.Serialize(nMissionID));

    public static Result OnRecv_A_MISSION_REWARD(PacketRead reader, out MissionRewardInfo info)
    {
        // Created before the check, so the caller gets an object with default values after a
        // refusal, not null.
        info = new MissionRewardInfo();
        var result = Answer(reader);
        if (!result.isOK) return result;
        var paid = MissionPaid.Read(reader);
        info.gainPoint = paid.Points;
        info.missionTab = missionMgr.UpdateMissionBase(paid.Mission)?.tab ?? -1;
        missionMgr.AddMissionPoint(paid.Mission, paid.Points);
        // The balances have to be noted before SetMoney, because the gain is worked out as the
        // difference: 500 gold before and 650 after gives Gold and 150. If both balances rise,
        // only the gold is reported.
        int gold = userInfo.gameMoney, cash = userInfo.cash;
        SetMoney(paid.Gold, paid.Cash);
        if (userInfo.gameMoney > gold) (info.moneyType, info.gainMoney) = (MoneyType.Gold, userInfo.gameMoney - gold);
        else if (userInfo.cash > cash) (info.moneyType, info.gainMoney) = (MoneyType.Cash, userInfo.cash - cash);
        return result;
    }

    /// <summary>Shows a notice for each mission that has made progress.</summary>
    public static Result OnRecv_E_MISSION_REFRESH(PacketRead reader)
    {
        var notices = new List<MissionNoticeInfo>();
        foreach (var (mission, now, before) in reader.ReadList(MissionProgress.Read))
        {
            Log.Info($"#################미션 갱신 : {mission}, {now}, {before}");
            // The message names the current count first, but the notice takes the earlier one
            // first.
            notices.Add(new MissionNoticeInfo(mission, before, now));
        }
        // An empty message opens no window.
        if (notices.Count > 0) MissionNoticeUI.Open(notices);
        return Result.OK;
    }

    public static Result OnSend_R_MISSION_POINT_REWARD(int nMissionID, int nMissionPoint) => Request(PROTOCOL_TYPE.R_MISSION_POINT_REWARD, new BoxClaim(nMissionID, nMissionPoint).Write);

    public static Result OnRecv_A_MISSION_POINT_REWARD(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var (counter, points, item, count) = BoxReward.Read(reader);
        // Reached only on success, so after a refusal the box stays unclaimed. The item is booked
        // before the window that shows it opens.
        missionMgr.AddPointRewardRecv(counter, points);
        ReceiveItem(item, count);
        ItemReceiveBoxUI.Open([new ItemUnit(item, count)]);
        return result;
    }
}
