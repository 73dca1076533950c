using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>
/// Connects a running match to its server. It collects what has to be reported, provides the state of the match as reports
/// need it, and passes on the match's requests, so that the match needs to know no messages. Without a server, requests do
/// nothing and the match goes on.
/// </summary>
public sealed partial class GameKeeper(GameManager gameMgr)
{
    public GameManager? gameMgr { get; private set; } = gameMgr;
    public TeamKeepData awayTeamData { get; } = new(gameMgr.awayTeam.userCode);
    public TeamKeepData homeTeamData { get; } = new(gameMgr.homeTeam.userCode);
    public TeamKeepData userTeamData => gameMgr?.homeTeam.isMyTeam == true ? homeTeamData : awayTeamData;
    /// <summary>How many entries of the play-by-play have been reported.</summary>
    public int situationIndex { get; private set; }

    // --- The match as it is now

    GameInfo? info => gameMgr?.gameInfo;
    public int situationCount => Math.Max(0, (gameMgr?.gameSituation.count ?? 0) - situationIndex);
    public int playInning => info?.inning ?? 0;
    public InningType playInningType => info?.inningType ?? InningType.Top;
    public int playInningScore => info?.inningScore ?? 0;
    public int outCount => info?.outCount ?? 0;
    public int ballCount => info?.ballCount ?? 0;
    public int strikeCount => info?.strikeCount ?? 0;
    public int pitchCount => gameMgr?.defenseTeam.pitcher?.pitchCount ?? 0;
    public int batterIndex => gameMgr?.attackTeam.curBattingOrder ?? 0;
    public xRunnerData runner_01Base => GetRunnerData(E_PLAYER_POSITION.ePP_RUNNER_1B);
    public xRunnerData runner_02Base => GetRunnerData(E_PLAYER_POSITION.ePP_RUNNER_2B);
    public xRunnerData runner_03Base => GetRunnerData(E_PLAYER_POSITION.ePP_RUNNER_3B);
    public int winPitcherID => gameMgr?.gameRecorder.winPitcher?.cardTID ?? 0;
    public int losePitcherID => gameMgr?.gameRecorder.losePitcher?.cardTID ?? 0;
    public int savePitcherID => gameMgr?.gameRecorder.savePitcher?.cardTID ?? 0;
    public UserPlayPattern? userPlayPattern => gameMgr?.userPlayPattern;

    public xRunnerData GetRunnerData(E_PLAYER_POSITION position)
    {
        if (gameMgr?.playerMgr.GetPlayer(position) is not { } runner) return default;
        if (runner.recorder?.opponentPitcher is { } pitcher) return new xRunnerData(runner.cardTID, pitcher.cardTID);
        Log.Error($"[MATCH] runner({position}:{runner.cardTID}) data error!");
        return default;
    }

    /// <summary>
    /// Returns the runners on first, second and third base after the play. The match gives its players their new roles only
    /// after the report of the turn, but the report must be up to date, because the match may be continued from it.
    /// </summary>
    public xRunnerData[] GetRunnersAfterTurn()
    {
        var bases = new xRunnerData[3];
        if (gameMgr == null || outCount >= 3) return bases;
        for (var role = E_PLAYER_POSITION.ePP_BATTER; role <= E_PLAYER_POSITION.ePP_RUNNER_3B; role++)
            if (Engine.GetRunner(role) is { isOut: false, isScore: false, currentBase: >= MBaseType.Base1 and <= MBaseType.Base3 } runner)
                bases[runner.currentBase - MBaseType.Base1] = Standing(role);

        // After a walk or a hit by pitch, the batter is still on his way to first base. He is put there now, and the runners
        // move on to make room.
        if (info?.hitResult is not (HitResult.Balls or HitResult.HitByPitch)) return bases;
        var next = Standing(E_PLAYER_POSITION.ePP_BATTER);
        if (bases[0].cardTID == next.cardTID) return bases;
        for (int i = 0; i < bases.Length && next.cardTID != 0; i++) (bases[i], next) = (next, bases[i]);
        return bases;

        // No pitcher is responsible for a runner who reached base on an error.
        xRunnerData Standing(E_PLAYER_POSITION role) => gameMgr.playerMgr.GetPlayer(role) is { } player
            ? new xRunnerData(player.cardTID, player.recorder is { isBaseOfError: false, opponentPitcher: { } pitcher } ? pitcher.cardTID : 0) : default;
    }

    /// <summary>Counts from the first entry that hasn't been reported.</summary>
    public GameSituationInfo? GetSituation(int index) => gameMgr?.gameSituation.Item(situationIndex + index);

    // --- What has happened since the last report

    /// <summary>Marks everything as reported.</summary>
    public void Reset()
    {
        awayTeamData.Reset();
        homeTeamData.Reset();
        ResetSimul();
    }

    public void ResetSimul() => situationIndex = gameMgr?.gameSituation.count ?? 0;

    /// <summary>Called when the match is over. Answers from the server may still arrive, so the functions that receive them stay.</summary>
    public void Clear()
    {
        gameMgr = null;
        awayTeamData.Reset();
        homeTeamData.Reset();
        situationIndex = 0;
        (onSendTurnEnd, onSendGameEnd, onSendInningChange) = (null, null, null);
        (onSendPlayerChange, onSendPlayType) = (null, null);
        UnPauseInningChange();
    }

    public TeamKeepData? GetTeam(int userID) =>
        awayTeamData.userID == userID ? awayTeamData : homeTeamData.userID == userID ? homeTeamData : null;

    public void AddRecord(int userID, int cardUID, int cardTID, BatterRecord.Type type, int value) => GetTeam(userID)?.AddRecord(cardUID, cardTID, type, value);
    public void AddRecord(int userID, int cardUID, int cardTID, PitcherRecord.Type type, int value) => GetTeam(userID)?.AddRecord(cardUID, cardTID, type, value);
    public void SetRecord(int userID, int cardUID, int cardTID, PitcherRecord.Type type, int value) => GetTeam(userID)?.SetRecord(cardUID, cardTID, type, value);
    public void AddRecord(int userID, int cardTID, StreakRecord.Type type, StreakRecord.Value value) => GetTeam(userID)?.AddRecord(cardTID, type, value);
    public void AddCampaignMission(Campaign.QuestType type, int value) => userTeamData.AddCampaignMission(type, value);

    // --- Requests. Loading a match connects these functions to its server.

    public static Func<Net.Result>? onSendTurnEnd, onSendGameEnd, onSendInningChange;
    public static Func<FieldType, List<ChangeData>, Net.Result>? onSendPlayerChange;
    public static Func<PlayType, Net.Result>? onSendPlayType;
    public static Func<PacketRead, Net.Result>? onRecvInningChange, onRecvPlayerChange, onRecvReleaseSkill;
    static bool isPauseInningChange;

    public static Net.Result OnSend_INGAME_TURNEND() => onSendTurnEnd?.Invoke() ?? Net.Result.OK;
    public static Net.Result OnSend_INGAME_GAMEEND() => onSendGameEnd?.Invoke() ?? Net.Result.OK;
    public static Net.Result OnSend_INGAME_PLAYER_CHANGE(FieldType side, List<ChangeData> changes) => onSendPlayerChange?.Invoke(side, changes) ?? Net.Result.OK;
    public static Net.Result OnSend_INGAME_PLAYTYPE(PlayType type) => onSendPlayType?.Invoke(type) ?? Net.Result.OK;

    /// <summary>The next half-inning doesn't begin before the answer to this request.</summary>
    public static Net.Result OnSend_INGAME_INNING_CHANGE()
    {
        var result = onSendInningChange?.Invoke() ?? Net.Result.Failed;
        isPauseInningChange = result.isOK;
        return result;
    }

    public static Net.Result OnRecv_INGAME_INNING_CHANGE(PacketRead reader) => onRecvInningChange?.Invoke(reader) ?? Net.Result.OK;
    public static Net.Result OnRecv_E_MATCH_SKILLRELEASE(PacketRead reader) => onRecvReleaseSkill?.Invoke(reader) ?? Net.Result.OK;
    public static bool IsPauseInningChange() => isPauseInningChange;
    public static void UnPauseInningChange() => isPauseInningChange = false;
}
