namespace Ballclub.Tools;

// Long-term goals of a club that has played for some weeks.

sealed class AchievementCategoryBoxUIPreview
{
    public void Usual(AchievementCategoryBoxUI box)
    {
        MadeUpGoals.Reach();
        box.Init();
    }
}

sealed class AchievementBoxUIPreview
{
    public void Usual(AchievementBoxUI box) => Open(box, 1);
    public void Club(AchievementBoxUI box) => Open(box, 3);

    /// <summary>The largest numbers are those of money.</summary>
    public void Adventure(AchievementBoxUI box) => Open(box, 4, gold: 38412650);
    public void BigSpender(AchievementBoxUI box) => Open(box, 4, gold: int.MaxValue);

    static void Open(AchievementBoxUI box, int category, int gold = MadeUpGoals.MostGold)
    {
        MadeUpGoals.Reach(gold);
        box.Init();
        box.Apply(category);
    }
}

static class MadeUpGoals
{
    /// <summary>The gold that has to be spent for the last step.</summary>
    public const int MostGold = 50000000;

    public static void Reach(int gold = MostGold)
    {
        MadeUpClub.SignIn();
        var goals = AchievementManager.Inst;
        goals.Initialize();
        foreach (var (goal, steps, count) in ((int, int, int)[])[(101, 1, 52), (102, 1, 231), (103, 1, 61), (104, 0, 118), (105, 0, 4), (106, 5, 20), (201, 0, 4), (206, 3, 128000),
            (301, 5, 50), (302, 2, 31), (303, 1, 10), (305, 4, 300), (401, 5, 48), (402, 5, 6), (403, 5, 400), (404, gold < MostGold ? 4 : 5, gold), (405, 5, 2000), (406, 5, 20)])
            goals.UpdateAchievementBase(goal, steps, count);
    }
}
