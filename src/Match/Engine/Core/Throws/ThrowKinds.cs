namespace Ballclub.Vell.Mechanism;

/// <summary>Where the ball is held.</summary>
public enum BallAttachType { None, Glove, Hand }

/// <summary>Close plays at home: how long the tag takes, and how it ends.</summary>
public enum HOME_BASE_TAG_TYPE
{
    None, Home_Base_Tag_Short_1, Home_Base_Tag_Short_2, Home_Base_Tag_Short_3, Home_Base_Tag_Long_1, Home_Base_Tag_Long_2,
    Home_Base_Tag_Long_3
}

/// <summary>Motions for the catch of a throw that no table chooses.</summary>
public enum THROW_CATCH_NO_TBL_PARAM { Rounding = 1001, CatchMiss = 2001, CatchMiss_1B }

/// <summary>The kinds of throw that have motions of their own.</summary>
public enum THROW_CONDITION_THROW_TYPE
{
    Normal, Run_Throw, Toss, Hold_RightPitcher, Hold_LeftPitcher, Catcher_Steal, Diving_Throw, Diving_Toss, Easy_TO_1B_3B_SS,
    Easy_TO_1B_Common, Easy_TO_1B_P_2B, Outfielder_Delay_Cancel, Catcher_NotOut_L, Catcher_NotOut_R, Hand_Throw, Hand_Toss, On_HitCatch
}
