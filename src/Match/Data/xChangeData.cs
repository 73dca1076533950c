/*
 * Describes one change of players: its sequence number, its inning, and the cards coming in and
 * going out.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class xChangeData
{
    public int seqNO;
    public byte inning;
    public InningType inningType = default!;
    public int inCardTID, outCardTID;
    public static int Compare(xChangeData left, xChangeData right) => default!;
}
