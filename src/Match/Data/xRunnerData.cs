/*
 * Pairs a card number with a pitcher's card number.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial struct xRunnerData
{
    public xRunnerData(int cardTID, int pitcherTID) { }
    public int cardTID, pitcherTID;
}
