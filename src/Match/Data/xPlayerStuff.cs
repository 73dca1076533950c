/*
 * Joins a stuff number with its added stats, at first none.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class xPlayerStuff
{
    public int stuffTID;
    public List<AddStatData> lstAddStat = [];
    public void SetAddStat(int type, int value) { }
}
