using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Seasons;

/// <summary>The difficulties that a player has opened, and his results at each of them.</summary>
static class Difficulties
{
    sealed class Standing(Call call) : ITerms
    {
        readonly Lazy<int> rating = new(() => ClubRating.Of(call));

        public EnterTerms.OpenType openType => default;
        public int clearDifficult => 0;
        public int teamLv => LevelSteps.At(Tables.Levels.All, Goods.Experience(call)).Row?.level ?? 1;
        public int teamRating => rating.Value;
    }

    public static List<DifficultyProgress> Of(Call call) =>
        call.Db.Rows("SELECT difficulty, plays, clears, titles, seconds / 60, win, lose, draw FROM difficulty WHERE account = ?1 ORDER BY difficulty",
            static r => new DifficultyProgress(r.GetByte(0), r.GetInt32(1), r.GetInt32(2), r.GetInt32(3), r.GetInt32(4), r.GetInt32(5), r.GetInt32(6), r.GetInt32(7)), call.Account);

    public static DifficultyProgress? Find(Call call, int level) => Of(call).Cast<DifficultyProgress?>().FirstOrDefault(progress => progress!.Value.Difficulty == level);

    /// <summary>Opens a difficulty. Returns false if its condition isn't met. If it is open already, nothing changes.</summary>
    public static bool Open(Call call, int level)
    {
        if (Tables.Seasons.Find(level) is not { enterTerms: var terms }) return false;
        if (terms.openType == EnterTerms.OpenType.PrevClear && Find(call, terms.openValue) is not { Clears: > 0 }) return false;
        call.Db.Run("INSERT OR IGNORE INTO difficulty (account, difficulty) VALUES (?1, ?2)", call.Account, level);
        return true;
    }

    /// <summary>Returns true if the difficulty is open and the club is good enough for it.</summary>
    public static bool MayEnter(Call call, int level) => Find(call, level) != null && Tables.Seasons[level].enterTerms.IsEnterSatisfy(new Standing(call));

    public static void Title(Call call, int level) => call.Db.Run("UPDATE difficulty SET titles = titles + 1 WHERE account = ?1 AND difficulty = ?2", call.Account, level);

    /// <summary>Counts a finished season. Returns true if the difficulty was cleared for the first time.</summary>
    public static bool Complete(Call call, int level, bool isCleared)
    {
        call.Db.Run("UPDATE difficulty SET plays = plays + 1, clears = clears + ?3 WHERE account = ?1 AND difficulty = ?2", call.Account, level, isCleared ? 1 : 0);
        return isCleared && Find(call, level) is { Clears: 1 };
    }

    /// <summary>Removes the notices about rewards of the old season, as they can't be taken in a new one.</summary>
    public static void ForgetRewards(Call call)
    {
        for (var type = NType.nSEASON_PENNANTRACE; type <= NType.nSEASON_FINAL; type++) call.Forget(type);
    }
}
