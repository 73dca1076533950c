namespace Ballclub;

/// <summary>
/// <see cref="Record"/> keeps a state of the animator; <see cref="Remove"/> only makes another client forget what is planned.
/// </summary>
public enum RMotionType { None = 0, EventMotion = 1, ReachMotion = 2, Record = 3, Remove = 4, BatterEvent = 5, Part = 8 }

/// <summary>A motion that a runner plays at a certain time.</summary>
public sealed partial class RMotionInfo : InfoBase
{
    public RMotionType motionType { get; private set; }
    public bool isPlay;
    public float playTime;
    /// <summary>
    /// Numbers for the animator. For a record, they are the hash of the state and how much of it was over, in hundredths.
    /// </summary>
    public int motionParam { get; private set; }
    public int detailParam { get; private set; }
    public float motionValue;

    public RMotionInfo Setup(RMotionType motionType, float playTime, int motionParam, int detailParam, float motionValue = 0)
    {
        (this.motionType, this.playTime, this.motionParam, this.detailParam, this.motionValue, isPlay) = (motionType, playTime, motionParam, detailParam, motionValue, false);
        return this;
    }

    public RMotionInfo Setup(RReachMotionData row, float actTime) => Setup(RMotionType.ReachMotion, actTime, row.param1, row.param2, row.motionValue);
    public RMotionInfo Setup(REventMotionData row) => Setup(RMotionType.EventMotion, Engine.OFFENSE_MANAGER.curTime, row.param1, row.param2, row.motionTime);

    public override string ToString() => $"Motion Type : {motionType}, Play Time : {playTime}, Param 1 : {motionParam}, Param 2 : {detailParam}";
}
