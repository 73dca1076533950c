/*
 * Carries the state from which a match is set up or continued: inning, count, runners, teams and
 * pitchers of record. The fields are public and filled from outside.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameLoader
{
    public MatchNetStatus netStatus;
    public bool isNetMode, isContinue;
    public PlayType playTypeBegin, playType;
    public int playInning;
    public InningType playInningType = default!;
    public int outCount, ballCount, strikeCount;
    /// <summary>
    /// Both teams exist from the start, so their fields can be filled without a null check.
    /// </summary>
    public xTeamLoadInfo awayTeamInfo = new();
    public xTeamLoadInfo homeTeamInfo = new();
    public xRunnerData runner_01base = default!, runner_02base = default!, runner_03base = default!;
    public int mvpPlayerID, winPitcherID, losePitcherID, savePitcherID;
    public GameSituation? gameSituation;
    public UserPlayPattern? userPlayPattern;
    /// <summary>
    /// Starts as an object of its own, not as one of the two teams above.
    /// </summary>
    public xTeamLoadInfo atkTeam { get; private set; } = new();
    public xTeamLoadInfo defTeam { get; private set; } = new();
    public bool ApplyMatchGame(GameManager gameMgr) => default!;
    public bool IsGameEnd() => default!;
    public bool ApplyMatchResult(DataManager dataMgr) => default!;
}
