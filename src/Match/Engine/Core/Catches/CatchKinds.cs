namespace Ballclub;

/// <summary>How a batted ball is caught. With 100 added, it is the same catch, but the fielder drops the ball.</summary>
public enum DEFENSE_HIT_CATCH_TYPE
{
    None, Fly_Easy, Fly_Tough, Fly_Dynamic, Fly_Linedrive, Fly_FenceHit, Ground_Easy, Ground_Tough, Ground_Dynamic, Ground_Linedrive,
    Catch_Fumble = 100, Fly_Easy_Fumble, Fly_Tough_Fumble, Fly_Dynamic_Fumble, Fly_Linedrive_Fumble, Ground_Easy_Fumble = 106,
    Ground_Tough_Fumble, Ground_Dynamic_Fumble, Ground_Linedrive_Fumble
}

/// <summary>How hard a fielder has to run.</summary>
public enum HIT_CATCH_SPEED_TYPE { None, SafeSpeed, ToughSpeed, DynamicSpeed, Hustle }

/// <summary>How a fielder moves to the ball.</summary>
public enum HIT_CATCH_MOVE_TYPE
{
    None, AT_BALL_REACH_TIME, GROUND_ARRIVE_AND_WAIT, NO_MOVE, FLY_ARRIVE_AND_WAIT, FLY_ARRIVE_AND_WAIT_TYPE2, AT_BALL_REACH_TIME_2STEP,
    FENCE_PLAY_MOVE, LINEDRIVE_MOVE, LINEDRIVE_NO_MOVE, FENCE_HIT_MOVE, LINEDRIVE_DIVING_MOVE, NO_MOTION_MOVE = 100, LOSE_BALL_CHASE,
    WILD_PITCH_BALL_CHASE, FENCE_PLAY_ARRIVE_AND_WAIT, CATCHER_FOUL_FLY_ARRIVE_AND_WAIT
}

/// <summary>The tables of catch motions.</summary>
public enum HitCatchMotionType
{
    None, EASY_HIGH_FLY, EASY_GROUND_HIGH, EASY_WAIST_HIGH, EASY_HEIGHT_HIGH, SAFE_BUT_FAST_GROUND_HIGH, SAFE_BUT_FAST_WAIST_HIGH,
    SAFE_BUT_FAST_HEIGHT_HIGH, TOUGH_GROUND_HIGH, TOUGH_WAIST_HIGH, TOUGH_HEIGHT_HIGH, DYNAMIC_GROUND_HIGH, LINE_DRIVE, FENCE_PLAY,
    FENCE_PLAY_LINEAR, FENCE_HIT
}

/// <summary>The part of a bounce in which the ball is low enough to be caught.</summary>
public enum BOUNDBALL_LINE_TYPE { BOUNDBALL_LINE_TYPE_NONE, BOUNDBALL_LINE_TYPE_FULL, BOUNDBALL_LINE_TYPE_UP, BOUNDBALL_LINE_TYPE_DOWN }

/// <summary>How a fielder moves during a catch motion.</summary>
public enum HIT_CATCH_RUN_MOTION_TYPE { None, Running, Diving }

/// <summary>How a fielder turns during a catch motion.</summary>
public enum HIT_CATCH_ROTATE_TYPE
{
    None, TO_ZERO, TO_ZERO_DURING_CATCH_MOTION, TO_TARGET_90DEGREE, TO_TARGET_MINUS90DEGREE, TO_ZERO_DURING_CATCH_MOTION_TO_DELAY_MOTION,
    TO_ZERO_90DEGREE = 10, TO_ZERO_MINUS90DEGREE
}

/// <summary>How a thrower turns.</summary>
public enum THROW_ROTATE_TYPE
{
    None, TO_TARGET, TO_TARGET_90DEGREE, TO_TARGET_MINUS90DEGREE, TO_TARGET_180DEGREE, TO_TARGET_45DEGREE, TO_TARGET_MINUS45DEGREE
}

/// <summary>Motions for a ball that lies on the ground.</summary>
public enum LOOSEBALL_CATCH_MOTION_TYPE
{
    Normal = 10110, Catcher = 20000, Running_Catch_Front = 20010, Running_Catch_Back, Running_Catch_ForeHand, Running_Catch_BackHand
}
