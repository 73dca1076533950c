/*
 * Fills the managers with the player's account after a sign-in, then keeps notices up to date.
 * Each load message has one handler, which unlocks its message type with BeginLoad, reads the
 * content, stores it, and reports with EndLoad that one more message is done. Within a handler the
 * order matters, because later entries refer to earlier ones by number. Entries that can't be
 * matched are skipped, some with a log line, so that one of them doesn't stop the load. Running
 * upgrades and buffs pass through the same functions as newly started ones.
 */
using Ballclub.Development;
using Ballclub.Platform.Base;

namespace Ballclub.Net;

// The whole account, which the server sends in six messages after a sign-in. The managers that they fill are empty until then.
public static partial class GProtocol
{
    /// <summary>
    /// Unlocks one of the messages. All six were locked at the sign-in, so that the watchdog notices if one doesn't
    /// arrive.
    /// </summary>
    static void BeginLoad(PacketRead reader) => Packet.Unlock((PROTOCOL_TYPE)reader.GetPacketType());

    /// <summary>
    /// Comes last in a load handler, so that a message is counted only when its data is in place.
    /// Each handler must call it exactly once, or the count is wrong.
    /// </summary>
    static Result EndLoad()
    {
        GServer.OnAddLoadDataCount(1);
        return Result.OK;
    }

    public static Result OnRecv_E_LOAD_GAMEDATA(PacketRead reader)
    {
        BeginLoad(reader);
        var club = ClubOwned.Read(reader);
        var account = userInfo.account;
        (account.accountID, account.accountName, account.accountRating, account.accountExp) = (club.Account, club.Name, club.Rating, club.Experience);
        Log.Info($"Key : {account.accountID} Name : {account.accountName}");
        userTeamMgr.SetBadgeID(club.Badge);
        userTeamMgr.SetTeamListTID(club.Club);
        userInfo.SetSelectRosterNo(club.Roster);
        userInfo.SetNameChangeCount(club.Renames);
        SetMoney(club.Gold, club.Cash);
        userInfo.SetCreateDate(club.Created);
        userInfo.SetLastRewardLevel(club.RewardedLevel);
        userInfo.SetTutorialIDX(club.Tutorial);
        userInfo.SetNextLoginSecond(club.DaySeconds);

        // Uniforms from an earlier load must not remain beside the new ones.
        uniformMgr.Clear();
        // Falls back to 0 if no uniform is found. The same number goes to each uniform in the loop
        // and to the manager after it.
        int own = TeamUniform.Utility.FindTeamUniform(0)?.tID ?? 0;
        foreach (var (id, term, seconds) in club.Uniforms)
        {
            var uniform = new TeamUniformBase(id);
            if (!uniform.isValid) continue;
            uniform.SetUnlimited(term);
            uniform.SetExpireTime(seconds);
            uniform.SetDefaultUniform(own);
            uniformMgr.AddUniform(uniform);
        }
        uniformMgr.SetDefaultUniform(own);
        foreach (int badge in club.Badges) userTeamMgr.AddBadgeID(badge);
        userInfo.SetUserPrivilege(club.Privilege);
        userInfo.tPrivilege.Active(club.PrivilegeSeconds);
        return EndLoad();
    }

    public static Result OnRecv_E_LOAD_ITEMDATA(PacketRead reader)
    {
        BeginLoad(reader);
        var goods = GoodsOwned.Read(reader);
        foreach (var unit in goods.Items)
        {
            var item = new ItemBase(unit.itemTID, unit.itemCount, 0);
            if (item.isValid) itemMgr.AddItemBase(item);
        }
        foreach (var piece in goods.Stuff)
        {
            // The piece must be known before the next line puts it on, as that call gets only its
            // number.
            stuffMgr.AddStuff(piece.Piece, piece.Stuff, piece.Bonuses.ConvertAll(static bonus => new AddStatData(bonus.Stat, bonus.Value)));
            // Wearer 0 means that no card wears the piece.
            if (piece is { Wearer: > 0, Piece: > 0 }) Manage.Utility.OnEquipStuff(piece.Piece, piece.Wearer);
        }
        return EndLoad();
    }

    public static Result OnRecv_E_LOAD_BUFFDATA(PacketRead reader)
    {
        BeginLoad(reader);
        var developments = DevelopmentsOwned.Read(reader);
        foreach (int deck in developments.Decks)
        {
            Log.Info($"#teamDeck : {deck}");
            TeamBuffManager.Inst.AddDeck(deck);
        }
        foreach (var (node, state, seconds) in developments.Upgrades)
        {
            Log.Info($"#teamUpgrade : {node},{state},{seconds}");
            // Scheduled notices are lost when the program ends, so this schedules the notice again.
            if (state == Standing.Developing && seconds > 0) UpgradeRuns(node, seconds);
            else teamUpgradeMgr.SetNodeData(node, state, seconds);
        }
        // Runs once all nodes are stored, so that the upgrades are applied together.
        Manage.Utility.ApplyTeamUpgradeAll();
        foreach (var (buff, state, seconds) in developments.Buffs)
        {
            Log.Info($"#teamBuff : {buff},{state},{seconds}");
            if (state == Standing.Developing && seconds > 0) BuffRuns(buff, seconds);
            else TeamBuffManager.Inst.AddBuff(buff, (TeamBuff.BuffState)state, seconds);
        }
        return EndLoad();
    }

    public static Result OnRecv_E_LOAD_CARDDATA(PacketRead reader)
    {
        BeginLoad(reader);
        var owned = CardsOwned.Read(reader);
        // The order counts: nodes and lineup places look up cards by number, and places look up
        // rosters too, so cards and rosters must exist before Fill runs.
        foreach (var card in owned.Cards) Add(card);
        foreach (var (card, node, points) in owned.Nodes) cardMgr.FindCard(card)?.SetTendencyNodeBase(node, points);
        foreach (var roster in owned.Rosters) Add(roster);
        // Consecutive places usually belong to the same roster.
        Roster? last = null;
        foreach (var place in owned.Places) Fill(place, ref last);
        // The badge was loaded before the rosters, so it is applied to them now.
        userTeamMgr.SetBadgeID(userTeamMgr.badgeID);
        Manage.Utility.UpdatePlayerGrowUpCheck();
        return EndLoad();
    }

    static void Add(CardOwned owned)
    {
        // A card that can't be built is left out, along with its skills. Lineup places that name
        // it are then logged and skipped in Fill.
        if (cardMgr.BuildCard(owned.Card) is not { } card) return;
        card.playerCount = owned.Copies;
        card.playerEnchant = owned.Step;
        card.playerExp = owned.Experience;
        card.btNew = owned.News;
        // Obtained counts days, with the time of day as the fraction, so .25 is 06:00. FromOADate
        // gives a time of unspecified kind, which ToLocalTime takes as UTC.
        card.createData = DateTime.FromOADate(owned.Obtained).ToLocalTime();
        card.isLock = owned.IsLocked;
        // The index is the skill's place and the value its level, so the order of the array must
        // be kept.
        for (int i = 0; i < owned.Skills.Length; i++) card.playerSkill?.AddSkill(i, owned.Skills[i]);
    }

    static void Add(RosterOwned owned)
    {
        Log.Info($"#roster : {owned.Roster},{owned.Uniform},{string.Join(',', owned.Buffs)}");
        var roster = userTeamMgr.BuildRoster(owned.Roster);
        roster.SetTeamUniform(owned.Uniform);
        for (int i = 0; i < owned.Buffs.Length; i++) roster.SetTeamBuff(i, owned.Buffs[i]);
    }

    /// <param name="roster">The roster of the previous place, to save the search.</param>
    static void Fill(LineupPlace place, ref Roster? roster)
    {
        var (rosterNo, position, slot, cardID) = place;
        // Searches only when the roster changes: places in rosters 1, 1 and 2 need two searches.
        // After a failed search roster is null, so the next place searches again.
        if (roster?.rosterNo != rosterNo) roster = userTeamMgr.FindRoster(rosterNo);
        if (roster == null)
        {
            Log.Error($"[LOAD] roster({rosterNo}) find is failed!");
            return;
        }
        var card = cardID < 1 ? null : cardMgr.FindCard(cardID);
        // Only a number above 0 must lead to a card. If it doesn't, this place is left as it is
        // and the loading goes on.
        if (cardID > 0 && card == null)
        {
            Log.Error($"[LOAD] card({cardID}) find is failed!");
            return;
        }
        // The last argument is false only for negative numbers: 57 passes its card and true, 0
        // passes null and true, -1 passes null and false.
        roster.ApplyLineup(slot, position, card, cardID >= 0);
        Log.Info($"#lineup : {rosterNo},{(int)position},{slot},{cardID}");
    }

    // --- Notices

    static NotifyData.Notify NoticeOf(NoticeMark mark) => new(mark.Type, mark.Key, mark.Seconds);

    public static Result OnRecv_E_LOAD_NOTIFY(PacketRead reader)
    {
        BeginLoad(reader);
        foreach (var mark in reader.ReadLongList(NoticeMark.Read)) notiMgr.Update(NoticeOf(mark), true);
        return EndLoad();
    }

    /// <summary>
    /// Not part of the load, so it neither unlocks a message nor adds to the count.
    /// </summary>
    public static Result OnRecv_E_NOTIFY_UPDATE(PacketRead reader)
    {
        foreach (var mark in reader.ReadList(NoticeMark.Read)) notiMgr.Update(NoticeOf(mark), true);
        return Result.OK;
    }

    public static Result OnRecv_E_NOTIFY_REMOVE(PacketRead reader)
    {
        foreach (var mark in reader.ReadList(NoticeMark.Read)) notiMgr.Remove(NoticeOf(mark));
        return Result.OK;
    }

    /// <summary>Tells the server which notices the player has seen. There is no answer.</summary>
    public static Result OnSend_N_NOTIFY_UPDATE(byte notiType, int key, int sec) => OnSend_N_NOTIFY_UPDATE([new NotifyData.Notify((NType)notiType, key, sec)]);

    /// <summary>
    /// Turns each notice back into a NoticeMark, the reverse of NoticeOf, so both directions use
    /// one layout. A field added there must be added here too.
    /// </summary>
    public static Result OnSend_N_NOTIFY_UPDATE(List<NotifyData.Notify> noti) => Send(PROTOCOL_TYPE.N_NOTIFY_UPDATE, message =>
        message.SerializeList(noti, static (to, notice) => new NoticeMark(notice.type, notice.keyValue, notice.remainSec).Write(to)));

    // --- Offers

    /// <summary>Reads a product, and how many seconds it is still on offer.</summary>
    static Product ReadProduct(PacketRead reader, out int seconds)
    {
        // The product reads its own fields first and the seconds follow it, so the two reads can't
        // change places.
        var product = new Product();
        product.Read(reader);
        seconds = reader.ReadInt32();
        return product;
    }

    /// <summary>Updates an offer, or removes it if it was bought or its time is over.</summary>
    static void UpdateOffer(OfferState offer, bool isNew)
    {
        // An offer with 1 second left passes this test and is stored below with 0; with 0 seconds
        // it is removed.
        if (offer.Bought > 0 || offer.SecondsLeft < 1)
        {
            productMgr.RemoveCRMProduct(offer.Product);
            return;
        }
        // The server rounds to whole seconds, and refuses requests within the last one.
        var info = new CRMProductInfo((int)offer.Reason, offer.Value, offer.Bought, offer.SecondsLeft - 1);
        info.SetNew(isNew);
        productMgr.UpdateCRMProduct(offer.Product, info);
    }

    public static Result OnRecv_E_LOAD_CRM(PacketRead reader)
    {
        BeginLoad(reader);
        // One byte gives the number of products, and 0 means none. Their seconds are dropped,
        // because the offers that follow bring their own time.
        for (int n = reader.ReadByte(); n > 0; n--) productMgr.AddCRMProduct(ReadProduct(reader, out _));
        // Must follow the products, both for the order in the message and because an offer that
        // was bought or is over removes its product again. Offers loaded at the sign-in aren't
        // marked as new.
        foreach (var offer in reader.ReadList(OfferState.Read)) UpdateOffer(offer, isNew: false);
        return EndLoad();
    }
}
