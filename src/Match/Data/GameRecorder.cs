using Ballclub.Vell;

namespace Ballclub.Match;

using Pitch = PitcherRecord.Type;

/// <summary>
/// Keeps the statistics of the running match and decides who wins, loses and saves it. The play modules report to its
/// static members, whatever match is running.
/// </summary>
public sealed partial class GameRecorder
{
    const int LastInning = 9;
    /// <summary>A starter needs five innings to win.</summary>
    const int StarterOuts = 15;
    /// <summary>Three innings of relief earn a hold or save whatever the score.</summary>
    const int LongReliefOuts = 9;

    public static GameManager? gameMgr { get; private set; }
    public TeamRecorder awayTeam { get; private set; } = new();
    public TeamRecorder homeTeam { get; private set; } = new();
    /// <summary>Who led when the decisions were last made; Max with a tie.</summary>
    public FieldType leadTeam { get; private set; } = FieldType.Max;
    public PlayerRecorder? winPitcher { get; private set; }
    public PlayerRecorder? losePitcher { get; private set; }
    /// <summary>He who is in line for a hold, or at the end for the save.</summary>
    public PlayerRecorder? savePitcher { get; private set; }

    bool isStarted;

    public GameRecorder(GameManager gameMgr) => GameRecorder.gameMgr = gameMgr;

    public int winPitcherUID => winPitcher?.cardTID ?? 0;
    public int losePitcherUID => losePitcher?.cardTID ?? 0;
    public int savePitcherUID => savePitcher?.cardTID ?? 0;

    public int awayTeamScore => gameMgr?.gameInfo.gameScore.awayScore ?? 0;
    public int homeTeamScore => gameMgr?.gameInfo.gameScore.homeScore ?? 0;
    public int inning => gameMgr?.gameInfo.gameScore.inning ?? 0;
    public InningType inningType => gameMgr?.gameInfo.gameScore.inningType ?? InningType.Top;
    public int outCount => gameMgr?.gameInfo.outCount ?? 0;
    public int runnerCount => AIFunc.GetRunnerCount(RunnerCountType.score);

    public bool Initialize()
    {
        if (gameMgr == null) return false;
        var score = gameMgr.gameInfo.gameScore;
        (awayTeam, homeTeam) = (new TeamRecorder(), new TeamRecorder());
        awayTeam.Initialize(gameMgr.awayTeam, score.awayRecord);
        homeTeam.Initialize(gameMgr.homeTeam, score.homeRecord);
        ClearDecisions(FieldType.Max);
        isStarted = false;
        return true;
    }

    public void Destroy()
    {
        ClearDecisions(FieldType.Max);
        awayTeam.Destroy();
        homeTeam.Destroy();
        (gameMgr, curInningPitcher) = (null, null);
    }

    public void Reset()
    {
        ClearDecisions(FieldType.Max);
        awayTeam.Reset();
        homeTeam.Reset();
        isStarted = false;
    }

    /// <summary>
    /// Once for each match: both the restored state and the opening of the game report it, and a second start would make
    /// a reliever the starter.
    /// </summary>
    public void GameStart()
    {
        if (isStarted || gameMgr == null) return;
        isStarted = true;
        ClearDecisions(FieldType.Max);
        curInningPitcher = null;
        awayTeam.GameStart(gameMgr.awayTeam);
        homeTeam.GameStart(gameMgr.homeTeam);
    }

    // --- Pitchers of record

    void ClearDecisions(FieldType lead) => (winPitcher, losePitcher, savePitcher, leadTeam) = (null, null, null, lead);

    FieldType Lead => awayTeamScore > homeTeamScore ? FieldType.Away : homeTeamScore > awayTeamScore ? FieldType.Home : FieldType.Max;
    int Margin => Math.Abs(awayTeamScore - homeTeamScore);
    TeamRecorder Leading => leadTeam == FieldType.Away ? awayTeam : homeTeam;
    TeamRecorder Trailing => leadTeam == FieldType.Away ? homeTeam : awayTeam;
    static PlayerRecorder? Current(TeamRecorder team) => team.GetPitcherByOrder(team.MaxPitcherOrder);

    bool IsLongRelief(PlayerRecorder pitcher) =>
        pitcher != winPitcher && pitcher.GetRecord(Pitch.Outs) >= LongReliefOuts &&
        pitcher.GetRecord(Pitch.ER) <= IngameCommonTBL.GetData(IngameCommonData.Inn3_SaveCondition);

    /// <summary>After every turn, whether runs scored or not.</summary>
    public void ChangeScore()
    {
        if (Lead != leadTeam)
        {
            ClearDecisions(Lead);
            if (leadTeam == FieldType.Max) return;
            FindWinner(Leading);
            FindLoser(Trailing);
        }
        else if (leadTeam != FieldType.Max) CheckSaveWhileBatting(Leading);
    }

    /// <summary>The new leaders' man on the mound hasn't got anybody yet: the win goes to one before him.</summary>
    void FindWinner(TeamRecorder team)
    {
        int last = team.MaxPitcherOrder;
        if (last < 2 || team.GetPitcherByOrder(last) is not { } current || current.GetRecord(Pitch.Outs) > 0) return;
        for (int order = last - 1; order >= 1 && winPitcher == null; order--)
        {
            if (team.GetPitcherByOrder(order) is not { } pitcher || order == 1 && pitcher.GetRecord(Pitch.Outs) < StarterOuts) return;
            if (pitcher.GetRecord(Pitch.Outs) > 0) winPitcher = pitcher;
        }
        if (winPitcher != null && !IsLastHalf && Margin is >= 1 and <= 3) PutInLineForSave(team, current, Margin == 3 ? 3 : 1);
    }

    /// <summary>From the latest pitcher back: he whose runs, with those after him, make up the margin.</summary>
    void FindLoser(TeamRecorder team)
    {
        int margin = Margin;
        for (int order = team.MaxPitcherOrder; order >= 1; order--)
        {
            if (team.GetPitcherByOrder(order) is not { } pitcher) continue;
            int runs = pitcher.GetRecord(Pitch.ER);
            if (runs == 0) continue;
            if (runs >= margin)
            {
                if (pitcher.GetRecord(Pitch.Hold) > 0) pitcher.SetRecord(Pitch.Hold, 0, isSend: true);
                losePitcher = pitcher;
                return;
            }
            margin -= runs;
        }
    }

    bool IsLastHalf => inning >= LastInning && inningType == InningType.Bottom;

    /// <summary>A lead that grows or shrinks before the new pitcher has got anybody moves his chance for a save.</summary>
    void CheckSaveWhileBatting(TeamRecorder team)
    {
        bool isAtBat = inningType == (leadTeam == FieldType.Away ? InningType.Top : InningType.Bottom);
        if (!isAtBat || team.MaxPitcherOrder < 2 || IsLastHalf) return;
        if (Current(team) is not { } current || current.GetRecord(Pitch.Outs) > 0 || savePitcher != null && savePitcher != current) return;
        if (Margin <= 3) PutInLineForSave(team, current, Margin == 3 ? 3 : 1);
        else savePitcher = null;
    }

    void PutInLineForSave(TeamRecorder team, PlayerRecorder pitcher, int outsForHold)
    {
        team.SetHoldCondition(outsForHold);
        savePitcher = pitcher;
    }

    public void ChangePitcher(PlayerRecorder incoming)
    {
        if (!incoming.pitcherRecord.isGamePlay)
        {
            Log.Error(null, "[RECORDER] pitcher player error");
            return;
        }
        if (leadTeam == FieldType.Max || incoming.teamRecorder != Leading) return;

        var team = Leading;
        var before = team.GetPitcherByOrder(incoming.pitcherOrder - 1);
        if (winPitcher == null)
        {
            int outs = before?.GetRecord(Pitch.Outs) ?? 0;
            if (before == null || outs == 0 || before.pitcherOrder == 1 && outs < StarterOuts) return;
            winPitcher = before;
            // In line for the save since he came in; he can't have both.
            if (savePitcher == winPitcher) savePitcher = null;
        }
        if (savePitcher == null && before != null && IsLongRelief(before)) PutInLineForSave(team, before, LongReliefOuts);
        if (savePitcher != null && savePitcher.GetRecord(Pitch.Outs) >= team.holdCondition)
        {
            savePitcher.AddRecord(Pitch.Hold, 1);
            savePitcher = null;
        }

        int scored = runnerCount;
        bool isLateOut = inning >= LastInning && outCount >= 1;
        if (Margin == 3 && scored == 0 && !isLateOut) PutInLineForSave(team, incoming, 3);
        else if (Margin <= scored + 2) PutInLineForSave(team, incoming, 1);
    }

    /// <summary>No hold for those who let the other side come back.</summary>
    public void CheckCancelHold(TeamRecorder team)
    {
        for (int order = team.MaxPitcherOrder; order >= 1; order--)
            if (team.GetPitcherByOrder(order) is { } pitcher && pitcher.GetRecord(Pitch.ER) != 0 && pitcher.GetRecord(Pitch.Hold) > 0)
                pitcher.SetRecord(Pitch.Hold, 0, isSend: true);
    }

    public void GameEnd()
    {
        if (Lead != leadTeam) ClearDecisions(Lead);
        if (leadTeam == FieldType.Max)
        {
            CheckCancelHold(homeTeam);
            CheckCancelHold(awayTeam);
        }
        else
        {
            CheckCancelHold(Trailing);
            winPitcher ??= Current(Leading);
            losePitcher ??= Current(Trailing);
            if (savePitcher == winPitcher) savePitcher = null;
            if (savePitcher == null && Current(Leading) is { } last && IsLongRelief(last)) savePitcher = last;
        }
        winPitcher?.AddRecord(Pitch.Win, 1);
        losePitcher?.AddRecord(Pitch.Lose, 1);
        savePitcher?.AddRecord(Pitch.Save, 1);
        awayTeam.GameEnd();
        homeTeam.GameEnd();
    }

    /// <summary>The decisions of a match that goes on, with both sides' conditions for a hold.</summary>
    public void ApplyPitchers(int win, int lose, int save, int homeHC, int awayHC)
    {
        leadTeam = Lead;
        if (leadTeam != FieldType.Max && gameMgr != null)
        {
            var (leader, trailer) = leadTeam == FieldType.Home ? (gameMgr.homeTeam, gameMgr.awayTeam) : (gameMgr.awayTeam, gameMgr.homeTeam);
            winPitcher = GetPitcherRecorder(win, leader);
            savePitcher = GetPitcherRecorder(save, leader);
            losePitcher = GetPitcherRecorder(lose, trailer);
            if (winPitcher == null && leader.pitcher?.recorder is { } current) ChangePitcher(current);
        }
        homeTeam.SetHoldCondition(homeHC);
        awayTeam.SetHoldCondition(awayHC);
    }

    public PlayerRecorder? GetPitcherRecorder(int cardTID, Team team) => cardTID > 0 ? team.FindPitcher(cardTID)?.recorder : null;
}
