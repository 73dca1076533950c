/*
 * Pairs the player who comes in with the one who goes out and says whether the step swaps players
 * or positions, which the two comparison methods are there to order.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class ChangeInfo
{
    public ChangeInfo(Player inPlayer, Player outPlayer, ChangeType changeType) { }
    public Player inPlayer = default!, outPlayer = default!;
    public ChangeType changeType;
    public static int SortDefense(ChangeInfo left, ChangeInfo right) => default!;
    public static int SortOffense(ChangeInfo left, ChangeInfo right) => default!;
    public enum ChangeType { None = 0, PlayerChange = 1, PositionChange = 2 }
}
