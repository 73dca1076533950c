namespace Ballclub;

/// <summary>The role of a person on the field. The fielders have their scoring numbers.</summary>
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

/// <summary>Bases as the fielders think of them.</summary>
public enum MBaseType { None, Base1, Base2, Base3, BaseH, Relay, Max, Juggle, DugOut }

/// <summary>The sides of a match. The away team bats first. Players' files have these numbers.</summary>
public enum FieldType { Away = 0, Home = 1, Max }
