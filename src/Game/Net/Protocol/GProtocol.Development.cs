/*
 * Starts, shortens and completes team upgrades and team buffs, opens team decks, and places buffs
 * in roster slots. Starting and shortening work alike for upgrades and buffs, so their four
 * answers share Runs: one function reads the answer and books its cost, another stores the running
 * state and schedules a push notice. The loading code calls the same two storing functions for
 * developments that are still running. Every answer is checked before its content is read, so a
 * refusal changes nothing.
 */
using Ballclub.Development;
using Ballclub.service;

namespace Ballclub.Net;

// What the club develops: upgrades and team buffs, and the buffs that its rosters use.
public static partial class GProtocol
{
    static TeamBuffManager teamBuffMgr => TeamBuffManager.Inst;

    // --- Upgrades

    public static Result OnSend_R_TEAM_UPGRADE_NEW(int nTeamUpgradeID, byte btCostType) =>
        Request(PROTOCOL_TYPE.R_TEAM_UPGRADE_NEW, new Begin(nTeamUpgradeID, (MoneyType)btCostType).Write);

    /// <summary>
    /// ReadBegun books the price and UpgradeRuns stores the remaining time. Despite its name,
    /// itemID gets the id of the upgrade, or 0 if the server refused.
    /// </summary>
    public static Result OnRecv_A_TEAM_UPGRADE_NEW(PacketRead reader, out int itemID) => Runs(reader, ReadBegun, UpgradeRuns, out itemID);

    /// <param name="nItemID">The item that shortens the time, or 0 to finish it at once for money.</param>
    public static Result OnSend_R_TEAM_UPGRADE_FAST_PRODUCT(int nTeamUpgradeID, int nItemID, int nCount) =>
        Request(PROTOCOL_TYPE.R_TEAM_UPGRADE_FAST_PRODUCT, new Hurry(nTeamUpgradeID, nItemID, nCount).Write);

    /// <summary>
    /// Differs from the start only in ReadHurried, which also takes away the items that were used.
    /// The upgrade is then stored again with its shorter time.
    /// </summary>
    public static Result OnRecv_A_TEAM_UPGRADE_FAST_PRODUCT(PacketRead reader, out int upgradeID) => Runs(reader, ReadHurried, UpgradeRuns, out upgradeID);

    public static Result OnSend_R_TEAM_UPGRADE_UPDATE(int nTeamUpgradeID) => Request(PROTOCOL_TYPE.R_TEAM_UPGRADE_UPDATE, message => message.Serialize(nTeamUpgradeID));

    public static Result OnRecv_A_TEAM_UPGRADE_UPDATE(PacketRead reader, out int itemID)
    {
        itemID = 0;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var complete = Standing.Read(reader);
        itemID = complete.Id;
        // Success means that the upgrade is finished, so Complete is written and not a state from
        // the message. The answer for a buff does use the state it brings.
        teamUpgradeMgr.SetNodeData(complete.Id, Standing.Complete, complete.Seconds);
        return result;
    }

    static void UpgradeRuns(int upgrade, int seconds)
    {
        // Stored before the table is searched, so an upgrade without a table row still runs and
        // only lacks its notice.
        teamUpgradeMgr.SetNodeData(upgrade, Standing.Developing, seconds);
        if (TeamUpgradeTBL.GetData(upgrade) is not { } row) return;
        // Line breaks in the name become spaces, which keeps the notice on one line: a name split
        // after its first word is joined again.
        string name = Manage.Utility.GetString(row.name).ReplaceLineEndings(" ");
        // The notice is due when the time is over, so seconds is its delay. Without a push service
        // nothing is scheduled.
        ServiceKit.getPush?.SendLocalPush(LOCAL_PUSH_TYPE.LOCALPUSH_TEAM_UPGRADE, seconds, Manage.Utility.GetStringFormat(TextId.NIsReady, name), Manage.Utility.GetString(TextId.TeamUpgrades));
    }

    // --- Team buffs

    public static Result OnSend_R_TEAM_DECK_OPEN(int nTeamDeckID) => Request(PROTOCOL_TYPE.R_TEAM_DECK_OPEN, message => message.Serialize(nTeamDeckID));

    public static Result OnRecv_A_TEAM_DECK_OPEN(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var opened = DeckOpened.Read(reader);
        teamBuffMgr.AddDeck(opened.Club);
        // The deck has to be added first, as this looks it up by the same club.
        if (teamBuffMgr.GetTeamDeck(opened.Club) is { } deck) teamBuffMgr.SetDeckState(deck);
        SetMoney(opened.Money);
        return result;
    }

    public static Result OnSend_R_TEAM_BUFF_NEW(int nTeamBuffID, byte btCostType) =>
        Request(PROTOCOL_TYPE.R_TEAM_BUFF_NEW, new Begin(nTeamBuffID, (MoneyType)btCostType).Write);

    public static Result OnRecv_A_TEAM_BUFF_NEW(PacketRead reader, out int teamBuffTID) => Runs(reader, ReadBegun, BuffRuns, out teamBuffTID);

    /// <param name="nItemID">The item that shortens the time, or 0 to finish it at once for money.</param>
    public static Result OnSend_R_TEAM_BUFF_FAST_PRODUCT(int nTeamBuffID, int nItemID, int nItemCount) =>
        Request(PROTOCOL_TYPE.R_TEAM_BUFF_FAST_PRODUCT, new Hurry(nTeamBuffID, nItemID, nItemCount).Write);

    public static Result OnRecv_A_TEAM_BUFF_FAST_PRODUCT(PacketRead reader, out int teamBuffTID) => Runs(reader, ReadHurried, BuffRuns, out teamBuffTID);

    public static Result OnSend_R_TEAM_BUFF_UPDATE(int nTeamBuffID) => Request(PROTOCOL_TYPE.R_TEAM_BUFF_UPDATE, message => message.Serialize(nTeamBuffID));

    public static Result OnRecv_A_TEAM_BUFF_UPDATE(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var now = Standing.Read(reader);
        // The number from the server is cast without a check, so the values of BuffState must
        // match those of the protocol.
        teamBuffMgr.AddBuff(now.Id, (TeamBuff.BuffState)now.State, now.Seconds);
        return result;
    }

    /// <summary>
    /// Also runs for a buff that is already known, after its time was shortened, so AddBuff has to
    /// replace the old state and time.
    /// </summary>
    static void BuffRuns(int buff, int seconds)
    {
        teamBuffMgr.AddBuff(buff, TeamBuff.BuffState.Progress, seconds);
        ServiceKit.getPush?.SendLocalPush(LOCAL_PUSH_TYPE.LOCALPUSH_TEAM_BUFF, seconds, Manage.Utility.GetString(TextId.YourTeamBuffIsReady), Manage.Utility.GetString(TextId.BuffTeamBuffs));
    }

    // --- Buffs in rosters

    public static Result OnSend_R_TEAM_BUFF_SLOT_EQUIP(int nTeamBuffID, byte btRosterNum, byte btSlotIndex) =>
        Request(PROTOCOL_TYPE.R_TEAM_BUFF_SLOT_EQUIP, new PlacedBuff(nTeamBuffID, new(btRosterNum, btSlotIndex)).Write);

    public static Result OnRecv_A_TEAM_BUFF_SLOT_EQUIP(PacketRead reader, out int buffTID)
    {
        buffTID = 0;
        var result = Answer(reader);
        if (!result.isOK) return result;
        (buffTID, var place) = PlacedBuff.Read(reader);
        // If the roster isn't found nothing is placed, but the caller still gets the buff's id.
        userTeamMgr.FindRoster(place.Roster)?.SetTeamBuff(place.Slot, buffTID);
        return result;
    }

    public static Result OnSend_R_TEAM_BUFF_SLOT_UNEQUIP(byte btRosterNum, byte btSlotIndex) =>
        Request(PROTOCOL_TYPE.R_TEAM_BUFF_SLOT_UNEQUIP, new BuffPlace(btRosterNum, btSlotIndex).Write);

    public static Result OnRecv_A_TEAM_BUFF_SLOT_UNEQUIP(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var place = BuffPlace.Read(reader);
        // Buff 0 empties the slot.
        userTeamMgr.FindRoster(place.Roster)?.SetTeamBuff(place.Slot, 0);
        return result;
    }

    // --- Shared by upgrades and team buffs

    /// <summary>Reads the answer after a development was started or its time was shortened.</summary>
    static Result Runs(PacketRead reader, Func<PacketRead, (int Id, int Seconds)> read, Action<int, int> runs, out int id)
    {
        // Stays 0 after a refusal. Neither function is called then, so money, items and the
        // development keep their state.
        id = 0;
        var result = Answer(reader);
        if (!result.isOK) return result;
        (id, int seconds) = read(reader);
        runs(id, seconds);
        return result;
    }

    /// <summary>
    /// Does more than read: it also books the price, so it must run only once for each answer.
    /// </summary>
    static (int, int) ReadBegun(PacketRead reader)
    {
        var begun = Begun.Read(reader);
        SetMoney(begun.Money);
        return (begun.Id, begun.Seconds);
    }

    static (int, int) ReadHurried(PacketRead reader)
    {
        var hurried = Hurried.Read(reader);
        SetMoney(hurried.Money);
        // A count of 0 means that no items were spent, as when the time is finished for money;
        // then only the balance changes.
        if (hurried.Count > 0) itemMgr.UseCount(hurried.Item, hurried.Count);
        return (hurried.Id, hurried.Seconds);
    }

    /// <summary>
    /// Total is the new balance of one kind of money and replaces the old one. Nothing is
    /// subtracted here.
    /// </summary>
    static void SetMoney(MoneyNow money) => userInfo.SetMoney(money.Kind, money.Total);
}
