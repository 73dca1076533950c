using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameRecorder
{
    public GameRecorder(GameManager gameMgr) { }
    public static GameManager? gameMgr { get; private set; }
    public TeamRecorder awayTeam { get; private set; } = new();
    public TeamRecorder homeTeam { get; private set; } = new();
    public FieldType leadTeam { get; private set; } = default!;
    public PlayerRecorder? winPitcher { get; private set; }
    public PlayerRecorder? losePitcher { get; private set; }
    public PlayerRecorder? savePitcher { get; private set; }
    public int winPitcherUID { get; private set; }
    public int losePitcherUID { get; private set; }
    public int savePitcherUID { get; private set; }
    public static PitcherRecord InningPitcherRecord { get; private set; } = default!;
    public bool Initialize() => default!;
    public void Destroy() { }
    public void Reset() { }
    public void GameStart() { }
    public void GameEnd() { }
    public void ChangeScore() { }
    public void ChangePitcher(PlayerRecorder incoming) { }
    public void ApplyPitchers(int win, int lose, int save, int homeHC, int awayHC) { }
    public PlayerRecorder? GetPitcherRecorder(int cardTID, Team team) => default!;
    public void CheckCancelHold(TeamRecorder team) { }
    public static void OnGameStart() { }
    public static void OnGameEnd() { }
    public static void OnStartPlayer(Player? player, int lineup, int order, bool isBatter) { }
    public static void OnChangePlayer(Player? inPlayer, Player? outPlayer, bool isBatter, int enterInning) { }
    public static void OnEnterAtBat(Player? batter, Player? pitcher) { }
    public static void OnSingleHit(Player? batter) { }
    public static void OnDoubleHit(Player? batter) { }
    public static void OnTripleHit(Player? batter) { }
    public static void OnHomeRun(Player? batter) { }
    public static void OnBaseOnBalls(Player? batter) { }
    public static void OnHitByPitchedBall(Player? batter) { }
    public static void OnRunsSocred(Player? runner) { }
    public static void OnSacrificeHit(Player? batter) { }
    public static void OnBaseByError(Player? batter) { }
    public static void OnStrikeOut(Player? batter) { }
    public static void OnHitOut(Player? batter) { }
    public static void OnAtBat(Player? batter) { }
    public static void OnRunnerOut(Player? pitcher) { }
    public static void OnStolenBase(Player? runner, bool isSucceeded) { }
    public static void OnRunsBattedIn(Player? batter, int point) { }
    public static void OnError(Player? defender, int count) { }
    public static void OnSendRecord(int userID, int cardUID, int cardTID, BatterRecord.Type type, int value) { }
    public static void OnSendRecord(int userID, int cardUID, int cardTID, PitcherRecord.Type type, int value) { }
    public static void OnSendRecord(int userID, int cardTID, StreakRecord.Type type, StreakRecord.Value value) { }
    public static void OnSituation(GameSituationType type, Player? player, int extraValue) { }
}
