/*
 * Forwards equipment calls to the stuff manager and checks for complete sets.
 */
namespace Ballclub.Manage;

public static partial class Utility
{
    public static void AddStuff(int uID, int tID) => stuffMgr.AddStuff(uID, tID, []);
    public static bool IsEquip(int uID, int playerID) => stuffMgr.IsEquip(uID, playerID);

    /// <summary>
    /// Worn slots of the set must equal its count: 2 worn out of 3 is false. An unknown set or card
    /// is false too.
    /// </summary>
    public static bool IsStuffSet(int playerID, int setID) =>
        StuffSetItemTBL.GetData(setID) is { } set && cardMgr.FindCard(playerID)?.equipment is { } worn && worn.lstStuffSlots.Count(slot => slot.setID == setID) == set.count;
}
