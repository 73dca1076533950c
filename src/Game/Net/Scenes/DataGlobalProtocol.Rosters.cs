/*
 * Registers the handlers for changing rosters and lineups and for locking cards. The lineup
 * messages share OnLineup, which differs only in its text and in whether other players are now in
 * the lineup.
 */
using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    void HandleRosters()
    {
        On(PROTOCOL_TYPE.A_ROSTER_CHANGE, GProtocol.OnRecv_A_ROSTER_CHANGE);
        On(PROTOCOL_TYPE.A_ROSTER_COPY, GProtocol.OnRecv_A_ROSTER_COPY);
        OnLineup(PROTOCOL_TYPE.A_LINEUP_CHANGE_PLAYER, GProtocol.OnRecv_A_LINEUP_CHANGE_PLAYER, othersPlay: true);
        OnLineup(PROTOCOL_TYPE.A_LINEUP_SWAP_LINEINDEX, GProtocol.OnRecv_A_LINEUP_SWAP_LINEINDEX, othersPlay: false);
        OnLineup(PROTOCOL_TYPE.A_LINEUP_SWAP_PLAYER, GProtocol.OnRecv_A_LINEUP_SWAP_PLAYER, othersPlay: true);
        OnLineup(PROTOCOL_TYPE.A_LINEUP_SWAP_POSITION, GProtocol.OnRecv_A_LINEUP_SWAP_POSITION, othersPlay: false);
        OnLineup(PROTOCOL_TYPE.A_LINEUP_OPTIMIZE, GProtocol.OnRecv_A_LINEUP_OPTIMIZE, othersPlay: true, message: TextId.TheBestLineupIsSet);

        var cards = new List<PlayerBase>();
        On(PROTOCOL_TYPE.A_PLAYER_LOCK, reader =>
        {
            // A new list for each message keeps out the cards of the previous one, and leaves
            // alone a list that a screen may still hold.
            cards = [];
            return GProtocol.OnRecv_A_PLAYER_LOCK(reader, cards);
        }, () =>
        {
            // Only the first card is named: if three are locked at once, there is one message with
            // the first one's name. An empty list gives no message, but the screens are still
            // told.
            if (cards is [var first, ..])
                MessageUI.Active(Manage.Utility.GetStringFormat(TextId.NIsNowN, first.name, Manage.Utility.GetString(first.isLock ? TextId.ListLocked : TextId.Unlocked)), MessageUI.Type.Check);
            Fire(PROTOCOL_TYPE.A_PLAYER_LOCK, cards);
        });
    }

    /// <summary>
    /// Pass othersPlay as true if the change can bring in different players. Only then is
    /// RosterPlayerChange sent, after the screens have run their own actions.
    /// </summary>
    void OnLineup(PROTOCOL_TYPE id, Func<PacketRead, Result> read, bool othersPlay, int message = TextId.TheLineupWasChanged) => On(id, read, () =>
    {
        MessageUI.Active(message, MessageUI.Type.Check);
        Fire(id);
        if (othersPlay) RefreshUI.Action(RefreshType.RosterPlayerChange);
    });
}
