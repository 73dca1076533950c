/*
 * Finds a row of StuffMakingData by tID, straight from StuffMakingTBL.
 */
namespace Ballclub.Stuff;

public sealed partial class MakingInfo
{
    public StuffMakingData? FindData(int tID) => StuffMakingTBL.GetData(tID);
}
