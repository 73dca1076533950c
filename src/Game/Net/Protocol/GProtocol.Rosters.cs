namespace Ballclub.Net;

// Rosters, their lineups, and the locks of cards. The number of a card is its unique one.
public static partial class GProtocol
{
    static Result RequestBytes(PROTOCOL_TYPE id, params byte[] fields) => Request(id, message =>
    {
        foreach (byte field in fields) message.Serialize(field);
    });

    static Result RequestCards(PROTOCOL_TYPE id, byte rosterNo, int one, int other) => Request(id, message =>
    {
        message.Serialize(rosterNo);
        message.Serialize(one);
        message.Serialize(other);
    });

    // --- Rosters

    public static Result OnSend_R_ROSTER_CHANGE(byte selectRosterNo) => RequestBytes(PROTOCOL_TYPE.R_ROSTER_CHANGE, selectRosterNo);

    public static Result OnRecv_A_ROSTER_CHANGE(PacketRead reader)
    {
        var result = Answer(reader);
        if (result.isOK) userInfo.SetSelectRosterNo(reader.ReadByte());
        return result;
    }

    public static Result OnSend_R_ROSTER_COPY(byte selectRosterNo, byte destRosterNo) => RequestBytes(PROTOCOL_TYPE.R_ROSTER_COPY, selectRosterNo, destRosterNo);

    public static Result OnRecv_A_ROSTER_COPY(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var source = userTeamMgr.FindRoster(reader.ReadByte());
        byte target = reader.ReadByte();
        if (source != null) (userTeamMgr.FindRoster(target) ?? userTeamMgr.BuildRoster(target))?.Clone(source);
        return result;
    }

    // --- Lineups

    public static Result OnSend_R_LINEUP_CHANGE_PLAYER(byte RosterNo, byte LineupIndex, byte LinePosition, int PlayerID) =>
        Request(PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER, message =>
        {
            message.Serialize(PlayerID);
            message.Serialize(RosterNo);
            message.Serialize(LineupIndex);
            message.Serialize(LinePosition);
        });

    public static Result OnRecv_A_LINEUP_CHANGE_PLAYER(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        reader.ReadInt32();
        int card = reader.ReadInt32();
        userTeamMgr.FindRoster(reader.ReadByte())?.ApplyLineup(reader.ReadByte(), ReadPosition(reader), cardMgr.FindCard(card));
        return result;
    }

    public static Result OnSend_R_LINEUP_SWAP_LINEINDEX(byte RosterNo, byte LineupIndex1, byte LineupIndex2) =>
        RequestBytes(PROTOCOL_TYPE.R_LINEUP_SWAP_LINEINDEX, RosterNo, LineupIndex1, LineupIndex2);

    public static Result OnSend_R_LINEUP_SWAP_PLAYER(byte RosterNo, int nPlayerID_1, int nPlayerID_2) =>
        RequestCards(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER, RosterNo, nPlayerID_1, nPlayerID_2);

    public static Result OnSend_R_LINEUP_SWAP_POSITION(byte RosterNo, int nPlayerID_1, int nPlayerID_2) =>
        RequestCards(PROTOCOL_TYPE.R_LINEUP_SWAP_POSITION, RosterNo, nPlayerID_1, nPlayerID_2);

    public static Result OnRecv_A_LINEUP_SWAP_LINEINDEX(PacketRead reader) => ReadSwap(reader);
    public static Result OnRecv_A_LINEUP_SWAP_PLAYER(PacketRead reader) => ReadSwap(reader);
    public static Result OnRecv_A_LINEUP_SWAP_POSITION(PacketRead reader) => ReadSwap(reader);

    /// <summary>The first of the two leaves his old place, so the second can have it.</summary>
    static Result ReadSwap(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var roster = userTeamMgr.FindRoster(reader.ReadByte());
        for (int i = 0; i < 2; i++)
        {
            var card = cardMgr.FindCard(reader.ReadInt32());
            roster?.ApplyLineup(reader.ReadByte(), ReadPosition(reader), card);
        }
        return result;
    }

    public static Result OnSend_R_LINEUP_OPTIMIZE(byte btRosterNum, LineupOptimizerData[] lineupList) => Request(PROTOCOL_TYPE.R_LINEUP_OPTIMIZE, message =>
    {
        message.Serialize(btRosterNum);
        message.Serialize((byte)lineupList.Length);
        foreach (var place in lineupList)
        {
            message.Serialize((byte)place.index);
            message.Serialize(place.playerTID);
            message.Serialize((byte)place.position);
        }
    });

    public static Result OnRecv_A_LINEUP_OPTIMIZE(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var roster = userTeamMgr.FindRoster(reader.ReadByte());
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            byte slot = reader.ReadByte();
            var card = cardMgr.FindCard(reader.ReadInt32());
            roster?.ApplyLineup(slot, ReadPosition(reader), card);
        }
        return result;
    }

    /// <summary>None travels as 255.</summary>
    static PlayerPosition ReadPosition(PacketRead reader) => (PlayerPosition)(sbyte)reader.ReadByte();

    // --- Locks

    public static Result OnSend_R_PLAYER_LOCK(byte btLock, List<int> playerIDList) => Request(PROTOCOL_TYPE.R_PLAYER_LOCK, message =>
    {
        message.Serialize(btLock);
        message.Serialize((byte)playerIDList.Count);
        foreach (int id in playerIDList) message.Serialize(id);
    });

    public static Result OnRecv_A_PLAYER_LOCK(PacketRead reader, List<PlayerBase> lstBase)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        bool isLock = reader.ReadByte() != 0;
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            if (cardMgr.FindCard(reader.ReadInt32()) is not { } card) continue;
            card.isLock = isLock;
            lstBase.Add(card);
        }
        return result;
    }
}
