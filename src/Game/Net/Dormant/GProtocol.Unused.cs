/*
 * Gives the protocol class shortcuts to two managers, a cheat command that only reports success,
 * and the request and answer for taking all the stuff off one player's card.
 */
using Ballclub.Stuff;

namespace Ballclub.Net;

public static partial class GProtocol
{
    public static RecordManager recordMgr => RecordManager.Inst;
    public static ShopManager shopMgr => ShopManager.Inst;

    /// <summary>Sends nothing, as no server accepts this message. Developers' commands use <see cref="OnSend_R_CHEAT"/>.</summary>
    public static Result OnSend_N_COMMAND_CHEAT(string msg) => Result.OK;

    public static Result OnSend_R_PLAYER_STUFF_ALL_UNEQUIP(int nPlayerID) => RequestNumber(PROTOCOL_TYPE.R_PLAYER_STUFF_ALL_UNEQUIP, nPlayerID);

    public static Result OnRecv_A_PLAYER_STUFF_ALL_UNEQUIP(PacketRead reader, out PlayerBase? pBase)
    {
        pBase = null;
        var result = Answer(reader);
        // The body is read only after an OK result. Otherwise pBase stays null and no piece is
        // unequipped.
        if (!result.isOK) return result;
        var off = AllTakenOff.Read(reader);
        pBase = cardMgr.FindCard(off.Card);
        foreach (int piece in off.Pieces) Manage.Utility.UnEquipStuff(piece, pBase);
        return result;
    }
}
