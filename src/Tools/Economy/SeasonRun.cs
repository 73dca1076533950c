using Ballclub.Match;
using Ballclub.Platform.Base;
using static Ballclub.SeasonDifficultClearData;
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
    /// <summary>1 for who leads after the last round.</summary>
    public int Rank { get; private set; }
    /// <summary>Wins that the present series takes; 0 in the pennant race and after the end.</summary>
    int winsNeeded;
    public bool IsChampion { get; private set; }
    public bool IsOver { get; private set; }

    MatchCard[] CardsOf(int who) => who == club ? mine : games.SeasonTeamOf(Difficulty.diffcult, who);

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
            // Whoever has won the other pairing is as good as any.
            (winsNeeded, seriesWins, rivalWins) = (FinalWins, 0, 0);
            rival = Enumerable.Range(0, PennantRace.Clubs).Where(who => who != club && who != rival).MaxBy(who => race.Tally.Standings[who].Won);
        }
        else if (seriesWins == winsNeeded || rivalWins == winsNeeded) (IsChampion, IsOver, winsNeeded) = (seriesWins == winsNeeded, true, 0);
        return (own, own.Runs > other.Runs);
    }

    // --- What the season came to

    /// <summary>The titles that his own players have won.</summary>
    public IEnumerable<TrophyType> Trophies => Enum.GetValues<TrophyType>().Where(type => type is > TrophyType.None and < TrophyType.Max && Leader(type) == club);

    int Leader(TrophyType type)
    {
        int Pitcher(Func<PitcherRecord, float> by) => race.Tally.Pitchers.MaxBy(entry => by(entry.Line)).Club;
        int Batter(Func<BatterRecord, float> by) => race.Tally.Regulars.DefaultIfEmpty((-1, new())).MaxBy(entry => by(entry.Line)).Item1;
        return type switch
        {
            TrophyType.ERA => race.Tally.Rotation.DefaultIfEmpty((-1, new())).MinBy(static entry => entry.Item2.ERA).Item1,
            TrophyType.WIN => Pitcher(static line => line.GetRecord(PitcherRecord.Type.Win)),
            TrophyType.HOLD => Pitcher(static line => line.GetRecord(PitcherRecord.Type.Hold)),
            TrophyType.SAVE => Pitcher(static line => line.GetRecord(PitcherRecord.Type.Save)),
            TrophyType.STRIKEOUT => Pitcher(static line => line.GetRecord(PitcherRecord.Type.PStrikeOut)),
            TrophyType.AVG => Batter(static line => line.AVG),
            TrophyType.HIT => Batter(static line => line.HIT),
            TrophyType.HOMERUN => Batter(static line => line.GetRecord(BatterRecord.Type.Homerun)),
            TrophyType.STEALBASE => Batter(static line => line.GetRecord(BatterRecord.Type.StealSuccess)),
            _ => Batter(static line => line.SilverSlugger),
        };
    }

    public bool IsMet(SeasonDifficultClearData goal)
    {
        var (bats, arms, standing) = (new BatterRecord(), new PitcherRecord(), race.Tally.Standings[club]);
        foreach (var (who, line) in race.Tally.Batters)
            if (who == club) bats.Add(line);
        foreach (var (who, line) in race.Tally.Pitchers)
            if (who == club) arms.Add(line);
        int Bats(Func<BatterRecord, bool> good) => race.Tally.Regulars.Count(entry => entry.Club == club && good(entry.Line));
        return goal.type switch
        {
            ClearType.SeriesWin => IsChampion,
            ClearType.TeamHitCount => bats.HIT >= goal.value2,
            ClearType.TeamHomerunCount => bats.GetRecord(BatterRecord.Type.Homerun) >= goal.value2,
            ClearType.TeamRunScored => bats.GetRecord(BatterRecord.Type.Runs) >= goal.value2,
            ClearType.TeamRuns => standing.Allowed <= goal.value2,
            ClearType.TeamAVG => bats.AVG >= goal.value2,
            ClearType.Avg_BatterCount => Bats(line => line.AVG >= goal.value1) >= goal.value2,
            ClearType.HomeRun_BatterCount => Bats(line => line.GetRecord(BatterRecord.Type.Homerun) >= goal.value1) >= goal.value2,
            ClearType.Safe_PitcherCount => race.Tally.Pitchers.Count(entry => entry.Club == club && entry.Line.GetRecord(PitcherRecord.Type.Save) >= goal.value1) >= goal.value2,
            ClearType.ERA_Pitcher => race.Tally.Rotation.Count(entry => entry.Club == club && entry.Line.ERA <= goal.value1) >= goal.value2,
            ClearType.SeasonTeamWinCount => standing.Won >= goal.value2,
            ClearType.SeasonTeamLoseCount => standing.Lost <= goal.value2,
            ClearType.Season1stCount => Trophies.Count() >= goal.value2,
            _ => arms.ERA <= goal.value2,
        };
    }
}
