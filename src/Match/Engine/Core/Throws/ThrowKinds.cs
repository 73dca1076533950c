namespace Ballclub.Vell.Mechanism;

/// <summary>Where the ball is held.</summary>
public enum BallAttachType { None, Glove, Hand }

/// <summary>A throw and its catch, packed for the other client of a match for two.</summary>
[Flags]
public enum D_THROW_FLAG
{
    None,
    THROW_IS_TOSS = 1 << 0,
    THROW_NOT_OUT_BLOCK_L = 1 << 1,
    THROW_NOT_OUT_BLOCK_R = 1 << 2,
    THROW_CATCH_TAG_NEED = 1 << 3,
    THROW_CATCH_TOSS_CATCH = 1 << 4,
    THROW_CATCH_BANGBANG_SHORT_1 = 1 << 5,
    THROW_CATCH_BANGBANG_SHORT_2 = 1 << 6,
    THROW_CATCH_BANGBANG_SHORT_3 = 1 << 7,
    THROW_CATCH_BANGBANG_LONG_1 = 1 << 8,
    THROW_CATCH_BANGBANG_LONG_2 = 1 << 9,
    THROW_CATCH_BANGBANG_LONG_3 = 1 << 10,
    THROW_CATCH_DIR_FRONT = 1 << 11,
    THROW_CATCH_DIR_FOREHAND = 1 << 12,
    THROW_CATCH_DIR_BACKHAND = 1 << 13,
    THROW_CATCH_DIR_BACK = 1 << 14,
    THROW_CATCH_DETAIL_DIR_FRONT = 1 << 15,
    THROW_CATCH_DETAIL_DIR_FOREHAND = 1 << 16,
    THROW_CATCH_DETAIL_DIR_BACKHAND = 1 << 17,
    THROW_CATCH_DETAIL_DIR_BACK = 1 << 18,
    THROW_CATCH_DETAIL_DIR_FRONT_FOREHAND = 1 << 19,
    THROW_CATCH_DETAIL_DIR_FRONT_BACKHAND = 1 << 20,
    THROW_CATCH_DETAIL_DIR_BACK_FOREHAND = 1 << 21,
    THROW_CATCH_DETAIL_DIR_BACK_BACKHAND = 1 << 22
}

/// <summary>Close plays at home: how long the tag takes, and how it ends.</summary>
public enum HOME_BASE_TAG_TYPE
{
    None, Home_Base_Tag_Short_1, Home_Base_Tag_Short_2, Home_Base_Tag_Short_3, Home_Base_Tag_Long_1, Home_Base_Tag_Long_2,
    Home_Base_Tag_Long_3
}

/// <summary>Receives that no table chooses.</summary>
public enum THROW_CATCH_NO_TBL_PARAM { Rounding = 1001, CatchMiss = 2001, CatchMiss_1B }

/// <summary>The kinds of throw that have motions of their own.</summary>
public enum THROW_CONDITION_THROW_TYPE
{
    Normal, Run_Throw, Toss, Hold_RightPitcher, Hold_LeftPitcher, Catcher_Steal, Diving_Throw, Diving_Toss, Easy_TO_1B_3B_SS,
    Easy_TO_1B_Common, Easy_TO_1B_P_2B, Outfielder_Delay_Cancel, Catcher_NotOut_L, Catcher_NotOut_R, Hand_Throw, Hand_Toss, On_HitCatch
}
