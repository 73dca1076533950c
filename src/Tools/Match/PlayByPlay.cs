/*
 * Turns the ticks of a match into a scorer's text. Look runs after each tick: it collects notes on
 * the ball and the runners, and acts when the match changes its state. A state that can open a
 * pitch clears what was seen of the last play and, if no pitch has been noted yet, stores the
 * situation as the start of a line. TurnEnd adds the pitch's letter, and writes the line once the
 * plate appearance is over or the match has recorded something. Faults from PlayRules and from the
 * match's watch land among the same notes, marked with !!.
 */
using System.Numerics;
using System.Text;
using Ballclub.Match;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tools;

/// <summary>
/// Writes a match down as a scorer in the stands would: a line for each plate appearance, with every pitch, who had the ball
/// and when, what happened to the runners, and how the match recorded it.
/// </summary>
sealed class PlayByPlay
{
    /// <summary>
    /// Indexed by the number of a fielder's role, so the order must follow E_PLAYER_POSITION.
    /// </summary>
    static readonly string[] places = ["?", "P", "C", "1B", "2B", "3B", "SS", "LF", "CF", "RF"];

    readonly GameManager match;
    readonly TextWriter book;
    readonly PlayRules rules;
    /// <summary>
    /// The letters in pitches last for a plate appearance, the notes in play for one pitch.
    /// </summary>
    readonly StringBuilder pitches = new(), play = new();
    readonly bool[] isOut = new bool[4];
    readonly MBaseType[] reached = new MBaseType[4];
    GameStateType state;
    E_PLAYER_POSITION holder;
    /// <summary>
    /// The half inning of the last heading, then how many entries of the match's record and faults
    /// of its watch have been taken over. -1 fits no half inning, so the first one gets a heading
    /// too.
    /// </summary>
    int half = -1, written, told;
    string start = "";
    Player? batter, pitcher;

    public PlayByPlay(GameManager match, TextWriter book)
    {
        (this.match, this.book) = (match, book);
        rules = new PlayRules(fault => Say($"!! {fault}"));
    }

    static float Clock => Engine.DEFENSE_MANAGER.CurTime;

    /// <summary>Called after each tick.</summary>
    public void Look()
    {
        var now = match.GetGameState();
        if (now is GameStateType.Hit or GameStateType.Control or GameStateType.Hold or GameStateType.Score or GameStateType.ThrowEnd)
        {
            LookAtPlay();
            rules.LookAtBall(match.ballMgr);
        }
        // This stands before the return below because PlayRules counts ticks, not changes of
        // state.
        if (now is GameStateType.Control or GameStateType.Score or GameStateType.Hold or GameStateType.TurnEnd) rules.Look();
        if (now == state) return;
        state = now;
        switch (now)
        {
            // Any of these states may mean a new pitch: most last only one tick, and some are skipped.
            case GameStateType.Ready2Hit or GameStateType.ThrowWait or GameStateType.ThrowStart or GameStateType.Hold:
                ForgetPlay();
                if (pitches.Length == 0) Begin();
                break;
            case GameStateType.Control when match.gameInfo.isHit: play.Append(Hit()); break;
            case GameStateType.TurnEnd: EndPitch(); break;
        }
    }

    void Begin()
    {
        var info = match.gameInfo;
        int inning = info.inning * 2 + (int)info.inningType;
        if (half != inning)
        {
            half = inning;
            book.WriteLine($"\n{info.inningType} {info.inning}   {match.awayTeam.teamInfo.teamName} {info.awayScore}, {match.homeTeam.teamInfo.teamName} {info.homeScore}");
        }
        (batter, pitcher) = (match.attackTeam.curBatter, match.defenseTeam.pitcher);
        // Runners on first and third give "1-3", empty bases "---".
        string bases = string.Concat(Enumerable.Range(1, 3).Select(static i => Engine.OFFENSE_MANAGER.GetRunner(i) != null ? $"{i}" : "-"));
        start = $"{Platform.Flow.Time.Now,6:f0} {info.outCount} {bases} {info.awayScore}:{info.homeScore} {match.attackTeam.curBattingOrder + 1} {batter?.name} ({batter?.batterPos}) - {pitcher?.name} {pitcher?.pitchCount}";
    }

    void ForgetPlay()
    {
        Array.Clear(isOut);
        Array.Clear(reached);
        holder = E_PLAYER_POSITION.ePP_NONE;
        rules.Begin();
    }

    string Hit()
    {
        var info = match.gameInfo;
        float speed = match.ballMgr.ballPhysics?.GetBallBounceItem(0).Velocity ?? 0;
        return $" [{speed * 3.6f:f0} km/h {info.LHValue:f0}° {info.LRValue:f0}° {info.impactDistance:f0} m]";
    }

    void LookAtPlay()
    {
        var field = Engine.DEFENSE_MANAGER;
        if (holder != field.BallHavePlayer)
        {
            holder = field.BallHavePlayer;
            if (holder is >= E_PLAYER_POSITION.ePP_P and <= E_PLAYER_POSITION.ePP_DEF_MAX && match.GetGameState() != GameStateType.ThrowEnd)
                Say($"{places[(int)holder]}{At(Engine.GetDPlayer(holder)?.FootStepPos)}");
        }
        for (int i = 0; i < 4; i++)
        {
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is not { } runner) continue;
            if (runner.isOut != isOut[i])
            {
                isOut[i] = runner.isOut;
                Say($"{Who(i)} out to {runner.targetBase}");
            }
            var at = runner.isScore ? MBaseType.BaseH : runner.currentBase;
            if (at == reached[i]) continue;
            // A runner on base is first seen while None is stored, so his starting base is kept
            // without a note and only later moves are told. The batter starts without a base, so
            // his first one counts.
            if (!runner.isOut && (reached[i] != MBaseType.None || i == 0)) Say($"{Who(i)} at {at}");
            reached[i] = at;
        }
    }

    static string Who(int slot) => slot == 0 ? "batter" : $"r{slot}";
    static string At(Vector3? place) => place is { } at ? $"({at.X:f0},{at.Z:f0})" : "";
    void Say(string what) => play.Append($" {Clock:f1} {what};");

    void EndPitch()
    {
        var info = match.gameInfo;
        for (; told < match.watch.Faults; told++) Say($"!! {match.watch.Found[told]}");
        // The first case that fits wins: a throw to hold a runner comes before everything else,
        // and a foul is picked out before isHit is asked. "CbFX" is a called strike, a ball, a
        // foul and a ball in play.
        pitches.Append(info.holdBase != BaseType.Max ? '>' : info.isIBB ? 'I' : info.hitResult switch
        {
            HitResult.Ball or HitResult.Balls => 'b',
            HitResult.HitByPitch => 'h',
            HitResult.Foul or HitResult.BuntOut => info.isBuntReady ? 'f' : 'F',
            _ when info.isHit => info.isBuntReady ? 'x' : 'X',
            _ => info.isSwing ? 'S' : 'C',
        });
        if (info.isWildPitch) pitches.Append('w');
        if (info.isSteal) pitches.Append('*');
        var entries = match.gameSituation.lstInfo;
        // Takes only the entries added since the last pitch: with written at 5 and 7 entries, the
        // last two. A name follows if the entry belongs to another card than the batter's.
        string results = string.Join(" ", entries.Skip(written).Select(line => $"{line.situation}{(line.extraValue > 0 ? $"+{line.extraValue}" : "")}{(line.cardTID == batter?.cardTID ? "" : $"({NameOf(line.cardTID)})")}"));
        written = entries.Count;
        bool isOver = info.IsNextBatter() || info.outCount >= 3;
        // Without a new entry no line is due: the letter stays for a later line, the notes go.
        if (!isOver && results.Length == 0)
        {
            play.Clear();
            return;
        }
        book.WriteLine($"{start}  {pitches}{play}  = {results}");
        play.Clear();
        if (isOver) pitches.Clear();
        else start = $"       {info.outCount}";
    }

    static string NameOf(int card) => PlayerTBL.GetData(card)?.fullName ?? "?";
}
