/*
 * Names the numbers behind a fielder's play in two lists: the basic values, and what stats add to
 * them at either end of their range. Both count up from 0 without explicit numbers, so a name put
 * in the middle shifts all later ones. The lists are ordered differently, so an index in one can't
 * be worked out from the other.
 */
namespace Ballclub;

/// <summary>
/// The basic values of all fielders, to which their stats are added: chances, speeds in m/s, throws in km/h, and
/// penalties for playing out of position.
/// </summary>
public enum DefaultDefenderData
{
    /// <summary>
    /// Here each zone's speed is followed by its start speed, but the additions list all three
    /// speeds first: SpeedToughZone is 5, while its pair is 8 and 9, not 10 and 11.
    /// </summary>
    CatchProbabilitySafeZone, CatchProbabilityToughZone, CatchProbabilityDynamicZone, SpeedSafeZone, StartSpeedSafeZone,
    SpeedToughZone, StartSpeedToughZone, SpeedDynamicZone, StartSpeedDynamicZone, FullSpeedReachDist, ThrowSpeed,
    ThrowSpeedDeviationRate, ThrowSpeedFrontRate, ThrowSpeedBackRate, ThrowSpeedForehandRate, ThrowSpeedBackhandRate,
    ThrowMotionTwoStepProb, ThrowWideProb, ThrowCatchDelayCancelProb, DefensePositionPenalty_Swift_Max,
    DefensePositionPenalty_Swift_Min, DefensePositionPenalty_ThrowBalance_Max,
    DefensePositionPenalty_ThrowBalance_Min, CatcherPassedBallBlockPer, FencePlayDelay, CatchProbabilityLineDrive,
    FumbleProbability, JuggleProbability, Outfielder_Diving_Fail_Prob, Outfielder_Throw_OffTarget_Prob,
    DefensePositionPenalty_Zero_Speed, DefensePositionPenalty_Zero_Fumble, DefensePositionPenalty_Zero_TwoStepThrow,
    DefensePositionPenalty_Zero_Juggle, DefensePositionPenalty_Zero_ThrowWide,
    /// <summary>
    /// Max is 37 here, the count of the basic values.
    /// </summary>
    DefensePositionPenalty_Zero_OffTargetThrow, CatcherPositionPenalty_Zero_StealThrowDelay, Max
}

/// <summary>What a fielder's stats add to the basic values. In each pair, Min belongs to the lowest stat and Max to the highest.</summary>
public enum AddDefenderData
{
    /// <summary>
    /// Max comes before Min in each pair, so the highest stat has the even number and the lowest
    /// the odd one after it.
    /// </summary>
    Add_CatchProbabilitySafeZone_Max, Add_CatchProbabilitySafeZone_Min, Add_CatchProbabilityToughZone_Max,
    Add_CatchProbabilityToughZone_Min, Add_CatchProbabilityDynamicZone_Max, Add_CatchProbabilityDynamicZone_Min,
    Add_SpeedSafeZone_Max, Add_SpeedSafeZone_Min, Add_SpeedToughZone_Max, Add_SpeedToughZone_Min,
    Add_SpeedDynamicZone_Max, Add_SpeedDynamicZone_Min, Add_StartSpeedSafeZone_Max, Add_StartSpeedSafeZone_Min,
    Add_StartSpeedToughZone_Max, Add_StartSpeedToughZone_Min, Add_StartSpeedDynamicZone_Max,
    Add_StartSpeedDynamicZone_Min, Add_FullSpeedReachDist_Max, Add_FullSpeedReachDist_Min, Add_ThrowSpeed_Max,
    Add_ThrowSpeed_Min, Add_ThrowSpeedDeviationRate_Max, Add_ThrowSpeedDeviationRate_Min, Add_ThrowSpeedFrontRate_Max,
    Add_ThrowSpeedFrontRate_Min, Add_ThrowSpeedBackRate_Max, Add_ThrowSpeedBackRate_Min, Add_ThrowSpeedForehandRate_Max,
    Add_ThrowSpeedForehandRate_Min, Add_ThrowSpeedBackhandRate_Max, Add_ThrowSpeedBackhandRate_Min,
    Add_ThrowMotionTwoStepProb_Max, Add_ThrowMotionTwoStepProb_Min, Add_ThrowWideProb_Max, Add_ThrowWideProb_Min,
    /// <summary>
    /// The catcher's one basic value for blocking passed balls has two pairs, one for stability and
    /// one for competence.
    /// </summary>
    Add_ThrowCatchDelayCancel_Max, Add_ThrowCatchDelayCancel_Min, Add_PassedBallBlockPerStability_Max,
    Add_PassedBallBlockPerStability_Min, Add_PassedBallBlockPerCompetence_Max, Add_PassedBallBlockPerCompetence_Min,
    Add_FencePlayDelay_Max, Add_FencePlayDelay_Min, Add_CatchProbabilityLineDrive_Max, Add_CatchProbabilityLineDrive_Min,
    Add_FumbleProb_Max, Add_FumbleProb_Min, Add_JuggleProb_Max, Add_JuggleProb_MIn, Add_Outfielder_Diving_Fail_Max,
    Add_Outfielder_Diving_Fail_Min, Add_Outfielder_Throw_OffTarget_Prob_Max, Add_Outfielder_Throw_OffTarget_Prob_Min,
    /// <summary>
    /// As the closing entry this Max is 54, or 27 pairs; it is not the upper end of a pair.
    /// </summary>
    Max
}
