using Ballclub.Vell;

namespace Ballclub.Match;

using Bat = BatterRecord.Type;
using Pitch = PitcherRecord.Type;
using Streak = StreakRecord.Type;

/// <summary>
/// Counts what a player does in this match, as a batter and as a pitcher. What a batter does also counts for the pitcher whom
/// he faced. Every change is handed to the match's <see cref="GameKeeper"/>.
/// </summary>
public sealed partial class PlayerRecorder
{
    /// <summary>Statistics of the season so far, which the match got at its start.</summary>
    public struct SeasonRecord
    {
        public int uID;
        public IRecord? batter, pitcher;
    }

    public int cardUID { get; private set; }
    public int cardTID { get; private set; }
    public TeamRecorder? teamRecorder { get; private set; }
    /// <summary>True until he enters the game.</summary>
    public bool isChangeable { get; private set; } = true;
    public BatterRecord batterRecord { get; private set; } = new();
    /// <summary>The pitcher whom he faced in his plate appearance. If he scores, the run is charged to this pitcher.</summary>
    public PlayerRecorder? opponentPitcher { get; private set; }
    /// <summary>True if he reached base on an error. If he scores, the run is charged to nobody.</summary>
    public bool isBaseOfError { get; private set; }
    public PitcherRecord pitcherRecord { get; private set; } = new();
    /// <summary>Only players of the user's team have one.</summary>
    public StreakRecord? streakRecord { get; private set; }
    public SeasonRecord seasonRecord { get; private set; }
    /// <summary>Season and game together.</summary>
    public TotalRecord totalRecord { get; private set; } = new(0, 0, 0);

    public bool isGamePlay => batterRecord.isGamePlay || pitcherRecord.isGamePlay;
    /// <summary>1 for the starter, 0 while he hasn't pitched.</summary>
    public int pitcherOrder => pitcherRecord.order;
    public IRecord? sBatterRecord => seasonRecord.batter;
    public IRecord? sPitcherRecord => seasonRecord.pitcher;

    public bool Initialize(TeamRecorder team, PlayerBase card, bool isUser)
    {
        (teamRecorder, cardUID, cardTID, isChangeable) = (team, card.uniqueID, card.playerTID, true);
        (opponentPitcher, isBaseOfError) = (null, false);
        batterRecord = new BatterRecord(cardUID, cardTID, team.teamTID);
        batterRecord.SetBaseInfo((byte)card.mainPosition);
        pitcherRecord = new PitcherRecord(cardUID, cardTID, team.teamTID);
        pitcherRecord.SetBaseInfo((byte)card.mainPosition);
        streakRecord = isUser ? new StreakRecord(cardUID, cardTID, team.teamTID) : null;
        seasonRecord = new SeasonRecord { uID = cardTID };
        totalRecord = new TotalRecord(cardUID, cardTID, team.teamTID);
        return true;
    }

    public void Reset()
    {
        isChangeable = true;
        ResetBatterRecord();
        ResetPitcherRecord();
        ResetStreakRecord();
        ResetTotalRecord();
    }

    public void ResetBatterRecord()
    {
        batterRecord.Reset();
        (opponentPitcher, isBaseOfError) = (null, false);
    }

    /// <summary>Clears his statistics as a pitcher but not his order, because he stays in the game.</summary>
    public void ResetPitcherRecord() => pitcherRecord.Reset();
    public void ResetStreakRecord() => streakRecord?.Reset();
    public void ResetTotalRecord() => totalRecord.Reset();

    public void Destroy()
    {
        (cardUID, cardTID, teamRecorder, isChangeable) = (0, 0, null, true);
        ClearBatterRecord();
        ClearPitcherRecord();
        ClearStreakRecord();
        ClearSeasonRecord();
        ClearTotalRecord();
    }

    public void ClearBatterRecord() => (batterRecord, opponentPitcher, isBaseOfError) = (new BatterRecord(), null, false);
    public void ClearPitcherRecord() => pitcherRecord = new PitcherRecord();
    public void ClearStreakRecord() => streakRecord = null;
    public void ClearSeasonRecord() => seasonRecord = default;
    public void ClearTotalRecord() => totalRecord = new TotalRecord(0, 0, 0);

    // --- Values

    public int GetRecord(Bat type) => batterRecord.GetRecord(type);
    public int GetRecord(Pitch type) => pitcherRecord.GetRecord(type);
    public StreakRecord.Value GetRecord(Streak type) => streakRecord?.GetRecord(type) ?? default;

    public void SetRecord(Bat type, int value) => batterRecord.SetRecord(type, value);

    public void SetRecord(Pitch type, int value, bool isSend)
    {
        pitcherRecord.SetRecord(type, value);
        if (isSend && teamRecorder != null) GameRecorder.gameMgr?.gameKeeper?.SetRecord(teamRecorder.userID, cardUID, cardTID, type, value);
    }

    public void SetRecord(Streak type, StreakRecord.Value value, bool isSend)
    {
        streakRecord?.SetRecord(type, value);
        if (isSend && teamRecorder != null) GameRecorder.OnSendRecord(teamRecorder.userID, cardTID, type, value);
    }

    public void AddRecord(Bat type, int value)
    {
        batterRecord.AddRecord(type, value);
        if (teamRecorder != null) GameRecorder.OnSendRecord(teamRecorder.userID, cardUID, cardTID, type, value);
    }

    public void AddRecord(Pitch type, int value)
    {
        pitcherRecord.AddRecord(type, value);
        if (teamRecorder != null) GameRecorder.OnSendRecord(teamRecorder.userID, cardUID, cardTID, type, value);
    }

    public void SetSeasonRecord(IRecord? record)
    {
        var season = seasonRecord;
        if (record?.recordType is RecordType.Batter or RecordType.Real) season.batter = record;
        if (record?.recordType is RecordType.Pitcher or RecordType.Real) season.pitcher = record;
        seasonRecord = season;
    }

    public void RefreshTotalRecord()
    {
        ResetTotalRecord();
        if (sBatterRecord is RealRecord real)
        {
            totalRecord.SetRecord(real);
            return;
        }
        totalRecord.SetRecord(batterRecord, sBatterRecord as BatterRecord);
        totalRecord.SetRecord(pitcherRecord, sPitcherRecord as PitcherRecord);
    }

    // --- Entering and leaving

    public void OnEnterPlayer(int lineup, int order)
    {
        batterRecord.SetGamePlay((byte)lineup, (byte)order);
        SetRecord(Bat.Game, 1);
        isChangeable = false;
    }

    /// <summary>A pinch runner's run is charged to the same pitcher as that of the player whom he replaces.</summary>
    public void OnChangePlayer(PlayerRecorder incoming)
    {
        incoming.OnEnterPlayer(batterRecord.lineup, batterRecord.order + 1);
        (incoming.isBaseOfError, incoming.opponentPitcher) = (isBaseOfError, opponentPitcher);
    }

    public void OnEnterAtBat(PlayerRecorder pitcher) => (isBaseOfError, opponentPitcher) = (false, pitcher);

    public void OnStartPitcher(int order, int enterInning)
    {
        pitcherRecord.SetGamePlay((byte)order);
        pitcherRecord.Set_EnterInning((byte)enterInning);
        SetRecord(Pitch.Game, 1, isSend: false);
        isChangeable = false;
        teamRecorder?.OnPitcherIn(this, order);
    }

    public void OnChangePitcher(PlayerRecorder incoming, int enterInning) => incoming.OnStartPitcher(pitcherOrder + 1, enterInning);

    // --- At the plate

    public void OnSingleHit() => OnHit(Bat.Hit1);
    public void OnDoubleHit() => OnHit(Bat.Hit2);
    public void OnTripleHit() => OnHit(Bat.Hit3);
    public void OnHomeRun() => OnHit(Bat.Homerun);

    void OnHit(Bat kind)
    {
        bool isHomerun = kind == Bat.Homerun;
        AddRecord(Bat.Bat, 1);
        AddRecord(kind, 1);
        OnStreakRecord(Streak.Bat_Hit, isRenew: true);
        OnStreakRecord(Streak.Bat_Homerun, isRenew: isHomerun);
        if (isHomerun) opponentPitcher?.AddRecord(Pitch.PHomerun, 1);
        opponentPitcher?.AddRecord(Pitch.PHit, 1);
        opponentPitcher?.OnFacedBatter(isOut: false, isStrikeOut: false);
        teamRecorder?.AddHits(1);
    }

    public void OnBaseOnBalls() => OnFreePass(Bat.Balls, Pitch.Balls);
    public void OnHitByPitchedBall() => OnFreePass(Bat.BallD, Pitch.BallD);

    /// <summary>Streaks go on after a walk, because the batter had no chance to hit.</summary>
    void OnFreePass(Bat kind, Pitch given)
    {
        AddRecord(Bat.Bat, 1);
        AddRecord(kind, 1);
        opponentPitcher?.AddRecord(given, 1);
        opponentPitcher?.OnFacedBatter(isOut: false, isStrikeOut: false);
        teamRecorder?.AddBaseOnBalls(1);
    }

    public void OnSacrificeHit()
    {
        AddRecord(Bat.Bat, 1);
        AddRecord(Bat.SacrificeHit, 1);
        opponentPitcher?.AddRecord(Pitch.SacrificeHit, 1);
        opponentPitcher?.OnFacedBatter(isOut: true, isStrikeOut: false);
    }

    public void OnBaseByError()
    {
        isBaseOfError = true;
        OnNoHit();
        opponentPitcher?.OnFacedBatter(isOut: false, isStrikeOut: false);
    }

    /// <summary>A batter who reaches first base after a dropped third strike has also struck out, but he isn't out.</summary>
    public void OnStrikeOut(bool isOut = true)
    {
        OnNoHit();
        AddRecord(Bat.StrikeOut, 1);
        opponentPitcher?.AddRecord(Pitch.PStrikeOut, 1);
        opponentPitcher?.OnFacedBatter(isOut, isStrikeOut: true);
    }

    public void OnHitOut()
    {
        OnNoHit();
        opponentPitcher?.OnFacedBatter(isOut: true, isStrikeOut: false);
    }

    void OnNoHit()
    {
        AddRecord(Bat.Bat, 1);
        OnStreakRecord(Streak.Bat_Hit, isRenew: false);
        OnStreakRecord(Streak.Bat_Homerun, isRenew: false);
    }

    /// <summary>Counts a plate appearance that changes nobody's streaks, because it is neither a hit nor an out.</summary>
    public void OnAtBat()
    {
        AddRecord(Bat.Bat, 1);
        opponentPitcher?.AddRecord(Pitch.OpponentBat, 1);
    }

    void OnFacedBatter(bool isOut, bool isStrikeOut)
    {
        AddRecord(Pitch.OpponentBat, 1);
        if (isOut) AddRecord(Pitch.Outs, 1);
        OnStreakRecord(Streak.Bat_Out, isRenew: isOut);
        OnStreakRecord(Streak.Bat_Strikeout, isRenew: isStrikeOut);
    }

    // --- On the bases and in the field

    public void OnStolenBase(bool isSucceeded)
    {
        AddRecord(Bat.StealTry, 1);
        if (isSucceeded) AddRecord(Bat.StealSuccess, 1);
    }

    public void OnRunsScored()
    {
        AddRecord(Bat.Runs, 1);
        if (!isBaseOfError) opponentPitcher?.AddRecord(Pitch.ER, 1);
    }

    public void OnRunsBattedIn(int points) => AddRecord(Bat.RBI, points);

    /// <summary>The scoreboard counts one error for each fielder and play, even if he made more.</summary>
    public void OnError(int count)
    {
        AddRecord(Bat.BError, count);
        teamRecorder?.AddError(1);
    }

    public void OnPError(int count)
    {
        AddRecord(Pitch.PError, count);
        teamRecorder?.AddError(1);
    }

    /// <summary>Counts an out on the bases for the pitcher on the mound.</summary>
    public void OnRunnerOut() => AddRecord(Pitch.Outs, 1);

    // --- End of the game

    public bool IsShutoutGame() => GetRecord(Pitch.ER) < 1;
    public bool IsNoHitNoRun() => GetRecord(Pitch.PHit) < 1 && IsShutoutGame();
    public bool IsPerfectGame() => GetRecord(Pitch.Balls) <= 0 && GetRecord(Pitch.BallD) <= 0 && IsNoHitNoRun();

    /// <summary>Called for a pitcher who pitched the whole game. Writes a no-hitter or a perfect game to the log.</summary>
    public void NoteNoHitter()
    {
        if (!IsNoHitNoRun()) return;
        Log.Output(null, "[RECORD] NoHitNoRun!");
        if (IsPerfectGame()) Log.Output(null, "[RECORD] PerfectGame!");
    }

    /// <summary>Updates the streaks that count games.</summary>
    public void OnGameEnd()
    {
        if (streakRecord == null) return;
        if (batterRecord.isGamePlay)
        {
            OnStreakRecord(Streak.Game_Hit, batterRecord.HIT > 0);
            OnStreakRecord(Streak.Game_Homerun, GetRecord(Bat.Homerun) > 0);
            OnStreakRecord(Streak.Game_RBI, GetRecord(Bat.RBI) > 0);
            OnStreakRecord(Streak.Game_Runs, GetRecord(Bat.Runs) > 0);
            OnStreakRecord(Streak.Game_Steal, GetRecord(Bat.StealSuccess) > 0);
        }
        if (pitcherRecord.isGamePlay) OnStreakRecord(Streak.Game_QS, GetRecord(Pitch.QS) > 0);
    }

    public void OnStreakRecord(Streak type, bool isRenew)
    {
        if (streakRecord == null) return;
        var value = streakRecord.GetRecord(type);
        if (isRenew ? value.Renew(1) : value.Break()) SetRecord(type, value, isSend: true);
    }
}
