using Ballclub.Vell;

namespace Ballclub.Match;

/// <summary>
/// Keeps the statistics of the running match and decides which pitchers get the win, the loss, saves and holds. The play
/// modules call its static methods, which always mean the match that is running.
/// </summary>
public sealed partial class GameRecorder
{
    PitchersOfRecord credits = null!;
    bool isStarted;

    public static GameManager? gameMgr { get; private set; }
    public TeamRecorder awayTeam { get; } = new();
    public TeamRecorder homeTeam { get; } = new();

    public GameRecorder(GameManager gameMgr)
    {
        GameRecorder.gameMgr = gameMgr;
        ResetCredits();
    }

    void ResetCredits() => credits = new PitchersOfRecord(awayTeam, homeTeam, IngameCommonTBL.GetData(IngameCommonData.Inn3_SaveCondition));

    /// <summary>The side that led at the last update of <see cref="credits"/>; Max means a tie.</summary>
    public FieldType leadTeam => credits.Leader == awayTeam ? FieldType.Away : credits.Leader == homeTeam ? FieldType.Home : FieldType.Max;
    public PlayerRecorder? winPitcher => Named(isLeading: true, credits.Winner);
    public PlayerRecorder? losePitcher => Named(isLeading: false, credits.Loser);
    /// <summary>The pitcher who may get a hold, or the save at the end of the game.</summary>
    public PlayerRecorder? savePitcher => Named(isLeading: true, credits.Saver);

    PlayerRecorder? Named(bool isLeading, int place) =>
        credits.Leader == null || place < 0 ? null : (credits.Leader == homeTeam == isLeading ? homeTeam : awayTeam).playerRecorders[place];

    public int winPitcherUID => winPitcher?.cardTID ?? 0;
    public int losePitcherUID => losePitcher?.cardTID ?? 0;
    public int savePitcherUID => savePitcher?.cardTID ?? 0;

    public bool Initialize()
    {
        if (gameMgr == null) return false;
        var score = gameMgr.gameInfo.gameScore;
        awayTeam.Initialize(gameMgr.awayTeam, score.awayRecord);
        homeTeam.Initialize(gameMgr.homeTeam, score.homeRecord);
        ResetCredits();
        isStarted = false;
        return true;
    }

    public void Destroy()
    {
        awayTeam.Destroy();
        homeTeam.Destroy();
        ResetCredits();
        (gameMgr, curInningPitcher) = (null, null);
    }

    public void Reset()
    {
        awayTeam.Reset();
        homeTeam.Reset();
        ResetCredits();
        isStarted = false;
    }

    /// <summary>
    /// Starts the statistics, once for each match. Both the restored state and the opening of the game call this, and a
    /// second start would make a reliever the starter.
    /// </summary>
    public void GameStart()
    {
        if (isStarted || gameMgr == null) return;
        isStarted = true;
        ResetCredits();
        curInningPitcher = null;
        awayTeam.GameStart(gameMgr.awayTeam);
        homeTeam.GameStart(gameMgr.homeTeam);
    }

    public void GameEnd()
    {
        // In a lesson of the tutorial, the teams have no players.
        if (awayTeam.Staff.Count > 0 && homeTeam.Staff.Count > 0) credits.End();
        awayTeam.GameEnd();
        homeTeam.GameEnd();
    }

    /// <summary>Updates the pitchers of record. Called after every turn, even if nobody scored.</summary>
    public void ChangeScore()
    {
        if (gameMgr != null) credits.AfterTurn(gameMgr.gameInfo.inning, gameMgr.gameInfo.inningType);
    }

    public void ChangePitcher(PlayerRecorder incoming)
    {
        if (!incoming.pitcherRecord.isGamePlay || incoming.teamRecorder is not { } team)
        {
            Log.Error(null, "[RECORDER] pitcher player error");
            return;
        }
        if (gameMgr != null) credits.AfterRelief(team, gameMgr.gameInfo.inning, gameMgr.gameInfo.outCount, AIFunc.GetRunnerCount(RunnerCountType.normal));
    }

    /// <summary>
    /// Restores the pitchers of record in a match that is continued, and both teams' conditions for a hold. A place whose
    /// pitcher isn't found stays open.
    /// </summary>
    public void ApplyPitchers(int win, int lose, int save, int homeHC, int awayHC)
    {
        credits.Restore(-1, -1, -1);
        if (leadTeam != FieldType.Max)
        {
            var (leader, trailer) = leadTeam == FieldType.Home ? (homeTeam, awayTeam) : (awayTeam, homeTeam);
            credits.Restore(leader.PlaceOf(win), trailer.PlaceOf(lose), leader.PlaceOf(save));
        }
        homeTeam.SetHoldCondition(homeHC);
        awayTeam.SetHoldCondition(awayHC);
    }
}
