using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public abstract partial class RMovePath
{
    public Vector3 startPos, endPos;
    public RMoveType moveType { get; private set; }
    public float startTime;
    public bool moveEnd;
    public bool isLookAt { get; private set; }
    public virtual Vector3 GetStartPos() => default!;
    public virtual Vector3 GetEndPos() => default!;
    public virtual float GetReachTime() => default!;
    public virtual float GetRemainTime(float time) => default!;
    public virtual Vector3 GetPathPos(float time) => default!;
    public void StopMove() { }
}
