/*
 * Turns stat ratios into the numbers that the play engine uses, and keeps them in one array
 * indexed by ActorAttributeType. SetAttrib asks CalcAttributeStat, which chooses the table entries
 * for the type. Most fielding values go on to CalcDefenderStat, which interpolates by the stat and
 * then corrects the result for how well the player knows his position. Runner values are plain
 * interpolations between two table entries. Some calculations read the array back, and an entry
 * that hasn't been set yet counts as 0 there without any error.
 */
using Ballclub.Platform.Base;
using static Ballclub.ActorAttributeType;
using static Ballclub.AddDefenderData;
using static Ballclub.AddRunnerConstType;
using static Ballclub.DefaultDefenderData;
using static Ballclub.DefaultRunnerConstType;

namespace Ballclub;

/// <summary>
/// How a player moves, catches, throws and makes errors, calculated from his stats and the rule tables. The match sets the values
/// in a fixed order, since some depend on earlier ones: position first, safe speeds before tough and dynamic ones.
/// </summary>
public sealed class ActorAttribute
{
    /// <summary>
    /// Holds as long as B_ChaseAccelRate has the highest number in the enum. A member added after
    /// it would lie outside the array, and reading or setting it would throw.
    /// </summary>
    const int Count = (int)B_ChaseAccelRate + 1;
    /// <summary>
    /// 1000 metres in 3600 seconds: 144 km/h times this is 40 m/s.
    /// </summary>
    const float KphToMps = 1000f / 3600;

    public float[] attributeValue { get; } = new float[Count];
    /// <summary>There are new fielding values that the fielder hasn't read yet.</summary>
    public bool IsDefenseRefresh { get; private set; }
    /// <summary>
    /// AddSpecialAttrib keeps the entries unique, which adding to the list directly wouldn't do.
    /// </summary>
    public List<ActorSpecialAttributeType> specialAttributeList { get; } = [];

    public float GetAttrib(ActorAttributeType type) => attributeValue[(int)type];

    /// <summary>The ratio says where the stat lies between the lowest and the highest possible value, from 0 to 1.</summary>
    public void SetAttrib(ActorAttributeType type, float ratio, float mult = 1)
    {
        // The multiplier is applied last, after the position has been taken into account, and the
        // stored value includes it. Calculations that read the entry later therefore see the
        // multiplied value.
        attributeValue[(int)type] = mult * CalcAttributeStat(type, ratio);
        // Keeps the speed in metres per second in step with the one in km/h. The 0 has no effect,
        // since that case ignores the ratio and converts the stored km/h value. The multiplier is
        // already in that value, so it must not be passed on again.
        if (type == Base_Throw_Speed_KPH) SetAttrib(Base_Throw_Speed, 0);
    }

    /// <summary>How well he knows his position in the field, from 0 to 1.</summary>
    public void SetPositionStat(ActorAttributeType type, float value) => attributeValue[(int)type] = value;

    public void SetIsDefenseRefresh(bool value) => IsDefenseRefresh = value;

    public void AddSpecialAttrib(ActorSpecialAttributeType type)
    {
        if (!HasSpecialAttrib(type)) specialAttributeList.Add(type);
    }

    public bool HasSpecialAttrib(ActorSpecialAttributeType type) => specialAttributeList.Contains(type);

    /// <summary>
    /// Calculates without storing, but isn't independent of the stored values: fielding types read
    /// D_Position, the catcher's block chance reads C_Position, and Base_Throw_Speed reads the km/h
    /// entry. The two position types have no case of their own and would give 0, which is why they
    /// are set through SetPositionStat. Two outfielder names exist in both ActorAttributeType and
    /// DefaultDefenderData, so they need their enum's name in front.
    /// </summary>
    public float CalcAttributeStat(ActorAttributeType type, float ratio) => type switch
    {
        Safe_Zone_Speed => CalcDefenderStat(ratio, SpeedSafeZone, Add_SpeedSafeZone_Min, Add_SpeedSafeZone_Max),
        Safe_Zone_Start_Speed => CalcDefenderStat(ratio, StartSpeedSafeZone, Add_StartSpeedSafeZone_Min, Add_StartSpeedSafeZone_Max),
        Tough_Zone_Speed => CalcDefenderStat(ratio, SpeedToughZone, Add_SpeedToughZone_Min, Add_SpeedToughZone_Max),
        Tough_Zone_Start_Speed => CalcDefenderStat(ratio, StartSpeedToughZone, Add_StartSpeedToughZone_Min, Add_StartSpeedToughZone_Max),
        Dynamic_Zone_Speed => CalcDefenderStat(ratio, SpeedDynamicZone, Add_SpeedDynamicZone_Min, Add_SpeedDynamicZone_Max),
        Dynamic_Zone_Start_Speed => CalcDefenderStat(ratio, StartSpeedDynamicZone, Add_StartSpeedDynamicZone_Min, Add_StartSpeedDynamicZone_Max),
        Full_Speed_Reach_Dist => CalcDefenderStat(ratio, FullSpeedReachDist, Add_FullSpeedReachDist_Min, Add_FullSpeedReachDist_Max),
        Tough_Zone_Chance => CalcDefenderStat(ratio, CatchProbabilityToughZone, Add_CatchProbabilityToughZone_Min, Add_CatchProbabilityToughZone_Max),
        Dynamic_Zone_Chance => CalcDefenderStat(ratio, CatchProbabilityDynamicZone, Add_CatchProbabilityDynamicZone_Min, Add_CatchProbabilityDynamicZone_Max),
        Linedrive_Chance => CalcDefenderStat(ratio, CatchProbabilityLineDrive, Add_CatchProbabilityLineDrive_Min, Add_CatchProbabilityLineDrive_Max),
        Fence_Play_Delay => CalcDefenderStat(ratio, FencePlayDelay, Add_FencePlayDelay_Min, Add_FencePlayDelay_Max),
        Base_Throw_Speed_KPH => CalcDefenderStat(ratio, ThrowSpeed, Add_ThrowSpeed_Min, Add_ThrowSpeed_Max),
        Base_Throw_Speed => GetAttrib(Base_Throw_Speed_KPH) * KphToMps,
        Throw_Speed_Deviation => CalcDefenderStat(ratio, ThrowSpeedDeviationRate, Add_ThrowSpeedDeviationRate_Min, Add_ThrowSpeedDeviationRate_Max),
        Throw_Front_Speed_Rate => CalcDefenderStat(ratio, ThrowSpeedFrontRate, Add_ThrowSpeedFrontRate_Min, Add_ThrowSpeedFrontRate_Max),
        Throw_Back_Speed_Rate => CalcDefenderStat(ratio, ThrowSpeedBackRate, Add_ThrowSpeedBackRate_Min, Add_ThrowSpeedBackRate_Max),
        Throw_ForeHand_Speed_Rate => CalcDefenderStat(ratio, ThrowSpeedForehandRate, Add_ThrowSpeedForehandRate_Min, Add_ThrowSpeedForehandRate_Max),
        Throw_BackHand_Speed_Rate => CalcDefenderStat(ratio, ThrowSpeedBackhandRate, Add_ThrowSpeedBackhandRate_Min, Add_ThrowSpeedBackhandRate_Max),
        Throw_TwoStep_Motion_Probability => CalcDefenderStat(ratio, ThrowMotionTwoStepProb, Add_ThrowMotionTwoStepProb_Min, Add_ThrowMotionTwoStepProb_Max),
        Throw_CancelDelay_Probability => CalcDefenderStat(ratio, ThrowCatchDelayCancelProb, Add_ThrowCatchDelayCancel_Min, Add_ThrowCatchDelayCancel_Max),
        ActorAttributeType.Outfielder_Throw_OffTarget_Prob =>
            CalcDefenderStat(ratio, DefaultDefenderData.Outfielder_Throw_OffTarget_Prob, Add_Outfielder_Throw_OffTarget_Prob_Min, Add_Outfielder_Throw_OffTarget_Prob_Max),
        Catcher_Block_Probability => Rule(CatcherPassedBallBlockPer) +
            Between(Add_PassedBallBlockPerStability_Min, Add_PassedBallBlockPerStability_Max, ratio) +
            Between(Add_PassedBallBlockPerCompetence_Min, Add_PassedBallBlockPerCompetence_Max, GetAttrib(C_Position)),
        Catcher_Steal_Throw_Delay => CalcCatcherDelay(ratio),
        EasyCatch_Fumble_Probability => CalcDefenderStat(ratio, FumbleProbability, Add_FumbleProb_Min, Add_FumbleProb_Max),
        Throw_Juggle_Probability => CalcDefenderStat(ratio, JuggleProbability, Add_JuggleProb_MIn, Add_JuggleProb_Max),
        Throw_Wide_Probability => CalcDefenderStat(ratio, ThrowWideProb, Add_ThrowWideProb_Min, Add_ThrowWideProb_Max),
        ActorAttributeType.Outfielder_Diving_Fail_Prob =>
            CalcDefenderStat(ratio, DefaultDefenderData.Outfielder_Diving_Fail_Prob, Add_Outfielder_Diving_Fail_Min, Add_Outfielder_Diving_Fail_Max),

        R_Default_Speed => Between(BaseSpeedMPS_MIN, BaseSpeedMPS_MAX, ratio),
        R_Default_SlidingJudge => Between(BaseRun_SlidingJudge_MIN, BaseRun_SlidingJudge_MAX, ratio),
        R_Default_StealBase_SlidingJudge => Between(StealBase_SlidingJudge_MIN, StealBase_SlidingJudge_MAX, ratio),
        R_AddRun_Spurt => Between(ADD_BaseRunMPS_Spurt_MIN, ADD_BaseRunMPS_Spurt_MAX, ratio),
        R_AddRun_Normal => Between(ADD_BaseRunMPS_Normal_MIN, ADD_BaseRunMPS_Normal_MAX, ratio),
        R_AddRun_Giveup => Between(ADD_BaseRunMPS_GiveUp_MIN, ADD_BaseRunMPS_GiveUp_MAX, ratio),
        R_AddTime_Groundball => Between(ADD_AdvCheckTimeGroundBall_MIN, ADD_AdvCheckTimeGroundBall_MAX, ratio),
        R_AddTime_Flyball => Between(ADD_AdvCheckTimeFlyBall_MIN, ADD_AdvCheckTimeFlyBall_MAX, ratio),
        R_AddDist_Halfway => Between(ADD_HalfwayDistance_MIN, ADD_HalfwayDistance_MAX, ratio),
        R_AddDist_Lead => Between(ADD_LeadOffDistance_MIN, ADD_LeadOffDistance_MAX, ratio),
        R_AddRatio_CurvedMove => Between(ADD_BaseRun_CurvedRatio_MIN, ADD_BaseRun_CurvedRatio_MAX, ratio),
        R_AddStat_RunSense => Between(ADD_BaseRunSense_MIN, ADD_BaseRunSense_MAX, ratio),
        R_AddStat_Steal_Judge_Delay => Between(ADD_Steal_Judgement_Delay_MIN, ADD_Steal_Judgement_Delay_MAX, ratio),
        R_AddStat_Steal_Return_Percentage => Between(ADD_Steal_Return_Percentage_MIN, ADD_Steal_Return_Percentage_MAX, ratio),
        R_AddStat_Steal_ReverseReturn_Delay => Between(ADD_Steal_ReverseReturn_Delay_MIN, ADD_Steal_ReverseReturn_Delay_MAX, ratio),
        R_AddStat_Steal_Return_Delay => Between(ADD_Steal_Return_Delay_MIN, ADD_Steal_Return_Delay_MAX, ratio),
        R_AddStat_Steal_Accel_Length => Between(ADD_Steal_Acceleration_Length_MIN, ADD_Steal_Acceleration_Length_MAX, ratio),
        R_AddStat_Steal_DelayTime => Between(ADD_Steal_DelayTime_MIN, ADD_Steal_DelayTime_MAX, ratio),
        R_Hold_Out_Percentage => Between(ADD_Hold_Out_Percentage_MIN, ADD_Hold_Out_Percentage_MAX, ratio),
        B_ChaseAccelRate => DefaultBatterTBL.GetData(DefaultBatterData.ChaseAccelRate) +
            Maths.Lerp(AddBatterTBL.GetData(AddBatterData.Add_ChaseAccelRate_Min), AddBatterTBL.GetData(AddBatterData.Add_ChaseAccelRate_Max), ratio),
        _ => 0,
    };

    /// <summary>Seconds by which a catcher who doesn't know this position is late with his throw at a base stealer.</summary>
    public static float CalcCatcherDelay(float ratio) => ratio <= 0 ? Rule(CatcherPositionPenalty_Zero_StealThrowDelay) : 0;

    static float Rule(DefaultDefenderData rule) => DefaultDefenderTBL.GetData(rule);
    /// <summary>
    /// The enum type of the two limits selects the overload and with it the table. Ratio 0 gives
    /// the first limit and 1 the second; with limits of 2 and 6, a ratio of 0.25 gives 3.
    /// </summary>
    static float Between(AddDefenderData min, AddDefenderData max, float ratio) => Maths.Lerp(AddDefenderTBL.GetData(min), AddDefenderTBL.GetData(max), ratio);
    static float Between(DefaultRunnerConstType min, DefaultRunnerConstType max, float ratio) =>
        Maths.Lerp(DefaultRunnerConstTBL.GetData(min), DefaultRunnerConstTBL.GetData(max), ratio);
    static float Between(AddRunnerConstType min, AddRunnerConstType max, float ratio) =>
        Maths.Lerp(AddRunnerConstTBL.GetData(min), AddRunnerConstTBL.GetData(max), ratio);

    /// <summary>A fielding value: the rule, what the stat adds, and what his position takes away.</summary>
    public float CalcDefenderStat(float ratio, DefaultDefenderData rule, AddDefenderData addMin, AddDefenderData addMax)
    {
        // The result at ratio 0, kept apart because a fielder in a foreign position gets some
        // values from it whatever his stat is. With a rule of 7 and additions from -1 to 1, worst
        // is 6, and a ratio of 0.75 gives a value of 7.5.
        float worst = Rule(rule) + AddDefenderTBL.GetData(addMin);
        float value = Maths.Lerp(worst, Rule(rule) + AddDefenderTBL.GetData(addMax), ratio);
        float position = GetAttrib(D_Position);
        // Exactly 0 means a foreign position, and that is also what an unset D_Position looks
        // like. Anything above 0, however small, takes the gradual penalty instead.
        return position > 0 ? AtKnownPosition(rule, value, position) : AtForeignPosition(rule, value, worst);
    }

    /// <summary>
    /// Penalties for a fielder who doesn't know the position at all. Harder catches get no chance,
    /// and running values start from the worst stat. The distance to full speed is divided by the
    /// factor that multiplies the speeds, so a factor of 0.8 turns 8 into 10. Most error chances
    /// are replaced by a fixed rule, so the stat no longer matters for them, while throwing rates
    /// and deviation still build on it. The range patterns compare enum numbers, so reordering
    /// DefaultDefenderData changes which rules they cover.
    /// </summary>
    static float AtForeignPosition(DefaultDefenderData rule, float value, float worst) => rule switch
    {
        CatchProbabilityToughZone or CatchProbabilityDynamicZone or CatchProbabilityLineDrive => 0,
        >= SpeedSafeZone and <= StartSpeedDynamicZone => worst * Rule(DefensePositionPenalty_Zero_Speed),
        FullSpeedReachDist => worst / Rule(DefensePositionPenalty_Zero_Speed),
        FumbleProbability => Rule(DefensePositionPenalty_Zero_Fumble),
        ThrowMotionTwoStepProb => Rule(DefensePositionPenalty_Zero_TwoStepThrow),
        JuggleProbability => Rule(DefensePositionPenalty_Zero_Juggle),
        ThrowWideProb => Rule(DefensePositionPenalty_Zero_ThrowWide),
        DefaultDefenderData.Outfielder_Throw_OffTarget_Prob => Rule(DefensePositionPenalty_Zero_OffTargetThrow),
        ThrowSpeedDeviationRate => value / Rule(DefensePositionPenalty_ThrowBalance_Min),
        >= ThrowSpeedFrontRate and <= ThrowSpeedBackhandRate => value * Rule(DefensePositionPenalty_ThrowBalance_Min),
        _ => value,
    };

    /// <summary>
    /// Scales the value by two factors that move from their Min rule to their Max rule as the
    /// position value goes from 0 to 1. It reads the safe zone speeds from the array, multiplier
    /// included. If they aren't stored yet, they are 0 and no longer act as a lower limit for the
    /// tough and dynamic speeds.
    /// </summary>
    float AtKnownPosition(DefaultDefenderData rule, float value, float position)
    {
        // Used for catching and running. With rules of 0.8 and 1, a position of 0.5 gives 0.9.
        float speed = Maths.Lerp(Rule(DefensePositionPenalty_Swift_Min), Rule(DefensePositionPenalty_Swift_Max), position);
        // Used for throwing, juggling and two-step throws.
        float hand = Maths.Lerp(Rule(DefensePositionPenalty_ThrowBalance_Min), Rule(DefensePositionPenalty_ThrowBalance_Max), position);
        // Catch chances, speeds and throwing rates are multiplied, while distances, deviation and
        // error chances are divided, so a factor below 1 makes both kinds worse. With 0.9, a speed
        // of 7 drops to 6.3 and a fumble chance of 0.09 rises to 0.1. In the first case "and"
        // binds tighter than "or", so the line drive rule is an addition to the range. The ranges
        // follow the numbers of the enum here too.
        return rule switch
        {
            >= CatchProbabilityToughZone and <= StartSpeedSafeZone or CatchProbabilityLineDrive => value * speed,
            // A fielder never runs slower for a difficult ball than for an easy one.
            SpeedToughZone or SpeedDynamicZone => MathF.Max(value * speed, GetAttrib(Safe_Zone_Speed)),
            StartSpeedToughZone or StartSpeedDynamicZone => MathF.Max(value * speed, GetAttrib(Safe_Zone_Start_Speed)),
            FullSpeedReachDist or FumbleProbability => value / speed,
            ThrowSpeedDeviationRate or ThrowMotionTwoStepProb or ThrowWideProb or JuggleProbability or DefaultDefenderData.Outfielder_Throw_OffTarget_Prob => value / hand,
            >= ThrowSpeedFrontRate and <= ThrowSpeedBackhandRate => value * hand,
            _ => value,
        };
    }
}
