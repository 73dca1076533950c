/*
 * Pairs a card number with one value, such as a pitcher's stamina.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class xPlayerValue
{
    public xPlayerValue(int tid, int value) { }
    public int cardTID { get; set; }
    public int statValue { get; set; }
}
