/*
 * Keeps bound balls and jump catches in two separate lists, both empty at first; outsiders can't
 * replace them but can alter their contents.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DHitCatchParseBallList
{
    public List<DHitCatchParseBall> CatchableBoundBallList { get; private set; } = [];
    public List<DHitCatchParseBall> Jump_CatchableBallList { get; private set; } = [];
    public void Parse_Ball_Catchable_Range(BallPhysics ball) { }
    public List<DHitCatchParseBall> GetBoundBallList() => default!;
    public List<DHitCatchParseBall> GetJumpCatchBallList() => default!;
}
