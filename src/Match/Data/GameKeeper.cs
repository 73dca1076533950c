/*
 * Declares the state of a running match that is kept for both teams: score, count, runners,
 * pitchers of record and position in the list of situations. Records are passed in by user and
 * card, and static methods and hooks stand for the messages of the match. The methods here have
 * empty bodies or return a default, so the state doesn't change through them.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameKeeper
{
    public GameKeeper(GameManager gameMgr) { }
    /// <summary>
    /// Nullable, and the constructor doesn't set it, so readers have to allow for null.
    /// </summary>
    public GameManager? gameMgr { get; private set; }
    /// <summary>
    /// Declared as not null but without a real starting value; reading a team before it is set
    /// gives null.
    /// </summary>
    public TeamKeepData awayTeamData { get; private set; } = default!;
    public TeamKeepData homeTeamData { get; private set; } = default!;
    public TeamKeepData userTeamData { get; private set; } = default!;
    public int situationIndex { get; private set; }
    public int situationCount { get; private set; }
    public int playInning { get; private set; }
    public InningType playInningType { get; private set; } = default!;
    public int playInningScore { get; private set; }
    public int awayTeamScore { get; private set; }
    public int homeTeamScore { get; private set; }
    public int outCount { get; private set; }
    public int ballCount { get; private set; }
    public int strikeCount { get; private set; }
    public float pitcherStamina { get; private set; }
    public int pitchCount { get; private set; }
    public int batterIndex { get; private set; }
    public xRunnerData runner_01Base { get; private set; } = default!;
    public xRunnerData runner_02Base { get; private set; } = default!;
    public xRunnerData runner_03Base { get; private set; } = default!;
    public int winPitcherID { get; private set; }
    public int losePitcherID { get; private set; }
    public int savePitcherID { get; private set; }
    public UserPlayPattern? userPlayPattern { get; private set; }
    public void Reset() { }
    public void ResetSimul() { }
    public void Clear() { }
    /// <summary>
    /// Returns null here, so callers use ?. on the result.
    /// </summary>
    public TeamKeepData? GetTeam(int userID) => default!;
    /// <summary>
    /// The type of the enum picks the overload: batting, pitching or streak. The streak one takes
    /// no cardUID.
    /// </summary>
    public void AddRecord(int userID, int cardUID, int cardTID, BatterRecord.Type type, int value) { }
    public void AddRecord(int userID, int cardUID, int cardTID, PitcherRecord.Type type, int value) { }
    public void AddRecord(int userID, int cardTID, StreakRecord.Type type, StreakRecord.Value value) { }
    public void AddPitcherStamina(int userID, int cardTID, int value) { }
    public void AddCampaignMission(Campaign.QuestType type, int value) { }
    public xRunnerData GetRunnerData(E_PLAYER_POSITION position) => default!;
    public GameSituationInfo? GetSituation(int index) => default!;
    /// <summary>
    /// Static, so one set of hooks serves all GameKeeper objects, and assigning one replaces the
    /// handler before it. They are null until assigned.
    /// </summary>
    public static Func<Net.Result>? onSendTurnEnd, onSendGameEnd, onSendInningChange;
    public static Func<FieldType, List<ChangeData>, Net.Result>? onSendPlayerChange;
    public static Func<PlayType, Net.Result>? onSendPlayType;
    /// <summary>
    /// Handlers for received messages get the reader itself, so what they read moves it on for the
    /// caller.
    /// </summary>
    public static Func<PacketRead, Net.Result>? onRecvInningChange, onRecvPlayerChange, onRecvReleaseSkill;
    public static Net.Result OnSend_INGAME_TURNEND() => default!;
    public static Net.Result OnSend_INGAME_GAMEEND() => default!;
    public static Net.Result OnSend_INGAME_PLAYER_CHANGE(FieldType side, List<ChangeData> changes) => default!;
    public static Net.Result OnSend_INGAME_INNING_CHANGE() => default!;
    public static Net.Result OnSend_INGAME_PLAYTYPE(PlayType type) => default!;
    public static Net.Result OnRecv_INGAME_INNING_CHANGE(PacketRead reader) => default!;
    public static Net.Result OnRecv_INGAME_PLAYER_CHANGE(PacketRead reader) => default!;
    public static Net.Result OnRecv_E_MATCH_SKILLRELEASE(PacketRead reader) => default!;
    /// <summary>
    /// False, so inning changes aren't held back.
    /// </summary>
    public static bool IsPauseInningChange() => default!;
    public static void UnPauseInningChange() { }
}
