using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary><see cref="RemoveMotionMove"/> only tells another client to forget a planned stop.</summary>
public enum RMoveType { None, Accel, Linear, Curve, Stop, RemoveMotionMove, total }

/// <summary>One leg of a runner's way.</summary>
public sealed class RMoveInfo(RMoveType moveType, MBaseType targetBase, Vector3 startPos, Vector3 endPos, float startTime, float endTime, bool isLookAt) : InfoBase
{
    public override RunnerInfoType InfoType => RunnerInfoType.Move;
    public RMoveType moveType { get; } = moveType;
    public MBaseType targetBase { get; } = targetBase;
    /// <summary>The end of a curve isn't a place but its key: kind of path, the runner's first base and the base it leaves.</summary>
    public Vector3 startPos = startPos, endPos = endPos;
    public float startTime { get; } = startTime;
    /// <summary>How long it takes, not when it ends.</summary>
    public float endTime { get; } = endTime;
    public float ArriveTime => startTime + endTime;
    /// <summary>He looks where he runs.</summary>
    public bool isLookAt { get; } = isLookAt;

    public static RMoveInfo StopMove(Vector3 position, float stopTime, MBaseType targetBase) =>
        new(RMoveType.Stop, targetBase, position, position, stopTime > 0 ? stopTime : Instance.OFFENSE_MANAGER.curTime, 0, false);

    public override string ToString() =>
        $"Move Type : {moveType}, Target Base : {targetBase}, Start Time : {startTime}, End Time : {endTime}, End Pos : {endPos}, Look At : {isLookAt}";
}
