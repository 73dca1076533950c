/*
 * Names the numbers by which a fielder's behaviours, acts and motions are chosen. A play gives him
 * a FIELD_FORMATION_BEHAVIOUR, each act tells its kind by a D_ACT_TYPE, and a run's motion number
 * is the sum of two of these enums. Some code relies on the numbers and their order, so a new
 * value mustn't shift the old ones.
 */
namespace Ballclub.Vell.Mechanism;

public enum DEFENSE_REWIND_TIMING { None = 0, Timing_Pitcher_Throw = 1, Timing_Ball_Hit = 2 }

public enum ROUNDING_TYPE
{
    None = 0, Normal = 1, Base1_Leg_hard = 2, Base1_Leg_easy = 3, After_Fly_Catch = 4, Outfielder_Running = 5, Special_Motion = 6,
}

public enum D_ACT_TYPE
{
    /// <summary>
    /// CatchWalk is a kind of its own although its act derives from that of WalkAround, so a test
    /// for WalkAround alone misses it.
    /// </summary>
    None = 0, Animation = 1, Move = 2, Rotation = 3, RotationToBall = 4, StandTurn = 5, WalkAround = 6, HeadLook = 7, CatchWalk = 8,
    Parameter = 9,
}

/// <summary>
/// The paces lie at least ten apart, so a side from 0 to 4 can be added without reaching the next
/// pace. Fast with BackHand is 30 + 2 = 32, RunMotion.AwayBackhand; PitcherFast with Back is 130 +
/// 4 = 134, RunMotion.PitcherAway.
/// </summary>
public enum DEFENSE_RUN_TYPE { None = 0, Slow = 10, Normal = 20, Fast = 30, Step = 40, PitcherFast = 130, RunToBase = 200, BackRunBlend = 300 }

public enum DEFENSE_RUN_TYPE_DIR_VALUE { None = 0, ForeHand = 1, BackHand = 2, Front_Ready = 3, Back = 4 }

/// <summary>
/// No tag has the number 0, so a field that was never set matches none of these names.
/// </summary>
public enum TAG_TYPE { ForeHandTag = 100, FrontTag = 200, BackHandTag = 300, HoldTag = 1000, HomeTag = 3000 }

public enum DEFENSE_BASE_STEP_TYPE { BASE_STEP_RUN = 1, BASE_STEP_STEP_LONG = 2, BASE_STEP_STEP_SHORT = 3 }

public enum DEFENSE_CATCH_END_TYPE
{
    NORMAL_END = 0, THROW_CANCEL_END = 1, STANDUP_END = 3, DIR_BACK = 101, DIR_FRONT = 102, DIR_LEFT = 103, DIR_RIGHT = 104,
    RUN_TO_WALK_END = 200, TURN_END_WALK = 201, TAG_END_DEFENSE = 301,
}

public enum DEFENSE_BASE_COVER_LEVEL { None = 0, Slow = 1, Fast = 2, Near = 3, On = 4 }

public enum FIELD_FORMATION_EVENT
{
    None = 0, PitcherThrow_Ready = 1, Pitcher_Hold = 2, Pitcher_ThrowMotion_Start = 3, Runner_Steal = 4, Steal_Defense = 5,
    Wild_Pitch = 6, Batter_Hit = 7, Batter_Hit_Rewind = 8, Hit_Foul = 9, Hit_Ball_Expect_Done = 10, Hit_Ball_Catch = 11,
    Hit_Ball_Catcher_Arrive_Position = 12, Throw_Decision = 13, Throw_Ball_Start = 14, Throw_Ball_After = 15, Throw_Ball_Catch = 16,
    Throw_Ball_Catch_Miss = 17, Catch_Miss_CatchPlayer = 18, Defender_Run_To_Base = 19, Runner_Reach_Base = 20,
    Runner_Start_To_Base = 21, Runner_Back_To_Base = 22, Base_Empty = 23, Game_Start = 24, Inning_End = 25, Hit_Catch_End_Act = 26,
    Throw_Catch_End_Act = 27, Tag_End_Act = 28, LooseBall_Catch_End_Act = 29, Batter_Hit_Pitcher_Reaction = 30, BackupStop = 31,
    Outfielder_DivingMiss = 32, Outfielder_FenceHitCatchMiss = 33, Second_Relay_Setup = 34, NotOut = 35, BaseDefenseFunction = 36,
}

/// <summary>
/// What a fielder without the ball does. Three methods know these values: <see cref="DFieldFormationBehaviour.Setup"/> says where
/// he goes and for how long, <see cref="DActManager.FieldFormationAct"/> how he moves (it logs unknown values), and
/// DFieldFormationManager.OnAfterBehavSetup what he does next.
/// </summary>
public enum FIELD_FORMATION_BEHAVIOUR
{
    /// <summary>
    /// The order counts: NoteArrival takes the range from Cover_To_Base to Jog_Near_Base, 5 to 9,
    /// as ways to a base, and names Move_To_Relay besides.
    /// </summary>
    None = 0, Look_Hit_Ball = 1, Look_Hit_Ball_Pitcher = 2, Dash_To_Ball = 3, Stop_Dash_To_Ball = 4, Cover_To_Base = 5,
    Cover_To_Base_Full_Speed = 6, Approaching_Base = 7, Cover_Near_Base = 8, Jog_Near_Base = 9, Walk_Near_Base = 10, Base_Ready = 11,
    Near_Base_Ready = 12, Base_Ready_Throw = 13, Base_Hold_Ready = 14, Move_To_Relay = 15, Relay_Ready = 16,
    Move_To_Defense_Position = 17, To_Defense_Position_1B = 18, Hustle_To_Ball = 19, Hustle_To_Ball_Action = 20,
    Hustle_LineDrive_Pitcher = 21, Ready_Defense_Position = 22, Idle_Stand = 23, Warm_Up = 24, Go_Dugout = 25, Hit_Catch_End_Act = 26,
    Throw_Catch_End_Act = 27, Tag_End_Act = 28, LooseBall_Catch_End_Act = 29, Base_BackUp_1B = 30, Base_BackUp_1B_Ready = 31,
    Base_BackUp_HB = 32, Base_BackUp_HB_Ready = 33, LooseBall_CatchAct = 34, Pitcher_1B_Cover_Try = 35, Hustle_To_Texas_Fly_Ball = 36,
    Backup_OutField_Catch_Fail_Ball = 37, Avoid_Throw_Ball_Ready = 38, Avoid_Throw_Ball = 39,
    Second_Base_Cover_1B = 40, Second_Base_Cover_2B = 41, Second_Base_Cover_3B = 42, Second_Base_Cover_HB = 43, Second_Base_Cover_RELAY = 44,
    Hustle_LineDrive_Infielder = 45,
}

/// <summary>
/// Here 0 is a real choice, so an unset value means that he walks.
/// </summary>
public enum DEFENSE_GO_DUGOUT_TYPE
{
    GoDugout_Walk = 0, GoDugout_Walk_To_Run = 1, GoDugout_Run = 2, GoDugout_Run_Clap = 3, GoDugout_Turn = 4, GoDugout_Pitcher = 5,
    GoDugout_Pitcher_NoTransition = 6,
}
