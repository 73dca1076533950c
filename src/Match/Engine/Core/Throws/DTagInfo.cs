using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Who tags whom, where and how. Times are seconds on the defense clock.</summary>
public sealed class DTagInfo
{
    /// <summary>When the tag was planned, and when it comes; -1 when there is none.</summary>
    public float StartTime = -1, Time = -1;
    public DPlayer? Player;
    public Vector3 Start_Pos, End_Pos;
    public MBaseType Base;
    /// <summary>The side to which he tags; 0 when there is none.</summary>
    public TAG_TYPE Dir;
    /// <summary>Height of the ball in centimetres.</summary>
    public float Height;
    public RunnerAI? TargetRunner;
    public DTagCastMotionInfo? motionInfo;
    public bool TagOut, isHold, isHomeBangBangPlay, RunnerAlreadyReach;

    public void Init()
    {
        (StartTime, Time, Player, TargetRunner, motionInfo) = (-1, -1, null, null, null);
        (Start_Pos, End_Pos, Base, Dir, Height) = (Vector3.Zero, Vector3.Zero, MBaseType.None, 0, 0);
        TagOut = isHold = isHomeBangBangPlay = RunnerAlreadyReach = false;
    }
}
