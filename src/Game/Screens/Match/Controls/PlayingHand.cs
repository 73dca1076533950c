using System.Numerics;
using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.Tours;

namespace Ballclub;

/// <summary>
/// Plays a match in tours and tests like a person: it reads the screens and uses their controls. There are four kinds. A
/// steady hand swings at strikes when the ring closes. It varies its pitches, aims at the corners of the strike zone,
/// releases the ball in the best part of the gauge, and steals if a stage asks for it. A patient hand does the same, but
/// waits for a good pitch until it has two strikes. A wild one swings at every pitch at a random moment, and an idle one
/// never swings.
/// </summary>
/// <param name="bat">Its skill in batting and running.</param>
/// <param name="mound">Its skill in pitching and fielding. If null, the same as <paramref name="bat"/>.</param>
/// <param name="seed">The seed of its errors and choices. Use another one for each match of a statistic.</param>
public sealed class PlayingHand(GameHost host, PlayingHand.Skill bat = default, PlayingHand.Skill? mound = null, ulong seed = 1)
{
    public enum Kind { Steady, Patient, Wild, Idle }

    /// <param name="Off">By how many seconds a steady hand is too early or too late, as a standard deviation.</param>
    public readonly record struct Skill(Kind Kind, float Off = 0);

    const int Finger = 0;
    /// <summary>
    /// How many seconds the hand presses a button, waits after that, and waits before it looks again for a control that
    /// can't be pressed yet.
    /// </summary>
    const float Press = 0.06f, Rest = 0.4f, Look = 0.1f;
    /// <summary>
    /// How many seconds an arrow key has to be held to move the aim from the middle of the strike zone to its side, and
    /// to its top or bottom.
    /// </summary>
    const float ToSide = 0.27f, ToEnd = 0.2f;
    const int Pitches = 4;
    /// <summary>
    /// By how many metres a hand with errors misjudges the place of a pitch, as a standard deviation, and how far outside
    /// the strike zone it still swings with two strikes.
    /// </summary>
    const float Misread = 0.07f, JustOff = 0.03f;
    /// <summary>A patient hand waits for pitches that are at least this many metres inside the strike zone.</summary>
    const float WellInside = 0.1f;
    static readonly Vector2 FreePlace = new(0.5f, 0.12f);

    readonly Chance chance = new(seed);
    Vector2 pressed;
    bool isDown;
    Vector2 misread;
    float wait, swingAt, error, heldSince;
    (Key Key, float Left)[] held = [];
    bool isAimed, isStealing;
    Func<bool>? letsGo;

    Skill skill => match!.attackTeam.isControl ? bat : mound ?? bat;
    Kind kind => skill.Kind;
    bool isSteady => kind is Kind.Steady or Kind.Patient;

    static GameManager? match => TheMatch.gameMgr;
    static GameInfo info => match!.gameInfo;

    /// <summary>A step of a tour. Plays until the event that <paramref name="until"/> names, or until the match is over.</summary>
    public static IEnumerable<string?> Walk(GameHost host, string until)
    {
        while (match == null || match.GetGameState() == GameStateType.None) yield return "no match has begun";
        var (half, inning, runs) = (info.inningType, info.inning, Runs);
        foreach (var why in new PlayingHand(host).Until(until switch
        {
            "half" => () => info.inningType != half || info.inning != inning || IsOver,
            "run" => () => Runs > runs || IsOver,
            "pitch" => NextPitch(),
            "runner" => static () => match!.GetGameState() == GameStateType.Ready2Hit && AIFunc.GetBaseRunnerState() != BaseRunnerState.None || IsOver,
            "match" => static () => IsOver,
            _ => throw new FormatException($"no way to play '{until}'; {Fault.Valid(until, ["pitch", "runner", "run", "half", "match"])}"),
        }, $"still playing for a {until}")) yield return why;
    }

    static bool IsOver => match is not { } running || running.GetGameState() is GameStateType.GameEnd or GameStateType.GameExit;
    static int Runs => match!.homeTeam.isMyTeam ? info.homeScore : info.awayScore;

    /// <summary>Returns runs, count, outs and occupied bases as the small score board shows them.</summary>
    public static string ReadBoard(GameHost host)
    {
        string Text(string field) => Sight.Text(host.World, $"{nameof(MatchGameScoreBoardUI)}.{field}", out var missing) ?? missing;
        string Lit(string field, int count) => string.Concat(Enumerable.Range(1, count).Where(i => Sight.Find(host.World, $"{nameof(MatchGameScoreBoardUI)}.{field}[{i}]", out _) != null));
        return $"{Text("label_AwayScore")}:{Text("label_HomeScore")}, {Text("label_BallCount")}, out {Lit("array_Out", 2)}, on {Lit("array_BaseRunner", 3)}";
    }

    /// <summary>The same text, made from the match's own data.</summary>
    public static string Standing => $"{info.awayScore}:{info.homeScore}, {info.ballCount}-{info.strikeCount}, out {"12"[..info.outCount]}, on "
        + string.Concat(Enumerable.Range(1, 3).Where(static i => match!.playerMgr.GetPlayer(E_PLAYER_POSITION.ePP_BATTER + i) != null));

    static Func<bool> NextPitch()
    {
        bool isThrown = false;
        return () => IsOver || (isThrown |= match!.GetGameState() >= GameStateType.ThrowStart) && match!.GetGameState() == GameStateType.Ready2Hit;
    }

    /// <summary>
    /// Plays until <paramref name="done"/> returns true. Before each pitch, it checks that the small score board shows
    /// the same as the match's data.
    /// </summary>
    public IEnumerable<string?> Until(Func<bool> done, string what)
    {
        var state = GameStateType.None;
        while (!done())
        {
            if (match is { pause: false } running && running.GetGameState() != state && (state = running.GetGameState()) == GameStateType.Ready2Hit)
            {
                var (read, real) = (ReadBoard(host), Standing);
                Log.Info($"[BOARD] {real}");
                if (read != real) throw new FormatException($"the board reads '{read}' while the match stands at '{real}'");
            }
            Move();
            yield return what;
        }
        while (isDown || held.Length > 0)
        {
            Move();
            yield return null;
        }
    }

    /// <summary>Releases keys whose time is over. Returns true while some are still held.</summary>
    bool Holds()
    {
        for (int i = 0; i < held.Length; i++)
            if ((held[i].Left -= Time.RealDelta) <= 0) Keys.Release(held[i].Key);
        if (Array.Exists(held, static key => key.Left > 0)) return true;
        held = [];
        return false;
    }

    void Hold(params (Key Key, float Seconds)[] keys)
    {
        held = keys;
        foreach (var (key, _) in keys) Keys.Press(key);
    }

    /// <summary>Decides what to press in this frame.</summary>
    public void Move()
    {
        wait -= (float)Time.RealDelta;
        if (isDown)
        {
            bool isOver = letsGo?.Invoke() ?? wait <= 0;
            Touches.Set(new Touch(Finger, isOver ? TouchPhase.Ended : TouchPhase.Stationary, pressed));
            if (isOver) (isDown, wait, letsGo) = (false, Rest, null);
            return;
        }
        Touches.Set();
        if (Holds()) return;
        if (match == null || match.pause) return;
        var state = match.GetGameState();
        if (state > GameStateType.Throw) isStealing = false;
        if (state == GameStateType.Throw && match.attackTeam.isControl) Bat();
        else if (wait > 0) return;
        else if (state is GameStateType.Throw or GameStateType.ThrowEnd or GameStateType.Control && match.defenseTeam.isControl && Tap("StealStateUI.OnThrow")) return;
        else if (state == GameStateType.Ready2Hit) Begin();
        else if (state == GameStateType.Control && match.defenseTeam.isControl) Tap("DefenderControlUI." + WhereToThrow);
        else if (state == GameStateType.Control && isSteady && WhereToRun is { } onward) Tap("RunnerControlUI." + onward);
        else if (match.gameJumper.GetDelayTime() > 0) Down(FreePlace * Screen.Size);
    }

    void Begin()
    {
        if (match!.attackTeam.isControl)
        {
            swingAt = chance.Value;
            error = NextError();
            misread = skill.Off == 0 ? default : new Vector2(Draw(), Draw()) * Misread;
            if (isSteady && !isStealing && Wants(QuestType.Steal) && (Tap("BatterControlUI.OnSteal1B") || Tap("BatterControlUI.OnSteal2B"))) isStealing = true;
            else Tap("BatterControlUI.button_Objects[2]");
        }
        else if (!match.defenseTeam.isControl) return;
        else if (isSteady && !isAimed)
        {
            isAimed = true;
            Hold((Key.D1 + chance.Range(0, Pitches), Press), (chance.Range(0, 2) == 0 ? Key.Left : Key.Right, ToSide), (chance.Range(0, 2) == 0 ? Key.Up : Key.Down, ToEnd));
        }
        else if (Tap("PitcherControlUI.OnPitchPress"))
        {
            isAimed = false;
            (error, heldSince) = (NextError(), (float)Time.RealNow);
            letsGo = () => match.GetGameState() is var state && state != GameStateType.Ready2Hit
                && (state != GameStateType.ThrowRelease || kind == Kind.Wild || isSteady && IsBestRelease());
        }
    }

    /// <summary>
    /// The button for the next throw: to first base while the batter can still be put out there, from the outfield back
    /// to the infield, and otherwise to the base that the leading runner is heading for.
    /// </summary>
    static string WhereToThrow
    {
        get
        {
            bool isInfield = DefenderControlUI.IsInfieldHit();
            if (isInfield && Vell.Mechanism.DTimeExpectManager.IsFirstOpen || !isInfield && !Engine.DEFENSE_MANAGER.IsBallIn) return "OnRelay";
            for (var b = MBaseType.BaseH; b > MBaseType.Base1; b--)
                if (AIFunc.GetBaseAheadRunner(b, false) is { isOut: false, isScore: false, isBaseReach: false }) return b switch { MBaseType.BaseH => "OnThrow_HB", MBaseType.Base3 => "OnThrow_TB", _ => "OnThrow_SB" };
            return "OnRelay";
        }
    }

    /// <summary>The button that sends a runner to the next base, if one can reach it.</summary>
    static string? WhereToRun
    {
        get
        {
            for (int i = 3; i >= 0; i--)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } runner && AIFunc.IsWorthRunning(runner))
                    return runner.targetBase switch { MBaseType.Base1 => "OnAdvance2B", MBaseType.Base2 => "OnAdvance3B", _ => "OnAdvanceHB" };
            return null;
        }
    }

    float NextError() => skill.Off * Draw();

    /// <summary>
    /// Returns a random number with a normal distribution and a standard deviation of 1: the sum of twelve uniform ones,
    /// minus 6.
    /// </summary>
    float Draw()
    {
        float sum = -6;
        for (int i = 0; i < 12; i++) sum += chance.Value;
        return sum;
    }

    bool IsBestRelease()
    {
        if ((AppScene.scene as GamePlayScene)?.sceneUI?.uiPitcher?.pitcherGaugeUI is not { hpData: { } data } gauge) return false;
        if (skill.Off == 0) return gauge.pitchRelease is PitchRelease.Perfect or PitchRelease.Miss;
        // The hand aims at the middle of the best band, and misses it by its error in time.
        var best = data.areas[(int)PitchRelease.Perfect];
        float speed = gauge.indicatorValue / Math.Max((float)Time.RealNow - heldSince, Time.Step);
        return gauge.indicatorValue >= (best.min + best.max) / 2 + error * speed;
    }

    void Bat()
    {
        // A swing would spoil the steal. With two strikes the hand swings anyway, as a third strike would spoil it too.
        if (info.isSwing || kind == Kind.Idle || isStealing && info.strikeCount < 2) return;
        bool isTime = isSteady ? IsMeeting(error) && IsWorthIt : match!.ballMgr.pitchTiming / info.ballReachTime >= swingAt;
        if (isTime) Tap("BatterControlUI.button_Objects[1]");
    }

    /// <summary>Returns true at the moment for a perfect swing, shifted by an error in seconds.</summary>
    public static bool IsMeeting(float error)
    {
        var ball = match!.ballMgr;
        return ball.splineBall!.FindPosition((ball.pitchTiming - error) / info.ballReachTime).Z <= DefaultCommonTBL.GetData(DefaultCommonData.Swing_Time_Correction);
    }

    /// <summary>
    /// True if the hand takes the pitch for a strike. With two strikes, or if the stage counts contacts, pitches just
    /// outside the strike zone are also worth a swing.
    /// </summary>
    bool IsWorthIt => MatchUtility.DistanceFromZone(info.pitchPos + misread) < (info.strikeCount == 2 || Wants(QuestType.Batting) ? JustOff : kind == Kind.Patient ? -WellInside : 0);

    /// <summary>Returns true if the stage has this goal and it isn't reached yet.</summary>
    static bool Wants(QuestType goal) => match!.campaignMission.Find(goal) is { } asked && !asked.IsSatisfy();

    bool Tap(string control)
    {
        // In the tutorial, the coach's finger may cover the control that it points at. A touch on it has the same effect.
        if (Sight.Touch(host.World, control, out var place) != null
            && !(Sight.Touch(host.World, nameof(TutorialFinger), out var finger) == null && Vector2.Distance(finger, place) < 1))
        {
            // PERF: the search for a control goes through all screens, so it isn't repeated in every frame.
            wait = Look;
            return false;
        }
        Down(place);
        return true;
    }

    void Down(Vector2 place)
    {
        (isDown, pressed, wait) = (true, place, Press);
        Touches.Set(new Touch(Finger, TouchPhase.Began, place));
    }
}
