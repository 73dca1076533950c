/*
 * Sends changes to rosters, lineups and card locks, and applies them to the client's data only
 * when the server confirms them. The OnSend methods change nothing locally. The OnRecv methods
 * take the result with Answer, read the body, and look up rosters in userTeamMgr and cards in
 * cardMgr. Every lineup answer ends in ApplyLineup, with the position byte converted by
 * PositionOf. A roster that the client doesn't have is passed over without an error.
 */
namespace Ballclub.Net;

// Rosters, their lineups, and locked cards. Cards are identified by their unique ID.
public static partial class GProtocol
{
    // --- Rosters

    public static Result OnSend_R_ROSTER_CHANGE(byte selectRosterNo) => Request(PROTOCOL_TYPE.R_ROSTER_CHANGE, message => message.Serialize(selectRosterNo));

    public static Result OnRecv_A_ROSTER_CHANGE(PacketRead reader)
    {
        var result = Answer(reader);
        if (result.isOK) userInfo.SetSelectRosterNo(reader.ReadByte());
        return result;
    }

    public static Result OnSend_R_ROSTER_COPY(byte selectRosterNo, byte destRosterNo) => Request(PROTOCOL_TYPE.R_ROSTER_COPY, new RosterCopied(selectRosterNo, destRosterNo).Write);

    /// <summary>
    /// The answer repeats both roster numbers, so the copy doesn't depend on what was requested. A
    /// target that doesn't exist yet is built first, and without a source nothing happens.
    /// </summary>
    public static Result OnRecv_A_ROSTER_COPY(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var (from, target) = RosterCopied.Read(reader);
        if (userTeamMgr.FindRoster(from) is { } source) (userTeamMgr.FindRoster(target) ?? userTeamMgr.BuildRoster(target))?.Clone(source);
        return result;
    }

    // --- Lineups

    public static Result OnSend_R_LINEUP_CHANGE_PLAYER(byte RosterNo, byte LineupIndex, byte LinePosition, int PlayerID) =>
        Request(PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER, new PlacedCard(PlayerID, RosterNo, LineupIndex, LinePosition).Write);

    public static Result OnRecv_A_LINEUP_CHANGE_PLAYER(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        // Skips a number that comes before the placed card and isn't used. Without this read, all
        // fields after it would be taken from the wrong bytes.
        reader.ReadInt32();
        var placed = PlacedCard.Read(reader);
        userTeamMgr.FindRoster(placed.Roster)?.ApplyLineup(placed.Slot, PositionOf(placed.Position), cardMgr.FindCard(placed.Card));
        return result;
    }

    public static Result OnSend_R_LINEUP_SWAP_LINEINDEX(byte RosterNo, byte LineupIndex1, byte LineupIndex2) =>
        Request(PROTOCOL_TYPE.R_LINEUP_SWAP_LINEINDEX, new SwappedSlots(RosterNo, LineupIndex1, LineupIndex2).Write);

    public static Result OnSend_R_LINEUP_SWAP_PLAYER(byte RosterNo, int nPlayerID_1, int nPlayerID_2) =>
        Request(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER, new SwappedCards(RosterNo, nPlayerID_1, nPlayerID_2).Write);

    public static Result OnSend_R_LINEUP_SWAP_POSITION(byte RosterNo, int nPlayerID_1, int nPlayerID_2) =>
        Request(PROTOCOL_TYPE.R_LINEUP_SWAP_POSITION, new SwappedCards(RosterNo, nPlayerID_1, nPlayerID_2).Write);

    /// <summary>
    /// The three kinds of swap get answers of the same layout: the roster, then card, slot and
    /// position for each of the two players.
    /// </summary>
    public static Result OnRecv_A_LINEUP_SWAP_LINEINDEX(PacketRead reader) => ReadSwap(reader);
    public static Result OnRecv_A_LINEUP_SWAP_PLAYER(PacketRead reader) => ReadSwap(reader);
    public static Result OnRecv_A_LINEUP_SWAP_POSITION(PacketRead reader) => ReadSwap(reader);

    /// <summary>Reads the new places of two players. The first one leaves his old place, so that the second can take it.</summary>
    static Result ReadSwap(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var roster = userTeamMgr.FindRoster(reader.ReadByte());
        for (int i = 0; i < 2; i++)
        {
            var card = cardMgr.FindCard(reader.ReadInt32());
            // Arguments are evaluated from left to right, so the slot is read before the position.
            // Changing their order would change what is read.
            roster?.ApplyLineup(reader.ReadByte(), PositionOf(reader.ReadByte()), card);
        }
        return result;
    }

    /// <summary>
    /// Slots and positions are narrowed to a byte each. A position of -1 goes out as 255, which
    /// PositionOf turns back into -1 when the answer arrives.
    /// </summary>
    public static Result OnSend_R_LINEUP_OPTIMIZE(byte btRosterNum, LineupOptimizerData[] lineupList) =>
        Request(PROTOCOL_TYPE.R_LINEUP_OPTIMIZE, new WholeLineup(btRosterNum, [.. lineupList.Select(static place => new FilledPlace((byte)place.index, place.playerTID, (byte)place.position))]).Write);

    /// <summary>
    /// Applies the places that the server returns, one by one in their order in the message, not
    /// the lineup that was sent.
    /// </summary>
    public static Result OnRecv_A_LINEUP_OPTIMIZE(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var lineup = WholeLineup.Read(reader);
        var roster = userTeamMgr.FindRoster(lineup.Roster);
        foreach (var (slot, card, position) in lineup.Places) roster?.ApplyLineup(slot, PositionOf(position), cardMgr.FindCard(card));
        return result;
    }

    /// <summary>Messages contain 255 for <c>None</c>, which is -1.</summary>
    static PlayerPosition PositionOf(byte number) => (PlayerPosition)(sbyte)number;

    // --- Locks

    public static Result OnSend_R_PLAYER_LOCK(byte btLock, List<int> playerIDList) => Request(PROTOCOL_TYPE.R_PLAYER_LOCK, new CardLocks(btLock != 0, playerIDList).Write);

    /// <summary>
    /// Adds each changed card to the caller's list, which isn't cleared first.
    /// </summary>
    public static Result OnRecv_A_PLAYER_LOCK(PacketRead reader, List<PlayerBase> lstBase)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var locks = CardLocks.Read(reader);
        foreach (int id in locks.Cards)
        {
            // An ID without a card is skipped, so the list ends up only with cards whose lock was
            // really set.
            if (cardMgr.FindCard(id) is not { } card) continue;
            card.isLock = locks.IsLocked;
            lstBase.Add(card);
        }
        return result;
    }
}
