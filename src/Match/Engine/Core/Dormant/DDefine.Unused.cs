/*
 * Holds fixed numbers for fielding: distances, speeds, waiting times, margins and corrections.
 * They are const, so their values are compiled into the code that uses them, and another assembly
 * must be rebuilt to see a change.
 */
namespace Ballclub.Vell.Mechanism;

public static partial class DDefine
{
    public const float Relay_Dist_From_Catcher = 30;
    public const float Long_Fly_Dist = 75;
    public const float FenceHitDelay = 1.5f;
    public const float Catch_Speed_Best = 5;
    public const float Temp_Throw_Speed_InField = 40;
    public const float Temp_Throw_Speed_OutField = 30;
    /// <summary>
    /// Equal to Catch_Speed_Best but not derived from it, so changing one leaves the other.
    /// </summary>
    public const float Easy_Catch_Speed_Standard = 5;
    public const float NormalFlyCatchHeight = 180;
    public const float ArmStretchLength_Toss = 0.4f;
    public const float ArmStretchLength_RunCatch = 0.6f;
    public const float Easy_Catch_Motion_Dist_Standard = 0.8f;
    public const float Easy_Catch_Motion_Time_Standard = 0.6f;
    public const float Infielder_Backup_Max_Dist = 40;
    public const float Infielder_Relay_Max_Position = 55;
    public const float OneBound_Max_Probability = 100;
    /// <summary>
    /// This and the Y correction are reciprocals, 1.25 × 0.8 = 1; changing only one ends that
    /// relation.
    /// </summary>
    public const float Ground_Bound_Angle_Correction_X = 1.25f;
    public const float Ground_Bound_Angle_Correction_Y = 0.8f;
    public const float Tag_End_Delay_Time = 2;
    public const float Default_Tag_Judge_Margin = 0.1f;
    public const float WaitCatchCheckMaxTime = 2;
    /// <summary>
    /// Half a second shorter than the ordinary limit above.
    /// </summary>
    public const float WaitCatchCheckMaxTime_DoublePlay = 1.5f;
    public const float RunnerRunCheckMinTime = 3;
    public const float Base_Step_Action_Time = 0.3f;
    public const float Hold_Throw_Sample = 0.45f;
    public const float Hold_Throw_ReadyTime = 0.5f;
}
