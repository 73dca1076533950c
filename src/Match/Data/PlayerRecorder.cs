/*
 * Declares what is kept for one player during a match: separate batter, pitcher and streak
 * records, the season's figures and a total. The overloads of GetRecord, SetRecord and AddRecord
 * are chosen by the enum type of the first argument. The event methods, whose names start with On,
 * are called on the recorder of the player concerned.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class PlayerRecorder
{
    public int cardUID { get; private set; }
    public int cardTID { get; private set; }
    public TeamRecorder? teamRecorder { get; private set; }
    public bool isChangable { get; private set; }
    /// <summary>
    /// Null until assigned, like the other records set to default!, which only silences the
    /// compiler's null warning.
    /// </summary>
    public BatterRecord batterRecord { get; private set; } = default!;
    public PlayerRecorder? opponentPitcher { get; private set; }
    public bool isBaseOfError { get; private set; }
    public PitcherRecord pitcherRecord { get; private set; } = default!;
    public StreakRecord? streakRecord { get; private set; }
    /// <summary>
    /// SeasonRecord is a struct, so this returns a copy; to change batter or pitcher, change the
    /// copy and assign it back.
    /// </summary>
    public SeasonRecord seasonRecord { get; private set; } = default!;
    public TotalRecord totalRecord { get; private set; } = default!;
    public bool isGamePlay { get; private set; }
    public int pitcherOrder { get; private set; }
    public IRecord? sBatterRecord { get; private set; }
    public IRecord? sPitcherRecord { get; private set; }
    public bool Initialize(TeamRecorder team, PlayerBase card, bool isUser) => default!;
    public void Reset() { }
    public void Destroy() { }
    public int GetRecord(BatterRecord.Type type) => default!;
    public int GetRecord(PitcherRecord.Type type) => default!;
    public StreakRecord.Value GetRecord(StreakRecord.Type type) => default!;
    public void SetRecord(BatterRecord.Type type, int value) { }
    /// <summary>
    /// isSend has no default, so the caller must decide about it for pitcher and streak values;
    /// batter values have no such choice.
    /// </summary>
    public void SetRecord(PitcherRecord.Type type, int value, bool isSend) { }
    public void SetRecord(StreakRecord.Type type, StreakRecord.Value value, bool isSend) { }
    public void AddRecord(BatterRecord.Type type, int value) { }
    public void AddRecord(PitcherRecord.Type type, int value) { }
    public void SetSeasonRecord(IRecord? record) { }
    public void RefreshTotalReocrd() { }
    public int GetTotalRecord(BatterRecord.Type type) => default!;
    public int GetTotalRecord(PitcherRecord.Type type) => default!;
    public void OnEnterPlayer(int lineup, int order) { }
    /// <summary>
    /// Called on the player who leaves, with his replacement as the argument; OnChangePitcher is
    /// called the same way.
    /// </summary>
    public void OnChangePlayer(PlayerRecorder incoming) { }
    /// <summary>
    /// Called on the batter, with the pitcher he faces.
    /// </summary>
    public void OnEnterAtBat(PlayerRecorder pitcher) { }
    public void OnSingleHit() { }
    public void OnDoubleHit() { }
    public void OnTripleHit() { }
    public void OnHomeRun() { }
    public void OnBaseOnBalls() { }
    public void OnHitByPitchedBall() { }
    public void OnSacrificeHit() { }
    public void OnBaseByError() { }
    public void OnStrikeOut() { }
    public void OnHitOut() { }
    public void OnAtBat() { }
    public void OnStolenBase(bool isSucceeded) { }
    public void OnRunsSocred() { }
    public void OnRunsBattedIn(int points) { }
    /// <summary>
    /// For fielders; GameRecorder.OnError sends a pitcher's errors to OnPError instead.
    /// </summary>
    public void OnError(int count) { }
    public void OnPError(int count) { }
    public void OnStartPitcher(int order, int enterInning) { }
    public void OnChangePitcher(PlayerRecorder incoming, int enterInning) { }
    /// <summary>
    /// Called on the pitcher, not on the runner.
    /// </summary>
    public void OnRunnerOut() { }
    public void OnStarterPoint() { }
    public void OnGameEnd() { }
    public void OnStreakRecord(StreakRecord.Type type, bool isRenew) { }
    public bool IsQualityStart() => default!;
    public bool IsShutoutGame() => default!;
    public bool IsNoHitNoRun() => default!;
    public bool IsPerfectGame() => default!;
    public partial struct SeasonRecord
    {
        public int uID;
        public IRecord? batter, pitcher;
    }
}
