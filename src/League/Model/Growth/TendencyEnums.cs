namespace Ballclub
{
    /// <summary>What a node of a tendency tree does for its card.</summary>
    public enum TendencyType
    {
        None = -1,
        B_ContactHit, B_BatControl, B_Impact, B_FollowSwing,
        R_RunningSense, R_StealSense,
        D_Stability, D_Agility, D_ThrowPower, D_ThrowBalance,
        P_Control, P_BallPower, P_Movement, P_VelocityMax, P_Stamina, P_Mental,
        A_AllStat = 31,
        P_AllStat = 41,
        P_AllStatAgainstMarvek, P_AllStatAgainstQDLX, P_AllStatAgainstOru, P_AllStatAgainstSovrane, P_AllStatAgainstTelMorro,
        B_AllStat = 51,
        B_AllStatAgainstMarvek, B_AllStatAgainstQDLX, B_AllStatAgainstOru, B_AllStatAgainstSovrane, B_AllStatAgainstTelMorro,
        P_AllStatInSeason = 71, B_AllStatInSeason,
        P_AllStatInPvp, B_AllStatInPvp,
        P_AllStatInCampaign, B_AllStatInCampaign,
        S_UnlockPGlove = 81, S_UnlockPSunglass, S_UnlockNecklace, S_UnlockRosinBag, S_UnlockPSpike,
        S_UnlockBat, S_UnlockBSunglass, S_UnlockBGlove, S_UnlockGuard, S_UnlockBSpike,
        M_JumpCatch = 201, M_DivingCatch, M_LineDriveCatchDefender, M_FenceCatch, M_FoulFenceCatch, M_BareHandCatch,
        M_SpecialThrowAfterDivingCatch, M_SpecialThrowAfterHandCatch, M_RunningThrow, M_LineDriveCatchPitcher,
    }
}

namespace Ballclub.PlayerTendency
{
    /// <summary>The matches in which an effect applies.</summary>
    public enum RangeType { All = 1, Season, Versus }

    public enum ValueType { None, Absolute, Percent }

    /// <summary>The direction in which a line leaves a node, as an hour on a clock face.</summary>
    public enum NodeLineDirectType { Line_01, Line_03, Line_05, Line_07, Line_09, Line_11, Max }
}
