/*
 * Carries the inning, its half and both sides' runs, from which GameRecorder works out who leads.
 * Outside code can read these values but has to go through the methods to change them.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameScoreboard
{
    public int inning { get; private set; }
    /// <summary>
    /// GameRecorder takes Bottom from inning 9 on as the last half: a new lead then puts nobody in
    /// line for a save.
    /// </summary>
    public InningType inningType { get; private set; } = default!;
    public int endInning { get; private set; }
    public int inningLimit { get; private set; }
    public ScoreInfo awayInningScore { get; private set; } = default!;
    public ScoreInfo homeInningScore { get; private set; } = default!;
    public BaseRecord awayRecord { get; private set; } = default!;
    public BaseRecord homeRecord { get; private set; } = default!;
    /// <summary>
    /// GameRecorder works with the difference to homeScore: 4 to 1 asks three outs for a hold, 3 to
    /// 1 only one.
    /// </summary>
    public int awayScore { get; private set; }
    public int homeScore { get; private set; }
    public int inningScore { get; private set; }
    public void Reset(int startInning, int endInning, int maxInning) { }
    public void AddScore(int runs, InningType half) { }
    public void SetInningScore(int inning, InningType half, int score) { }
    public int GetInningScore(int inning, InningType half) => default!;
    public int GetInningScore(int inning, bool isAway) => default!;
    public void SetInning(int value) { }
    public void SetInningType(InningType value) { }
    public void ChangeInning() { }
    public bool IsGameEnd(int outs) => default!;
    public GameScoreboard Clone() => default!;
}
