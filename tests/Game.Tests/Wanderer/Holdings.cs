using System.Reflection;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Tests;

/// <summary>
/// Compares all data of an account in the client, line by line, with the data that a new sign-in would bring at this moment. This
/// sign-in happens in memory with managers of its own, so the running game doesn't notice it.
/// </summary>
static class Holdings
{
    /// <summary>
    /// How many seconds a time may differ. Messages contain whole seconds, and nobody notices if a slow connection or a game that
    /// hangs delays them between two heartbeats.
    /// </summary>
    const double Inexact = NetworkManager.HeartBeatTime;

    static readonly Type[] managers =
    [
        typeof(UserInfo), typeof(UserTeamManager), typeof(ItemManager), typeof(TeamUniformManager), typeof(TeamUpgradeManager), typeof(TeamBuffManager),
        typeof(PvpMatchManager), typeof(StuffManager), typeof(CardManager), typeof(NoticeManager), typeof(ProductManager), typeof(MissionManager),
        .. OpenPages.Managers,
    ];

    /// <summary>Returns the differences between the two. Empty if there are none.</summary>
    /// <param name="begin">Creates a request of this account.</param>
    public static string Compare(Func<Call> begin)
    {
        // The log of this sign-in isn't shown.
        using var quiet = Log.Capture(out _);
        OpenPages.Look(begin());
        var seen = List();
        var kept = managers.Select(static type => Take(type, null)).ToList();
        Dictionary<string, DateTime> owned;
        try
        {
            SignIn(begin());
            OpenPages.Ask(begin);
            owned = List();
        }
        finally
        {
            // The additional sign-in has raised the rewards of missions a second time.
            foreach (var (tab, type) in new[] { (Mission.MissionTab.Daily, TeamUpgradeType.DayMissionGoldExp), (Mission.MissionTab.Weekly, TeamUpgradeType.WeekMissionGoldExpCount) })
                MissionManager.Inst.AddMoneyValue(tab, -TeamUpgradeManager.Inst.GetTypeTotalValue(type));
            for (int i = 0; i < managers.Length; i++) Take(managers[i], kept[i]);
            GServer.OnLogin(true);
        }
        var wrong = seen.Where(line => !Holds(owned, line)).Select(static line => $"sees {Text(line)}");
        var missing = owned.Where(line => !Holds(seen, line)).Select(static line => $"has {Text(line)}");
        return string.Join('\n', wrong.Concat(missing).Take(20));
    }

    /// <summary>Whether the other side has the same line. If the line has just expired, its exact time doesn't matter.</summary>
    static bool Holds(Dictionary<string, DateTime> lines, KeyValuePair<string, DateTime> line) =>
        lines.TryGetValue(line.Key, out var time) ? Math.Abs((time - line.Value).TotalSeconds) < Inexact || time <= Time.Utc && line.Value <= Time.Utc
            : Math.Abs((line.Value - Time.Utc).TotalSeconds) < Inexact;

    static string Text(KeyValuePair<string, DateTime> line) => line.Value == default ? line.Key : $"{line.Key} until {line.Value:s}";

    /// <summary>Replaces a manager by another instance, or by a new one if this is null.</summary>
    static object? Take(Type manager, object? other)
    {
        var field = typeof(Singleton<>).MakeGenericType(manager).GetField("_instance", BindingFlags.Static | BindingFlags.NonPublic)!;
        var before = field.GetValue(null);
        field.SetValue(null, other);
        return before;
    }

    static void SignIn(Call call)
    {
        GServer.OnDefault(7);
        UserInfo.Initialize();
        UserTeamManager.Inst.Initialize();
        TeamUpgradeManager.Inst.Initialize();
        TeamBuffManager.Inst.Initialize();
        StuffManager.Inst.Initialize();
        CardManager.Inst.Initialize(100);
        ProductManager.Inst.Initialize();
        AccountData.Push(call);
        foreach (var (server, id, body) in call.Messages)
        {
            var reader = new PacketRead(server, id, body);
            _ = (PROTOCOL_TYPE)id switch
            {
                PROTOCOL_TYPE.E_LOAD_GAMEDATA => GProtocol.OnRecv_E_LOAD_GAMEDATA(reader),
                PROTOCOL_TYPE.E_LOAD_ITEMDATA => GProtocol.OnRecv_E_LOAD_ITEMDATA(reader),
                PROTOCOL_TYPE.E_LOAD_BUFFDATA => GProtocol.OnRecv_E_LOAD_BUFFDATA(reader),
                PROTOCOL_TYPE.E_LOAD_CARDDATA => GProtocol.OnRecv_E_LOAD_CARDDATA(reader),
                PROTOCOL_TYPE.E_LOAD_NOTIFY => GProtocol.OnRecv_E_LOAD_NOTIFY(reader),
                _ => GProtocol.OnRecv_E_LOAD_CRM(reader),
            };
        }
    }

    // --- The data

    static Dictionary<string, DateTime> List()
    {
        var lines = new Dictionary<string, DateTime>();
        void Add(string line, DateTime until = default) => lines.TryAdd(line, until);
        var (user, team) = (UserInfo.Inst, UserTeamManager.Inst);
        Add($"gold {user.gameMoney}");
        Add($"rubies {user.cash}");
        Add($"experience {user.accountExp}, level {user.lastRewardLevel} rewarded");
        Add($"name {user.accountName}, changed {user.nameChangeCount} times");
        Add($"club {team.teamGroupTID}, roster {user.selectRosterNo}, emblem {team.badgeID} of {string.Join(' ', team.lstBadgeID.Order())}");
        // The server doesn't know about the second half of a lesson, which is taught during the match.
        Add($"lesson {user.tutorialIDX - (user.tutorialIDX is (int)TutorialIdx.SwingAgain or (int)TutorialIdx.Pitch ? 1 : 0)}");
        Add($"rating {team.GetRating()}");
        Add($"combining {user.combineSlotCount} cards, {user.combineBonusRatio} % more points, {user.combineCostReduceRatio} % less gold");
        Add($"room for {CardManager.Inst.maxPlayerInvenCount} cards and {StuffManager.Inst.maxStuffInvenCount} pieces");
        Add($"{TeamUpgradeManager.Inst.timeReducePer} % off upgrades, {TeamBuffManager.Inst.timeReducePer} % off buffs");
        foreach (var item in ItemManager.Inst.itemList)
            if (item.itemCount > 0) Add($"item {item.itemID} x{item.itemCount}");
        foreach (var uniform in TeamUniformManager.Inst.lstData) Add($"uniform {uniform.uniformID}{(uniform.isUnlimited ? " for good" : "")}", uniform.isUnlimited ? default : uniform.expireTimer.expireTime);
        foreach (var card in CardManager.Inst.cards.cards) Add(Describe(card));
        foreach (var piece in StuffManager.Inst.lstStuff)
            Add($"gear {piece.uID} of kind {piece.stuffID} on {piece.playerID} {string.Join(' ', piece.lstAddStat!.Select(static bonus => $"{bonus.statType}+{bonus.statValue}"))}");
        foreach (var roster in team.rosters.rosters)
        {
            Add($"roster {roster.rosterNo} in uniform {roster.uniformID} with emblem {roster.badgeID}");
            foreach (var buff in roster.teamBuffs.teamBuffs) Add($"roster {roster.rosterNo} buff {buff.index} {(buff.isOpen ? buff.teamBuffTID : -1)}");
            foreach (var place in roster.lineupPlayers)
                Add($"roster {roster.rosterNo} place {place.index} {(!place.isOpen ? "closed" : place.playerBase == null ? "empty" : $"is {place.playerBase.playerTID} at {place.position}")}");
        }
        Add($"buffs of clubs {string.Join(' ', TeamBuffManager.Inst.lstActiveDeckID.Order())}");
        foreach (var buff in TeamBuffManager.Inst.lstBuffBase)
            if (buff.state != TeamBuff.BuffState.None) Add($"buff {buff.buffTID} {buff.state}", buff.isComplete ? default : buff.timer.expireTime);
        foreach (var upgrade in TeamUpgradeManager.Inst.GetDicData().Values)
            if (upgrade.state != TeamUpgrade.State.NoneDevelop) Add($"upgrade {upgrade.tID} {(upgrade.isComplete ? "complete" : "begun")}", upgrade.isComplete ? default : upgrade.time.expireTime);
        // If the connection breaks, the client may not have reported that he has seen something. Then it is marked as new again.
        for (var type = NType.nMAIL; type < NType.nMAX; type++)
            if (type is not (NType.nPLAYER_NEW or NType.nBADGE_NEW))
                foreach (var notice in NoticeManager.Inst.Find(type)?.lstData ?? [])
                    if (notice.hasFinish && notice.keyValue > 0) Add($"news {type}", notice.tTimer.expireTime);
                    else if (notice.keyValue > 0 && notice.isValid) Add($"news {type} {notice.keyValue}", notice.hasEnd ? notice.tTimer.expireTime : default);
        foreach (var offer in ProductManager.Inst.GetListCRMProduct())
            if (offer.crmProductInfo is { timer.isExpire: false } info) Add($"offer {offer.prdUID} for {info.crmType} {info.conditionValue}", info.timer.expireTime);
        OpenPages.List(Add);
        return lines;
    }

    static string Describe(PlayerBase card) =>
        $"card {card.playerTID} x{card.playerCount} step {card.playerEnchant} experience {card.playerExp} rating {card.GetRating()}{(card.isLock ? " locked" : "")}"
        + $" skills {string.Join(' ', card.playerSkill!.lstPlayerSkill.Select(static skill => skill.skillLevel))}"
        + $" tree {string.Join(' ', card.tendencyBase!.lstNodes.Where(static node => node.currPoint > 0).OrderBy(static node => node.nodeNo).Select(static node => $"{node.nodeNo}:{node.currPoint}"))}"
        + $" wears {string.Join(' ', card.equipment!.lstStuffSlots.Select(static slot => slot.isLock ? "-" : $"{slot.uID}"))}"
        + $" stats {string.Join(' ', Enumerable.Range(0, (int)PlayerDetailStat.Max).Select(stat => card.GetStat((PlayerDetailStat)stat, Own)))}";

    /// <summary>Values that belong to the card itself, wherever it plays.</summary>
    const uint Own = 1 << (int)PlayerBase.StatusCategory.Base | 1 << (int)PlayerBase.StatusCategory.Tendency | 1 << (int)PlayerBase.StatusCategory.Stuff | 1 << (int)PlayerBase.StatusCategory.StuffSet;
}
