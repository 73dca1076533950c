namespace Ballclub;

/// <summary>The role of a person on the field. The fielders have the numbers that are used in scoring.</summary>
public enum E_PLAYER_POSITION
{
    ePP_NONE,
    ePP_P, ePP_C, ePP_1B, ePP_2B, ePP_3B, ePP_SS, ePP_LF, ePP_CF, ePP_RF,
    ePP_DEF_MAX = ePP_RF,
    ePP_BATTER,
    ePP_RUNNER_1B, ePP_RUNNER_2B, ePP_RUNNER_3B,
    ePP_JUDGE_H, ePP_JUDGE_1B, ePP_JUDGE_2B, ePP_JUDGE_3B,
    ePP_COACH_1B, ePP_COACH_3B,
    ePP_RUNNER_TOTAL,
    TOTAL,
}

/// <summary>The bases and other places to which fielders can throw.</summary>
public enum MBaseType { None, Base1, Base2, Base3, BaseH, Relay, Max, Juggle, DugOut }

/// <summary>The teams of a match. The away team bats first. Players' files contain these numbers, so they must not change.</summary>
public enum FieldType { Away = 0, Home = 1, Max }
