/*
 * Pairs each step number with a new object that runs that step: Make counts through the numbers,
 * and At picks the class and its arguments, such as a delay or a stage index.
 */
namespace Ballclub;

/// <summary>The steps of the tutorial by number. The table has their texts, and the things that the coach points at.</summary>
static class TutorialSteps
{
    /// <summary>
    /// Inclusive. The highest number with its own arm in At is 51, so 52 to 60 become plain
    /// Tutorial_Base steps.
    /// </summary>
    const int Last = 60;

    /// <summary>
    /// Lazy: a step is constructed only when the caller reaches it, and enumerating the result
    /// again constructs new steps with fresh state.
    /// </summary>
    public static IEnumerable<(int Index, TutorialState Step)> Make(TutorialUI ui)
    {
        for (int i = 1; i <= Last; i++) yield return (i, At(i, ui));
    }

    /// <summary>
    /// Numbers that share an arm still get separate objects: 43 and 44 are two
    /// Tutorial_Campaign_003 instances, each with its own isDescShown. Gaps such as 2, 16 and 38
    /// fall to the last arm, so no number fails.
    /// </summary>
    static TutorialState At(int index, TutorialUI ui) => index switch
    {
        1 => new Tutorial_Base(ui, 2.5f),
        3 => new Tutorial_Team(ui),
        4 => new Tutorial_Team_001(ui),
        5 => new Tutorial_Team_002(ui),
        6 => new Tutorial_Team_003(ui),
        7 => new Tutorial_Team_004(ui),
        8 => new Tutorial_Team_005(ui),
        9 => new Tutorial_Team_006_News(ui),
        10 => new Tutorial_Team_006(ui),
        11 or 14 => new Tutorial_Team_007_0(ui),
        12 => new Tutorial_Team_007(ui),
        13 => new Tutorial_Team_007_0(ui, 1),
        15 => new Tutorial_Team_009(ui),
        18 => new Tutorial_Player_001(ui),
        19 or 20 => new Tutorial_Player_002(ui),
        21 => new Tutorial_Player_003(ui),
        22 => new Tutorial_Player_004(ui),
        23 => new Tutorial_Player_005(ui),
        24 => new Tutorial_Player_006(ui),
        25 => new Tutorial_Player_006_1(ui),
        26 or 27 => new Tutorial_Player_007(ui),
        28 => new Tutorial_Player_008(ui),
        29 => new Tutorial_Player_009(ui),
        30 or 31 => new Tutorial_Player_010(ui),
        32 or 33 => new Tutorial_Player_011(ui),
        34 => new Tutorial_Player_012(ui),
        35 => new Tutorial_Player_013(ui),
        36 => new Tutorial_Player_014(ui),
        37 => new Tutorial_Player_015(ui),
        40 => new Tutorial_Campaign_000(ui),
        41 or 45 => new Tutorial_Campaign_001(ui),
        42 => new Tutorial_Campaign_002(ui, 0),
        43 or 44 => new Tutorial_Campaign_003(ui),
        46 => new Tutorial_Campaign_002(ui, 1),
        47 or 48 => new Tutorial_Campaign_006(ui),
        49 => new Tutorial_Campaign_007(ui),
        50 => new Tutorial_Campaign_008(ui),
        51 => new Tutorial_Campaign_009(ui),
        _ => new Tutorial_Base(ui),
    };
}
