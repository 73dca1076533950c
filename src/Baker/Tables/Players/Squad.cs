/*
 * Reads the players, makes a Season for every year and place on their lines, and then the cards of
 * each year and club. Normal and legend cards belong to fixed places, while star and MVP cards go
 * to the best season at a position. SeasonRecords fills the records as the last step, so cards
 * have no figures before the constructor ends, and cards made from one season share its record.
 * The position arrays serve both the building and PositionOf.
 */
namespace Ballclub.Baker;

/// <summary>All players in the league, and the cards that exist of them.</summary>
sealed class Squad
{
    public const int ThisYear = 2021, LegendYear = 2005, Clubs = 5;

    /// <summary>Positions of the normal cards by number; better kinds of cards go to the best player at some of them.</summary>
    static readonly PlayerPosition[] normal =
    [
        PlayerPosition.None,
        PlayerPosition.C, PlayerPosition.FB, PlayerPosition.SB, PlayerPosition.TB, PlayerPosition.SS, PlayerPosition.LF, PlayerPosition.CF, PlayerPosition.RF,
        PlayerPosition.FB, PlayerPosition.C, PlayerPosition.SS, PlayerPosition.SB, PlayerPosition.CF, PlayerPosition.LF,
        PlayerPosition.SP, PlayerPosition.SP, PlayerPosition.SP, PlayerPosition.SP, PlayerPosition.SP,
        PlayerPosition.RP, PlayerPosition.RP, PlayerPosition.RP, PlayerPosition.RP, PlayerPosition.RP, PlayerPosition.RP,
        PlayerPosition.CP,
    ];
    /// <summary>
    /// The index is the number of the card, counted from 1, so None just fills slot 0.
    /// </summary>
    static readonly PlayerPosition[] star = [PlayerPosition.None, PlayerPosition.SP, PlayerPosition.RP, PlayerPosition.SS, PlayerPosition.CF, PlayerPosition.FB];
    static readonly PlayerPosition[] mvp = [PlayerPosition.None, PlayerPosition.SP, PlayerPosition.RF];
    static readonly PlayerPosition[] legend = [PlayerPosition.None, PlayerPosition.SP, PlayerPosition.CP, PlayerPosition.TB, PlayerPosition.C];

    public readonly SourceRows<PlayerLine> Players;
    public readonly List<Season> Seasons = [];
    public readonly List<Card> Cards = [];

    public Squad(SourceFolder source)
    {
        Players = source.Read<PlayerLine>("players");
        var pitches = source.Read<PitchBreak>("PitchFlights").ToDictionary(static pitch => pitch.TID);
        foreach (var player in Players)
        {
            // Also mixes positions with pitches; what isn't a key of Abilities.Places must be a
            // pitch. The list is built at once, while the row that Known names in its fault is
            // still the current one.
            player.Pitches = [.. player.Also.Where(static word => !Abilities.Places.ContainsKey(word)).Select(Known)];
            foreach (var (year, place) in player.Places) Seasons.Add(new Season(player, year, place));
        }
        // Sorted by year, then club, so the order of the cards doesn't depend on how the source
        // mixes clubs.
        foreach (var squad in Seasons.GroupBy(season => (season.Year, season.Player.Club)).OrderBy(squad => squad.Key))
        {
            if (squad.Key.Year == LegendYear)
            {
                AddAll(CardKindType.Legend, legend, squad);
                continue;
            }
            // Comes first, because AddAll throws unless each place has exactly one player, and
            // AddBest counts on finding somebody at its positions.
            AddAll(CardKindType.Normal, normal, squad);
            AddBest(CardKindType.Star, star, squad);
            AddBest(CardKindType.MVP, mvp, squad);
        }
        SeasonRecords.Write(Seasons);

        // The members of BallKind have a leading underscore that the words lack, and the TID of a
        // pitch is 100 plus the member's value.
        PitchBreak Known(string word) => pitches.GetValueOrDefault(100 + (int)Enum.Parse<BallKind>("_" + word))
            ?? throw new TableFault(SourceRow.Current!.File, SourceRow.Current.Line, 1, $"{word} has no line in PitchFlights.csv yet; ./tool pitch --add writes one");
    }

    public static PlayerPosition PositionOf(CardKindType kind, int number) => kind switch
    {
        CardKindType.Normal => normal[number],
        CardKindType.Star => star[number],
        CardKindType.MVP => mvp[number],
        _ => legend[number],
    };

    /// <summary>A card for every place of the squad.</summary>
    void AddAll(CardKindType kind, PlayerPosition[] positions, IGrouping<(int Year, int Club), Season> squad)
    {
        for (int place = 1; place < positions.Length; place++)
        {
            var taken = squad.Where(season => season.Place == place).ToList();
            if (taken.Count != 1)
                throw new TableFault(SourceFolder.PathOf("players"), 1, 1, $"place {place} of club {squad.Key.Club} in {squad.Key.Year} has {taken.Count} players: {string.Join(", ", taken.Select(season => season.Player.Name))}");
            Cards.Add(new Card(taken[0].Player, squad.Key.Year, kind, place, taken[0]));
        }
    }

    void AddBest(CardKindType kind, PlayerPosition[] positions, IGrouping<(int Year, int Club), Season> squad)
    {
        // The sort is stable, so of two players with equal levels the one listed earlier in the
        // source comes first.
        for (int number = 1; number < positions.Length; number++)
        {
            // Players on the bench get neither star nor MVP cards. The best starting pitcher has the MVP card, so the star card
            // goes to the second best.
            var best = squad.Where(season => season.Position == positions[number] && season.Place is <= 9 or >= 15)
                .OrderByDescending(season => season.Level).Skip(kind == CardKindType.Star && positions[number] == PlayerPosition.SP ? 1 : 0).First();
            Cards.Add(new Card(best.Player, squad.Key.Year, kind, number, best));
        }
    }
}
