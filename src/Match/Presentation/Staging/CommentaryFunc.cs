using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public static partial class CommentaryFunc
{
    public static bool ConditionStadium(int stadiumTID) => default!;
}
