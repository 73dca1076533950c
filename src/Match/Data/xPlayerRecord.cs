/*
 * Holds one value of a card's record, with the record's type.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class xPlayerRecord
{
    public xPlayerRecord(int uid, int tid, int type, int value) { }
    public int cardUID, cardTID, recordType, recordValue;
}
