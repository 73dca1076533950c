namespace Ballclub.Vell.Mechanism;

/// <summary>Times (seconds), distances (metres) and angles (degrees) of the umpires.</summary>
public static class JDefine
{
    public const float Judgement_Action_Start_Time = 0.3f, Judgement_Standard_Behav_EndTime = 2, Judgement_Temp_Rewind_Delay_Time = 0.2f;
    /// <summary>Degrees. A ball that lands farther off the middle than this is called by the umpire at the foul line.</summary>
    public const float Judgement_Fair_Angle = 43;
    public const float Judgement_HB_Foul_FlyOut_Dist = 2, Judgement_NeedToMove_Standard_Dist = 1;

    // When the plate umpire starts to walk, after he has taken his mask off.
    public const float Judgement_HB_Take_Helmet_Off_FlyOut_Delay_Time = 0.283f, Judgement_HB_Take_Helmet_Off_WildPitch_Delay_Time = 0.5f;
    public const float Judgement_HB_Take_Helmet_Off_TagSituation_Left_Delay_Time = 0.83f, Judgement_HB_Take_Helmet_Off_TagSituation_Right_Delay_Time = 0.5f;

    // Seconds during which each motion moves the umpire.
    public const float Judgement_HB_Take_Helmet_Off_WildPitch_MotionTime = 1.75f;
    public const float Judgement_HB_Take_Helmet_Off_Tag_Left_MotionTime = 1.7f, Judgement_HB_Take_Helmet_Off_Tag_Right_MotionTime = 1.3f;
    public const float Judgement_1B3B_Left_Move_MotionTime = 1.07f, Judgement_1B3B_Right_Move_MotionTime = 0.95f, Judgement_2B_Move_Turn_MotionTime = 0.8f;
    public const float Judgement_FlyOut_MotionTime = 2;
    public const float Judgement_1B_Infield_Fair_Move_MotionTime = 0.8f, Judgement_1B_Outfield_Fair_Move_MotionTime = 1.37f;
    public const float Judgement_3B_Infield_Fair_Move_MotionTime = 1.17f, Judgement_3B_Outfield_Fair_Move_MotionTime = 1.51f;
}
