using Ballclub.Net;
using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Seasons;

/// <summary>The season of the account that sends the request: its progress, and the ordered games.</summary>
sealed class ClubSeason
{
    public SeriesType Series { get; set; }
    public int Difficulty { get; set; }
    /// <summary>The player's club in this season. It can differ from the club of his account.</summary>
    public int Team { get; set; }
    /// <summary>The last finished round. In the post-season, it counts the games of the current series.</summary>
    public int Round { get; set; }
    /// <summary>The number of the player's last game.</summary>
    public int Match { get; set; }
    public int Roster { get; set; }
    /// <summary>The number of games in the last order, and how many of them haven't been played yet.</summary>
    public int Ordered { get; set; }
    public int Remaining { get; set; }

    /// <summary>A number for notices about awards and other rewards that don't belong to a round.</summary>
    const int Ceremony = 0;

    public SeasonDefineDifficultData Level => Tables.Seasons[Difficulty];
    public bool HasGames => Series is SeriesType.PENNANT_RACE or SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL;

    public static ClubSeason Of(Call call) =>
        call.Db.Row("SELECT difficulty, series, team, rounds, match, roster, ordered, remaining FROM season WHERE account = ?1", static r => new ClubSeason
        {
            Difficulty = r.GetInt32(0), Series = (SeriesType)r.GetInt32(1), Team = r.GetInt32(2), Round = r.GetInt32(3),
            Match = r.GetInt32(4), Roster = r.GetInt32(5), Ordered = r.GetInt32(6), Remaining = r.GetInt32(7),
        }, call.Account) ?? throw new RefusedException(ResultCode.NotValid);

    public void Save(Call call)
    {
        call.Db.Run("UPDATE season SET difficulty = ?2, series = ?3, team = ?4, rounds = ?5, match = ?6, roster = ?7, ordered = ?8, remaining = ?9 WHERE account = ?1",
            call.Account, Difficulty, (int)Series, Team, Round, Match, Roster, Ordered, Remaining);
        call.Mark(NType.nSEASON_PENNANTRACE, Ceremony, Series is SeriesType.PENNANT_RACE_END or SeriesType.PENNANT_RACE_TROPHY or SeriesType.POSTSEASON_END or SeriesType.SEASON_CLEARREWARD);
    }

    /// <summary>Moves to the next stage of the season, and cancels the remaining ordered games.</summary>
    public void GoOn(SeriesType to) => (Series, Round, Remaining) = (to, to is SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL ? 0 : Round, 0);

    /// <summary>Begins a new season and deletes all results of the old one.</summary>
    public void Begin(Call call, int difficulty)
    {
        foreach (var table in (ReadOnlySpan<string>)["season_game", "season_line", "season_trophy", "pairing", "standing"]) call.Db.Run($"DELETE FROM {table} WHERE account = ?1", call.Account);
        Careers.BeginSeason(call, CareerMode.Season);
        (Series, Difficulty, Round, Match, Ordered, Remaining) = (SeriesType.PENNANT_RACE, difficulty, 0, 0, 0, 0);
        Save(call);
        Standings.Refresh(call, this);
    }
}
