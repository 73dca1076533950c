/*
 * Searches the rows in order; the first match wins, and data is null on false.
 */
namespace Ballclub;

public sealed partial class DefenseFormationTBL
{
    public bool TryGetValue(int tid, out FormationData? data) => (data = lstData.Find(row => row.TID == tid)) != null;
}
