/*
 * Numbered vocabularies for the match: results, control, catching, throwing, running and player
 * attributes. Each member has an explicit number, and some code compares or casts these numbers,
 * so renumbering can change behaviour without a compile error. C# also accepts two members with
 * the same number, so check that a new one is free. Where an enum has None it is 0, the value of a
 * field that was not set.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

/// <summary>
/// The home runs are consecutive in order of runs scored, so the value less 9 gives the runs:
/// SoloHomerun is 10 - 9 = 1, Grandslam 13 - 9 = 4. Max is the number of results and not a result
/// itself.
/// </summary>
public enum TurnResult { Strike = 0, StrikeOut = 1, Out = 2, Safe = 3, Foul = 4, Ball = 5, BaseOnBalls = 6, HitByPitch = 7, GroundRuleDouble = 8, IntentionalWalk = 9, SoloHomerun = 10, TwoRunHomerun = 11, ThreeRunHomerun = 12, Grandslam = 13, NicePlay = 14, Max = 15 }

/// <summary>
/// EventManager.ControlOf yields just None, Player or AI.
/// </summary>
public enum MControlType { None = 0, Player = 1, AI = 2, Server = 3, Replay_Recording = 4, Replay_Playing = 5, Max = 6 }

/// <summary>
/// The order is a rule: Utility.IsFlyBall takes all values below EasyInfieldGround as flies, so a
/// new fly type must stay under 7. HardOutfieldFly and BatterFlyOut are both 6 and cannot be told
/// apart at run time.
/// </summary>
public enum HITBALL_CATCH_TYPE { None = 0, EasyInfieldFly = 1, HardInfieldFly = 2, InfieldLineDrive = 3, EasyOutfieldFly_Short = 4, EasyOutfieldFly_Long = 5, HardOutfieldFly = 6, BatterFlyOut = 6, EasyInfieldGround = 7, HardInfieldGround = 8, InfieldGroundHit = 9, OutfieldHit_Short = 10, OutfieldHit_Long = 11, HomeRun = 12, WildPitch = 13 }

public enum RunnerLeadState { None = 0, Steal = 1, DelayedSteal = 2, OverLead = 10 }

/// <summary>
/// There is no None here: an unset field reads as Base1ToBase2. Max equals the number of real
/// members.
/// </summary>
public enum StealType { Base1ToBase2 = 0, Base2ToBase3 = 1, Base3ToBaseH = 2, Max = 3 }

public enum AI_REPORT { eAR_NONE = 0, eAR_FLY_CATCH = 1, eAR_DEFENDER_BASE_CATCH = 2, eAR_ATTACKER_BASE_REACH = 3, eAR_DEFENDER_BASE_REACH = 4, eAR_DEFENDER_BASE_TAG = 5, eAR_ERRORBALL_CATCH = 6 }

/// <summary>
/// Has no None, so the default value is HomeRun_Base1.
/// </summary>
public enum MCameraType { HomeRun_Base1 = 0, HomeRun_Base2 = 1, HomeRun_Base3 = 2, HomeRun_Score1 = 3 }

public enum BASE_TAG_TYPE { None = 0, Base_Tag_Cast = 1, Base_Tag_Action = 2, Base_Tag_Cancel = 3 }

/// <summary>
/// A fumble is the catch type plus 100: Ground_Easy is 6 and Ground_Easy_Fumble 106. Fly_FenceHit,
/// 5, has no such partner, so 105 is not defined.
/// </summary>
public enum DEFENSE_HIT_CATCH_TYPE { None = 0, Fly_Easy = 1, Fly_Tough = 2, Fly_Dynamic = 3, Fly_Linedrive = 4, Fly_FenceHit = 5, Ground_Easy = 6, Ground_Tough = 7, Ground_Dynamic = 8, Ground_Linedrive = 9, Catch_Fumble = 100, Fly_Easy_Fumble = 101, Fly_Tough_Fumble = 102, Fly_Dynamic_Fumble = 103, Fly_Linedrive_Fumble = 104, Ground_Easy_Fumble = 106, Ground_Tough_Fumble = 107, Ground_Dynamic_Fumble = 108, Ground_Linedrive_Fumble = 109 }

public enum HIT_CATCH_SPEED_TYPE { None = 0, SafeSpeed = 1, ToughSpeed = 2, DynamicSpeed = 3, Hustle = 4 }

/// <summary>
/// The numbering jumps from 11 to 100, so it cannot serve directly as an index into a compact
/// array.
/// </summary>
public enum HIT_CATCH_MOVE_TYPE { None = 0, AT_BALL_REACH_TIME = 1, GROUND_ARRIVE_AND_WAIT = 2, NO_MOVE = 3, FLY_ARRIVE_AND_WAIT = 4, FLY_ARRIVE_AND_WAIT_TYPE2 = 5, AT_BALL_REACH_TIME_2STEP = 6, FENCE_PLAY_MOVE = 7, LINEDRIVE_MOVE = 8, LINEDRIVE_NO_MOVE = 9, FENCE_HIT_MOVE = 10, LINEDRIVE_DIVING_MOVE = 11, NO_MOTION_MOVE = 100, LOSE_BALL_CHASE = 101, WILD_PITCH_BALL_CHASE = 102, FENCE_PLAY_ARRIVE_AND_WAIT = 103, CATCHER_FOUL_FLY_ARRIVE_AND_WAIT = 104 }

/// <summary>
/// These are plain values and not bit flags. Front | BackHand is 1 | 4 = 5, which is
/// Front_ForeHand, while Front_BackHand is 6.
/// </summary>
public enum DEFENSE_DIRECTION { None = 0, Front = 1, Back = 2, ForeHand = 3, BackHand = 4, Front_ForeHand = 5, Front_BackHand = 6, Back_ForeHand = 7, Back_BackHand = 8 }

/// <summary>
/// Values 2 to 10 form three groups of ground, waist and height, so adding 3 keeps the height and
/// changes the group: EASY_WAIST_HIGH 3, SAFE_BUT_FAST_WAIST_HIGH 6, TOUGH_WAIST_HIGH 9. The
/// pattern ends there, as the dynamic group has a ground member alone.
/// </summary>
public enum HitCatchMotionType { None = 0, EASY_HIGH_FLY = 1, EASY_GROUND_HIGH = 2, EASY_WAIST_HIGH = 3, EASY_HEIGHT_HIGH = 4, SAFE_BUT_FAST_GROUND_HIGH = 5, SAFE_BUT_FAST_WAIST_HIGH = 6, SAFE_BUT_FAST_HEIGHT_HIGH = 7, TOUGH_GROUND_HIGH = 8, TOUGH_WAIST_HIGH = 9, TOUGH_HEIGHT_HIGH = 10, DYNAMIC_GROUND_HIGH = 11, LINE_DRIVE = 12, FENCE_PLAY = 13, FENCE_PLAY_LINEAR = 14, FENCE_HIT = 15 }

public enum DEFENSE_STATE_TYPE { None = 0, PitcherHold = 1, CatcherCatch = 2, HitCatch = 3, LoseBallCatch = 4, HustleTry = 5, Throw = 6, ThrowToRelay = 7, BaseCover = 8, ThrowCatch = 9, RunToBase = 10, Tag = 11, HitBallWatchDelay = 12, JustWatch = 13, Backup = 14, Pitcher1BCoverGiveup = 15, HaveBall = 16, Juggle = 17, NotOutBlock = 18 }

public enum BOUNDBALL_LINE_TYPE { BOUNDBALL_LINE_TYPE_NONE = 0, BOUNDBALL_LINE_TYPE_FULL = 1, BOUNDBALL_LINE_TYPE_UP = 2, BOUNDBALL_LINE_TYPE_DOWN = 3 }

/// <summary>
/// The numbers run from 0 to 49 without a gap. Base_Throw_Speed_KPH and Base_Throw_Speed are
/// separate attributes, so setting one does not by itself set the other.
/// </summary>
public enum ActorAttributeType { D_Position = 0, C_Position = 1, Safe_Zone_Speed = 2, Safe_Zone_Start_Speed = 3, Tough_Zone_Speed = 4, Tough_Zone_Start_Speed = 5, Dynamic_Zone_Speed = 6, Dynamic_Zone_Start_Speed = 7, Full_Speed_Reach_Dist = 8, Tough_Zone_Chance = 9, Dynamic_Zone_Chance = 10, Linedrive_Chance = 11, Fence_Play_Delay = 12, Base_Throw_Speed_KPH = 13, Base_Throw_Speed = 14, Throw_Speed_Deviation = 15, Throw_Front_Speed_Rate = 16, Throw_Back_Speed_Rate = 17, Throw_ForeHand_Speed_Rate = 18, Throw_BackHand_Speed_Rate = 19, Throw_TwoStep_Motion_Probability = 20, Throw_CancelDelay_Probability = 21, Outfielder_Throw_OffTarget_Prob = 22, Catcher_Block_Probability = 23, Catcher_Steal_Throw_Delay = 24, EasyCatch_Fumble_Probability = 25, Throw_Juggle_Probability = 26, Throw_Wide_Probability = 27, Outfielder_Diving_Fail_Prob = 28, R_Default_Speed = 29, R_Default_LeadDistance = 30, R_Default_SlidingJudge = 31, R_Default_StealBase_SlidingJudge = 32, R_AddRun_Spurt = 33, R_AddRun_Normal = 34, R_AddRun_Giveup = 35, R_AddTime_Groundball = 36, R_AddTime_Flyball = 37, R_AddDist_Halfway = 38, R_AddDist_Lead = 39, R_AddRatio_CurvedMove = 40, R_AddStat_RunSense = 41, R_AddStat_Steal_Judge_Delay = 42, R_AddStat_Steal_Return_Protage = 43, R_AddStat_Steal_ReverseReturn_Delay = 44, R_AddStat_Steal_Return_Delay = 45, R_AddStat_Steal_Accel_Length = 46, R_AddStat_Steal_DelayTime = 47, R_Hold_Out_Protage = 48, B_ChaseAccelRate = 49 }

public enum ActorSpecialAttributeType { None = 0, D_LineDriveCatch = 1, D_JumpCatch = 2, D_DivingCatch = 3, D_HomerunFenceCatch = 4, D_FoulFenceCatch = 5, D_BareHandCatch = 6, D_RunningThrow = 7, D_DivingCatchThrow = 8, D_BareHandThrow = 9 }

public enum MovingPartsState { None = 0, Attach = 1, Fall = 2, Bounce = 3, Ground = 4 }

public enum HIT_CATCH_RUN_MOTION_TYPE { None = 0, Running = 1, Diving = 2 }

/// <summary>
/// Not interchangeable with THROW_ROTATE_TYPE by a cast: TO_TARGET_90DEGREE is 3 here and 2 there.
/// </summary>
public enum HIT_CATCH_ROTATE_TYPE { None = 0, TO_ZERO = 1, TO_ZERO_DURING_CATCH_MOTION = 2, TO_TARGET_90DEGREE = 3, TO_TARGET_MINUS90DEGREE = 4, TO_ZERO_DURING_CATCH_MOTION_TO_DELAY_MOTION = 5, TO_ZERO_90DEGREE = 10, TO_ZERO_MINUS90DEGREE = 11 }

public enum THROW_ROTATE_TYPE { None = 0, TO_TARGET = 1, TO_TARGET_90DEGREE = 2, TO_TARGET_MINUS90DEGREE = 3, TO_TARGET_180DEGREE = 4, TO_TARGET_45DEGREE = 5, TO_TARGET_MINUS45DEGREE = 6 }

/// <summary>
/// No member is 0, so a default value matches none of these motions.
/// </summary>
public enum LOSEBALL_CATCH_MOTION_TYPE { Normal = 10110, Catcher = 20000, Running_Catch_Front = 20010, Running_Catch_Back = 20011, Running_Catch_ForeHand = 20012, Running_Catch_BackHand = 20013 }
