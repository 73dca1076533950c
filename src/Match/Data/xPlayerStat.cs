/*
 * Holds added stats under one key. The array has 18 places from the start, each of them 0.
 */
using Ballclub.Platform.Base;
using Ballclub.UnitEnum;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class xPlayerStat
{
    public xPlayerStat(int key) { }
    public int key { get; private set; }
    public int[] addStats = new int[18];
    public int this[int index] { get => default!; set { } }
    public int Length { get; private set; }
}
