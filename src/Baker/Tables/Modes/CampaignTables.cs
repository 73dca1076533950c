using Ballclub.Campaign;

namespace Ballclub.Baker;

/// <summary>
/// The stages of the campaign, from a line for each: goal, moment of the game, and rewards that grow from stage to stage.
/// </summary>
sealed class CampaignTables() : TableRecipe("stages")
{
    /// <summary>The goal that counts strikeouts.</summary>
    const int StrikeOuts = 9;

    /// <summary>The first stage, in which a coach explains the game.</summary>
    const int FirstStage = 1001;

    const int PlayerStep = 4, Gold = 901, Rubies = 1001, TeamExperience = 10301;

    /// <summary>What each stage of a chapter gives beside its basic reward. The fourth one brings a player.</summary>
    static readonly (int Item, int Count)[] extras = [(Rubies, 10), (301, 2), (Gold, 2000), default, (Rubies, 15), (501, 1), (TeamExperience, 100), (201, 1)];

    /// <summary>The card that each chapter gives: a player of the club that is the opponent there.</summary>
    static readonly int[] players = [20211203, 20212203, 20213203, 20214301, 20215301, 20211301];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source)
    {
        var stages = new Lazy<SourceRows<StageLine>>(() => source.Read<StageLine>("stages"));
        Action<TableText> Each(Action<TableText, StageLine> write) => table =>
        {
            foreach (var stage in stages.Value) write(table, stage);
        };
        return new()
        {
            ["CampaignStage"] = Each(static (table, stage) => table.Row(stage.Id, stage.Chapter, stage.Step, 3600000 + stage.Id, stage.Goal, stage.Seconds,
                stage.First, stage.Second, $"stage_{stage.Rule.ToString().ToLowerInvariant()}", (int)(stage.Id == FirstStage ? ModeType.Tutorial : (ModeType)stage.Rule + 1), Math.Min(4, 1 + stage.Chapter / 2))),
            ["CampaignStageSetting"] = Each(WriteSetting),
            ["CampaignStageReward"] = Each(WriteReward),
        };
    }

    static void WriteSetting(TableText table, StageLine stage)
    {
        // Practice goes on after three outs. It needs no count, unless the goal is a number of strikeouts.
        var count = stage.Rule == PlayRule.Play ? BallCountRule.Normal : stage.Goal == StrikeOuts ? BallCountRule.ClearOutCount : BallCountRule.ClearAllCount;
        int computer = 20000 + stage.Chapter * 1000 + stage.Opponent * 100 + 3;
        bool batting = stage.IsHome == stage.IsBottom;
        int mine = batting ? stage.Batter : 0, theirs = batting ? 0 : stage.Batter;
        // The rotation at the start, relievers later, the closer at the end.
        int pitcher = (int)(stage.Inning switch { <= 5 => PlayerLineupIndexType.SP1 + stage.Step % 5, <= 7 => PlayerLineupIndexType.MR1, 8 => PlayerLineupIndexType.SU, _ => PlayerLineupIndexType.CP });
        table.Row(stage.Id, stage.IsHome ? -1 : computer, stage.IsHome ? computer : -1, stage.Rule, count, stage.Balls, stage.Strikes, stage.Outs, stage.Runners,
            stage.IsHome ? stage.Mine : stage.Theirs, stage.IsHome ? stage.Theirs : stage.Mine, stage.IsHome, stage.Inning, stage.IsBottom,
            stage.IsHome ? mine : theirs, pitcher, stage.IsHome ? theirs : mine, pitcher);
    }

    static void WriteReward(TableText table, StageLine stage)
    {
        int far = (stage.Chapter - 1) * 8 + stage.Step, better = (stage.Chapter - 1) / 2;
        int[] items = stage.Step % 2 == 0 ? [601 + far % 7, 2 + stage.Chapter, 301 + better, 1] : [601 + far % 7, 1 + stage.Chapter, 0, 0];
        var (item, count) = extras[stage.Step - 1];
        // In later chapters there is more money, and other items are replaced by better ones.
        (item, count) = item is Gold or Rubies or TeamExperience ? (item, count * stage.Chapter) : (item + better, count);
        if (stage.Step == PlayerStep) (item, count) = (players[stage.Chapter - 1], 1);
        table.Row(stage.Id, MoneyType.Gold, 500 + 250 * far, 20 + 5 * far, items, new int[4],
            stage.Step == PlayerStep ? CampaignStageRewardData.RewardType.Player : CampaignStageRewardData.RewardType.Item, item, count);
    }
}

/// <summary>A stage as the source has it.</summary>
sealed class StageLine : IKeyedRow
{
    public int Id, Goal, First, Second, Seconds, Opponent, Inning, Mine, Theirs, Balls, Strikes, Outs, Batter;
    public PlayRule Rule;
    public bool IsHome, IsBottom;

    /// <summary>The runners on first, second and third base, by their place in the batting order; 0 for an empty base.</summary>
    public readonly int[] Runners = new int[3];

    public int Chapter => Id / 1000;
    public int Step => Id % 1000;

    public int Key => Id;

    public void Read(ref Cells cells)
    {
        Id = cells.Int();
        if (!Enum.TryParse(cells.Text().Trim(), true, out Rule)) throw cells.Fault("play, batter or pitcher belongs here");
        Goal = cells.Int();
        First = cells.Int();
        Second = cells.Int();
        Seconds = cells.Int();
        Opponent = cells.Int();
        IsHome = cells.Text().Trim() switch { "home" => true, "away" => false, _ => throw cells.Fault("home or away belongs here") };
        var half = cells.Text().Trim();
        IsBottom = half is ['b', ..];
        if (half is not ['t' or 'b', ..] || !int.TryParse(half[1..], out Inning)) throw cells.Fault("a half inning such as t7 or b9 belongs here");
        (Mine, Theirs) = (cells.Int(), cells.Int());
        var count = cells.Text().Trim();
        // A spreadsheet makes 012 a 12.
        if (count.Length is 0 or > 3 || !int.TryParse(count, out int digits)) throw cells.Fault("balls, strikes and outs such as 320 belong here");
        (Balls, Strikes, Outs) = (digits / 100, digits / 10 % 10, digits % 10);
        var bases = cells.Text().Trim();
        if (bases != "-" && bases.AsSpan().ContainsAnyExcept("123")) throw cells.Fault("the bases that are taken, such as 13, or - belong here");
        Batter = cells.Int();
        // The players who batted before him are on base; the last of them is on the lowest occupied base. 0 means an empty base.
        int runner = Batter;
        for (int i = 0; i < 3; i++)
        {
            if (!bases.Contains((char)('1' + i))) continue;
            do runner = (runner + 8) % 9;
            while (runner == 0);
            Runners[i] = runner;
        }
    }
}
