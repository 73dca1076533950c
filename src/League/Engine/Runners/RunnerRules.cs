namespace Ballclub;

/// <summary>How runners run, lead and slide: metres, seconds, m/s and percent.</summary>
public enum DefaultRunnerConstType
{
    BaseSpeedMPS_MAX, BaseSpeedMPS_MIN, BaseStartDelay_Spurt, BaseStartDelay_Normal, BaseStartDelay_GiveUp,
    BaseAdvCheckTime, BaseReturnCheckTime, BaseAdvCheckTimeGroundBall, BaseAdvCheckDistanceFlyBall, BaseLeadOffDistance,
    ReturnInputLength, Advance_Input_Length, Steal_Success_Percentage, BaseRun_SlidingJudge_MAX, BaseRun_SlidingJudge_MIN,
    Steal_Judgement_Delay, Steal_Return_Delay, Steal_ReverseReturn_Percentage, Steal_ReverseReturn_Delay,
    StealBase_SlidingJudge_MAX, StealBase_SlidingJudge_MIN, Steal_Acceleration_Length, Steal_DelayTime,
    AccelRunDefaultDistance, AccelRunDefaultSpeed, SecondLeadingTime, SecondLeadRunnerSpeed, StealFakeLeadSpeed,
    RunnerOverLeadDist, OverLeadHoldSafeReturnTime, OverLeadHoldOutReturnTime, total
}

/// <summary>What a runner's stats add to the basic values. In each pair, MIN belongs to the lowest stat and MAX to the highest.</summary>
public enum AddRunnerConstType
{
    ADD_BaseRunMPS_Spurt_MAX, ADD_BaseRunMPS_Spurt_MIN, ADD_BaseRunMPS_Normal_MAX, ADD_BaseRunMPS_Normal_MIN,
    ADD_BaseRunMPS_GiveUp_MAX, ADD_BaseRunMPS_GiveUp_MIN, ADD_BaseRun_Ratio_Adv1, ADD_BaseRun_Ratio_Adv2,
    ADD_BaseRun_Ratio_Adv3, ADD_AdvCheckTimeGroundBall_MAX, ADD_AdvCheckTimeGroundBall_MIN, ADD_AdvCheckTimeFlyBall_MAX,
    ADD_AdvCheckTimeFlyBall_MIN, ADD_HalfwayDistance_MAX, ADD_HalfwayDistance_MIN, ADD_BaseRun_CurvedRatio_MAX,
    ADD_BaseRun_CurvedRatio_MIN, ADD_BaseRunSense_MAX, ADD_BaseRunSense_MIN, ADD_LeadOffDistance_MAX,
    ADD_LeadOffDistance_MIN, ADD_Steal_Judgement_Delay_MAX, ADD_Steal_Judgement_Delay_MIN, ADD_Steal_Return_Percentage_MAX,
    ADD_Steal_Return_Percentage_MIN, ADD_Steal_ReverseReturn_Delay_MAX, ADD_Steal_ReverseReturn_Delay_MIN,
    ADD_Steal_Return_Delay_MAX, ADD_Steal_Return_Delay_MIN, ADD_Steal_Acceleration_Length_MAX,
    ADD_Steal_Acceleration_Length_MIN, ADD_Steal_DelayTime_MAX, ADD_Steal_DelayTime_MIN, ADD_Hold_Out_Percentage_MAX,
    ADD_Hold_Out_Percentage_MIN, total
}

/// <summary>When runners look at the ball, and how their paths bend.</summary>
public enum OffenseConst
{
    HitExpectDistance, HomeRunExpectDistance, GroundBallEnableTime, FlyBallEnableTime, AccelRunRotateValue,
    NetworkTimeCalibValue, AIOverrunCheckFadeTime, Base1OutForceMotionDist, DefaultBezierSectionCount,
    DefaultLinearPathBlend, ReturnRunPreventPercent, FastReturnFlyCatchTime, Max
}

/// <summary>
/// The durations of a batter's motions in seconds: swings at nine places of the strike zone for each hand, then
/// contact, getting ready, and bunts.
/// </summary>
public enum BatterConst
{
    BatterAdditionalTime, TopLeftSwingTime_R, TopCenterSwingTime_R, TopRightSwingTime_R, MidLeftSwingTime_R,
    CenterSwingTime_R, MidRightSwingTime_R, BottomLeftSwingTime_R, BottomCenterSwingTime_R, BottomRightSwingTime_R,
    TopLeftSwingTime_L, TopCenterSwingTime_L, TopRightSwingTime_L, MidLeftSwingTime_L, CenterSwingTime_L,
    MidRightSwingTime_L, BottomLeftSwingTime_L, BottomCenterSwingTime_L, BottomRightSwingTime_L, HitEventDelayTime,
    HitReadyTime, HitMotionTime, BuntHitMotionTime, PowerSwingTime, BuntSwingTime, SafeSignTime, Max
}

/// <summary>The durations and distances of runners' motions, in seconds and metres.</summary>
public enum RunnerMotionConstType
{
    RunnerTurningTime, CeremonyExtraTime, HoldStandingDistance, HoldSlidingCalibDist, HoldTurnCalibDist,
    HoldStandCalibDist, SecondLeadNormalDist, SecondLeadNormalTime, SecondLeadFakeDist, SecondLeadFakeTime,
    SecondLeadSlowDist, SecondLeadSlowTime, HomeInPointingTime, RunnerTagUpDist, Max
}
