using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class RMoveInfo : InfoBase
{
    public RMoveInfo(RMoveType moveType, MBaseType targetBase, Vector3 startPos, Vector3 endPos, float startTime, float endTime, bool isLookAt) { }
    public static RMoveInfo StopMove(Vector3 position, float stopTime, MBaseType targetBase) => default!;
    public override RunnerInfoType InfoType => default!;
    public RMoveType moveType { get; private set; }
    public MBaseType targetBase { get; private set; } = default!;
    public Vector3 startPos, endPos;
    public float startTime { get; private set; }
    public float endTime { get; private set; }
    public float ArriveTime { get; private set; }
    public bool isLookAt { get; private set; }
}
