using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub;

public sealed partial class RMotionInfo : InfoBase
{
    public RMotionInfo(RMotionType motionType, float playTime, int motionParam, int detailParam) { }
    public RMotionInfo(RunnerMotionEvent motion) { }
    public RMotionInfo(RReachMotionData row, float actTime) { }
    public RMotionInfo(REventMotionData row) { }
    public static RMotionInfo RemoveReserveMotion(float time) => default!;
    public override RunnerInfoType InfoType => default!;
    public RMotionType motionType { get; private set; }
    public bool isPlay;
    public float playTime, motionValue;
    public int motionParam { get; private set; }
    public int detailParam { get; private set; }
}
