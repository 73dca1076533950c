/*
 * Hits many random balls and plays whole matches, measures the people on the field after every
 * step and prints the results. Run opens the games, and Look puts a new FieldCatches into each;
 * Late then follows the play and leaves the measuring to the Watch methods. The object's own
 * fields hold what must be remembered from one step to the next, while the static collections
 * gather results over all games until Tell prints them. Run and Hit set play before anything
 * moves, so that a result can name the play it comes from.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tools;

/// <summary>
/// Checks people after every step of many plays and some whole matches: how near the glove is to the ball that it catches,
/// whether anybody jumps from one place to another, how far standing feet slide, and which motions are used.
/// </summary>
sealed class FieldCatches : Component, ILate
{
    const float MostJump = 0.25f, NearGlove = 0.3f, FootHeight = 0.05f;
    /// <summary>
    /// Roles is one more than the last fielder's number: the arrays are indexed by role, the
    /// fielders are 1 to 9, and place 0 stays empty.
    /// </summary>
    const int Roles = 10, BallsAGame = 50, Seldom = 5;
    /// <summary>Somebody is on his feet if his hips are higher than this, in metres.</summary>
    const float Upright = 0.45f;

    /// <summary>
    /// At is the toe's last position, Since the point on the ground where the present stand began,
    /// and State the motion during that stand.
    /// </summary>
    readonly record struct Foot(Vector3 At, Vector3 Since, bool Stands, string State);

    readonly Vector3[] places = new Vector3[Roles];
    readonly Foot[] feet = new Foot[Roles * 2];
    /// <summary>
    /// The key is the motion's ParameterValue. misses and throws hold metres, releases holds
    /// seconds.
    /// </summary>
    static readonly SortedDictionary<int, List<float>> misses = [], throws = [], releases = [];
    static readonly SortedDictionary<string, List<float>> slides = [];
    static readonly SortedDictionary<string, (int Count, float Most, string Play)> jumps = [];
    static readonly SortedDictionary<string, (int Hits, int Outs, float Time)> kinds = [];
    static readonly Dictionary<int, string> states = [];
    static readonly HashSet<string> seen = [];
    static readonly HashSet<Controller> controllers = [];
    /// <summary>The options with which the present play can be repeated.</summary>
    static string play = "";
    static readonly List<string> spares = [];
    static (float Time, string Play) longest, lastStep;
    GameStateType before;
    /// <summary>
    /// ticks is the clock at the last call. over is the last tick that was spent in Control; 0
    /// means that there is no play whose aftermath can be timed.
    /// </summary>
    long ticks, over;
    /// <summary>
    /// The times of the plans that were measured last. A plan can still be set up after its moment
    /// has passed, and without these the same catch or throw would be counted again at later steps.
    /// </summary>
    float caught, received, released;
    Vector3 arrival, throwArrival;

    /// <summary>Feet are only corrected in a world that is seen, and they are checked as a viewer sees them.</summary>
    protected override void OnCreated() => World.IsSeen = true;

    static GameManager Game => TheMatch.gameMgr!;
    static DefenseManager Field => Engine.DEFENSE_MANAGER;

    public void Late()
    {
        var state = Game.GetGameState();
        // True for the first call in a new state. A change of place at that moment isn't taken for
        // a jump, and it ends the stand of both feet.
        bool anew = state != before;
        before = state;
        // There may be several ticks in a frame.
        long passed = Platform.Flow.Time.Ticks - ticks;
        ticks += passed;
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_RUNNER_3B; role++)
            if (Engine.GetActor(role) is { animator: { Controller: not null } animator, model.gameObject.Shown: true }) See(animator);
        // over follows the clock during Control and stands still in TurnEnd and Score, so the
        // difference is the time since the play. Any other state sets it back to 0. ticks must
        // have been advanced before this.
        if (state == GameStateType.Control) over = ticks;
        else if (state is not (GameStateType.TurnEnd or GameStateType.Score)) over = 0;
        else if (over > 0) Latest(ref lastStep, (ticks - over) * Platform.Flow.Time.Step + DInvokeManager.Left);
        if (state is not (GameStateType.Control or GameStateType.TurnEnd or GameStateType.Hit)) return;
        for (int role = 1; role < Roles; role++)
            if (Field.GetDPlayer((E_PLAYER_POSITION)role) is { model.gameObject: { } o } player) Watch(player, o, role, anew, passed);
        if (state != GameStateType.Control || anew) return;
        WatchCatch();
        WatchRelease();
        WatchThrow();
    }

    static void Latest(ref (float Time, string Play) latest, float time)
    {
        if (time > latest.Time) latest = (time, play);
    }

    internal static string StateOf(Animator animator)
    {
        // The paths of a controller are entered once, under the hash of the whole path but without
        // the part up to the first dot: "Base.FIELD.Run" is kept as "FIELD.Run". Tell later uses
        // the same table to find the states that were never seen.
        if (controllers.Add(animator.Controller!))
            foreach (var path in animator.Controller!.StatePaths) states[PathHash.Of(path)] = path[(path.IndexOf('.') + 1)..];
        return states.GetValueOrDefault(animator.CurrentState().FullHash, "?");
    }

    static string StateOf(DPlayer player) => player.animator is { Controller: not null } animator ? StateOf(animator) + (animator.NextState() is { } next ? $" > {Short(next.FullHash)}" : "") : "";

    static string Short(int state) => states.GetValueOrDefault(state, "?") is var name ? name[(name.LastIndexOf('.') + 1)..] : "";

    static void See(Animator animator)
    {
        seen.Add(StateOf(animator));
        if (animator.NextState() is { } next) seen.Add(states.GetValueOrDefault(next.FullHash, "?"));
    }

    void Watch(DPlayer player, SceneObject o, int role, bool anew, long passed)
    {
        var place = player.FootStepPos;
        // This is the distance for one tick, so a frame with several ticks isn't mistaken for a
        // jump: 0.6 m in 3 ticks is 0.2, which is below MostJump.
        float jump = Vector3.Distance(place, places[role]) / passed;
        // Stored even when the state is new, so that the next step is compared with the new place.
        places[role] = place;
        if (!anew && jump > MostJump)
        {
            string state = StateOf(player);
            var (count, most, where) = jumps.GetValueOrDefault(state);
            jumps[state] = jump > most ? (count + 1, jump, $"{play}, {player.DefenseRole} at {Field.CurTime:f2} s of {state}") : (count + 1, most, where);
        }
        var figure = o.Get<Figure>()!;
        float hips = figure.Bone("hips").Position.Y - o.Position.Y;
        for (int side = 0; side < 2; side++)
        {
            var at = figure.Bone(side == 0 ? "toe.R" : "toe.L").Position;
            ref var foot = ref feet[role * 2 + side];
            // A foot stands if the body is upright, the toe is near the ground, and its height has
            // changed by less than 4 mm since the last call.
            bool stands = !anew && hips > Upright && at.Y - o.Position.Y < FootHeight && MathF.Abs(at.Y - foot.At.Y) < 0.004f;
            // A slide is measured once, when the stand ends, between its first and last point on
            // the ground: from x = 1.00 to x = 1.07 it is 0.07 m. Stands that moved 1 mm or less
            // aren't recorded, so the totals in Tell leave them out too.
            if (foot.Stands && !stands && Vector3.Distance(foot.At with { Y = 0 }, foot.Since) is var slide and > 0.001f)
            {
                if (!slides.TryGetValue(foot.State, out var list)) slides[foot.State] = list = [];
                list.Add(slide);
            }
            foot = new Foot(at, stands && foot.Stands ? foot.Since : at with { Y = 0 }, stands, stands ? StateOf(player) : "");
        }
    }

    void WatchCatch()
    {
        if (Field.HIT_CATCH_MANAGER is not { SetupDone: true, Info: { Player: { } player, MotionInfo: { } motion } plan } || Field.Ball is not { } ball) return;
        if (caught == plan.Time) return;
        // Until the catch, the forecast is renewed at each step. With the ball at 1.2 s of its
        // action, the clock at 1.5 s and the catch planned for 2.0 s, it is the ball's place at
        // 1.7 s.
        if (Field.CurTime < plan.Time)
        {
            // The catch ends the flight and deletes its data, so the place where the ball arrives is remembered here.
            if (ball.IsActive) arrival = ball.GetPosition(ball.ActionTime + plan.Time - Field.CurTime);
            return;
        }
        // Marked before the test below, so a catch whose flight wasn't seen is passed over for
        // good.
        caught = plan.Time;
        // A foul ball may be caught before this has seen its flight.
        if (arrival == default) return;
        float miss = Vector3.Distance(motion.IsHandCatch ? player.ThrowHandPos : player.GlovePos, arrival);
        if (miss > NearGlove) Console.WriteLine($"{play}, {Platform.Flow.Time.Now:f1} s: {player.DefenseRole} {motion.MotionName} at {arrival.Y:f1} m, from {miss:f2} m away");
        Add(misses, motion.ParameterValue, miss);
        // Cleared so that the next catch can't be measured against this ball; the default value
        // means that no arrival is known.
        arrival = default;
    }

    /// <summary>Measures how long an infielder has had a grounder when he throws it.</summary>
    void WatchRelease()
    {
        if (Field.THROW_MANAGER is not { SetupDone: true, PlayDone: true, Info: { Player: { isInfielder: true } thrower, MotionInfo: { } motion, IsRounding: false } plan } || released == plan.BallStartTime) return;
        released = plan.BallStartTime;
        // The thrower must be the same man who fielded the ball, or the time would include a pass
        // between two players. Fielded at 1.8 s and thrown at 2.6 s gives 0.8.
        if (Field.HIT_CATCH_MANAGER is { SetupDone: true, IsFly: false } grounder && grounder.CatchPlayer == thrower) Add(releases, motion.ParameterValue, released - grounder.Time);
    }

    void WatchThrow()
    {
        if (Field.THROW_CATCH_MANAGER is not { SetupDone: true, Info: { IsCatchMiss: false, Player: { } player, MotionInfo: { } motion } plan } || Field.Ball is not { } ball || received == plan.ActionTime) return;
        // The forecast works as in WatchCatch, but it is taken only while nobody has the ball,
        // since a ball in somebody's hand isn't on its way yet.
        if (Field.CurTime < plan.ActionTime)
        {
            if (ball.IsActive && Field.BallHavePlayer == E_PLAYER_POSITION.ePP_NONE) throwArrival = ball.GetPosition(ball.ActionTime + plan.ActionTime - Field.CurTime);
            return;
        }
        received = plan.ActionTime;
        if (throwArrival != default) Add(throws, motion.ParameterValue, Vector3.Distance(motion.AttachToHand ? player.ThrowHandPos : player.GlovePos, throwArrival));
        throwArrival = default;
    }

    /// <summary>
    /// WatchRelease uses this too and passes seconds as the distance.
    /// </summary>
    static void Add(SortedDictionary<int, List<float>> all, int motion, float distance)
    {
        if (!all.TryGetValue(motion, out var list)) all[motion] = list = [];
        list.Add(distance);
    }

    /// <summary>Pitches in the dirt and misses at the fence are rare. These values make them frequent enough to be checked.</summary>
    static readonly List<string> mistakes = ["DefaultPitcher:PitchingPassedBallDefault=0.4", "DefaultDefender:Outfielder_Diving_Fail_Prob=30"];

    public static int Run(string park, int count, int seed, string? map)
    {
        using var log = FieldPlay.Errors(static line =>
        {
            if (line.Contains("no motion fits")) spares.Add($"{FieldCatches.play}: {line[(line.IndexOf(':') + 2)..]}");
        }, static () => FieldCatches.play);
        Log.Least = LogLevel.Warning;
        var chance = new Chance((ulong)seed + 7);
        List<FieldDrawing.Fielded> balls = [];
        // done counts the balls of all games, and the seed goes up by one for each game. A count
        // of 120 makes three games with 50, 50 and 20 balls, each followed by a whole match with
        // the same seed.
        for (int done = 0, game = seed; done < count; game++)
        {
            var match = FieldPlay.Open(park, game);
            var batted = new BattedPlay(match);
            Look();
            for (int i = 0; i < BallsAGame && done < count; i++, done++)
                if (!Hit(batted, chance, game, balls))
                {
                    Console.WriteLine(match.Failure);
                    return 1;
                }
            // Whole matches also have pitches, steals, and what people do between the plays.
            match = FieldPlay.Open(park, game);
            TableTries.Apply(mistakes);
            var (away, home) = SeasonClubs.Pair(game);
            play = $"match --seed {game} --clubs {away + 1} {home + 1}";
            Look();
            match.Stepped = Whims(game);
            match.RunTo(GameStateType.GameEnd);
        }
        if (map != null) FieldDrawing.Save(balls, map);
        Tell();
        FieldSteps.Tell();
        return 0;
    }

    static void Look()
    {
        new SceneObject("catches").Add<FieldCatches>();
        // This is a function and not a text, so that FieldSteps gets the play of the moment when
        // it asks and not the one that was set when it was added.
        new SceneObject("steps").Add<FieldSteps>().Play = static () => play;
    }

    /// <summary>
    /// Things that people sometimes do but the computer never does: throwing to third before the pitch, swinging at a third
    /// strike in the dirt, and throwing from the outfield to a base of their own choice.
    /// </summary>
    static Action Whims(int game)
    {
        var (last, chance) = (GameStateType.None, new Chance((ulong)game));
        return () =>
        {
            var state = Game.GetGameState();
            // Each state is judged once, when it begins. Otherwise chance would be drawn again at
            // every step, and things meant to be seldom would happen nearly every time.
            if (state == last) return;
            last = state;
            switch (state)
            {
                case GameStateType.Ready2Hit when Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_3B) != null && chance.Range(0, Seldom) == 0:
                    Game.gameInterface.OnHold(BaseType.Base_3);
                    break;
                case GameStateType.Throw when Game.gameInfo is { strikeCount: 2, carelessPitch: CarelessPitchType.WildPitch }:
                    Game.gameAct.batting.aiSwing = true;
                    break;
                case GameStateType.Control when Field.HIT_CATCH_MANAGER is { SetupDone: true, CatchPlayer.isInfielder: false } && chance.Range(0, Seldom) == 0:
                    Engine.INFO_CONTAINER.DefenseControlType = MControlType.Player;
                    Game.gameInterface.OnThrow(BaseType.Base_1 + chance.Range(0, 4));
                    break;
            }
        };
    }

    static bool Hit(BattedPlay batted, Chance chance, int game, List<FieldDrawing.Fielded> balls)
    {
        float speed = chance.Range(6f, 46), up = chance.Range(-25f, 105), side = chance.Range(-60f, 60);
        // Each base is taken with a chance of one in three, whatever the others are; "13" means
        // runners on first and third.
        string runners = string.Concat("123".Where(_ => chance.Range(0, 3) == 0));
        int outs = chance.Range(0, 3);
        // Half of the clubs have learned all that a fielder can learn.
        if (game % 2 == 0)
            foreach (var player in Field.DefensePlayer)
                for (var ability = ActorSpecialAttributeType.D_LineDriveCatch; ability <= ActorSpecialAttributeType.D_BareHandThrow; ability++) player?.GetActor()?.actorAttrib.AddSpecialAttrib(ability);
        // Must be set before the ball is hit, because Late and the log's handler read it during
        // the play. Empty bases and zero outs are left out of the options.
        play = $"field {speed:f1} {up:f1} {side:f1}{(runners == "" ? "" : $" --runners {runners}")}{(outs == 0 ? "" : $" --outs {outs}")} --seed {game}";
        if (!batted.Hit(speed, up, side, runners, outs)) return false;
        Count(up, batted.Outs > 0);
        if (!Game.gameInfo.isFoul && Field.HIT_CATCH_MANAGER is { SetupDone: true } plan) balls.Add(new(speed, up, side, (int)plan.CatchPlayerRole, plan.Time, batted.Outs > 0));
        Latest(ref longest, batted.Length);
        return true;
    }

    static void Count(float up, bool isOut)
    {
        // A foul is a foul at any angle. A limit belongs to the higher kind: 24.9 is a liner, 25 a
        // fly.
        string kind = Game.gameInfo.isFoul ? "foul" : up < 10 ? "grounder" : up < 25 ? "liner" : up < 50 ? "fly" : "pop-up";
        var (hits, outs, time) = kinds.GetValueOrDefault(kind);
        kinds[kind] = isOut ? (hits, outs + 1, time) : (hits + 1, outs, time);
    }

    static void Tell(SortedDictionary<int, List<float>> all, Func<int, string?> name, string what, float near)
    {
        foreach (var (key, list) in all)
        {
            // After sorting, the median is the element at Count / 2, the third of four values, and
            // the worst is the last one.
            list.Sort();
            Console.WriteLine($"  {key,6} {name(key),-24} {list.Count,5} {list[list.Count / 2],6:f2} {list[^1],6:f2}");
        }
        float count = all.Values.Sum(static l => l.Count), good = all.Values.Sum(l => l.Count(d => d < near));
        Console.WriteLine($"{count} {what}, {100 * good / count:f1} % within {near:f1} m");
    }

    static bool IsSlide(float metres) => metres > 0.05f;

    static void Tell()
    {
        foreach (var (kind, (hits, outs, _)) in kinds) Console.WriteLine($"{kind}: {hits + outs}, {100f * outs / (hits + outs):f0} % outs");
        Console.WriteLine("glove to ball by motion: count, median, worst");
        Tell(misses, static key => DHitCatchMotionInfoTBL.GetData(key)?.MotionName, "catches", NearGlove);
        Console.WriteLine("thrown balls, by the motion that takes them");
        Tell(throws, static key => DThrowCatchMotionInfoTBL.GetData(key)?.MotionName, "throws", 0.1f);
        Console.WriteLine("seconds from an infielder's grounder to his throw, by its motion: count, median, longest");
        Tell(releases, static key => DThrowMotionInfoTBL.GetData(key)?.MotionName, "throws", 1);
        Console.WriteLine($"longest play {longest.Time:f1} s ({longest.Play}), last step {lastStep.Time:f1} s after a play ({lastStep.Play})");
        Console.WriteLine($"{spares.Count} cases without a motion of their own");
        foreach (var line in spares.Take(20)) Console.WriteLine($"  {line}");
        // Motions that only replace missing ones aren't expected here. If one was needed, it has been reported above.
        string[] stopgaps =
        [
            $"DEFENSE.HIT_CATCH.{DHitCatchMotionInfoTBL.GetData(1)?.MotionName}", $"DEFENSE.HIT_CATCH.{DHitCatchMotionInfoTBL.GetData(101)?.MotionName}",
            $"DEFENSE.THROW_CATCH.{DThrowCatchMotionInfoTBL.GetData(2)?.MotionName}", $"DEFENSE.TAG.{DTagCastMotionInfoTBL.GetData(1)?.MotionName}",
        ];
        Console.WriteLine("never seen:");
        // Only controllers that StateOf has met are in the table, so a motion of anybody else
        // isn't listed as missing. The groups are cut at the last dot, so a path needs a dot even
        // after StateOf has shortened it.
        foreach (var machine in states.Values.Where(s => !seen.Contains(s) && !stopgaps.Contains(s)).GroupBy(static s => s[..s.LastIndexOf('.')]))
            Console.WriteLine($"  {machine.Key}: {string.Join(' ', machine.Select(static s => s[(s.LastIndexOf('.') + 1)..]))}");
        Console.WriteLine("jumps by state: count, farthest");
        foreach (var (state, (number, most, where)) in jumps.OrderByDescending(static j => j.Value.Count)) Console.WriteLine($"  {state,-50} {number,5} {most,6:f2}  {where}");
        Console.WriteLine("feet that slide while they stand: more than 5 cm, of how many, median, 90 %, worst");
        float slid = slides.Values.Sum(static l => l.Count(IsSlide)), stood = slides.Values.Sum(static l => l.Count);
        Console.WriteLine($"{100 - 100 * slid / stood:f1} % less than 5 cm");
        foreach (var (state, list) in slides.OrderByDescending(static s => s.Value.Count(IsSlide)).Take(40))
        {
            list.Sort();
            // The 90 % value is the element at Count * 9 / 10: with 20 slides that is index 18,
            // the second largest.
            Console.WriteLine($"  {state,-50} {list.Count(IsSlide),5} {list.Count,5} {list[list.Count / 2],6:f2} {list[list.Count * 9 / 10],6:f2} {list[^1],6:f2}");
        }
    }
}
