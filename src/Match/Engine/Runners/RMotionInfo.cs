using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary><see cref="Record"/> keeps a state of the animator; <see cref="Remove"/> only tells another client to forget what is planned.</summary>
public enum RMotionType { None = 0, EventMotion = 1, ReachMotion = 2, Record = 3, Remove = 4, BatterEvent = 5, Part = 8 }

/// <summary>A motion that a runner plays at its time.</summary>
public sealed class RMotionInfo(RMotionType motionType, float playTime, int motionParam, int detailParam) : InfoBase
{
    public RMotionInfo(RunnerMotionEvent motion) : this((RMotionType)motion.motionType, motion.playTime, motion.param, motion.detail) { }

    public RMotionInfo(RReachMotionData row, float actTime) : this(RMotionType.ReachMotion, actTime, row.param1, row.param2) => motionValue = row.motionValue;

    public RMotionInfo(REventMotionData row) : this(RMotionType.EventMotion, Instance.OFFENSE_MANAGER.curTime, row.param1, row.param2) => motionValue = row.motionTime;

    public static RMotionInfo RemoveReserveMotion(float time) => new(RMotionType.Remove, time, 0, 0);

    public override RunnerInfoType InfoType => RunnerInfoType.Motion;
    public RMotionType motionType { get; } = motionType;
    public bool isPlay;
    public float playTime = playTime;
    /// <summary>Numbers for the animator; of a record the state's hash and hundredths of its length.</summary>
    public int motionParam { get; } = motionParam;
    public int detailParam { get; } = detailParam;
    public float motionValue;

    public override string ToString() => $"Motion Type : {motionType}, Play Time : {playTime}, Param 1 : {motionParam}, Param 2 : {detailParam}";
}
