/*
 * Numbered vocabularies for the play engine. Four of them name the events that EventManager
 * switches on, one enum each for the defense, the offense, the coaches and the umpires; the others
 * describe how the ball is held, thrown, caught and tagged with. The event enums overlap in names
 * but not in numbers, so an event must not be cast from one to another: HomeRun is 23 for the
 * defense, 22 for the offense and 9 for the umpires.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// EventManager has no case for None, PitcherThrowBall or PitcherHoldMotionStart, so sending one of
/// these has no effect.
/// </summary>
public enum DEFENSE_EVENT_TYPE { None = 0, Setup = 1, Clear = 2, Reset = 3, SetFormation = 4, Catcher_Camera_Parts_Set = 5, PitcherThrowWait = 6, HoldBase = 7, Ready2Hit = 8, PitcherThrowMotionStart = 9, PitcherThrowBall = 10, PitcherHoldMotionStart = 11, PitcherThrowEnd = 12, RunnerSteal = 13, Pitching_Catcher_Catch_Ready = 14, Pitching_Catcher_Return = 15, StrikeOut = 16, WildPitch = 17, Hit = 18, Hit_Defense_Setup = 19, HitRewind = 20, RunnerRun = 21, RunnerArrive = 22, HomeRun = 23, DefenseBase = 24, Update = 25, FixedUpdate = 26, Hit_Pitcher_Reaction = 27, NotOut_Blocked = 28, NotOut_WildPitch = 29 }

/// <summary>
/// Starts with Reset at 0 and has no None, so an unset value is a real event. EventManager passes
/// over Steal and Direction.
/// </summary>
public enum COACH_EVENT_TYPE { Reset = 0, Clear = 1, FixedUpdate = 2, Rewind = 3, SetupAway = 4, SetupHome = 5, RunnerLead = 6, BatterReady = 7, PitchEnd = 8, BatterHit = 9, NotOut = 10, Hold = 11, Steal = 12, CatchFlyBall = 13, StartDefense = 14, DefenseError = 15, TurnEnd = 16, RunnerOut = 17, RunnerSafe = 18, RunnerSafeReach = 19, RunnerTurn = 20, InningEnd = 21, Direction = 22 }

/// <summary>
/// Setup is the default value. EventManager has no case for Steal.
/// </summary>
public enum JUDGE_EVENT_TYPE { Setup = 0, TurnEnd = 1, Reset = 2, PitcherThrowWait = 3, WildPitch = 4, Hit = 5, HitRewind = 6, HoldBase = 7, Steal = 8, HomeRun = 9, FixedUpdate = 10, BaseJudgement = 11, TurnResult = 12, InningEnd = 13, DeActive = 14, TimeSign = 15 }

public enum BallAttachType { None = 0, Glove = 1, Hand = 2 }

/// <summary>
/// Each member is one bit, from 1 up to 1 &lt;&lt; 22 = 4194304, so several can be joined with |
/// and tested with &amp;: THROW_CATCH_TAG_NEED | THROW_CATCH_TOSS_CATCH is 8 | 16 = 24. A new flag
/// needs the next free power of two.
/// </summary>
public enum D_THROW_FLAG { None = 0, THROW_IS_TOSS = 1, THROW_NOT_OUT_BLOCK_L = 2, THROW_NOT_OUT_BLOCK_R = 4, THROW_CATCH_TAG_NEED = 8, THROW_CATCH_TOSS_CATCH = 16, THROW_CATCH_BANGBNAG_SHORT_1 = 32, THROW_CATCH_BANGBNAG_SHORT_2 = 64, THROW_CATCH_BANGBNAG_SHORT_3 = 128, THROW_CATCH_BANGBANG_LONG_1 = 256, THROW_CATCH_BANGBANG_LONG_2 = 512, THROW_CATCH_BANGBANG_LONG_3 = 1024, THROW_CATCH_DIR_FRONT = 2048, THROW_CATCH_DIR_FOREHAND = 4096, THROW_CATCH_DIR_BACKHAND = 8192, THROW_CATCH_DIR_BACK = 16384, THROW_CATCH_DETAIL_DIR_FRONT = 32768, THROW_CATCH_DETAIL_DIR_FOREHAND = 65536, THROW_CATCH_DETAIL_DIR_BACKHAND = 131072, THROW_CATCH_DETAIL_DIR_BACK = 262144, THROW_CATCH_DETAIL_DIR_FRONT_FOREHAND = 524288, THROW_CATCH_DETAIL_DIR_FRONT_BACKHAND = 1 << 20, THROW_CATCH_DETAIL_DIR_BACK_FOREHAND = 1 << 21, THROW_CATCH_DETAIL_DIR_BACK_BACKHAND = 4194304, }

/// <summary>
/// A long tag is the short one plus 3: Short_2 is 2 and Long_2 is 5.
/// </summary>
public enum HOME_BASE_TAG_TYPE { None = 0, Home_Base_Tag_Short_1 = 1, Home_Base_Tag_Short_2 = 2, Home_Base_Tag_Short_3 = 3, Home_Base_Tag_Long_1 = 4, Home_Base_Tag_Long_2 = 5, Home_Base_Tag_Long_3 = 6 }

/// <summary>
/// None of these is 0, so a default value matches no member.
/// </summary>
public enum THROW_CATCH_NO_TBL_PARAM { Rounding = 1001, CatchMiss = 2001, CatchMiss_1B = 2002 }

public enum THROW_CONDITION_THROW_TYPE { Normal = 0, Run_Throw = 1, Toss = 2, Hold_RightPitcher = 3, Hold_LeftPitcher = 4, Catcher_Steal = 5, Diving_Throw = 6, Diving_Toss = 7, Easy_TO_1B_3B_SS = 8, Easy_TO_1B_Common = 9, Easy_TO_1B_P_2B = 10, Outfielder_Delay_Cancel = 11, Catcher_NotOut_L = 12, Catcher_NotOut_R = 13, Hand_Throw = 14, Hand_Toss = 15, On_HitCatch = 16 }

/// <summary>
/// EventManager has no case for None, RunnerWait, Pitching_End or StrikeOut, and ignores them.
/// </summary>
public enum OFFENSE_EVENT_TYPE { None = 0, Reset = 1, EnterPitchAndSteal = 2, CalcRunnerLead = 3, PitcherThrowMotionStart = 4, EnterThrow = 5, RunnerWait = 6, Pitching_End = 7, BatterWait = 8, PressBunt = 9, ReleaseBunt = 10, BatterHitCancel = 11, WildPitch = 12, BaseOnBalls = 13, HitByPitch = 14, ThrowEnd = 15, BatterHit = 16, Hit = 17, HitRewind = 18, ChangeBatter2Runner = 19, OnBaseOut = 20, OnBaseSafe = 21, HomeRun = 22, GroundDouble = 23, Update = 24, FixedUpdate = 25, ClearRunner = 26, DeactiveRunner = 27, TurnEnd = 28, ChangeInning = 29, StrikeOut = 30, OnFlyOut = 31, NotOut = 32 }
