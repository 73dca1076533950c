/*
 * Gives the vocabulary in which a skill effect is described: whom it reaches, which stat it
 * changes and by what operation, how long it lasts, and which match values are compared to decide
 * on it. The types hold only numbers and no logic. A member without an explicit value is one more
 * than the member before it, so inserting or moving one renumbers those after it, up to the next
 * explicit value.
 */
namespace Ballclub.Skill;

/// <summary>The units in which the duration of an effect is counted.</summary>
public enum ActionType { None, BallCount, StrikeCount, PitchCount, InBat, Inning, Match }

public enum SituationSymbolType { None, Equal, Over, Under, UnEqual }

public enum TargetType { None, Batter, Pitcher, Player, MyTeamBatters, MyTeamPitcher, OtherTeamBatters, OtherTeamPitcher }

/// <summary>
/// Zero is a real operation here, unlike in the enums above: a field that was never set means Add.
/// </summary>
public enum OperatorType { Add, Sub, PercentAdd, PercentSub, Max }

/// <summary>The stat that an effect changes, numbered as PlayerDetailStat.</summary>
public enum EffectKindType
{
    /// <summary>
    /// This is -1 because 0 is already B_ContactHit. A field that should start without a stat must
    /// be set to None explicitly.
    /// </summary>
    None = -1,
    B_ContactHit, B_BatControl, B_Impact, B_FollowSwing,
    R_RunningSense, R_StealSense,
    D_Stability, D_Agility, D_ThrowPower, D_ThrowBalance,
    P_Control, P_BallPower, P_Movement, P_VelocityMax, P_Stamina, P_Mental,
    R_Speed,
    /// <summary>
    /// Counting goes on from P_Mental at 15, so R_Speed is 16 and this is 17, both away from the
    /// members that share their prefix.
    /// </summary>
    P_VelocityMin,
    /// <summary>
    /// The numbers 18 to 22 have no name, and there are more gaps below, so a loop over the numbers
    /// meets values without a member.
    /// </summary>
    P_Hp = 23,
    A_AllStat = 31,
    P_AllStat = 41,
    B_AllStat = 51,
    /// <summary>
    /// One above the highest stat number, 51. It is a bound for the numbers, not a count of the
    /// members.
    /// </summary>
    Max = 52,
}

/// <summary>The values of the current match that a condition can check.</summary>
public enum SituationType
{
    /// <summary>
    /// Starts at 1, so 0 names no situation.
    /// </summary>
    eSituation_Inning = 1,
    eSituation_IsWinMyTeam,
    eSituation_IsDrawMyTeam,
    eSituation_IsLoseMyTeam,
    eSituation_ScoreCount,
    eSituation_GetPointMyTeam,
    eSituation_GetPointOtherTeam,
    eSituation_WhenAttack,
    eSituation_WhenDefense,
    eSituation_Runner,
    eSituation_Base,
    eSituation_PositionNumber,
    eSituation_IsInfielder,
    eSituation_IsOutfielder,
    eSituation_OutCount,
    eSituation_StrikeCount,
    eSituation_BallCount,
    eSituation_StrikeOutToBatter,
    eSituation_StrikeOutToPitcher,
    eSituation_FourBallToBatter,
    eSituation_FourBallToPitcher,
    eSituation_HitToBatter,
    eSituation_HitToPitcher,
    eSituation_TwoBaseHitToBatter,
    eSituation_ThreeBaseHitToBatter,
    eSituation_HomerunToBatter,
    eSituation_HomerunToPitcher,
    eSituation_OutCountToBatter,
    eSituation_IsLeftPitcher,
    eSituation_IsRightPitcher,
    eSituation_IsLeftBatter,
    eSituation_IsRightBatter,
    eSituation_BatterCount,
    eSituation_TeamOfMyTeam,
    eSituation_TeamOfOtherTeam,
    eSituation_StartBatterCount,
    eSituation_InningStartPH,
    eSituation_IsPennantRace,
    eSituation_IsPostSeason,
    eSituation_PlayerYearBatter,
    eSituation_PlayerYearPitcher,
    eSituation_BatterPACount,
    eSituation_PitcherPACount,
    eSituation_InningTopStart,
    eSituation_InningBottomStart,
    eSituation_IsCurrBatter,
    eSituation_IsCurrPitcher,
    /// <summary>
    /// From here to eSituation_MyIsRightBatter, the members repeat the run from
    /// eSituation_StrikeOutToBatter to eSituation_IsRightBatter in the same order, 30 higher: 18
    /// becomes 48, and 32 becomes 62.
    /// </summary>
    eSituation_MyStrikeOutToBatter,
    eSituation_MyStrikeOutToPitcher,
    eSituation_MyFourBallToBatter,
    eSituation_MyFourBallToPitcher,
    eSituation_MyHitToBatter,
    eSituation_MyHitToPitcher,
    eSituation_MyTwoBaseHitToBatter,
    eSituation_MyThreeBaseHitToBatter,
    eSituation_MyHomerunToBatter,
    eSituation_MyHomerunToPitcher,
    eSituation_MyOutCountToBatter,
    eSituation_MyIsLeftPitcher,
    eSituation_MyIsRightPitcher,
    eSituation_MyIsLeftBatter,
    eSituation_MyIsRightBatter,
    eSituation_PitcherPrePosition,
    eSituation_Probability,
    eSituation_OpponentPitcherPositionNumber,
    eSituation_OpponentBatterPositionNumber,
    eSituation_OpponentPitcherChange,
    eSituation_OpponentBatterChange,
    eSituation_BatterCardKind,
    eSituation_PitcherCardKind,
    eSituation_PitcherBallCount,
}
