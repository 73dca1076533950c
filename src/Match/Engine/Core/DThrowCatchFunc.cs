/*
 * Maps a DThrowCatchInfo to a receiving motion; input and result can both be null.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class DThrowCatchFunc
{
    public static DThrowCatchMotionInfo? SelectMotion(DThrowCatchInfo? info) => default!;
}
