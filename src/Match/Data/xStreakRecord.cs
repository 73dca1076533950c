/*
 * Holds one streak value of a card, together with the type of the streak.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class xStreakRecord
{
    public xStreakRecord(int tid, int type, StreakRecord.Value value) { }
    public int cardTID, recordType;
    public StreakRecord.Value recordValue = default!;
}
