using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class CoachMotionInfo
{
    public CoachMotionInfo(CoachEvent eventType, float playTime, int paramValue, bool isMirror = false) { }
    public CoachMotionInfo(CoachMotionInfo original) { }
    public CoachEvent eventType { get; private set; }
    public int paramValue { get; private set; }
    public float playTime { get; private set; }
    public bool isMirror { get; private set; }
    public bool isPlay;
}
