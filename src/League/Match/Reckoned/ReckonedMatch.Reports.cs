namespace Ballclub.Match;

// A match that a client plays and reports turn by turn. Its score and statistics end up here as if it had been simulated. So it
// can be stored, continued as a simulation, or end like any other match.
public sealed partial class ReckonedMatch
{
    /// <summary>Cards of the pitchers of record; 0 while there is none.</summary>
    public int Winner => CardOf(pitchers.Leader, pitchers.Winner);
    public int Loser => CardOf(pitchers.Leader == away ? home : away, pitchers.Loser);
    public int Saver => CardOf(pitchers.Leader, pitchers.Saver);

    /// <summary>Returns the card of the team's pitcher who got the win or the loss; after a draw, the starting pitcher.</summary>
    public int PitcherFor(MatchSide side) =>
        Math.Sign(side.Runs - (side == home ? away : home).Runs) switch { > 0 => Winner, < 0 => Loser, _ => 0 } is > 0 and var decided ? decided : side.Cards[side.Staff[0]].Id;

    static int CardOf(IPitchingStaff? side, int place) => side is MatchSide team && place >= 0 ? team.Cards[place].Id : 0;

    /// <summary>Returns the runner on a base; 0 is first base. If an error let him on base, no pitcher is charged with his run.</summary>
    public BaseRunner RunnerAt(int number) =>
        bases[number] is { IsThere: true } runner ? new BaseRunner(Attack.Cards[runner.Place].Id, runner.IsEarned ? Defence.Cards[runner.Pitcher].Id : 0) : default;

    /// <summary>
    /// Applies a turn that the client reports. Wins, losses and saves are worked out here, since the client's are one turn behind.
    /// </summary>
    /// <returns>True if the turn has ended a plate appearance.</returns>
    public bool Take(MatchTurn turn)
    {
        if (isOver) return false;
        var (attack, defence) = (Attack, Defence);
        bool wasAhead = attack.Runs > defence.Runs;
        int hits = attack.Hits, batter = Math.Min((int)turn.State.Batter, MatchSide.Order - 1);
        bool hasBatted = (Half == InningType.Top ? turn.Away : turn.Home).Exists(entry => entry.Card == attack.Cards[batter].Id && entry.Type == (byte)BatterRecord.Type.Bat);
        Take(away, turn.Away);
        Take(home, turn.Home);

        int more = turn.State.Runs - (Inning <= attack.Innings.Count ? attack.Innings[Inning - 1] : 0);
        if (more != 0) attack.Score(Inning, more);
        attack.Next = hasBatted ? (batter + 1) % MatchSide.Order : batter;
        defence.SetPitches(turn.State.PitchCount, turn.State.PitchCount * PitchCost);
        Outs = Math.Min((int)turn.State.Outs, 3);
        (bases[0], bases[1], bases[2]) = (RunnerOf(turn.First), RunnerOf(turn.Second), RunnerOf(turn.Third));
        wasChange = false;
        if (!wasAhead && attack.Runs > defence.Runs) attack.LeadHit = attack.Hits > hits ? Named(HighlightType.FinalHit, batter) : default;
        pitchers.AfterTurn(Inning, Half);
        return hasBatted;
    }

    MatchRunner RunnerOf(BaseRunner runner)
    {
        int place = runner.Card > 0 ? Attack.PlaceOf(runner.Card) : -1, pitcher = Defence.PlaceOf(runner.Pitcher);
        return place < 0 ? MatchRunner.None : pitcher < 0 ? new MatchRunner(place, Defence.Pitcher, false) : new MatchRunner(place, pitcher, true);
    }

    void Take(MatchSide side, List<RecordEntry> entries)
    {
        foreach (var entry in entries)
        {
            if (side.PlaceOf(entry.Card) is not (>= 0 and var place)) continue;
            if (place >= MatchSide.FirstPitcher) TakePitching(side, place, (PitcherRecord.Type)entry.Type, entry.Value);
            else TakeBatting(side, place, (BatterRecord.Type)entry.Type, entry.Value);
        }
    }

    static void TakePitching(MatchSide side, int place, PitcherRecord.Type type, int value)
    {
        // The other types are wins, saves and so on, which PitchersOfRecord decides.
        if (type is not (PitcherRecord.Type.Outs or >= PitcherRecord.Type.OpponentBat and <= PitcherRecord.Type.BallD or PitcherRecord.Type.PError)) return;
        side.Count(place, type, value);
        if (type == PitcherRecord.Type.PError) side.Errors += value;
    }

    void TakeBatting(MatchSide side, int place, BatterRecord.Type type, int value)
    {
        if (type is BatterRecord.Type.Game or >= BatterRecord.Type.RecordMax) return;
        side.Count(place, type, value);
        switch (type)
        {
            case BatterRecord.Type.Hit1: side.Hits += value; break;
            case BatterRecord.Type.Hit2 or BatterRecord.Type.Hit3 or BatterRecord.Type.Homerun:
                side.Hits += value;
                side.Highlights.Add(NamedIn(side, type switch { BatterRecord.Type.Hit2 => HighlightType.Hit2, BatterRecord.Type.Hit3 => HighlightType.Hit3, _ => HighlightType.HomeRun }, place));
                break;
            case BatterRecord.Type.Balls or BatterRecord.Type.BallD: side.Walks += value; break;
            case BatterRecord.Type.BError: side.Errors += value; break;
            case BatterRecord.Type.StealSuccess: side.Highlights.Add(NamedIn(side, HighlightType.Steal, place)); break;
        }
    }

    MatchHighlight NamedIn(MatchSide side, HighlightType type, int place) => new(type, (byte)Inning, side.Cards[place].Id);

    /// <summary>Starts the next half-inning when the client asks for it. Returns false if the current one isn't over.</summary>
    public bool TakeInning()
    {
        if (isOver || Outs < 3 || IsEnd) return false;
        ChangeSides();
        return true;
    }

    /// <summary>Makes a substitution for a player. Returns false if the rules forbid it.</summary>
    public bool TakeChange(FieldType side, int outCard, int inCard)
    {
        var team = side == FieldType.Home ? home : away;
        int staff = team.Staff.Count;
        if (isOver || !team.Change((byte)Inning, Half, outCard, inCard)) return false;
        if (team.Staff.Count > staff) pitchers.AfterRelief(team, Inning, Outs, int.PopCount(Runners));
        return true;
    }

    /// <summary>Ends the match when the client says that it is over. Returns false if it can't be.</summary>
    public bool TakeEnd()
    {
        if (isOver || !IsEnd) return false;
        End();
        return true;
    }
}
