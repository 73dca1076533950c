/*
 * Picks the motion of a catch from what DThrowCatchInfo says about it. Rounding throws and missed
 * catches get fixed motions; for the rest, the condition table is searched for the rows with the
 * best priority that fit, and one of them is drawn at random. The conditions also read the current
 * throw plan and the runners, so these and the directions and times in the info must be set before
 * SelectMotion is called.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Chooses the motion with which a throw is caught.</summary>
public static class DThrowCatchFunc
{
    /// <summary>
    /// Smaller numbers win. This is the starting limit, so a row with a priority above it is never
    /// considered.
    /// </summary>
    const int LowestPriority = 10000;
    const int SureCatch = 2;

    /// <summary>
    /// Shared by all calls to save a new list for each catch. A selection must be finished before
    /// another one begins.
    /// </summary>
    static readonly List<DThrowCatchMotionCondition> Candidates = [];

    public static DThrowCatchMotionInfo? SelectMotion(DThrowCatchInfo? info)
    {
        // Without a receiver or a throw plan there is nothing to choose by, and the caller gets
        // null.
        if (info?.Player is not { } receiver || Engine.DEFENSE_MANAGER.THROW_MANAGER?.Info is not { } plan) return null;
        // The fixed motions bypass the table and have no spare: if the entry is missing, the
        // result is null.
        if (info.IsRounding) return Fixed(THROW_CATCH_NO_TBL_PARAM.Rounding);
        if (info is { IsCatchMiss: true, IsHold: false })
            return Fixed(info.TargetBase == MBaseType.Base1 ? THROW_CATCH_NO_TBL_PARAM.CatchMiss_1B : THROW_CATCH_NO_TBL_PARAM.CatchMiss);

        // One roll serves for the whole search, so Random conditions in different rows are judged
        // by the same number. A roll of 30 passes those with a parameter of 30 or more.
        int roll = Chance.Match.Range(0, 100), best = LowestPriority;
        Candidates.Clear();
        foreach (var row in DThrowCatchMotionConditionTBL.GetData())
        {
            // The priority is checked first, which spares the conditions of rows that can't win
            // any more.
            if (row.Priority > best || !Fits(row, info, receiver, plan, roll)) continue;
            // A better row throws out the worse ones found so far. With fitting rows of priority
            // 5, 3, 3 and 4, the first is dropped, the two with 3 remain and the last is skipped.
            if (row.Priority < best) Candidates.Clear();
            best = row.Priority;
            Candidates.Add(row);
        }
        // Rows of equal priority have the same chance. The spare motion steps in both when no row
        // fits and when the drawn row names a motion that doesn't exist.
        return (Candidates.Count > 0 ? DThrowCatchMotionInfoTBL.GetData(Candidates[Chance.Match.Range(0, Candidates.Count)].Result) : null) ??
            DThrowCatchMotionInfoTBL.GetSpare(SureCatch);
    }

    static DThrowCatchMotionInfo? Fixed(THROW_CATCH_NO_TBL_PARAM motion) => DThrowCatchMotionInfoTBL.GetData((int)motion);

    /// <summary>
    /// All conditions of a row must hold; a row without conditions fits.
    /// </summary>
    static bool Fits(DThrowCatchMotionCondition row, DThrowCatchInfo info, DPlayer receiver, DThrowInfo plan, int roll)
    {
        for (int i = 0; i < row.Count; i++)
            if (!Fits(row.ConditionType[i], row.ConditionParam[i], info, receiver, plan, roll)) return false;
        return true;
    }

    /// <summary>
    /// A condition of the table: 1 requires that the value is true, 0 that it is false, and any other number requires nothing.
    /// </summary>
    static bool Asked(int p, bool value) => p switch { 1 => value, 0 => !value, _ => true };

    /// <summary>
    /// The parameter is read in several ways. With p == 1, any number but 1 demands the opposite;
    /// with Asked, numbers other than 0 and 1 demand nothing; with p != 1, only 1 demands
    /// something. Times in the table are milliseconds, so 500 means 0.5 seconds. Without a runner,
    /// TimeDiffWithRunner is the largest float and RunnerReachRemainTimeMax fails. NotOutCatch
    /// ignores its parameter, and TagReadyCatch and HoldMoveCatch also fix whether the catch is on
    /// the run.
    /// </summary>
    static bool Fits(THROW_CATCH_CONDITION_TYPE type, int p, DThrowCatchInfo info, DPlayer receiver, DThrowInfo plan, int roll) => type switch
    {
        THROW_CATCH_CONDITION_TYPE.Front => p == 1 == (info.Dir == DEFENSE_DIRECTION.Front),
        THROW_CATCH_CONDITION_TYPE.Back => p == 1 == (info.Dir == DEFENSE_DIRECTION.Back),
        THROW_CATCH_CONDITION_TYPE.ForeHand => p == 1 == (info.Dir == DEFENSE_DIRECTION.ForeHand),
        THROW_CATCH_CONDITION_TYPE.BackHand => p == 1 == (info.Dir == DEFENSE_DIRECTION.BackHand),
        THROW_CATCH_CONDITION_TYPE.MinCatchTime => info.ActionTime - info.CatchAnimationStartTime >= p / 1000f,
        THROW_CATCH_CONDITION_TYPE.OnBaseCatch => Asked(p, info.IsOnBaseCatch),
        THROW_CATCH_CONDITION_TYPE.RunnerReachRemainTimeMax => info.TimeDiffWithRunner <= p / 1000f,
        THROW_CATCH_CONDITION_TYPE.HeightMin => info.Height >= p,
        THROW_CATCH_CONDITION_TYPE.HeightMax => info.Height <= p,
        THROW_CATCH_CONDITION_TYPE.RunCatch => Asked(p, info.IsRunCatch),
        THROW_CATCH_CONDITION_TYPE.Relay => Asked(p, info.TargetBase == MBaseType.Relay),
        THROW_CATCH_CONDITION_TYPE.TagReadyCatch => !info.IsRunCatch && Asked(p, info.IsTagNeed),
        THROW_CATCH_CONDITION_TYPE.DoublePlay2B => p != 1 ||
            info.TargetBase == MBaseType.Base2 && info.ThrowPlayer is { isInfielder: true } && !plan.IsHold && !plan.IsCatcherStealThrow,
        THROW_CATCH_CONDITION_TYPE.Base1Front => p != 1 || Calc_NarrowSide_Dir(receiver) is DEFENSE_DIRECTION.Front or DEFENSE_DIRECTION.BackHand,
        THROW_CATCH_CONDITION_TYPE.Base1Back => p != 1 || Calc_NarrowSide_Dir(receiver) is DEFENSE_DIRECTION.Back or DEFENSE_DIRECTION.ForeHand,
        THROW_CATCH_CONDITION_TYPE.Base => p is < 1 or > 4 || (int)info.TargetBase == p,
        THROW_CATCH_CONDITION_TYPE.OriginalFeetBackCatch => Asked(p, receiver.OriginalFeetBaseCover),
        THROW_CATCH_CONDITION_TYPE.WideFront => p == 1 == (info.DetailDir is DEFENSE_DIRECTION.Front or DEFENSE_DIRECTION.Front_ForeHand or DEFENSE_DIRECTION.Front_BackHand),
        THROW_CATCH_CONDITION_TYPE.TossCatch => Asked(p, info.IsTossCatch),
        THROW_CATCH_CONDITION_TYPE.BackBackHand => p == 1 == (info.DetailDir == DEFENSE_DIRECTION.Back_BackHand),
        THROW_CATCH_CONDITION_TYPE.OnlyBatter1B => OnlyBatter1B(p, info.IsThrowWide),
        THROW_CATCH_CONDITION_TYPE.HoldMoveCatch => info.IsRunCatch && Asked(p, info.IsHold),
        THROW_CATCH_CONDITION_TYPE.LeftHand => p == 1 == receiver.isLeftHand,
        THROW_CATCH_CONDITION_TYPE.CatchMiss => p == 1 == info.IsCatchMiss,
        THROW_CATCH_CONDITION_TYPE.BangBangPlayAtHome => p is < 0 or > 6 || (int)info.BangBangPlayAtHomeType == p,
        THROW_CATCH_CONDITION_TYPE.NotOutCatch => plan.IsCatcherNotoutBlockThrow_L || plan.IsCatcherNotoutBlockThrow_R,
        THROW_CATCH_CONDITION_TYPE.Random => roll <= p,
        THROW_CATCH_CONDITION_TYPE.MoundDir => MoundDir(info, receiver) == p,
        _ => true,
    };

    /// <summary>Whether only the batter runs, and runs to first base, so that the first baseman may stretch for the ball.</summary>
    static bool OnlyBatter1B(int p, bool wide)
    {
        bool others = AIFunc.GetRunnerCount(RunnerCountType.normal) > 0;
        // Runner 0 is the batter. He may be null, and then toFirst is false.
        var batter = Engine.OFFENSE_MANAGER.GetRunner(0);
        bool toFirst = batter?.runState is RunDirection.OnBase1B or RunDirection.RunTo1B or RunDirection.OnBatterBox;
        // The answers for 1 and 0 aren't strict opposites: if there is no batter, no other runner
        // and no wide throw, both fit.
        return p switch
        {
            1 => !wide && !others && (batter == null || toFirst),
            0 => batter == null || others || wide || !toFirst,
            _ => true,
        };
    }

    /// <summary>Which way the receiver at first base faces along the line from second.</summary>
    static DEFENSE_DIRECTION Calc_NarrowSide_Dir(DPlayer receiver) =>
        DPlayerFunc.CalcDirection_Narrow_Side(receiver.forwardVector(), receiver.isLeftHand, Utility.GetBasePos(MBaseType.Base1) - Utility.GetBasePos(MBaseType.Base2), out _);

    /// <summary>The direction of the mound for somebody who looks at the thrower, as a number of the table.</summary>
    static int MoundDir(DThrowCatchInfo info, DPlayer receiver)
    {
        var feet = receiver.FootStepPos;
        // Without a thrower, the origin of the field's coordinates stands in for his position.
        var toThrower = (info.ThrowPlayer?.FootStepPos ?? Vector3.Zero) - feet;
        // The directions map to 1 to 4. The -1 for anything else keeps rows that ask for one of
        // these from fitting.
        return DPlayerFunc.CalcDirection(toThrower, receiver.isLeftHand, Utility.MoundPos - feet, out _) switch
        {
            DEFENSE_DIRECTION.Back => 1,
            DEFENSE_DIRECTION.Front => 2,
            DEFENSE_DIRECTION.ForeHand => 3,
            DEFENSE_DIRECTION.BackHand => 4,
            _ => -1,
        };
    }
}
