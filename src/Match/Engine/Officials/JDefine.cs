using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class JDefine
{
    public const float Judgement_Action_Start_Time = 0.3f, Judgement_Fair_Angle = 43, Judgement_HB_Foul_FlyOut_Dist = 2;
    public const float Judgement_HB_Take_Helmet_Off_FlyOut_Delay_Time = 0.283f, Judgement_HB_Take_Helmet_Off_TagSituation_Left_Delay_Time = 0.83f;
    public const float Judgement_HB_Take_Helmet_Off_TagSituation_Right_Delay_Time = 0.5f, Judgement_HB_Take_Helmet_Off_WildPitch_Delay_Time = 0.5f;
    public const float Judgement_HB_Take_Helmet_Off_WildPitch_MotionTime = 1.75f, Judgement_HB_Take_Helmet_Off_Tag_Left_MotionTime = 1.7f;
    public const float Judgement_HB_Take_Helmet_Off_Tag_Right_MotionTime = 1.3f, Judgement_1B3B_Left_Move_MotionTime = 1.07f, Judgement_1B3B_Right_Move_MotionTime = 0.95f;
    public const float Judgement_2B_Move_Turn_MotionTime = 0.8f, Judgement_FlyOut_MotionTime = 2, Judgement_1B_Infield_Fair_Move_MotionTime = 0.8f;
    public const float Judgement_1B_Outfield_Fair_Move_MotionTime = 1.37f, Judgement_3B_Infield_Fair_Move_MotionTime = 1.17f, Judgement_3B_Outfield_Fair_Move_MotionTime = 1.51f;
    public const float Judgement_NeedToMove_Standard_Dist = 1, Judgement_Temp_Rewind_Delay_Time = 0.2f, Judgement_Standard_Behav_EndTime = 2;
}
