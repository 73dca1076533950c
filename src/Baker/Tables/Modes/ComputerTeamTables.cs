namespace Ballclub.Baker;

/// <summary>The teams that the computer plays, from a line for each: which players they have and how far these are developed.</summary>
sealed class ComputerTeamTables() : TableRecipe("computer-teams", "players", "PitchFlights", "trees")
{
    const string Kinds = "Tables/PlayerDefineKind.csv";

    protected override IEnumerable<string> Sources(string content) => base.Sources(content).Append(Kinds);

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source)
    {
        var lines = new Lazy<SourceRows<ComputerTeamLine>>(() => source.Read<ComputerTeamLine>("computer-teams"));
        var teams = new Lazy<Dictionary<ComputerTeamLine, ComputerTeam>>(() =>
        {
            var squad = new Squad(source);
            return lines.Value.ToDictionary(static line => line, line => new ComputerTeam(line, squad));
        });
        return new()
        {
            ["AiTeam"] = table =>
            {
                foreach (var line in lines.Value) WriteTeam(table, teams.Value[line]);
            },
            ["AiPlayer"] = table =>
            {
                var trees = source.Read<TreeLine>("trees").ToDictionary(static tree => tree.Id);
                var skills = source.ReadFile<PlayerDefineKindData>(Kinds).ToDictionary(static row => (int)row.kind, static row => row.skillMaxCount);
                foreach (var line in lines.Value)
                    for (int place = 0; place < teams.Value[line].Places.Count; place++) WritePlayer(table, teams.Value[line], place, trees, skills);
            },
        };
    }

    static void WriteTeam(TableText table, ComputerTeam team)
    {
        var cells = new List<object> { team.Line.No, team.Line.Year * 100 + team.Line.Club };
        for (int place = 0; place < team.Places.Count; place++)
        {
            cells.Add(team.Line.No * 100 + place);
            if (place < (int)PlayerLineupIndexType.SUB1) cells.Add(team.Places[place].Position);
        }
        int shirt = team.Line.Club * 100 + (team.Line.Best == CardKindType.Legend ? 2 : 1);
        int Buff(CardKindType kind, int group, int most) => team.Line.Buffs == 0 ? 0 : team.Line.Club * 10000 + (int)kind * 1000 + group * 10 + Math.Min(team.Line.Buffs, most);
        table.Row([.. cells, shirt, shirt, Buff(CardKindType.Normal, 1, 4), Buff(CardKindType.Normal, 2, 4), Buff(CardKindType.Normal, 3, 4), Buff(CardKindType.Star, 1, 3)]);
    }

    static void WritePlayer(TableText table, ComputerTeam team, int place, Dictionary<int, TreeLine> trees, Dictionary<int, int> skills)
    {
        var card = team.Places[place].Card;
        // Players on the bench and in the bullpen are developed less.
        bool regular = place < (int)PlayerLineupIndexType.SUB1 || place is >= (int)PlayerLineupIndexType.SP1 and < (int)PlayerLineupIndexType.LR or (int)PlayerLineupIndexType.CP;
        int level = regular ? team.Line.Level : Math.Max(1, team.Line.Level * 2 / 3), exp = 0;
        for (int l = 2; l <= level; l++) exp += GrowthTables.ExpOf(card.Kind, l);
        int gear = regular ? team.Line.Gear : team.Line.Gear - 1;
        table.Row(team.Line.No * 100 + place, card.Id, exp, string.Join('-', Nodes(trees[PlayerTables.Tree(card)], GrowthTables.PointsOf(level))), Math.Clamp((level + 9) / 10, 1, 5),
            Enumerable.Range(0, 5).Select(i => i < skills[(int)card.Kind] ? team.Line.Skills : 0), gear > 0 ? (card.IsPitcher ? 10 : 20) + gear : 0);
    }

    /// <summary>The nodes of a tree from the top down, as far as the points allow. Every node comes after those that lead to it.</summary>
    static IEnumerable<int> Nodes(TreeLine tree, int points)
    {
        for (int i = 0; i < tree.Nodes.Count && (points -= tree.Nodes[i].Points) >= 0; i++) yield return i + 1;
    }
}

/// <summary>A line of the source.</summary>
sealed class ComputerTeamLine : IKeyedRow
{
    const int TopLevel = 50;

    public int No, Club, Year, Level, Skills, Gear, Buffs;

    /// <summary>The best kind of cards that the team has.</summary>
    public CardKindType Best;

    /// <summary>True if the team has the best players of all clubs.</summary>
    public bool IsLeague;

    public int Key => No;

    public void Read(ref Cells cells)
    {
        No = cells.Int();
        Club = cells.Int();
        Year = cells.Int();
        var cards = cells.Text().Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (cards.Length == 0 || !Enum.TryParse(cards[0], true, out Best) || Best == CardKindType.None) throw cells.Fault("normal, star, mvp or legend belongs here");
        IsLeague = cards is [_, "league"];
        Level = cells.Int();
        if (Level is < 1 or > TopLevel) throw cells.Fault($"there is no level {Level}, 1 to {TopLevel} are valid");
        Skills = cells.Int();
        Gear = cells.Int();
        Buffs = cells.Int();
    }
}

/// <summary>A team with its 26 places filled.</summary>
sealed class ComputerTeam
{
    public readonly ComputerTeamLine Line;
    public readonly List<(Card Card, PlayerPosition Position)> Places = [];

    readonly List<Card> free;

    public ComputerTeam(ComputerTeamLine line, Squad squad)
    {
        Line = line;
        free = [.. squad.Cards.Where(card => card.Kind <= line.Best && (card.Year == line.Year || card.Kind == CardKindType.Legend) && (line.IsLeague || card.Player.Club == line.Club))
            .OrderByDescending(static card => card.Kind).ThenByDescending(static card => card.Season.Level).ThenBy(static card => card.Id)];
        var field = new Dictionary<Card, PlayerPosition>();
        for (var position = PlayerPosition.C; position <= PlayerPosition.RF; position++) field.Add(Take(position), position);
        // A second catcher stays in reserve. The best hitter of all others is the designated hitter.
        var reserve = Take(PlayerPosition.C);
        field.Add(Take(free.Where(static card => !card.IsPitcher).MaxBy(Bat)!), PlayerPosition.DH);
        foreach (var card in FirstRoster.Order([.. field.Keys])) Places.Add((card, field[card]));
        Add(reserve, PlayerPosition.BENCH);
        for (int i = 1; i < 5; i++) Add(Take(free.First(static card => !card.IsPitcher)), PlayerPosition.BENCH);
        for (int i = 0; i < 5; i++) Add(Take(PlayerPosition.SP), PlayerPosition.SP);
        // The best reliever pitches last before the closer.
        foreach (var card in Enumerable.Range(0, 6).Select(_ => Take(PlayerPosition.RP)).Reverse()) Add(card, PlayerPosition.RP);
        Add(Take(PlayerPosition.CP), PlayerPosition.CP);
    }

    void Add(Card card, PlayerPosition position) => Places.Add((card, position));

    static int Bat(Card card) => new Abilities(card).Stats[..4].Sum();

    Card Take(PlayerPosition position) => Take(free.First(card => card.Position == position));

    /// <summary>Takes a card, and removes all cards of the same player, since he can only play once.</summary>
    Card Take(Card card)
    {
        free.RemoveAll(other => other.Player.No == card.Player.No);
        return card;
    }
}
