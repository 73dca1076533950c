using Ballclub.Net;

namespace Ballclub.Manage;

// What upgrades change in other parts of the model, and notices for cards that can be improved.
public static partial class Utility
{
    static UserTeamManager userTeamMgr => UserTeamManager.Inst;
    static TeamUpgradeManager teamUpgradeMgr => TeamUpgradeManager.Inst;
    static NoticeManager notiMgr => NoticeManager.Inst;
    static UserInfo userInfo => UserInfo.Inst;

    /// <summary>
    /// Called once after a sign-in, when the account and its upgrades have been received. A second call would add the effects
    /// again.
    /// </summary>
    public static void ApplyTeamUpgradeAll()
    {
        for (var type = (TeamUpgradeType)1; type < TeamUpgradeType.Max; type++) ApplyTeamUpgrade(type);
    }

    public static void ApplyTeamUpgrade(TeamUpgradeType type)
    {
        foreach (var node in teamUpgradeMgr.GetList(type)) ApplyTeamUpgrade(node);
    }

    public static void ApplyTeamUpgrade(int teamUpgradeID) => ApplyTeamUpgrade(teamUpgradeMgr.GetRuneBase(teamUpgradeID));

    public static void ApplyTeamUpgrade(TeamUpgradeRuneBase? node)
    {
        if (node == null) return;
        int value = node.data.value;
        switch ((TeamUpgradeType)node.data.type)
        {
            case TeamUpgradeType.VersusPlayCount: PvpMatchManager.Inst.info.AddTicket(value); break;
            case TeamUpgradeType.SubBatterSlotCount: ForRosters(roster => roster.SetLineupOpen(isPitcher: false, value)); break;
            case TeamUpgradeType.SubPitcherSlotCount: ForRosters(roster => roster.SetLineupOpen(isPitcher: true, value)); break;
            case TeamUpgradeType.PlayerInvenSlotCount when node.isComplete: cardMgr.AddPlayerInvenCount(value); break;
            case TeamUpgradeType.DayMissionGoldExp: MissionManager.Inst.AddMoneyValue(Mission.MissionTab.Daily, value); break;
            case TeamUpgradeType.WeekMissionGoldExpCount: MissionManager.Inst.AddMoneyValue(Mission.MissionTab.Weekly, value); break;
            case TeamUpgradeType.TeamBuffTimeReduction: TeamBuffManager.Inst.AddTimeReducePer(value); break;
            case TeamUpgradeType.TeamBuffSlotCount: ForRosters(roster => roster.SetTeamBuffOpen(value)); break;
            case TeamUpgradeType.TeamEffectTimeReduction: teamUpgradeMgr.AddTimeReducePer(value); break;
            case TeamUpgradeType.StuffInvenCount: stuffMgr.AddStuffInvenCount(value); break;
            case TeamUpgradeType.CombineCostReduce: userInfo.AddCombineCostReduceRatio(value); break;
            case TeamUpgradeType.CombineBonusPointRatio: userInfo.AddCombineBonusRatio(value); break;
            case TeamUpgradeType.CombineBonusSlot: userInfo.AddCombineSlot(value); break;
        }
    }

    /// <summary>Does nothing during a sign-in: the server sends the rosters later, with all places as they are.</summary>
    static void ForRosters(Action<Roster> change)
    {
        if (!GServer.isLogin) return;
        for (int rosterNo = 0; rosterNo < Roster.maxRosterCount; rosterNo++)
            if (userTeamMgr.FindRoster(rosterNo) is { } roster) change(roster);
    }

    /// <summary>Creates notices for cards that can be enchanted or have points to spend.</summary>
    public static void UpdatePlayerGrowUpCheck()
    {
        notiMgr.Remove(NType.nPLAYER_UP);
        foreach (var card in cardMgr.cards.cards)
            if (card.isEnchantAble || card.tendencyBase is { isUpgradeAble: true }) notiMgr.Update(new NotifyData.Notify(NType.nPLAYER_UP, card.playerTID, 0), refresh: false);
        notiMgr.Refresh(NType.nPLAYER_UP);
    }
}
