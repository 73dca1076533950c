using System.Numerics;

namespace Ballclub;

/// <summary><see cref="RemoveMotionMove"/> only makes another client forget a planned stop.</summary>
public enum RMoveType { None, Accel, Linear, Curve, Stop, RemoveMotionMove, total }

/// <summary>One leg of a runner's way.</summary>
public sealed partial class RMoveInfo : InfoBase
{
    public RMoveType moveType { get; private set; }
    public MBaseType targetBase { get; private set; }
    /// <summary>
    /// For a curve, the end isn't a position but the key of the curve: kind of path, the base where the runner started, and
    /// the base that the curve leaves.
    /// </summary>
    public Vector3 startPos, endPos;
    public float startTime { get; private set; }
    /// <summary>How many seconds it takes, not the time when it ends.</summary>
    public float endTime { get; private set; }
    public float ArriveTime => startTime + endTime;
    /// <summary>He looks where he runs.</summary>
    public bool isLookAt { get; private set; }

    public RMoveInfo Setup(RMoveType moveType, MBaseType targetBase, Vector3 startPos, Vector3 endPos, float startTime, float endTime, bool isLookAt)
    {
        (this.moveType, this.targetBase, this.startPos, this.endPos) = (moveType, targetBase, startPos, endPos);
        (this.startTime, this.endTime, this.isLookAt) = (startTime, endTime, isLookAt);
        return this;
    }

    public RMoveInfo StopMove(Vector3 position, float stopTime, MBaseType targetBase) =>
        Setup(RMoveType.Stop, targetBase, position, position, stopTime > 0 ? stopTime : Engine.OFFENSE_MANAGER.curTime, 0, false);

    public override string ToString() =>
        $"Move Type : {moveType}, Target Base : {targetBase}, Start Time : {startTime}, End Time : {endTime}, End Pos : {endPos}, Look At : {isLookAt}";
}
