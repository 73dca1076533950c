/*
 * Gathers baseball statistics as named sums and lists of measured values. Look follows the game
 * state: ThrowStart stores the situation before a pitch, Hit the start of the play, and TurnEnd
 * counts the pitch with everything that came of it. AddBooks then adds the records of the finished
 * match, and Add merges the tally of another process. Figures and Write find the sums again by
 * their names, so a name has to be spelled alike where it is counted and where it is read.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Vell.Mechanism;
using Bat = Ballclub.BatterRecord.Type;
using Pitch = Ballclub.PitcherRecord.Type;

namespace Ballclub.Tools;

/// <summary>
/// Counts what happens in whole matches: watches them pitch by pitch, and reads their records at the end. The counts of several
/// processes can be added up.
/// </summary>
sealed class GameTally
{
    /// <summary>
    /// The first two are limits of LHValue, the launch angle. Kmh turns metres a second into km/h,
    /// so 40 becomes 144. RoutineWay limits how far a fielder moves to a routine ball.
    /// </summary>
    const float GrounderBelow = 10, LinerBelow = 25, Kmh = 3.6f, RoutineWay = 6;
    /// <summary>
    /// AddPitch picks a kind by its index, and the words are also names of sums, so order and
    /// spelling matter.
    /// </summary>
    static readonly string[] kinds = ["grounder", "liner", "fly"];

    /// <summary>Sums by name, and measured values for the distributions.</summary>
    public Dictionary<string, double> Sums { get; init; } = [];
    /// <summary>
    /// The single values are kept because percentiles of several processes can't be merged from
    /// their results.
    /// </summary>
    public Dictionary<string, List<float>> Spreads { get; init; } = [];

    /// <summary>
    /// The state at the last call, by which Look notices a change.
    /// </summary>
    GameStateType state;
    /// <summary>
    /// Outs before the pitch; the current count minus this gives the outs made in the play.
    /// </summary>
    int outs;
    float playBegan, speed;
    /// <summary>
    /// The first two describe the bases before the pitch. isBatterOut is set once the batter's out
    /// has been looked at, so that he is measured only once.
    /// </summary>
    bool isFirstTaken, isRunner, isBatterOut;

    void Count(string name, double by = 1) => Sums[name] = Sums.GetValueOrDefault(name) + by;

    void Note(string name, float value)
    {
        if (!Spreads.TryGetValue(name, out var list)) Spreads[name] = list = [];
        list.Add(value);
    }

    // --- Watching

    public void Look(GameManager match)
    {
        var now = match.GetGameState();
        // Stands before the check for a change, because the out can come at any tick of this
        // state.
        if (now == GameStateType.Control) LookAtFirst(match);
        if (now == state) return;
        state = now;
        // Hit stores the time and the velocity of the first bounce item, or 0 without ball
        // physics. AddPitch needs both at the end of the turn.
        if (now == GameStateType.ThrowStart) BeforePitch(match);
        else if (now == GameStateType.Hit) (playBegan, speed) = ((float)Platform.Flow.Time.Now, match.ballMgr.ballPhysics?.GetBallBounceItem(0).Velocity ?? 0);
        if (now != GameStateType.TurnEnd) return;
        // Turns with another holdBase aren't counted as pitches.
        if (match.gameInfo.holdBase == BaseType.Max) AddPitch(match);
    }

    /// <summary>
    /// Has to run before the pitch, since the play changes the outs and the runners. Runner 0 is
    /// the batter, 1 to 3 are those on base.
    /// </summary>
    void BeforePitch(GameManager match)
    {
        (outs, isBatterOut, isFirstTaken) = (match.gameInfo.outCount, false, Engine.OFFENSE_MANAGER.GetRunner(1) != null);
        isRunner = isFirstTaken || Engine.OFFENSE_MANAGER.GetRunner(2) != null || Engine.OFFENSE_MANAGER.GetRunner(3) != null;
    }

    /// <summary>Measures how much longer the batter would have needed when he is put out at first base.</summary>
    void LookAtFirst(GameManager match)
    {
        if (isBatterOut || Engine.OFFENSE_MANAGER.GetRunner(0) is not { isOut: true } batter) return;
        isBatterOut = true;
        // A caught fly or a batter who already had a base says nothing about a throw to first.
        if (match.gameInfo.hitResult == HitResult.FlyOut || batter.currentBase != MBaseType.None) return;
        // Distance left divided by his speed: 3 m at 6 m/s are 0.5 s.
        float spare = Vector3.Distance(batter.GetFootStepPos(), Utility.GetBasePos(MBaseType.Base1)) / AIFunc.CalcRunnerSpeed(batter);
        // When the play has already brought another out, the value goes into a list of its own, as
        // the ball took a longer way to first.
        Note(match.gameInfo.outCount - outs > 1 ? "to spare at first, second out s" : "to spare at first s", spare);
        if (IsRoutine(match)) Note("to spare at first, routine s", spare);
    }

    /// <summary>True for a grounder near an infielder when only the batter can be put out.</summary>
    bool IsRoutine(GameManager match) =>
        match.gameInfo.LHValue < GrounderBelow && (outs == 2 || !isRunner) && Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER is
        {
            // Relies on the order of the positions from first base to shortstop; the pitcher and
            // the catcher are left out.
            SetupDone: true, IsFly: false, CatchPlayer.DefenseRole: >= E_PLAYER_POSITION.ePP_1B and <= E_PLAYER_POSITION.ePP_SS
        } plan && Vector3.Distance(plan.StartPos, plan.CatchPos) < RoutineWay;

    /// <summary>Counts who had the ball, what went wrong, and how far the batter got.</summary>
    void AddPlay(GameManager match, string kind)
    {
        var plan = Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER;
        if (Engine.OFFENSE_MANAGER.GetRunner(0) is not { } batter) return;
        int errors = 0;
        foreach (var man in Engine.DEFENSE_MANAGER.DefensePlayer)
            if (man != null) errors += Engine.DEFENSE_MANAGER.ERROR_JUDGE_MANAGER.ErrorsOf(man);
        // The errors of all fielders go under one name, which depends only on whether the plan has
        // a fumble.
        if (errors > 0)
            Count($"error: {(plan.IsFumble ? "fumble" : "throw")}", errors);
        bool isHomer = match.gameInfo.hitResult == HitResult.Homerun;
        // The pitcher and the catcher must be tested before the comparison with shortstop, which
        // would otherwise take them as infielders.
        string who = isHomer ? "over the fence" : plan.CatchPlayer is not { } fielder ? "nobody" : fielder.DefenseRole switch
        {
            E_PLAYER_POSITION.ePP_P => "pitcher",
            E_PLAYER_POSITION.ePP_C => "catcher",
            <= E_PLAYER_POSITION.ePP_SS => "infield",
            _ => "outfield",
        };
        // The first match wins: a batter who reaches second base after an error counts as "error",
        // not as "double".
        string end = isHomer ? "home run" : batter.isOut ? "out" : errors > 0 ? "error" : batter.currentBase switch { MBaseType.None => "other out", MBaseType.Base1 => "single", MBaseType.Base2 => "double", _ => "triple" };
        // The padding lines up the columns in the output, and the colon with a blank makes Write
        // list the name.
        Count($"play: {kind,-8} {who,-14} {end}");
        if (IsRoutine(match))
        {
            Count("routine grounders");
            if (batter.isOut) Count("routine outs");
        }
        // The time is that of the catch plan. Line drives and balls to the outfield that aren't
        // caught in the air are left out.
        if (!isHomer && plan.IsFly) Note($"caught in the air after s, {who}", plan.Time);
        else if (who == "infield" && kind == "grounder") Note("grounder to an infielder s", plan.Time);
        // A chance needs a runner on first, fewer than two outs before the pitch, and a grounder
        // that doesn't go to an outfielder.
        if (!isFirstTaken || outs > 1 || kind != "grounder" || who == "outfield") return;
        Count("chances of a double play");
        if (match.gameInfo.outCount - outs > 1) Count("used chances");
    }

    void AddPitch(GameManager match)
    {
        var info = match.gameInfo;
        // Intentional walks would distort the shares of strikes and swings.
        if (info.isIBB) return;
        // Judged by where the pitch passes, not by its result. A swing at a ball outside therefore
        // counts in "swings out" and "strikes", but not in "in zone".
        bool isStrike = GameUtil.IsStrike(match.ballMgr.splineZeroPos), isContact = info.isHit;
        Count("pitches");
        if (isStrike) Count("in zone");
        if (info.isSwing) Count(isStrike ? "swings in" : "swings out");
        if (info.isSwing || info.hitResult is HitResult.Strike or HitResult.StrikeOut) Count("strikes");
        if (!isContact) return;
        Count("contacts");
        // A foul ends here and never enters the balls in play, even when it is caught.
        if (info.isFoul)
        {
            Count("fouls");
            if (info.hitResult == HitResult.FlyOut) Count($"play: {"foul",-8} {"caught",-14} out");
            return;
        }
        // An angle of 9.9 is a grounder, 10 a liner and 25 a fly.
        string kind = kinds[info.LHValue < GrounderBelow ? 0 : info.LHValue < LinerBelow ? 1 : 2];
        Count(kind);
        if (Engine.OFFENSE_MANAGER.GetRunner(0) is { isOut: true }) Count($"{kind} out");
        // Counts two outs on any ball in play, while "used chances" in AddPlay needs the situation
        // for a double play.
        if (info.outCount - outs >= 2) Count("double plays");
        AddThrownOut(info.hitResult == HitResult.FlyOut);
        AddPlay(match, kind);
        Note("launch angle", info.LHValue);
        Note("exit speed km/h", speed * Kmh);
        // Left-handed batters are mirrored, so that the sign means the same side relative to the
        // batter for both.
        Note("spray", match.attackTeam.curBatter is { isLeftHand: true } ? -info.LRValue : info.LRValue);
        Note("carry m", info.impactDistance);
        Note("length of plays s", (float)Platform.Flow.Time.Now - playBegan);
        if (info.hitResult == HitResult.Homerun) Note("home runs m", info.impactDistance);
    }

    /// <summary>Counts runners who are put out by an outfielder's throw, with or without a relay.</summary>
    void AddThrownOut(bool isFlyOut)
    {
        if (Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPlayer is not { isInfielder: false }) return;
        // On a fly out, the batter is out by the catch and not by a throw, so the count begins
        // with the runner from first.
        for (int i = isFlyOut ? 1 : 0; i < 4; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: true } runner) Count($"thrown out from the outfield: {runner.targetBase}");
    }

    /// <summary>Adds the records of a match when it is over.</summary>
    public void AddBooks(GameManager match)
    {
        var score = match.gameInfo.gameScore;
        var (away, home) = (score.awayRecord.runs, score.homeRecord.runs);
        Count("scored| away", away);
        Count("scored| home", home);
        // A tie counts half: five wins and two ties in ten matches give 60 %.
        Count("won| away", away > home ? 1 : away == home ? 0.5 : 0);
        foreach (var (side, team, total) in new[] { (match.gameRecorder.awayTeam, match.awayTeam, score.awayRecord), (match.gameRecorder.homeTeam, match.homeTeam, score.homeRecord) })
        {
            // Each match adds two sides. Most figures are divided by this, so they are per club
            // and match.
            Count("sides");
            Count("runs", total.runs);
            Count("errors", total.errors);
            foreach (var player in side.playerRecorders)
            {
                var line = player.batterRecord;
                Count("hits", line.HIT);
                Count("at bats", line.AB);
                if (line.AB > 0) Rate("batters rated", team.FindBatter(player.cardTID), line.HIT, line.AB);
                // Takes the types before BError in the order of the enum. Figures reads some of
                // them by name, and a name that doesn't match would give 0 there.
                foreach (var type in Enum.GetValues<Bat>().Where(static type => type < Bat.BError)) Count($"Bat.{type}", line.GetRecord(type));
                // Only a positive order counts as having pitched, and order 1 is the starter.
                if (player.pitcherOrder <= 0) continue;
                Count("pitchers");
                if (player.pitcherOrder != 1) continue;
                Count("starter outs", player.pitcherRecord.GetRecord(Pitch.Outs));
                // Nine innings have 27 outs, so part divided by whole is the earned run average: 3
                // runs in 18 outs give 81 / 18 = 4.5.
                Rate("starters rated", team.FindPitcher(player.cardTID), player.pitcherRecord.GetRecord(Pitch.ER) * 27, player.pitcherRecord.GetRecord(Pitch.Outs));
                Count("starter pitches", team.FindPitcher(player.cardTID)?.pitchCount ?? 0);
            }
        }
    }

    /// <summary>Counts what players of about the same rating do, as a part of a whole, such as hits of at bats.</summary>
    void Rate(string who, Player? player, double part, double whole)
    {
        if (player == null) return;
        const int band = 5;
        // Integer division rounds down to the band, so that a rating of 83 goes to 80.
        string name = $"{who} {player.gameOverall / band * band}";
        // Both parts are stored instead of their quotient, so that tallies can be added. Write
        // looks for "| whole" and exchanges the ending for "part".
        Count($"{name}| part", part);
        Count($"{name}| whole", whole);
    }

    public void Add(GameTally other)
    {
        foreach (var (name, sum) in other.Sums) Count(name, sum);
        // A list under a new name is taken over, not copied, so later additions also change the
        // list of the other tally.
        foreach (var (name, list) in other.Spreads)
            if (!Spreads.TryAdd(name, list)) Spreads[name].AddRange(list);
    }

    // --- Results

    /// <summary>All figures with their names, their values and the range in which they are in real leagues.</summary>
    public IEnumerable<(string Name, double Value, double Least, double Most)> Figures()
    {
        double sides = Of("sides"), atBats = Of("at bats"), hits = Of("hits"), walks = Of("Bat.Balls") + Of("Bat.BallD"), bats = Of("Bat.Bat");
        // Hits already count one base each, so a double adds one, a triple two and a home run
        // three. A single and a home run make 2 + 3 = 5 bases.
        double bases = hits + Of("Bat.Hit2") + 2 * Of("Bat.Hit3") + 3 * Of("Bat.Homerun"), inPlay = kinds.Sum(Of), swings = Of("swings in") + Of("swings out");
        yield return ("runs", Of("runs") / sides, 4, 5);
        yield return ("hits", hits / sides, 8, 9.2);
        yield return ("doubles", Of("Bat.Hit2") / sides, 1.5, 1.8);
        yield return ("triples", Of("Bat.Hit3") / sides, 0.1, 0.2);
        yield return ("home runs", Of("Bat.Homerun") / sides, 0.9, 1.3);
        yield return ("walks", Of("Bat.Balls") / sides, 2.9, 3.6);
        yield return ("hit batters", Of("Bat.BallD") / sides, 0.3, 0.5);
        yield return ("strikeouts", Of("Bat.StrikeOut") / sides, 7, 8.8);
        yield return ("errors", Of("errors") / sides, 0.5, 0.8);
        yield return ("double plays", Of("double plays") / sides, 0.7, 1);
        yield return ("steals", Of("Bat.StealSuccess") / sides, 0.5, 0.9);
        yield return ("% steals that succeed", Percent("Bat.StealSuccess", "Bat.StealTry"), 70, 80);
        yield return ("pitchers used", Of("pitchers") / sides, 3.8, 4.6);
        yield return ("innings of the starter", Of("starter outs") / 3 / sides, 5, 6);
        yield return ("pitches of the starter", Of("starter pitches") / sides, 80, 100);
        yield return ("pitches a plate appearance", Of("pitches") / bats, 3.8, 4);
        yield return ("plate appearances", bats / sides, 37, 39);
        yield return ("% strikes of all pitches", Percent("strikes", "pitches"), 62, 66);
        yield return ("% swings in the zone", Percent("swings in", "in zone"), 64, 70);
        // The pitches outside are all pitches less those in the zone.
        yield return ("% swings outside", 100 * Of("swings out") / (Of("pitches") - Of("in zone")), 27, 33);
        yield return ("% contact per swing", 100 * Of("contacts") / swings, 74, 80);
        yield return ("% fouls of all pitches", Percent("fouls", "pitches"), 16, 19);
        yield return ("average", hits / atBats, 0.24, 0.265);
        yield return ("on base", (hits + walks) / bats, 0.31, 0.335);
        yield return ("slugging", bases / atBats, 0.385, 0.43);
        // Home runs leave both numbers, since no fielder could reach them.
        yield return ("balls in play that are hits", (hits - Of("Bat.Homerun")) / (inPlay - Of("Bat.Homerun")), 0.285, 0.305);
        yield return ("% grounders", 100 * Of("grounder") / inPlay, 42, 46);
        yield return ("% flies", 100 * Of("fly") / inPlay, 32, 38);
        yield return ("% liners", 100 * Of("liner") / inPlay, 19, 24);
        yield return ("metres a home run", Spreads.GetValueOrDefault("home runs m")?.Average() ?? 0, 120, 124);
    }

    /// <summary>
    /// A name that was never counted gives 0.
    /// </summary>
    double Of(string name) => Sums.GetValueOrDefault(name);
    /// <summary>
    /// The whole is taken as at least 1, so nothing of nothing is 0 % and not NaN.
    /// </summary>
    double Percent(string part, string whole) => 100 * Of(part) / Math.Max(1, Of(whole));

    public void Write(TextWriter to)
    {
        int inside = 0, all = 0;
        var lines = new List<string>();
        foreach (var (name, value, least, most) in Figures())
        {
            // Both limits belong to the range. NaN, as from a division of zero by zero, fails the
            // comparison and is "out".
            bool isOk = least <= value && value <= most;
            all++;
            if (isOk) inside++;
            lines.Add($"{name,-28}{value,9:0.000}{least,8:0.###}{most,8:0.###}  {(isOk ? "ok" : "out")}");
        }
        foreach (var line in lines) to.WriteLine(line);
        to.WriteLine($"\n{"",-28}{"5 %",9}{"25 %",8}{"half",8}{"75 %",8}{"95 %",8}");
        foreach (var (name, list) in Spreads.OrderBy(static spread => spread.Key))
        {
            // At picks by index and needs the order; this sorts the stored list itself.
            list.Sort();
            to.WriteLine($"{name,-28}{At(0.05f),9:f1}{At(0.25f),8:f1}{At(0.5f),8:f1}{At(0.75f),8:f1}{At(0.95f),8:f1}");

            // Rounds the index down without interpolation: of 20 values, the share 0.25 gives 4.75
            // and so the fifth smallest.
            float At(float share) => list[(int)(share * (list.Count - 1))];
        }
        to.WriteLine($"\nbatters out on balls in play: {string.Join(", ", kinds.Select(kind => $"{kind} {Percent($"{kind} out", kind):f0} %"))}");
        to.WriteLine($"routine grounders: {Of("routine grounders") / Of("sides"):f2} a game, {Percent("routine outs", "routine grounders"):f0} % outs");
        to.WriteLine($"double plays of {Of("chances of a double play") / Of("sides"):f2} chances: {Percent("used chances", "chances of a double play"):f0} %");
        // The colon with a blank picks out the plays, errors and outs from the outfield. As the
        // divisor is "sides", "a game" is per club.
        foreach (var (name, sum) in Sums.Where(static sum => sum.Key.Contains(": ", StringComparison.Ordinal)).OrderBy(static sum => sum.Key))
            to.WriteLine($"{name,-40}{sum / Of("sides"),8:f2} a game");
        double games = Of("sides") / 2;
        to.WriteLine($"the away club wins {100 * Of("won| away") / games:f1} %, {Of("scored| away") / games:f2} runs to {Of("scored| home") / games:f2}");
        // For both clubs: the batting average, and earned runs in nine innings.
        foreach (var (name, whole) in Sums.Where(static sum => sum.Key.EndsWith("| whole", StringComparison.Ordinal)).OrderBy(static sum => sum.Key))
            to.WriteLine($"{name[..^7],-28}{Of(name[..^5] + "part") / Math.Max(1, whole),9:0.000}  of {whole:0}");
        to.WriteLine($"{inside} of {all} in range");
    }
}
