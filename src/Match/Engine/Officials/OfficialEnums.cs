/*
 * Numbers the orders, signs and calls that the base coaches and the umpires work with. Several of
 * these numbers are used in casts from int, in range tests or in arithmetic, so a new member must
 * not shift the others or break into a run.
 */
namespace Ballclub.Vell.Mechanism;

/// <summary>
/// A coach without an order reports None. Members that have no case in OffenseCoach.Act, such as
/// Encourage or DeadHeat, are accepted but do nothing.
/// </summary>
public enum CoachBehaviour
{
    None = 0, kneelWait = 1, Encourage = 2, RotateMove = 3, RotateFastMove = 4, MoveRotate = 5, FastMoveRotate = 6, Rotate = 7,
    MovePos = 8, BatterHit = 9, RunnerRun = 10, BatterOut = 11, RunnerJudge = 12, DeadHeat = 13, RunnerOut = 14, RunnerSafe = 15,
    JudgeAdvanceRun = 16, RunnerOverRun = 17, RunnerStopSign = 18, RunnerReturnSign = 19, Foul = 20, FoulFly = 21,
    InfieldFairHit = 22, OutFieldFly = 23, LooseBall = 24, Setup = 25, Ready = 26, Release = 27, Defense = 28, Hold = 29, TurnEnd = 30,
    InningEnd = 31, Max = 32,
}

/// <summary>
/// A sign travels with a second number that depends on it: a CoachReadyType for Ready, a
/// FoulReaction for FoulBall, a CoachReturnType for RunnerReturn, a CoachTurnEndType for TurnEnd.
/// </summary>
public enum CoachEvent
{
    Ready = 0, FoulBall = 100, Fair = 150, RunnerReach = 200, RunnerOut = 230, DeadHeat = 250, Regret = 260, DefenderThrow = 400,
    RunnerRun = 500, JudgeRun = 550, RunnerStop = 580, RunnerReturn = 630, PushRunner = 660, LooseBall = 700, TurnEnd = 800,
    Move = 1000,
}

public enum CoachPosType { Common = 0, BatterHit = 1, FlyHit = 2, DeadHit = 3, Operate = 4, BetweenHome = 5 }

/// <summary>
/// ShowJudgement takes values above DeadHeatSafe as out, so a new safe call can't simply go at the
/// end.
/// </summary>
public enum CoachJudge { Safe = 0, DeadHeatSafe = 1, Out = 2, DeadHeatOut = 3, ReturnOut = 4, Look = 5 }

public enum FoulReaction { CatchTry = 0, Dodge = 1, Crouch = 2, Watch = 3, WatchFoul = 4, WalkForward = 5, Release = 10 }

public enum CoachReadyType { Stand = 0, Bend = 1, Kneel = 2 }

public enum CoachTurnEndType { Common = 0, MoveToRunner = 1, Stand = 2 }

public enum CoachRunSign { Normal = 0, Move = 1, OverRun = 2 }

public enum CoachReturnType { Normal = 0, TagUp = 1 }

/// <summary>
/// The fair signs, 19 to 23, must stay together, because IsFairSign tests them as a range.
/// </summary>
public enum E_PARAMETER_JUDGE
{
    none = 0, tSO = 1, tStrike = 2, tBall = 3, tFoul = 4, tHit = 5, tOut_Normal = 6, tOut_Dynamic = 7, tSafe_Normal = 8,
    tSafe_Dynamic = 9, tFly_Out = 10, tLeft_Turn_1B3B = 11, tRight_Turn_1B3B = 12, tHB_Turn = 13, tHB_WildPitch_Left = 14,
    tHB_WildPitch_Right = 15, tFoul_Common = 16, tFoul_1B = 17, tFoul_3B = 18, tFair_1B_Long = 19, tFair_1B_Short = 20,
    tFair_3B_Long = 21, tFair_3B_Short = 22, tFair_Action = 23, t2B_Turn_Move = 24, t2B_Turn_Stand = 25, fTurn_Angle = 26,
    tTurn_Angle = 27, tFly_Out_Catcher_Catch = 28, tThrow_2B_Inside = 29, tThrow = 30, tReady = 31, tReady_Stand = 32,
    tRewind_Ready = 33, tInningEnd = 34, iInningEndRand = 35, bLeft = 36, tTime_Sign = 37,
}

public enum JUDGEMENT_ACTION_TYPE { None = 0, SetPos = 1, Move = 2, Rotate = 3, Animation = 4 }

/// <summary>
/// Four runs are mapped to behaviours by their distance from the first member: RunTo (5 to 7), Hold
/// (9 to 11), the fouls (18 to 21) and Rotate (33 to 37). A member added to such a run in one enum
/// alone would give the umpires the wrong behaviour.
/// </summary>
public enum JUDGEMENT_FORMATION_EVENT
{
    None = 0, Ready_Stand = 1, Ready = 2, Turn_End = 3, Additional_Ready_End = 4, RunTo2B = 5, RunTo3B = 6, RunToHB = 7,
    WildPitch = 8, Hold1B = 9, Hold2B = 10, Hold3B = 11, Hit = 12, Fair_1B = 13, Fair_3B = 14, HitInfield = 15, HitOutField = 16,
    Homerun = 17, Inside_Foul_1B = 18, Inside_Foul_3B = 19, Outside_Foul_1B = 20, Outside_Foul_3B = 21, Fly_Ball = 22,
    Fly_Out_Catcher_Catch = 23, Strike = 24, Ball = 25, SO = 26, BaseOnBall = 27, HitByPitch = 28, IBB = 29, InningEnd = 30, Out = 31,
    Safe = 32, Rotate_To_1Base = 33, Rotate_To_2Base = 34, Rotate_To_3Base = 35, Rotate_To_HBase = 36, Rotate_To_Relay = 37,
    Time_Sign = 38,
}

/// <summary>
/// Besides the mapped runs, order counts for Strike to HitByPitch (7 to 12), which are tested as
/// one range, and for the fair signs, where the short one must follow its long one directly.
/// </summary>
public enum JUDGEMENT_FORMATION_BEHAVIOUR_TYPE
{
    NONE = 0, Ready_Stand = 1, Ready = 2, Turn_End = 3, Hold1B = 4, Hold2B = 5, Hold3B = 6, Strike = 7, Ball = 8, StrikeOut = 9,
    BaseOnBall = 10, IBB = 11, HitByPitch = 12, RunTo2B = 13, RunTo3B = 14, RunToHB = 15, WildPitch = 16, InningEnd = 17,
    HomeRun = 18, Fair_1B_Long = 19, Fair_1B_Short = 20, Fair_3B_Long = 21, Fair_3B_Short = 22, Fair_Action = 23, Inside_Foul_1B = 24,
    Inside_Foul_3B = 25, Outside_Foul_1B = 26, Outside_Foul_3B = 27, Infield_Hit_P = 28, Infield_Hit_C = 29, Infield_Hit_1B = 30,
    Infield_Hit_2B = 31, Infield_Hit_3B = 32, Infield_Hit_SS = 33, Outfield_Hit_LF = 34, Outfield_Hit_CF = 35, Outfield_Hit_RF = 36,
    Out = 37, Safe = 38, Fly_Ball = 39, Fly_Out_Catcher_Catch = 40, Rotate_To_1Base = 41, Rotate_To_2Base = 42, Rotate_To_3Base = 43,
    Rotate_To_HBase = 44, Rotate_To_Relay = 45, Time_Sign = 46,
}
