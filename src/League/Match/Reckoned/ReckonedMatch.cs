using Ballclub.Platform.Base;
using static Ballclub.AISimulationDataType;

namespace Ballclub.Match;

/// <summary>What happened in a step of a reckoned match.</summary>
public enum ReckonedStep { Batter, Steal, Relief, Pinch, Inning, End }

/// <summary>
/// A runner on base, and the pitcher who is charged if he scores. If an error let the runner on base, the run isn't earned.
/// </summary>
public readonly record struct MatchRunner(int Place, int Pitcher, bool IsEarned)
{
    public static readonly MatchRunner None = new(-1, -1, false);
    public bool IsThere => Place >= 0;
}

/// <summary>The state of a match between two turns: enough to store it, to show it, and to continue it as a simulation or in 3D.</summary>
public sealed record MatchProgress(
    int Inning, InningType Half, int Outs, MatchRunner[] Bases, int Winner, int Loser, int Saver, bool WasRelief, SideProgress Away, SideProgress Home);

/// <summary>
/// A simulated match without a ball: the result of each plate appearance is drawn at random from the players' abilities. Between
/// two steps, the match can be stored, shown, or continued as a played match.
/// </summary>
public sealed partial class ReckonedMatch(MatchSide away, MatchSide home, ReckonedRates rates, ReliefRules relief, PinchRules pinch, Chance chance)
{
    /// <summary>A pitcher's stamina for each point of the stat, and how much of it a pitch costs.</summary>
    const float Stamina = 20, PitchCost = 9.4f;

    readonly MatchRunner[] bases = [MatchRunner.None, MatchRunner.None, MatchRunner.None];
    readonly PitchersOfRecord pitchers = new(away, home, relief.RunsOfLongRelief);
    bool wasChange, isOver;

    public MatchSide Away => away;
    public MatchSide Home => home;
    public int Inning { get; private set; } = 1;
    public InningType Half { get; private set; }
    public int Outs { get; private set; }
    /// <summary>The double plays of both teams since this object was created. No statistics contain them.</summary>
    public int DoublePlays { get; private set; }

    public MatchSide Attack => Half == InningType.Top ? away : home;
    public MatchSide Defence => Half == InningType.Top ? home : away;

    MatchCard Batter => Attack.Cards[Attack.Next];
    MatchCard Pitcher => Defence.Cards[Defence.Pitcher];
    int Runners => (bases[0].IsThere ? 1 : 0) | (bases[1].IsThere ? 2 : 0) | (bases[2].IsThere ? 4 : 0);

    /// <summary>True if score, inning and outs end the match. The last step only gives the pitchers their win, loss and save.</summary>
    public bool IsEnd => MatchLength.IsOver(Inning, Half, Outs, away.Runs, home.Runs);

    public MatchProgress Progress => new(Inning, Half, Outs, [.. bases], pitchers.Winner, pitchers.Loser, pitchers.Saver, wasChange, away.Progress, home.Progress);

    /// <summary>Continues from a stored state. Both teams must have been created from the same state.</summary>
    public void Restore(MatchProgress progress)
    {
        (Inning, Half, Outs, wasChange) = (progress.Inning, progress.Half, progress.Outs, progress.WasRelief);
        progress.Bases.CopyTo(bases, 0);
        pitchers.Restore(progress.Winner, progress.Loser, progress.Saver);
    }

    /// <summary>Plays one turn.</summary>
    public ReckonedStep Step()
    {
        if (isOver) return ReckonedStep.End;
        if (IsEnd)
        {
            End();
            return ReckonedStep.End;
        }
        if (Outs == 3) return ChangeSides();
        if (!wasChange && Relieve()) return ReckonedStep.Relief;
        if (!wasChange && Pinch()) return ReckonedStep.Pinch;
        wasChange = false;

        int hits = Attack.Hits;
        bool wasAhead = Attack.Runs > Defence.Runs, isSteal = Steal();
        if (!isSteal) Bat();
        if (!wasAhead && Attack.Runs > Defence.Runs) Attack.LeadHit = Attack.Hits > hits ? Named(HighlightType.FinalHit, Attack.Next) : default;
        if (!isSteal) Attack.Next = (Attack.Next + 1) % MatchSide.Order;
        pitchers.AfterTurn(Inning, Half);
        return isSteal ? ReckonedStep.Steal : ReckonedStep.Batter;
    }

    void End()
    {
        isOver = true;
        pitchers.End();
        if (away.Runs != home.Runs && (away.Runs > home.Runs ? away : home) is { LeadHit.Type: HighlightType.FinalHit } winner) winner.Highlights.Add(winner.LeadHit);
    }

    ReckonedStep ChangeSides()
    {
        Attack.Score(Inning, 0);
        if (Half == InningType.Bottom) Inning++;
        Half = Half == InningType.Top ? InningType.Bottom : InningType.Top;
        Outs = 0;
        bases.AsSpan().Fill(MatchRunner.None);
        return ReckonedStep.Inning;
    }

    bool Relieve()
    {
        var side = Defence;
        float used = Math.Min(1, side.UsedStamina / (Stamina * Math.Max(1, Pitcher[PlayerDetailStat.P_Stamina])));
        int next = relief.Choose(side, new ReliefMoment(Inning, Outs, 0, side.Runs - Attack.Runs, Runners, used), chance);
        if (next < 0) return false;
        side.Replace((byte)Inning, Half, side.Pitcher, next);
        pitchers.AfterRelief(side, Inning, Outs, int.PopCount(Runners));
        return wasChange = true;
    }

    bool Pinch()
    {
        int next = pinch.Choose(Attack, Pitcher, Inning, Half, Defence.Runs - Attack.Runs, chance);
        if (next < 0) return false;
        Attack.Replace((byte)Inning, Half, Attack.Next, next);
        return wasChange = true;
    }

    // --- Chances

    bool Happens(float chanceOf) => chance.Value < chanceOf;
    bool Happens(AISimulationDataType min, float gap) => Happens(rates.At(min, gap));
    float Sense(MatchRunner runner) => Attack.Cards[runner.Place][PlayerDetailStat.R_RunningSense];

    // --- Records

    void CountFaced(PitcherRecord.Type? what = null, int outs = 0)
    {
        Defence.Count(Defence.Pitcher, PitcherRecord.Type.OpponentBat);
        if (what is { } type) Defence.Count(Defence.Pitcher, type);
        if (outs > 0) GetOut(outs);
    }

    void GetOut(int outs = 1)
    {
        outs = Math.Min(outs, 3 - Outs);
        Outs += outs;
        if (outs > 0) Defence.Count(Defence.Pitcher, PitcherRecord.Type.Outs, outs);
    }

    void CountBat(BatterRecord.Type? what = null)
    {
        Attack.Count(Attack.Next, BatterRecord.Type.Bat);
        if (what is { } type) Attack.Count(Attack.Next, type);
    }

    void Score(MatchRunner runner, bool isBattedIn = true)
    {
        Attack.Score(Inning, 1);
        Attack.Count(runner.Place, BatterRecord.Type.Runs);
        if (runner.IsEarned) Defence.Count(runner.Pitcher, PitcherRecord.Type.ER);
        if (isBattedIn) Attack.Count(Attack.Next, BatterRecord.Type.RBI);
    }

    MatchHighlight Named(HighlightType type, int place) => new(type, (byte)Inning, Attack.Cards[place].Id);

    MatchRunner NewRunner(bool isEarned = true) => new(Attack.Next, Defence.Pitcher, isEarned);

    void ScoreFrom(int place, bool isBattedIn = true)
    {
        if (!bases[place].IsThere) return;
        Score(bases[place], isBattedIn);
        bases[place] = MatchRunner.None;
    }

    void Move(int from, int to) => (bases[to], bases[from]) = (bases[from], MatchRunner.None);

    // --- Steals

    /// <summary>The greatest lead with which anybody steals. Played matches have it in the table AISituation.</summary>
    public const int SafeLead = 4;

    /// <summary>
    /// Returns false if one more run changes nothing for the team at bat: because it is far ahead, or because it is behind by 6 runs in
    /// the third inning, or by 3 in the last. Then nobody steals.
    /// </summary>
    static bool IsWorthRisk(int inning, int lead) =>
        lead <= SafeLead && -lead < 3 + (MatchLength.Innings + 1 - Math.Min(inning, MatchLength.Innings)) / 2;

    bool Steal()
    {
        if (!IsWorthRisk(Inning, Attack.Runs - Defence.Runs)) return false;
        // Only one runner steals at a time, and only to a free base. While a runner stays on third base, that can only be second base.
        for (int from = 2; from >= 0; from--)
            if (bases[from].IsThere && (from == 2 || !bases[from + 1].IsThere) && Steal(from)) return true;
        return false;
    }

    bool Steal(int from)
    {
        var (tries, successes) = from switch
        {
            0 => (APM_STEAL_1BR_TRY_PER_MIN, APM_STEAL_1BR_SUC_PER_MIN),
            1 => (APM_STEAL_2BR_TRY_PER_MIN, APM_STEAL_2BR_SUC_PER_MIN),
            _ => (APM_STEAL_3BR_TRY_PER_MIN, APM_STEAL_3BR_SUC_PER_MIN),
        };
        var runner = bases[from];
        float gap = Defence.CatcherArm - Attack.Cards[runner.Place][PlayerDetailStat.R_StealSense];
        if (!Happens(tries, gap)) return false;
        Attack.Count(runner.Place, BatterRecord.Type.StealTry);
        Defence.Throw(1, PitchCost);
        if (!Happens(successes, gap))
        {
            bases[from] = MatchRunner.None;
            GetOut();
            return true;
        }
        Attack.Count(runner.Place, BatterRecord.Type.StealSuccess);
        Attack.Highlights.Add(Named(HighlightType.Steal, runner.Place));
        if (from < 2) Move(from, from + 1);
        else
        {
            bases[2] = MatchRunner.None;
            Score(runner, isBattedIn: false);
        }
        return true;
    }

    // --- A plate appearance

    void Bat()
    {
        MatchCard b = Batter, p = Pitcher;
        float contact = b[PlayerStat.B_Contact], power = b[PlayerStat.B_Power], control = p[PlayerDetailStat.P_Control], force = p[PlayerDetailStat.P_BallPower];

        if (Happens(APM_OUT_PER_MIN, contact * 0.7f + power * 0.3f - (control * 0.6f + force * 0.3f + p[PlayerDetailStat.P_Mental] * 0.1f))) Fail(contact, power, control, force);
        else if (Happens(APM_BB_PER_MIN, control - contact)) Walk(BatterRecord.Type.Balls, PitcherRecord.Type.Balls);
        else if (Happens(APM_HB_PER_MIN, 50 - control)) Walk(BatterRecord.Type.BallD, PitcherRecord.Type.BallD);
        else Hit(b, p, control, force);
    }

    void Throw(int least, int spread)
    {
        int pitches = least + chance.Range(0, spread + 1);
        Defence.Throw(pitches, pitches * PitchCost);
    }

    void Walk(BatterRecord.Type line, PitcherRecord.Type against)
    {
        if (line == BatterRecord.Type.Balls) Throw(4, 3);
        else Throw(1, 4);
        CountBat(line);
        CountFaced(against);
        Attack.Walks++;
        if (Runners == 7) ScoreFrom(2);
        if (bases[0].IsThere && bases[1].IsThere) Move(1, 2);
        if (bases[0].IsThere) Move(0, 1);
        bases[0] = NewRunner();
    }

    void Fail(float contact, float power, float control, float force)
    {
        if (Happens(APM_OUT_K_PER_MIN, contact - (control * 0.7f + force * 0.3f)))
        {
            Throw(3, 4);
            CountBat(BatterRecord.Type.StrikeOut);
            CountFaced(PitcherRecord.Type.PStrikeOut, outs: 1);
            return;
        }
        Throw(1, 5);
        bool isGrounder = Happens(APM_OUT_I_PER_MIN, contact * 0.3f + power * 0.7f - (control * 0.3f + force * 0.7f));
        // A game has about 18 balls on which an error is possible. The table has the errors of a whole game.
        if (Happens(rates.At(APM_ERROR_COUNT_MIN, Defence.InfieldHands - 50) * 100 / 18))
        {
            Defence.Errors++;
            Defence.Count(Fielder(isGrounder), BatterRecord.Type.BError);
            CountBat();
            CountFaced();
            Advance(1, mayTakeMore: false, NewRunner(isEarned: false));
        }
        else if (isGrounder) Grounder();
        else Fly();
    }

    int Fielder(bool isInfielder)
    {
        int start = chance.Range(0, MatchSide.Order);
        for (int i = 0; i < MatchSide.Order; i++)
        {
            int place = (start + i) % MatchSide.Order;
            var position = Defence.Cards[place].Position;
            if (isInfielder ? position is >= PlayerPosition.FB and <= PlayerPosition.SS : position is >= PlayerPosition.LF and <= PlayerPosition.RF) return place;
        }
        return start;
    }

    void Grounder()
    {
        CountBat();
        CountFaced();
        float defence = (Defence.InfieldHands + Defence.InfieldArms) / 2, speed = Batter[PlayerDetailStat.R_Speed];
        if (Outs < 2 && bases[0].IsThere)
        {
            if (Happens(APM_OUT_InD_PER_MIN, Sense(bases[0]) * 0.6f + speed * 0.4f - defence))
            {
                bases[0] = MatchRunner.None;
                DoublePlays++;
                GetOut(2);
                if (Outs == 3) return;
                if (bases[2].IsThere)
                {
                    // A run that scores on a double play isn't batted in.
                    Score(bases[2], isBattedIn: false);
                    bases[2] = MatchRunner.None;
                }
                if (bases[1].IsThere) Move(1, 2);
                return;
            }
            GetOut();
            ScoreFrom(2);
            if (bases[1].IsThere) Move(1, 2);
            Move(0, 1);
            return;
        }
        GetOut();
        if (Outs == 3) return;
        if (bases[2].IsThere && Goes(bases[2])) ScoreFrom(2);
        if (bases[1].IsThere && !bases[2].IsThere && Goes(bases[1])) Move(1, 2);

        bool Goes(MatchRunner runner) => Happens(APM_OUT_I_RUN_TRY_PER_MIN, defence - Sense(runner)) && Happens(APM_OUT_I_RUN_SUC_PER_MIN, defence - Sense(runner));
    }

    void Fly()
    {
        float defence = (Defence.OutfieldLegs + Defence.OutfieldArms) / 2;
        if (Outs < 2 && bases[2].IsThere && Happens(APM_OUT_O_HOME_TRY_PER_MIN, defence - Sense(bases[2])))
        {
            if (Happens(APM_OUT_O_HOME_SUC_PER_MIN, defence - Sense(bases[2])))
            {
                CountBat(BatterRecord.Type.SacrificeHit);
                CountFaced(PitcherRecord.Type.SacrificeHit, outs: 1);
                ScoreFrom(2);
                return;
            }
            bases[2] = MatchRunner.None;
            CountBat();
            CountFaced(outs: 2);
            return;
        }
        CountBat();
        CountFaced(outs: 1);
        if (Outs == 3 || !bases[1].IsThere || bases[2].IsThere || !Happens(APM_OUT_O_RUN_TRY_PER_MIN, defence - Sense(bases[1]))) return;
        if (Happens(APM_OUT_O_RUN_SUC_PER_MIN, defence - Sense(bases[1]))) Move(1, 2);
        else
        {
            bases[1] = MatchRunner.None;
            GetOut();
        }
    }

    void Hit(MatchCard b, MatchCard p, float control, float force)
    {
        Throw(1, 5);
        Attack.Hits++;
        Defence.Count(Defence.Pitcher, PitcherRecord.Type.PHit);
        float draw = chance.Value;
        if ((draw -= rates.At(APM_HIT_HR_PER_MIN, control * 0.2f + force * 0.8f - (b[PlayerDetailStat.B_Impact] * 0.9f + b[PlayerDetailStat.B_FollowSwing] * 0.1f))) < 0)
        {
            CountBat(BatterRecord.Type.Homerun);
            Attack.Highlights.Add(Named(HighlightType.HomeRun, Attack.Next));
            CountFaced(PitcherRecord.Type.PHomerun);
            for (int i = 2; i >= 0; i--) ScoreFrom(i);
            Score(NewRunner());
        }
        else if ((draw -= rates.At(APM_HIT_2B_PER_MIN, p[PlayerDetailStat.P_Mental] * 0.2f + force * 0.4f + control * 0.4f
            - (b[PlayerDetailStat.B_Impact] * 0.4f + b[PlayerDetailStat.B_BatControl] * 0.4f + b[PlayerDetailStat.R_RunningSense] * 0.2f))) < 0) Reach(2, BatterRecord.Type.Hit2);
        else if (draw < rates.At(APM_HIT_3B_PER_MIN, Defence.OutfieldLegs * 0.4f + Defence.OutfieldArms * 0.6f
            - (b[PlayerDetailStat.R_Speed] * 0.3f + b[PlayerDetailStat.B_BatControl] * 0.3f + b[PlayerDetailStat.R_RunningSense] * 0.4f))) Reach(3, BatterRecord.Type.Hit3);
        else Reach(1, BatterRecord.Type.Hit1);
    }

    void Reach(int to, BatterRecord.Type line)
    {
        CountBat(line);
        CountFaced();
        if (to > 1) Attack.Highlights.Add(Named(to == 2 ? HighlightType.Hit2 : HighlightType.Hit3, Attack.Next));
        Advance(to, mayTakeMore: true, NewRunner());
    }

    /// <summary>All runners advance as many bases as the batter. Each may try for one base more.</summary>
    void Advance(int by, bool mayTakeMore, MatchRunner batter)
    {
        for (int from = 2; from >= 0; from--)
        {
            if (!bases[from].IsThere) continue;
            // The winning run ends the match, so the men behind it only move up to the next base.
            if (IsEnd) (by, mayTakeMore) = (1, false);
            int to = from + by;
            if (to < 3 && mayTakeMore && Outs < 3 && (to == 2 || !bases[to + 1].IsThere) && Happens(APM_HIT_PLUSBASE_TRY_PER_MIN, Lead(bases[from])))
            {
                if (!Happens(APM_HIT_PLUSBASE_SUC_PER_MIN, Lead(bases[from])))
                {
                    bases[from] = MatchRunner.None;
                    GetOut();
                    continue;
                }
                to++;
            }
            // With two outs already made, the half-inning would have ended without the error. So nobody has batted this run in.
            if (to > 2) ScoreFrom(from, batter.IsEarned || Outs < 2);
            else Move(from, to);
        }
        bases[by - 1] = batter;

        float Lead(MatchRunner runner) => Attack.Cards[runner.Place][PlayerDetailStat.R_Speed] * 0.4f + Sense(runner) * 0.6f - (Defence.OutfieldArms * 0.6f + Defence.InfieldHands * 0.4f);
    }
}
