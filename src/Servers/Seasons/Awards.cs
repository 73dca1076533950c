using Ballclub.Items;
using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;
using static Ballclub.SeasonTrophyReward;

namespace Ballclub.Servers.Seasons;

/// <summary>The ten awards after the regular season, and the results for the goals of a difficulty.</summary>
static class Awards
{
    /// <summary>How many players are listed in each category.</summary>
    const int Places = 5;

    /// <summary>The kind of mail with awards that the player didn't take himself.</summary>
    const int SeasonMail = 4;

    static bool IsReceived(Call call, TrophyType type) => call.Db.Value<long>("SELECT 1 FROM season_trophy WHERE account = ?1 AND type = ?2", call.Account, (int)type) == 1;

    public static List<TrophyPlace> Of(Call call, ClubSeason season)
    {
        var (batters, pitchers) = SeasonBook.Records(call);
        // A player without any games has the best earned run average, so he must be left out.
        batters = batters.FindAll(static line => line.GetRecord(BatterRecord.Type.Game) > 0 && SeasonLeaders.IsQualified(line));
        pitchers = pitchers.FindAll(static line => line.GetRecord(PitcherRecord.Type.Game) > 0 && SeasonLeaders.IsQualified(line));
        var places = new List<TrophyPlace>();
        for (var type = TrophyType.ERA; type < TrophyType.Max; type++)
        {
            var category = (LeaderType)(type - 1);
            IEnumerable<IRecord> best = SeasonLeaders.IsPitching(category) ? SeasonLeaders.Sort(pitchers, category, season.Team) : SeasonLeaders.Sort(batters, category, season.Team);
            // Few players have saves or stolen bases. Apart from the winner, only those with at least one are listed.
            best = best.Where((line, i) => i == 0 || SeasonLeaders.HasAny(category, line));
            bool isReceived = IsReceived(call, type);
            places.AddRange(best.Take(Places).Select((line, i) => new TrophyPlace(type, i + 1, line.teamTID, line.cardTID, i == 0 && isReceived)));
        }
        return places;
    }

    /// <summary>Marks an award as handled. Returns true if the player's club has won it; this can only happen once.</summary>
    public static bool Take(Call call, ClubSeason season, TrophyType type, bool isAsked = true)
    {
        if (call.Db.Run("INSERT OR IGNORE INTO season_trophy VALUES (?1, ?2)", call.Account, (int)type) == 0) return false;
        if (!Of(call, season).Exists(place => place.Type == type && place.Rank == 1 && place.Team == season.Team)) return false;
        var reward = Tables.Trophies[(season.Difficulty, type)];
        if (isAsked) Goods.Give(call, reward.rewardItem, reward.itemCount);
        else Post.Send(call, SeasonMail, "", new ItemGain(UseItemResult.Type.Item, reward.rewardItem, reward.itemCount));
        Missions.Count(call, MissionType.SeasonAwarded);
        return true;
    }

    /// <summary>Ends the awards and begins the post-season. Awards that the player didn't take are sent by mail.</summary>
    public static void Close(Call call, ClubSeason season)
    {
        for (var type = TrophyType.ERA; type < TrophyType.Max; type++) Take(call, season, type, isAsked: false);
        Bracket.Begin(call);
        if (Bracket.Of(call).Exists(pairing => pairing.Has(season.Team)))
        {
            season.GoOn(SeriesType.POSTSEASON_PLAYOFF);
            return;
        }
        Bracket.Finish(call, season);
        season.GoOn(SeriesType.SEASON_CLEARREWARD);
    }

    // --- Goals

    public static List<GoalResult> Goals(Call call, ClubSeason season)
    {
        var (batters, pitchers) = SeasonBook.Records(call);
        var standing = Standings.Of(call).Find(team => team.Team == season.Team);
        var goals = new SeasonGoals(season.Team, batters, pitchers, standing.Team == 0 ? null : (standing.Win, standing.Lose), Bracket.PlaceOf(call, season.Team) == 1);
        return Tables.SeasonGoals.All.FindAll(goal => goal.difficult == season.Difficulty).ConvertAll(goal =>
        {
            float value = goals.ValueOf(goal);
            return new GoalResult(goal.type, SeasonGoals.Shown(goal.type, value), SeasonGoals.IsMet(goal, value));
        });
    }

    public static bool IsCleared(Call call, ClubSeason season) => Goals(call, season).TrueForAll(static goal => goal.IsMet);
}
