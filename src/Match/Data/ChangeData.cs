using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class ChangeData
{
    public ChangeData(int inCardTID, int outCardTID) { }
    public ChangeData(byte inning, int inCardTID, int outCardTID) { }
    public byte inning;
    public int inCardTID, outCardTID;
}
