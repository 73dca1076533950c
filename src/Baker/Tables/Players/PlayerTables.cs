/*
 * Turns one source line per player into the rows of the card tables. Tables returns an action for
 * each table name, and the actions share lazily read sources, above all one Squad that holds
 * players, seasons and cards. All but StringPlayer and TeamCreateLineUp go through the local
 * function Cards, which walks the cards in the squad's order and hands them to a writer. The
 * figures come from Abilities, CardSkills, Reports or the card's Season while a row is written.
 */
namespace Ballclub.Baker;

/// <summary>All tables about cards, made from one line for each player.</summary>
sealed class PlayerTables() : TableRecipe("players", "PitchFlights", "skills")
{
    /// <summary>Tables of the game that decide about cards.</summary>
    const string Ratings = "Tables/PlayerDefineRating.csv", Kinds = "Tables/PlayerDefineKind.csv";

    /// <summary>
    /// Tables reads these two with ReadFile, besides the sources named to the base class, so they
    /// are added to its list here.
    /// </summary>
    protected override IEnumerable<string> Sources(string content) => [.. base.Sources(content), Ratings, Kinds];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source)
    {
        // Lazy runs its function once, so all tables see the same cards and records. A failure is
        // kept too and thrown again at the next table that asks.
        var squad = new Lazy<Squad>(() => new Squad(source));
        var skills = new Lazy<SourceRows<SkillLine>>(() => source.Read<SkillLine>("skills"));
        var skillCounts = new Lazy<Dictionary<int, int>>(() => source.ReadFile<PlayerDefineKindData>(Kinds).ToDictionary(static row => (int)row.kind, static row => row.skillMaxCount));
        var points = new Lazy<Dictionary<int, int>>(() => source.ReadFile<PlayerDefineRatingData>(Ratings).ToDictionary(static row => row.addStatType, static row => row.rating));
        Action<TableText> Cards(Action<TableText, Card> write) => table =>
        {
            foreach (var card in squad.Value.Cards)
            {
                squad.Value.Players.Take(card.Player);
                write(table, card);
            }
        };
        return new()
        {
            ["Player"] = Cards(WriteCard),
            ["PlayerStat"] = Cards((table, card) => WriteStats(table, card, points.Value)),
            ["PlayerPosition"] = Cards(static (table, card) => table.Row(card.Id, new Abilities(card).Positions[(int)PlayerPosition.C..])),
            ["PlayerBallStat"] = Cards(WritePitches),
            ["PlayerBaseRecord"] = Cards(static (table, card) => table.Row(card.Id, card.Season.Record)),
            ["PlayerSkill"] = Cards((table, card) => table.Row(card.Id, CardSkills.Of(card, skills.Value, skillCounts.Value[(int)card.Kind]))),
            ["PlayerReportBatter"] = Cards(Reports.WriteBatter),
            ["PlayerReportPitcher"] = Cards(static (table, card) =>
            {
                // Batters get no row here, whereas WriteBatter gives pitchers a row too, with all
                // courses at 1.
                if (card.IsPitcher) Reports.WritePitcher(table, card);
            }),
            ["StringPlayer"] = table =>
            {
                foreach (var player in squad.Value.Players.OrderBy(static player => player.No)) table.Row(player.No, player.Name, player.ShirtName);
            },
            ["TeamCreateLineUp"] = table => FirstRoster.Write(table, squad.Value),
        };
    }

    static void WriteCard(TableText table, Card card)
    {
        var player = card.Player;
        table.Row(card.Id, player.No, card.Kind, card.Kind, card.Year, player.Club, card.Team,
            player.No, player.Shirt, card.Position, player.Hand, player.Delivery, player.Skin, player.No, "", Tree(card), card.IsLive, false);
    }

    /// <summary>The tendency tree that suits the strengths of a player.</summary>
    public static int Tree(Card card) => card.Position switch
    {
        PlayerPosition.C => 5,
        PlayerPosition.RP or PlayerPosition.CP => 8,
        PlayerPosition.SP => card.Player.Is("power") || card.Player.Is("stamina") ? 6 : 7,
        var position => card.Player.Is("power") ? 2
            : card.Player.Is("speed") ? IsOutfield(position) ? 3 : 9
            : card.Player.Is("glove") || card.Player.Is("arm") ? IsOutfield(position) ? 10 : 4
            : 1,
    };

    /// <summary>
    /// Compares enum numbers, so whatever lies from LF to RF counts. In Tree a player with "speed"
    /// gets 3 inside this range and 9 outside, but "power" is asked first and gives 2 to both.
    /// </summary>
    static bool IsOutfield(PlayerPosition position) => position is >= PlayerPosition.LF and <= PlayerPosition.RF;

    static void WriteStats(TableText table, Card card, Dictionary<int, int> points)
    {
        var abilities = new Abilities(card);
        // Range leaves out its upper end, so live cards get a multiple of ten from 10 to 80.
        table.Row(card.Id, abilities.Rating(card, points), card.IsLive ? card.Luck(6).Range(1, 9) * 10 : 0, abilities.Stats);
    }

    static void WritePitches(TableText table, Card card)
    {
        var pitches = new Abilities(card).Pitches;
        var cells = new List<int>();
        // Runs over the slots, not the pitches, so a card with three pitches fills slots 0 to 2
        // and the rest come from an empty PlayerPitchStat. Pitches beyond PitchType.Max are
        // dropped.
        for (int i = 0; i < (int)PitchType.Max; i++)
        {
            var pitch = i < pitches.Count ? pitches[i] : new PlayerPitchStat();
            cells.Add(pitch.pitchTID);
            cells.AddRange(pitch.stats);
        }
        table.Row(card.Id, cells);
    }
}
