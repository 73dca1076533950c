namespace Ballclub.Baker;

/// <summary>The schedules of the seasons, who plays in them and what the best players get.</summary>
sealed class SeasonTables : TableRecipe
{
    const string Difficulties = "Tables/SeasonDefineDifficult.csv";

    /// <summary>Five clubs: a round has two games and one club that rests.</summary>
    const int Clubs = Squad.Clubs, Games = Clubs / 2;

    protected override IEnumerable<string> Sources(string content) => File.Exists(Path.Combine(content, Difficulties)) ? [Difficulties] : [];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source)
    {
        if (!Sources(source.Content).Any()) return [];
        var difficulties = source.ReadFile<SeasonDefineDifficultData>(Difficulties);
        var tables = new Dictionary<string, Action<TableText>>();
        foreach (var row in difficulties) tables[row.scheduleTBL] = table => WriteSchedule(table, row.totalRound);
        tables["SeasonDifficultTeam"] = table =>
        {
            foreach (var row in difficulties)
                for (int club = 1; club <= Clubs; club++) table.Row(row.difficult, Team(club), row.difficult * 1000 + club * 100 + 3);
        };
        tables["SeasonTrophyReward"] = table =>
        {
            foreach (var row in difficulties)
                for (var trophy = SeasonTrophyReward.TrophyType.ERA; trophy < SeasonTrophyReward.TrophyType.Max; trophy++) WriteTrophy(table, row.difficult, trophy);
        };
        return tables;
    }

    static int Team(int club) => Squad.ThisYear * 100 + club;

    /// <summary>
    /// In five rounds, every club plays every other one, with as many games at home as away. In the next five rounds, home and
    /// away are swapped. Each club's starters take turns, whatever the round.
    /// </summary>
    static void WriteSchedule(TableText table, int rounds)
    {
        var starter = new int[Clubs];
        int game = 0;
        for (int round = 0; round < rounds; round++)
            for (int distance = 1; distance <= Games; distance++)
            {
                // The club that rests changes in steps of two, so that no club waits long for its next game.
                int resting = round * 2 % Clubs, home = (resting + distance) % Clubs, away = (resting + Clubs - distance) % Clubs;
                if (round / Clubs % 2 == 1) (home, away) = (away, home);
                table.Row(++game, round + 1, Team(away + 1), Team(home + 1), starter[away]++ % 5, starter[home]++ % 5, 220001 + home);
            }
    }

    /// <summary>A card pack for the great titles, notebooks and rubies for the others.</summary>
    static void WriteTrophy(TableText table, int difficulty, SeasonTrophyReward.TrophyType trophy)
    {
        const int pack = 201, notebook = 301, rubies = 1001;
        var (item, count) = trophy switch
        {
            SeasonTrophyReward.TrophyType.ERA or SeasonTrophyReward.TrophyType.SLUGGER => (pack + Math.Min(difficulty / 2, 2), 1),
            SeasonTrophyReward.TrophyType.WIN or SeasonTrophyReward.TrophyType.HOMERUN => (pack, difficulty),
            SeasonTrophyReward.TrophyType.AVG or SeasonTrophyReward.TrophyType.STRIKEOUT => (rubies, 20 * difficulty),
            _ => (notebook + Math.Min(difficulty / 2, 2), difficulty),
        };
        table.Row(difficulty, trophy <= SeasonTrophyReward.TrophyType.STRIKEOUT ? 1 : 2, trophy, item, count);
    }
}
