/*
 * Carries the data of one tag play as mutable fields: the fielder, the runner he goes for, the
 * base, the times and the motion.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DTagInfo
{
    public float StartTime, Time;
    public DPlayer? Player;
    public Vector3 Start_Pos, End_Pos;
    public MBaseType Base = default!;
    public TAG_TYPE Dir;
    public float Height;
    public RunnerAI? TargetRunner;
    public DTagCastMotionInfo? motionInfo;
    public bool NeedRotate, TagOut, isHold, isHomeBangBangPlay, RunnerAlreadyReach;
    public void Init() { }
}
