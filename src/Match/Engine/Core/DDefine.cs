/*
 * Gathers the numbers that tune the fielders, so that timing, reach and speed can be changed apart
 * from the logic that reads them. DLooseBallCatchManager builds its fumble plan on LooseBallDelay,
 * and DCatchIdleManager spaces its checks by Idle_Check_Time. Nothing here runs or holds state.
 * The compiler copies a const into the code that uses it, so other assemblies reading one must be
 * rebuilt after a change. Heights come in two units, so look at the size of a value before
 * comparing anything with it.
 */
namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Tuning constants of the fielders. Times are seconds, distances metres, angles degrees, Percent and Probability
/// 0 to 100. Catch heights of 50 and above are centimetres.
/// </summary>
public static partial class DDefine
{
    // General and field geometry
    public const float Too_Fast_Timescale_Standard = 2;
    public const float Mound_Dist = 18.8f, Mound_Height = 0.23f;
    public const float Mound_Radius = 3;
    public const float Relay_Dist_From_Mound = 30;
    public const float Out_Side_Check_Range = 0.5f;
    public const float Long_Hit_Dist_From_Base2 = 55;
    public const float Min_Throw_Dist = 5;
    public const float Full_Speed_Reach_Dist = 10;
    public const float Default_Tag_Dist = 1;

    // Reaction, catch and throw delays
    public const float Pitcher_Delay = 0.15f;
    public const float Pitcher_CatchTime_Min = 0.8f;
    public const float Default_Base_Cover_Delay = 0.1f;
    public const float CatchReactionTime = 0.4f;
    public const float Minimum_Catch_Delay = 0.1f;
    public const float Throw_Catch_Delay = 0.15f;
    public const float Throw_Catch_Motion_Time = 0.2f;
    /// <summary>
    /// Infield throws get 0.3 s less than the general 0.7 s below, so the two should be tuned
    /// together.
    /// </summary>
    public const float General_Throw_Time_Infield = 0.4f;
    public const float General_Throw_Time = 0.7f;
    public const float Toss_Motion_Time = 0.5f;
    public const float General_Throw_Delay_Time = 1;
    public const float Running_Catch_Delay = 0.4f;
    public const float Diving_Catch_Delay = 0.4f;
    public const float Hand_Catch_Delay = 0.2f;
    public const float Default_Catch_Delay = 0.9f;
    public const float Default_Toss_Delay = 0.25f;
    public const float Diving_Special_Throw_Delay = 0.15f;
    public const float JuggleDelay = 0.25f;
    /// <summary>
    /// Setup_Fumble uses this twice. It picks the motion from where the ball is 1.6 s after the
    /// drop (0.6 + 1), then plans the pickup for 0.6 s plus the length of that motion. With a
    /// motion of 0.9 s and a drop at 20.0 on the clock, the pickup is due at 21.5. If the table has
    /// no such motion its length counts as 0, and the pickup comes after 0.6 s.
    /// </summary>
    public const float LooseBallDelay = 0.6f;
    public const float ThrowLooseBallDelay = 1;
    /// <summary>
    /// The longest of the miss delays, ahead of 1.5 s at the fence, 1 s after a throw and 0.6 s for
    /// a fumble.
    /// </summary>
    public const float DivingMissDelay = 2.2f;
    public const float FenceHitMissDelay = 1.5f;
    public const float Wild_Pitch_Delay = 0.8f;
    public const float Minimum_Ball_Fly_Time = 0.5f;
    public const float Avoid_Throw_Ball_Time = 5;

    // Movement and throw speeds
    public const float Base_Cover_Speed_Best = 5;
    public const float Base_Cover_Speed_Walk = 2.5f;
    public const float Base_Cover_Speed_Slow = 4;
    public const float WalkSpeed = 1.2f;

    // Catch reach and heights
    public const float ArmStretchLength = 0.9f;
    /// <summary>
    /// A count, yet a float like its neighbour below, so dividing by it keeps the fraction.
    /// </summary>
    public const float BoundCatchCalcCount = 9;
    public const float RollCatchCalcCount = 9;
    /// <summary>
    /// From here the limits are centimetres and rise in order: 75, 150, 165, 225. A ball at 1.8 m
    /// has to be turned into 180 first, which puts it above Head_High_Catch_Height and below
    /// Height_High_Catch_Height. Compared as 1.8 it would pass as low against each of them.
    /// </summary>
    public const float Low_Catch_Height = 75;
    public const float Waist_High_Catch_Height = 150;
    public const float Head_High_Catch_Height = 165;
    public const float Height_High_Catch_Height = 225;
    public const float Hustle_Low_Height = 100;
    public const float Hustle_High_Height = 200;
    public const float Diving_Low_Catch_Height = 50;
    public const float Diving_Mid_Catch_Height = 100;
    /// <summary>
    /// Metres again: 2.25 is the same height as the 225 of Height_High_Catch_Height, so change both
    /// if they are to stay equal.
    /// </summary>
    public const float CatchableBoundBall_Height = 2.25f;
    public const float Jump_Catch_Height = 2.85f;
    public const float Max_JumpCatch_Angle = 35;
    public const float Easy_High_Fly_Remain_Time = 0.7f;
    /// <summary>
    /// Metres, while the equally high Waist_High_Catch_Height is written as 150.
    /// </summary>
    public const float Easy_High_Fly_Height = 1.5f;
    public const float Dynamic_Catch_Motion_Dist_Standard = 2;
    public const float Dynamic_Catch_Motion_Time_Standard = 0.75f;

    // Safe catches and yielding
    public const float Safe_Catch_Distance_Diff = 5;
    public const float Safe_Catch_Time_Diff = 1;
    public const float Ground_Ball_Safe_Catch_Infielder_Random = 0;
    public const float Safe_Catch_Time_Max = 2.5f;
    /// <summary>
    /// Half a second tighter than the general limit above; keep it the smaller one if runners are
    /// to leave less time for a safe catch.
    /// </summary>
    public const float Safe_Catch_Time_Max_RunnerExist = 2;
    public const float Safe_Catch_Max_Infield_Dist = 50;
    public const float Yield1BToPTime = 2.5f;
    public const float Yield1BTo2BTime = 3;
    public const float Pitcher_Defense_Max_Dist = 18;
    public const float Pitcher_Defense_Min_Dist = 3;
    public const float Pitcher_Defense_Yield_To_Infielder_Dist = 10;
    public const float Pitcher_Defense_Yield_To_Infielder_Angle = 30;
    public const float Infielder_Catch_Max_Dist = 50;
    public const float Infielder_Texas_Hustle_Max_Dist = 20;

    // Line drives
    public const float LineDriveDist = 2.5f;
    public const float PitcherLineDriveDist = 1;
    public const float LineDriveZRange = 1;
    /// <summary>
    /// The plain line drive window runs from 0.3 to 1 s. EasyLineDriveMaxTime stretches the upper
    /// end to 2.5 s, so a ball of 1.8 s lies outside the first limit and inside the second.
    /// </summary>
    public const float LineDriveMinTime = 0.3f;
    public const float LineDriveMaxTime = 1;
    public const float EasyLineDriveMaxTime = 2.5f;
    public const float LineDriveDivingDist = 4;
    public const float LineDriveDivingMinTime = 0.5f;
    public const float LineDriveDivingMaxTime = 2;
    /// <summary>
    /// Centimetres, as is the 180 of LineDriveDiving_HustleMaxHeight, which lies 30 cm higher.
    /// </summary>
    public const float LineDriveDivingMaxHeight = 150;
    public const float LineDriveDivingFail_ActionTime = 1.2f;
    public const float LineDriveDivingFail_DelayTime = 1.5f;
    public const float LineDriveDiving_HustleMaxHeight = 180;
    /// <summary>
    /// The minimum has to stay below the maximum on the next line, or no distance fits between
    /// them; the same goes for the pair of times that follows.
    /// </summary>
    public const float LineDriveDiving_HustleDistMin = 2.5f;
    public const float LineDriveDiving_HustleDistMax = 5;
    public const float LineDriveDiving_Hustle_MinTime = 0.5f;
    public const float LineDriveDiving_Hustle_MaxTime = 2;
    public const float LineDrive_Hustle_Distance_Max = 1.5f;

    // Hustle (chasing the ball)
    public const float Hustle_Start_Speed = 2;
    public const float Hustle_Full_Speed = 7.5f;
    public const float Hustle_FullSpeed_Dist = 5;
    public const float Infielder_Hustle_Ball_Min_Speed = 15;
    /// <summary>
    /// Metres, unlike Hustle_Low_Height and Hustle_High_Height, which are 100 and 200 centimetres.
    /// </summary>
    public const float Hustle_Ball_Height_Max = 4.25f;
    public const float Hustle_Ball_Distance_Giveup = 7;
    public const float Hustle_Motion_Time = 0.55f;
    public const float Hustle_Catcher_Dist = 10;
    public const float Hustle_Diving_Dist = 2;
    public const float Infielder_Hustle_Ball_Default_Dist = 20;
    public const float Infielder_Hustle_Ball_Max_Dist = 50;

    // Fence play
    public const float FencePlayMinDistForce = 1;
    public const float FencePlayMaxDistForce = 4;
    public const float FencePlayMinDist = 3;
    public const float FencePlayMaxDist = 10;
    public const float Fence_Foul_Catch_Level2_Dist = 0.75f;
    public const float Fence_Foul_Catch_Level3_Dist = 1.5f;
    public const float Fence_Foul_Catch_Max_Fence_Height = 1.5f;

    // Throws, relays and tosses
    public const float Toss_Distance = 10;
    /// <summary>
    /// Half as far again as Toss_Distance; lowering it below 10 would turn the allowance into a
    /// restriction.
    /// </summary>
    public const float Toss_Distance_Max_BasePlayerLate = 15;
    public const float Toss_ThrowTime_Min = 0.3f;
    public const float Toss_ThrowTime_Max = 0.8f;
    public const float Throw_Tough_Max_Dist = 80;
    public const float Outfielder_Throw_NotPerfect_Dist = 30;
    public const float Throw_OneBound_BoundPos = 0.05f;
    public const float Throw_OneBound_BoundPos2 = 0.15f;
    /// <summary>
    /// On the scale of 0 to 100 this is one case in five. Compare it with a roll on the same scale:
    /// a roll between 0 and 1 would always be below it.
    /// </summary>
    public const float OneBound_Probability = 20;
    public const float Ball_Bounce_Correction_Max = 0.95f;
    public const float NotOutThrowLeft_Percent = 100;
    public const float Easy_To_1B_3B_SS_MotionTime = 1.87f;
    public const float Easy_To_1B_P_MotionTime = 1.367f;
    public const float Easy_To_1B_Common_MotionTime = 1;
    public const float Easy_To_1B_Min_Time_Margin = 0.4f;
    public const float Easy_To_1B_Min_Dist_Margin = 8;

    // Base defense timing and tags
    public const float Defense_Tight_Margin = 0.25f;
    public const float Defense_Tight_Margin_Home = 0.3f;
    public const float Default_Tag_Ready_Time = 0.45f;
    public const float Tag_Front_Catch_Angle = 15;
    public const float Tag_Hand_Reach_Time = 0.35f;
    public const float Bang_Bang_Play_Short_Tag_MotionTime = 0.333f;
    public const float Bang_Bang_Play_Long_Tag_MotionTime = 0.667f;
    /// <summary>
    /// Written without a sign, like the plus margin, so it has to be subtracted where the earlier
    /// end of the window is wanted.
    /// </summary>
    public const float Bang_Bang_Play_Minus_Margin = 0.4f;
    public const float Bang_Bang_Play_Plus_Margin = 0.4f;
    public const float FakeRunnerCheckTimeMargin = 0.9f;
    public const float Approaching_Base_Time = 0.5f;
    public const float Base_Step_Delay_Time = 1;
    public const float Base_Reach_Stop_Time = 0.3f;
    public const float Ground_Arrive_Stop_Time = 0.1f;

    // Pick-offs and rounding
    public const float Default_Rounding_Start_Delay = 1;
    public const float Rounding_Speed_Min_Time = 1;
    public const float Rounding_Speed_Divider = 20;
    public const float Rounding_Ball_Attach_Delay = 0.2f;

    // Turning and idle checks
    public const float Stand_Turn_Recheck_Time = 0.1f;
    public const float Stand_Turn_Restart_Time = 3;
    public const float Stand_Turn_Rotate_StartTime = 0.1f;
    public const float Stand_Turn_Rotate_Duration = 0.5f;
    public const float Stand_Turn_Minimum_Angle = 45;
    public const float Default_Rotation_Time = 0.5f;
    public const float Fast_Rotation_Time = 0.2f;
    public const float Run_Rotate_Delay = 0.2f;
    public const float Pitcher_Run_Rotate_Delay = 0.1f;
    public const float Run_Rotate_Duration = 0.4f;
    public const float Fast_Run_Rotate_Duration = 0.1f;
    public const float Pitcher_Run_Rotate_Duration = 0.3f;
    public const float Run_Rotate_End_Time = 1.1f;
    public const float InningEnd_Rotation_Time = 0.5f;
    public const float InningEnd_Rotation_Time_P = 1.5f;
    public const float Catch_LookAt_Weight = 1;
    public const float Idle_Check_Time_After_Tag = 0.8f;
    /// <summary>
    /// DCatchIdleManager adds this to the time of its last check and waits until the clock is past
    /// the sum. A watch set up at 10.0 with a delay of 0.5 counts as last checked at 10.5, so its
    /// first real look comes just after 10.6. A smaller value means more frequent searches through
    /// the runners.
    /// </summary>
    public const float Idle_Check_Time = 0.1f;
    public const float Idle_Check_Time_NotOut = 0.5f;
    public const float Default_HitCatch_Check_OutSide_Time = 3;
    public const float Outfielder_HitCatch_Check_OutSide_Time = 10;

    // Pitcher reactions and catcher
    public const float Pitcher_Fly_Look_Reaction_Min_Dist = 30;
    public const float Pitcher_Fly_Look_Reaction_Max_Dist = 55;
    public const float Pitcher_Fly_Look_Reaction_Min_Height = 20;
    public const float Catcher_FoulFly_StandUp_Time = 1.3f;
    public const float Catcher_FoulFly_StandUp_Dist = 5;
    public const float Catcher_FoulFly_StandUp_Delay = 0.25f;

    // Dropped helmets and caps
    public const float Motion_Catcher_Helmet_Drop_Percent = 30;
    /// <summary>
    /// The top of the percent scale, so a roll from 0 to 100 can't exceed it.
    /// </summary>
    public const float Motion_Defender_Cap_Drop_Percent = 100;
    public const float Motion_Runner_Helmet_Drop_Percent = 50;
}
