/*
 * Checks the tables of constants for fielders, runners, batters and reckoned matches, where an
 * enum names each number. Every class states its limits in one Check, through the helpers of
 * NumberRule or through Holds with a condition of its own. Where a range is given by Through, its
 * two ends are enum members, so the order of the enum matters to these rules.
 */
using static Ballclub.AIDefenseConstantsType;
using static Ballclub.DefaultDefenderData;
using static Ballclub.DefaultRunnerConstType;

namespace Ballclub.Tools;

sealed class DefenderNumbers : NumberRule<DefaultDefenderData>
{
    protected override void Check()
    {
        // The penalties are named by their first and last member; a new one belongs between them.
        Positive(Through(DefensePositionPenalty_Swift_Max, DefensePositionPenalty_ThrowBalance_Min));
        Positive(DefensePositionPenalty_Zero_Speed);
        Within(2, 12, Through(SpeedSafeZone, StartSpeedDynamicZone));
        // In each of the three zones the speed at the start must lie below the full speed, on top
        // of the limits of 2 to 12.
        Rise(StartSpeedSafeZone, SpeedSafeZone);
        Rise(StartSpeedToughZone, SpeedToughZone);
        Rise(StartSpeedDynamicZone, SpeedDynamicZone);
        Within(0, 1, CatcherPassedBallBlockPer);
        Within(0, 100, CatchProbabilityToughZone, CatchProbabilityDynamicZone);
        Within(0, 100, Through(CatchProbabilityLineDrive, Outfielder_Throw_OffTarget_Prob));
        Within(0, 100, Through(DefensePositionPenalty_Zero_Fumble, DefensePositionPenalty_Zero_OffTargetThrow));
    }
}

sealed class ComputerDefenseNumbers : NumberRule<AIDefenseConstantsType>
{
    protected override void Check()
    {
        // Smallest and largest error may be equal here, which switches the spread off; the pairs
        // checked with Rise must differ.
        RiseOrStay(ERR_BOUNCE_DEGREE_MIN, ERR_BOUNCE_DEGREE_MAX);
        RiseOrStay(ERR_BOUNCE_SPEED_MIN, ERR_BOUNCE_SPEED_MAX);
        Within(0, 255, ERR_BOUNCE_SPEED_MIN, ERR_BOUNCE_SPEED_MAX);
        Within(0.1f, 30, INFIELDFLY_CALL_TIME);
        // The constants are floats, so the formation numbers are converted to compare with them.
        var formations = Tables.Rows<FormationData>().Select(static row => (float)row.groupTID).ToHashSet();
        foreach (var name in (ReadOnlySpan<AIDefenseConstantsType>)[Default_Formation_ID, HomeRun_Formation_ID])
            Holds(name, formations.Count == 0 || formations.Contains(this[name]), $"there is no formation {this[name]}");
    }
}

sealed class ReckonedMatchNumbers : NumberRule<AISimulationDataType>
{
    protected override void Check()
    {
        Rise(AISimulationDataType.APM_DEFAULT_VALUE_MIN, AISimulationDataType.APM_DEFAULT_VALUE_MAX);
        Within(0, 500, Through(AISimulationDataType.APM_OUT_PER_MIN, AISimulationDataType.APM_PITCHING_COUNT_MAX));
    }
}

sealed class RunnerNumbers : NumberRule<DefaultRunnerConstType>
{
    protected override void Check()
    {
        Rise(BaseSpeedMPS_MIN, BaseSpeedMPS_MAX);
        Rise(BaseRun_SlidingJudge_MIN, BaseRun_SlidingJudge_MAX);
        Rise(StealBase_SlidingJudge_MIN, StealBase_SlidingJudge_MAX);
        // Together with the first pair this makes a chain: AccelRunDefaultSpeed, then
        // BaseSpeedMPS_MIN, then BaseSpeedMPS_MAX, each above the one before.
        Rise(AccelRunDefaultSpeed, BaseSpeedMPS_MIN);
        Rise(SecondLeadRunnerSpeed, StealFakeLeadSpeed);
        Positive(AccelRunDefaultSpeed, OverLeadHoldSafeReturnTime, OverLeadHoldOutReturnTime);
    }
}

sealed class ComputerRunnerNumbers : NumberRule<AIRunnerType>
{
    protected override void Check() => Within(0.01f, 10, Through(AIRunnerType.Steal_Success, AIRunnerType.Steal_Impossible));
}

sealed class RunnerMotionNumbers : NumberRule<RunnerMotionConstType>
{
    protected override void Check()
    {
        Positive(RunnerMotionConstType.SecondLeadNormalTime, RunnerMotionConstType.SecondLeadFakeTime, RunnerMotionConstType.SecondLeadSlowTime);
        Within(0.1f, 1, RunnerMotionConstType.RunnerTagUpDist);
    }
}

sealed class RunPathNumbers : NumberRule<OffenseConst>
{
    protected override void Check()
    {
        const OffenseConst sections = OffenseConst.DefaultBezierSectionCount;
        // The number is stored as a float, so 12 passes, while 0.5 and 2.5 fail.
        Holds(sections, this[sections] >= 1 && float.IsInteger(this[sections]), "a path has a whole number of sections");
        // Both are shares, from 0 for nothing to 1 for all.
        Within(0, 1, OffenseConst.DefaultLinearPathBlend, OffenseConst.ReturnRunPreventPercent);
    }
}

sealed class BatterMotionNumbers : NumberRule<BatterConst>
{
    protected override void Check() => Within(0, 60, Through(BatterConst.BatterAdditionalTime, BatterConst.SafeSignTime));
}
