using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Season;
using static Ballclub.SeasonTrophyReward;

namespace Ballclub.Tools.Economy;

/// <summary>A season from the first round to the last game of the post-season. The player's club takes the place of its computer team.</summary>
sealed class SeasonRun
{
    const int PlayOffWins = 2, FinalWins = 3, Starters = 5;

    readonly ReckonedGames games;
    readonly PennantRace race;
    readonly int club;
    readonly Chance luck;
    MatchCard[] mine = [];
    int rival, seriesWins, rivalWins;

    public SeasonRun(ReckonedGames games, SeasonDefineDifficultData difficulty, int club, Chance luck)
    {
        (this.games, Difficulty, this.club, this.luck) = (games, difficulty, club, luck);
        race = new PennantRace(games, CardsOf, luck);
    }

    public SeasonDefineDifficultData Difficulty { get; }
    /// <summary>The club's rank after the last round; 1 is the leader.</summary>
    public int Rank { get; private set; }
    /// <summary>How many wins decide the present series; 0 in the pennant race and after the end.</summary>
    int winsNeeded;
    public bool IsChampion { get; private set; }
    public bool IsOver { get; private set; }

    MatchCard[] CardsOf(int who) => who == club ? mine : games.SeasonTeamOf(Difficulty.difficult, who);

    /// <summary>The player's side of his game and whether he won it; null on a day off.</summary>
    public (MatchSide Side, bool Won)? Play(MatchCard[] cards)
    {
        mine = cards;
        if (winsNeeded > 0) return PlaySeries();
        (MatchSide, bool)? own = null;
        foreach (var (away, home, match) in race.PlayRound())
            if (away == club) own = (match.Away, match.Away.Runs > match.Home.Runs);
            else if (home == club) own = (match.Home, match.Home.Runs > match.Away.Runs);
        if (race.Rounds == Difficulty.totalRound) EndRace();
        return own;
    }

    void EndRace()
    {
        var order = Enumerable.Range(0, PennantRace.Clubs).OrderByDescending(who => race.Tally.Standings[who].Won).ThenBy(who => who == club ? 0 : 1).ToList();
        Rank = order.IndexOf(club) + 1;
        if (Rank == PennantRace.Clubs) IsOver = true;
        else (winsNeeded, rival) = (PlayOffWins, order[PennantRace.Clubs - 1 - Rank]);
    }

    (MatchSide, bool) PlaySeries()
    {
        int starter = (seriesWins + rivalWins) % Starters;
        MatchSide own = new(club, mine, starter), other = new(rival, CardsOf(rival), starter);
        games.Play(other, own, luck);
        if (own.Runs > other.Runs) seriesWins++;
        else if (own.Runs < other.Runs) rivalWins++;
        if (seriesWins == winsNeeded && winsNeeded == PlayOffWins)
        {
            // The other semi-final isn't played. Its winner is simply the best club that is left.
            (winsNeeded, seriesWins, rivalWins) = (FinalWins, 0, 0);
            rival = Enumerable.Range(0, PennantRace.Clubs).Where(who => who != club && who != rival).MaxBy(who => race.Tally.Standings[who].Won);
        }
        else if (seriesWins == winsNeeded || rivalWins == winsNeeded) (IsChampion, IsOver, winsNeeded) = (seriesWins == winsNeeded, true, 0);
        return (own, own.Runs > other.Runs);
    }

    // --- Results of the season

    /// <summary>The titles that his own players have won.</summary>
    public IEnumerable<TrophyType> Trophies => Enum.GetValues<LeaderType>().Where(type => Leader(type)?.teamTID == club).Select(static type => (TrophyType)(type + 1));

    IRecord? Leader(LeaderType type) => SeasonLeaders.IsPitching(type)
        ? SeasonLeaders.Sort(Pitchers.Where(SeasonLeaders.IsQualified), type, club).FirstOrDefault()
        : SeasonLeaders.Sort(Batters.Where(SeasonLeaders.IsQualified), type, club).FirstOrDefault();

    // A player without a game can't be a leader.
    IEnumerable<BatterRecord> Batters => race.Tally.Batters.Select(static entry => entry.Line).Where(static line => line.GetRecord(BatterRecord.Type.Game) > 0);
    IEnumerable<PitcherRecord> Pitchers => race.Tally.Pitchers.Select(static entry => entry.Line).Where(static line => line.GetRecord(PitcherRecord.Type.Game) > 0);

    /// <summary>Which of the goals are met.</summary>
    public bool[] Judge(IEnumerable<SeasonDifficultClearData> goals)
    {
        var standing = race.Tally.Standings[club];
        var reached = new SeasonGoals(club, [.. Batters], [.. Pitchers], (standing.Won, standing.Lost), IsChampion);
        return [.. goals.Select(goal => SeasonGoals.IsMet(goal, reached.ValueOf(goal)))];
    }
}
