/*
 * Sends the equipment requests and applies accepted answers to cards, pieces, items and money.
 * Wearing and taking off share Worn, which differs only in the change it is given. Making and
 * releasing a piece also move items, and both set the money totals as their last step.
 */
using Ballclub.Stuff;

namespace Ballclub.Net;

// Equipment: making it, wearing it and taking it apart.
public static partial class GProtocol
{
    public static Result OnSend_R_PLAYER_STUFF_EQUIP(int nPlayerID, int nStuffUID) =>
        Request(PROTOCOL_TYPE.R_PLAYER_STUFF_EQUIP, new PieceOfCard(nPlayerID, nStuffUID).Write);

    /// <summary>
    /// Also takes off the piece that was worn there before. This happens only now, as a refused change must leave
    /// everything as it is.
    /// </summary>
    public static Result OnRecv_A_PLAYER_STUFF_EQUIP(PacketRead reader, out PlayerBase? pBase) => Worn(reader, Manage.Utility.OnEquipStuff, out pBase);

    public static Result OnSend_R_PLAYER_STUFF_UNEQUIP(int nPlayerID, int nStuffUID) =>
        Request(PROTOCOL_TYPE.R_PLAYER_STUFF_UNEQUIP, new PieceOfCard(nPlayerID, nStuffUID).Write);

    public static Result OnRecv_A_PLAYER_STUFF_UNEQUIP(PacketRead reader, out PlayerBase? pBase) => Worn(reader, Manage.Utility.UnEquipStuff, out pBase);

    /// <summary>
    /// Calls change even if the card isn't found, so change must accept null, and pBase can be null
    /// with an OK result.
    /// </summary>
    static Result Worn(PacketRead reader, Action<int, PlayerBase?> change, out PlayerBase? pBase)
    {
        pBase = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var piece = PieceOfCard.Read(reader);
        pBase = cardMgr.FindCard(piece.Card);
        change(piece.Piece, pBase);
        return result;
    }

    public static Result OnSend_R_PLAYER_STUFF_MAKE(int nStuffMakeID) => RequestNumber(PROTOCOL_TYPE.R_PLAYER_STUFF_MAKE, nStuffMakeID);

    public static Result OnRecv_A_PLAYER_STUFF_MAKE(PacketRead reader, out StuffBase? stuff)
    {
        stuff = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var made = PieceMade.Read(reader);
        stuff = stuffMgr.AddStuff(made.Piece, made.Stuff, made.Bonuses.ConvertAll(static bonus => new AddStatData(bonus.Stat, bonus.Value)));
        // These are the amounts used, not the amounts left: 3 used of 10 leave 7.
        foreach (var item in made.Used) itemMgr.UseCount(item.itemTID, item.itemCount);
        SetMoney(made.Gold, made.Cash);
        return result;
    }

    public static Result OnSend_R_PLAYER_STUFF_RELEASE(int nStuffUID) => RequestNumber(PROTOCOL_TYPE.R_PLAYER_STUFF_RELEASE, nStuffUID);

    /// <param name="lstBase">Gets the items that the player received for the piece.</param>
    public static Result OnRecv_A_PLAYER_STUFF_RELEASE(PacketRead reader, List<ItemBase> lstBase)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var released = PieceReleased.Read(reader);
        foreach (var item in released.Received)
        {
            // Must come before the check below, which lists only items that itemMgr has; an item
            // received for the first time could otherwise be missing. What ReceiveItem books as
            // money or experience doesn't enter itemMgr through it. lstBase belongs to the caller
            // and is added to, not cleared.
            ReceiveItem(item.itemTID, item.itemCount);
            if (itemMgr.GetItemBase(item.itemTID) != null) lstBase.Add(new ItemBase(item.itemTID, item.itemCount, 0));
        }
        Manage.Utility.RemoveStuff(released.Piece);
        // Set after the received items, as these may include money that the totals already count.
        SetMoney(released.Gold, released.Cash);
        return result;
    }
}
