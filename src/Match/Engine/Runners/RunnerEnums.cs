/*
 * Gives catcher signs and batter swings fixed numbers, grouped with gaps between them.
 */
namespace Ballclub;

public enum CATCHER_SIGN_TYPE
{
    None = 0, Sign_Normal = 1, Sign_Normal_2 = 2, Sign_Normal_3 = 3, Sign_Runner_2B_1 = 11, Sign_Runner_2B_2 = 12,
    Sign_Runner_2B_3 = 13, Sign_Runner_2B_4 = 14, Sign_Low = 21, Sign_Wide = 22,
}

public enum batter_swing
{
    /// <summary>
    /// An unset field is 0, so it reads as hit_normal, not none.
    /// </summary>
    none = -1, hit_normal = 0, hit_power = 1, hit_homerun_1 = 2, hit_homerun_2 = 3, miss = 4, miss_out = 5, foul = 6,
    bunt_swing = 100, bunt_foul = 101, bunt_miss = 102, bunt_out = 103, total = 104,
}
