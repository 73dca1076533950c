/*
 * Turns a planned defense of a base into a tag: Setup picks the runner and the time, SetDetail
 * then picks the side and the motion, and Update tells whether the tag still makes sense. The
 * three share Info, which Reset clears. In a close play at home, Setup reads the runner from the
 * throw-catch manager, so the catch has to be planned before the tag.
 */
namespace Ballclub.Vell.Mechanism;

/// <summary>Plans tags: whom a fielder at a base touches with the ball, and to which side he reaches.</summary>
public sealed partial class DTagManager : FieldingStep
{
    readonly DefenseManager dManager;

    public DTagInfo Info { get; } = new();
    public float Time => Info.Time;
    public override DPlayer? Player => Info.Player;
    public MBaseType Base => Info.Base;

    public DTagManager(DefenseManager cm)
    {
        dManager = cm;
        Reset();
    }

    public void Reset()
    {
        (SetupDone, PlayDone) = (false, false);
        Info.Init();
    }

    /// <summary>False if there is nobody to tag, or only a forced runner, for whom touching the base is enough.</summary>
    public bool Setup(DBaseDefenseTimeInfo? info, float curTime)
    {
        // The old plan goes first, so that a refusal below leaves SetupDone false and no stale
        // runner in Info.
        Reset();
        if (info?.Player is not { } player) return false;
        (Info.Player, Info.Start_Pos, Info.StartTime) = (player, player.FootStepPos, curTime);
        (Info.Base, Info.isHomeBangBangPlay) = (info.Base, info.HomeTagBangBangPlay);

        var runner = AIFunc.GetBaseAheadRunner(info.Base, false);
        if (Info.isHomeBangBangPlay)
        {
            // The catch plan knows the runner of the close play. He fills in when no runner is
            // found ahead of the base; if a different runner is found, that one is kept and the
            // play no longer counts as the close one.
            var close = dManager.THROW_CATCH_MANAGER.Info.BangBangPlayRunner;
            runner ??= close;
            Info.isHomeBangBangPlay = runner == close;
        }
        Info.RunnerAlreadyReach = runner is { isBaseReach: true };
        // A hold throw goes to a base where the runner already stands. He becomes the target
        // instead of a runner still on his way, unless he is stealing, and his standing there
        // doesn't count as having reached the base.
        if (info.HoldThrowCatch)
        {
            Info.RunnerAlreadyReach = false;
            if (OnBase(info.Base) is { isSteal: false } held) (runner, Info.isHold) = (held, true);
        }
        Info.Time = info.GetReachTime(curTime);

        // The && binds tighter than the ||: without a runner there is never a tag, and a forced
        // runner is skipped except in the close play at home, where he is tagged all the same.
        if (runner == null || !Info.isHomeBangBangPlay && runner.isForce)
        {
            // Player, base and times are already filled in by now, so they have to be cleared
            // again.
            Reset();
            return false;
        }
        (Info.TargetRunner, Info.End_Pos) = (runner, Utility.GetBasePos(info.Base));
        return SetupDone = true;
    }

    /// <summary>
    /// The number of the base serves as the runner's index. Home and the values that are no bases
    /// give null.
    /// </summary>
    static RunnerAI? OnBase(MBaseType Base) =>
        Base is >= MBaseType.Base1 and <= MBaseType.Base3 ? Engine.OFFENSE_MANAGER.GetRunner((int)Base) : null;

    /// <summary>Chooses the side to which he tags, and the motion.</summary>
    public void SetDetail(bool fromThrowCatch, float height)
    {
        (Info.Height, Info.Dir) = (0, TAG_TYPE.FrontTag);
        // Without a throw catch, or after a Setup that failed, the front tag at height 0 stays.
        if (fromThrowCatch && Info is { Player: { } player, TargetRunner: { } runner })
        {
            Info.Height = height;
            // The sign of the angle is read by the glove hand. Outside the front range, a negative
            // angle is the forehand side for a left-hander and the backhand side for a
            // right-hander; a positive one is the reverse.
            SetTagType(CalculateUtility.GetAngleXZ(runner.GetFootStepPos() - Utility.GetBasePos(Info.Base), player.forwardVector()));
        }
        Info.motionInfo = SelectMotion();
    }

    /// <summary>Chooses the side by the angle between the runner's way and the direction in which the fielder looks.</summary>
    void SetTagType(float angle) =>
        Info.Dir = MathF.Abs(angle) < DDefine.Tag_Front_Catch_Angle ? TAG_TYPE.FrontTag
            : angle < 0 == Info.Player!.isLeftHand ? TAG_TYPE.ForeHandTag : TAG_TYPE.BackHandTag;

    DTagCastMotionInfo? SelectMotion()
    {
        if (Info.Player == null) return null;
        // The first row that fits decides, so the order of the table matters. If its motion is
        // missing, the result is null; the spare motion is used just when no row fits.
        foreach (var row in DTagCastMotionConditionTBL.GetData())
            if (Fits(row)) return DTagCastMotionInfoTBL.GetData(row.Result);
        return DTagCastMotionInfoTBL.GetSpare(1);
    }

    /// <summary>
    /// All conditions of a row must hold, and a row without conditions fits.
    /// </summary>
    bool Fits(DTagCastMotionCondition row)
    {
        for (int i = 0; i < row.Count; i++)
        {
            int p = row.ConditionParam[i];
            // In the comparisons with p == 1, a parameter of 1 demands that the fact is true and
            // any other number that it is false. ForeHand with 0 thus rejects a forehand tag.
            // Heights are compared in centimetres, and a type that isn't listed rejects nothing.
            bool fits = row.ConditionType[i] switch
            {
                TAG_CAST_CONDITION_TYPE.ForeHand => p == 1 == (Info.Dir == TAG_TYPE.ForeHandTag),
                TAG_CAST_CONDITION_TYPE.Front => p == 1 == (Info.Dir == TAG_TYPE.FrontTag),
                TAG_CAST_CONDITION_TYPE.BackHand => p == 1 == (Info.Dir == TAG_TYPE.BackHandTag),
                TAG_CAST_CONDITION_TYPE.HeightMin => Info.Height >= p,
                TAG_CAST_CONDITION_TYPE.HeightMax => Info.Height <= p,
                TAG_CAST_CONDITION_TYPE.LeftHand => p == 1 == Info.Player!.isLeftHand,
                TAG_CAST_CONDITION_TYPE.Hold1B => p == 1 == (Info.isHold && Info.Base == MBaseType.Base1),
                TAG_CAST_CONDITION_TYPE.Hold2B => p == 1 == (Info.isHold && Info.Base == MBaseType.Base2),
                TAG_CAST_CONDITION_TYPE.Hold3B => p == 1 == (Info.isHold && Info.Base == MBaseType.Base3),
                TAG_CAST_CONDITION_TYPE.HomeBase => p == 1 == Info.isHomeBangBangPlay,
                TAG_CAST_CONDITION_TYPE.ThrowCatchMotion => dManager.THROW_CATCH_MANAGER is { SetupDone: true, Info.MotionInfo: { } caught } && caught.ParameterValue == p,
                _ => true,
            };
            if (!fits) return false;
        }
        return true;
    }

    /// <summary>Whether the runner still comes to that base. If not, the tag is called off.</summary>
    public bool Update(float curTime) => Info.TargetRunner is { } runner &&
        (AIFunc.GetBaseAheadRunner(Info.Base, true) == runner || Info.isHold && OnBase(Info.Base) == runner);
}
