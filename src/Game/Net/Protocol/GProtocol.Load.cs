using Ballclub.Platform.Base;

namespace Ballclub.Net;

// What the server sends after a sign-in: the whole account, in six messages, into managers that are empty until then.
public static partial class GProtocol
{
    /// <summary>The router has locked each of them, so that the watchdog sees when one stays away.</summary>
    static void BeginLoad(PacketRead reader) => Packet.Unlock((PROTOCOL_TYPE)reader.GetPacketType());

    static Result EndLoad()
    {
        GServer.OnAddLoadDataCount(1);
        return Result.OK;
    }

    public static Result OnRecv_E_LOAD_GAMEDATA(PacketRead reader)
    {
        BeginLoad(reader);
        var account = userInfo.account;
        account.accountID = reader.ReadInt32();
        account.accountName = reader.ReadString();
        account.accountRating = reader.ReadInt32();
        account.accountExp = reader.ReadInt32();
        Log.Info($"Key : {account.accountID} Name : {account.accountName}");
        userTeamMgr.SetBadgeID(reader.ReadInt32());
        userTeamMgr.SetTeamListTID(reader.ReadInt32());
        userInfo.SetSelectRosetNo(reader.ReadByte());
        userInfo.SetNameChangeCount(reader.ReadInt32());
        int gold = reader.ReadInt32(), cash = reader.ReadInt32();
        SetMoney(gold, cash);
        userInfo.SetCreateDate(reader.ReadDouble());
        userInfo.SetLastRewardLevel(reader.ReadByte());
        userInfo.SetTutorialIDX(reader.ReadInt32());
        userInfo.SetNextLoginSecond(reader.ReadInt32());

        uniformMgr.Clear();
        int own = TeamUniform.Utility.FindTeamUniform(0)?.tID ?? 0;
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            var uniform = new TeamUniformBase(reader.ReadInt32());
            int period = reader.ReadByte(), seconds = reader.ReadInt32();
            if (!uniform.isValid) continue;
            uniform.SetUnlimited(period);
            uniform.SetExpireTime(seconds);
            uniform.SetDefaultUniform(own);
            uniformMgr.AddUniform(uniform);
        }
        uniformMgr.SetDefaultUniform(own);
        for (int n = reader.ReadByte(); n > 0; n--) userTeamMgr.AddBadgeID(reader.ReadInt32());
        userInfo.SetUserPrivilege(reader.ReadByte());
        userInfo.tPrivilege.Active(reader.ReadInt32());
        return EndLoad();
    }

    public static Result OnRecv_E_LOAD_ITEMDATA(PacketRead reader)
    {
        BeginLoad(reader);
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            var item = new ItemBase(reader.ReadInt32(), reader.ReadInt32(), 0);
            if (item.isValid) itemMgr.AddItemBase(item);
        }
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            int uID = reader.ReadInt32(), stuffID = reader.ReadInt32(), playerID = reader.ReadInt32();
            var bonuses = new List<AddStatData>();
            for (int k = reader.ReadByte(); k > 0; k--) bonuses.Add(new AddStatData(reader.ReadByte(), reader.ReadByte()));
            stuffMgr.AddStuff(uID, stuffID, bonuses);
            if (playerID > 0 && uID > 0) Manage.Utility.OnEquipStuff(uID, playerID);
        }
        return EndLoad();
    }

    public static Result OnRecv_E_LOAD_BUFFDATA(PacketRead reader)
    {
        BeginLoad(reader);
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            int deck = reader.ReadInt32();
            Log.Info($"#teamDeck : {deck}");
            TeamBuffManager.Inst.AddDeck(deck);
        }
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            int node = reader.ReadInt32(), state = reader.ReadByte(), seconds = reader.ReadInt32();
            Log.Info($"#teamUpgrade : {node},{state},{seconds}");
            teamUpgradeMgr.SetNodeData(node, state, seconds);
        }
        Manage.Utility.ApplyTeamUpgradeAll();
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            int buff = reader.ReadInt32(), state = reader.ReadByte(), seconds = reader.ReadInt32();
            Log.Info($"#teamBuff : {buff},{state},{seconds}");
            TeamBuffManager.Inst.AddBuff(buff, (TeamBuff.BuffState)state, seconds);
        }
        return EndLoad();
    }

    public static Result OnRecv_E_LOAD_CARDDATA(PacketRead reader)
    {
        BeginLoad(reader);
        for (int n = reader.ReadByte(); n > 0; n--) ReadCard(reader);
        for (int n = reader.ReadUInt16(); n > 0; n--)
        {
            var card = cardMgr.FindCard(reader.ReadInt32());
            int node = reader.ReadInt32(), points = reader.ReadByte();
            card?.SetTendencyNodeBase(node, points);
        }
        for (int n = reader.ReadByte(); n > 0; n--) ReadRoster(reader);
        Roster? roster = null;
        for (int n = reader.ReadByte(); n > 0; n--) ReadPlace(reader, ref roster);
        // The emblem came before the rosters that wear it.
        userTeamMgr.SetBadgeID(userTeamMgr.badgeID);
        Manage.Utility.UpdatePlayerGrowUpCheck();
        return EndLoad();
    }

    static void ReadCard(PacketRead reader)
    {
        var card = cardMgr.BuildCard(reader.ReadInt32());
        int copies = reader.ReadInt32(), enchant = reader.ReadInt32(), exp = reader.ReadInt32();
        reader.ReadInt32();
        byte isNew = reader.ReadByte();
        double obtained = reader.ReadDouble();
        bool isLock = reader.ReadBoolean();
        var skills = reader.ReadBytes(5);
        if (card == null) return;
        card.playerCount = copies;
        card.playerEnchant = enchant;
        card.playerExp = exp;
        card.btNew = isNew;
        card.createData = DateTime.FromOADate(obtained).ToLocalTime();
        card.isLock = isLock;
        for (int i = 0; i < skills.Length; i++) card.playerSkill?.AddSkill(i, skills[i]);
    }

    static void ReadRoster(PacketRead reader)
    {
        int rosterNo = reader.ReadByte(), uniform = reader.ReadInt32();
        var buffs = new int[Roster.maxTeamBuffCount];
        for (int i = 0; i < buffs.Length; i++) buffs[i] = reader.ReadInt32();
        Log.Info($"#roster : {rosterNo},{uniform},{string.Join(',', buffs)}");
        var roster = userTeamMgr.BuildRoster(rosterNo);
        roster.SetTeamUniform(uniform);
        for (int i = 0; i < buffs.Length; i++) roster.SetTeamBuff(i, buffs[i]);
    }

    /// <param name="roster">That of the place before; the next one is mostly in it too.</param>
    static void ReadPlace(PacketRead reader, ref Roster? roster)
    {
        int rosterNo = reader.ReadByte(), position = reader.ReadByte(), slot = reader.ReadByte(), cardID = reader.ReadInt32();
        if (roster?.rosterNo != rosterNo) roster = userTeamMgr.FindRoster(rosterNo);
        if (roster == null)
        {
            Log.Error($"[LOAD] roster({rosterNo}) find is failed!");
            return;
        }
        var card = cardID < 1 ? null : cardMgr.FindCard(cardID);
        if (cardID > 0 && card == null)
        {
            Log.Error($"[LOAD] card({cardID}) find is failed!");
            return;
        }
        // 0 is a place without a card, a number below it a place that isn't open yet.
        roster.ApplyLineup(slot, (PlayerPosition)position, card, cardID >= 0);
        Log.Info($"#lineup : {rosterNo},{position},{slot},{cardID}");
    }

    // --- Notices

    static NotifyData.Notify ReadNotice(PacketRead reader) => new((NType)reader.ReadByte(), reader.ReadInt32(), reader.ReadInt32());

    public static Result OnRecv_E_LOAD_NOTIFY(PacketRead reader)
    {
        BeginLoad(reader);
        for (int n = reader.ReadUInt16(); n > 0; n--) notiMgr.Update(ReadNotice(reader), true);
        return EndLoad();
    }

    public static Result OnRecv_E_NOTIFY_UPDATE(PacketRead reader)
    {
        for (int n = reader.ReadByte(); n > 0; n--) notiMgr.Update(ReadNotice(reader), true);
        return Result.OK;
    }

    public static Result OnRecv_E_NOTIFY_REMOVE(PacketRead reader)
    {
        for (int n = reader.ReadByte(); n > 0; n--) notiMgr.Remove(ReadNotice(reader));
        return Result.OK;
    }

    /// <summary>Tells the server what the player has seen. Nothing comes back.</summary>
    public static Result OnSend_N_NOTIFY_UPDATE(byte notiType, int key, int sec) => OnSend_N_NOTIFY_UPDATE([new NotifyData.Notify((NType)notiType, key, sec)]);

    public static Result OnSend_N_NOTIFY_UPDATE(List<NotifyData.Notify> noti) => Send(PROTOCOL_TYPE.N_NOTIFY_UPDATE, message =>
    {
        message.Serialize((byte)noti.Count);
        foreach (var notice in noti)
        {
            message.Serialize((byte)notice.type);
            message.Serialize(notice.keyValue);
            message.Serialize(notice.remainSec);
        }
    });

    // --- Offers

    /// <summary>A product as every list of the shop has it, and the seconds until it expires.</summary>
    static Product ReadProduct(PacketRead reader, out int seconds)
    {
        var product = new Product();
        product.Read(reader);
        seconds = reader.ReadInt32();
        return product;
    }

    /// <summary>One that is over or bought goes.</summary>
    static void UpdateOffer(OfferState offer, bool isNew)
    {
        if (offer.Bought > 0 || offer.SecondsLeft < 1)
        {
            productMgr.RemoveCRMProduct(offer.Product);
            return;
        }
        var info = new CRMProductInfo((int)offer.Reason, offer.Value, offer.Bought, offer.SecondsLeft);
        info.SetNew(isNew);
        productMgr.UpdateCRMProduct(offer.Product, info);
    }

    public static Result OnRecv_E_LOAD_CRM(PacketRead reader)
    {
        BeginLoad(reader);
        for (int n = reader.ReadByte(); n > 0; n--) productMgr.AddCRMProduct(ReadProduct(reader, out _));
        foreach (var offer in reader.ReadList(OfferState.Read)) UpdateOffer(offer, isNew: false);
        return EndLoad();
    }
}
