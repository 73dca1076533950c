using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>The state of a match that its server sent last. Every match starts from such a state; for a new match it is empty.</summary>
public sealed partial class GameLoader
{
    public MatchNetStatus netStatus;
    /// <summary>True if two clients play against each other. Then the state comes from their server.</summary>
    public bool isNetMode;
    /// <summary>Continue with the next batter, without the scenes of the opening.</summary>
    public bool isContinue;
    public PlayType playTypeBegin, playType;
    public int playInning;
    public InningType playInningType;
    public int outCount, ballCount, strikeCount;
    public xTeamLoadInfo awayTeamInfo = new();
    public xTeamLoadInfo homeTeamInfo = new();
    public xRunnerData runner_01base, runner_02base, runner_03base;
    public int mvpPlayerID, winPitcherID, losePitcherID, savePitcherID;
    public GameSituation? gameSituation;
    public UserPlayPattern? userPlayPattern;

    public xTeamLoadInfo atkTeam => playInningType == InningType.Bottom ? homeTeamInfo : awayTeamInfo;
    public xTeamLoadInfo defTeam => playInningType == InningType.Bottom ? awayTeamInfo : homeTeamInfo;

    // --- Into the running match

    public bool ApplyMatchGame(GameManager gameMgr)
    {
        GameRecorder.OnGameStart();
        ApplyTeamPlayer(gameMgr.awayTeam, awayTeamInfo);
        ApplyTeamPlayer(gameMgr.homeTeam, homeTeamInfo);
        // These players came in long ago. If the changes stayed in this list, they would be shown with the next substitution.
        gameMgr.gameAct.change.Clear();
        ApplySeasonRecord(gameMgr.awayTeam, awayTeamInfo);
        ApplySeasonRecord(gameMgr.homeTeam, homeTeamInfo);
        if (!isNetMode)
        {
            foreach (var situation in gameSituation?.lstInfo ?? []) gameMgr.gameSituation.Happened(situation);
            var pattern = gameMgr.userPlayPattern;
            userPlayPattern?.CopyTo(ref pattern);
            ApplyState(gameMgr);
            gameMgr.SetGameState(FirstState(gameMgr));
        }
        TheMatch.dataMgr?.UpdateInGameMission(gameMgr, false);
        Log.Info($"[LOADER] Match({TheMatch.dataMgr?.setInfo.gameNo}) game loading success!");
        return true;
    }

    /// <summary>Restores statistics, score, count, runners and the pitchers of record, and puts everybody in his place.</summary>
    internal void ApplyState(GameManager gameMgr)
    {
        ApplyTeamRecord(gameMgr.awayTeam, awayTeamInfo);
        ApplyTeamRecord(gameMgr.homeTeam, homeTeamInfo);
        ApplyGameInning(gameMgr);
        ApplyGameRunner(gameMgr, runner_01base, E_PLAYER_POSITION.ePP_RUNNER_1B);
        ApplyGameRunner(gameMgr, runner_02base, E_PLAYER_POSITION.ePP_RUNNER_2B);
        ApplyGameRunner(gameMgr, runner_03base, E_PLAYER_POSITION.ePP_RUNNER_3B);
        ApplyGameRecord(gameMgr);
    }

    static void ApplyTeamPlayer(Team team, xTeamLoadInfo info)
    {
        foreach (var change in info.changeDataList) team.ChangePlayer(change.inning, change.outCardTID, change.inCardTID);
        // A pitcher may have thrown more pitches than his stamina allows. The rest is then 0 and not below.
        if (team.pitcher is { } pitcher) pitcher.useStamina = Math.Min(pitcher.pitchCount = info.pitchCount, pitcher.totalStamina);
        team.SetBattingOrder(info.batterIndex);
    }

    static void ApplySeasonRecord(Team team, xTeamLoadInfo info)
    {
        foreach (var record in info.seasonRecords ?? []) team.FindPlayer(record.cardTID)?.recorder?.SetSeasonRecord(record);
    }

    /// <summary>The server knows these statistics, so they aren't reported again.</summary>
    static void ApplyTeamRecord(Team team, xTeamLoadInfo info)
    {
        foreach (var record in info.batterRecords) team.FindBatter(record.cardTID)?.recorder?.SetRecord((BatterRecord.Type)record.recordType, record.recordValue);
        foreach (var record in info.pitcherRecords)
            team.FindPitcher(record.cardTID)?.recorder?.SetRecord((PitcherRecord.Type)record.recordType, record.recordValue, false);
        foreach (var record in info.streakRecords ?? [])
            team.FindPlayer(record.cardTID)?.recorder?.SetRecord((StreakRecord.Type)record.recordType, record.recordValue, false);
    }

    void ApplyGameInning(GameManager gameMgr)
    {
        var game = gameMgr.gameInfo;
        ApplyScore(game.gameScore);
        game.SetOutCount(outCount);
        game.SetBallCount(ballCount);
        game.SetStrikeCount(strikeCount);
        gameMgr.ChangeInning(playInningType, true);

        var events = Engine.EVENT_MANAGER;
        events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Clear);
        events.OnEvent_Offense(OFFENSE_EVENT_TYPE.ClearRunner);
        gameMgr.playerMgr.CreateBatter();
        Engine.SetAllActorActive(false, false);
        events.OnEvent_Coach(game.inningType == InningType.Bottom ? COACH_EVENT_TYPE.SetupHome : COACH_EVENT_TYPE.SetupAway, gameMgr.attackTeam.teamInfo.uniformTID);
        gameMgr.playerMgr.CreatePitcher();
        gameMgr.playerMgr.CreateDefender();
        events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Setup);
    }

    void ApplyScore(GameScoreboard score)
    {
        Add(awayTeamInfo, InningType.Top);
        Add(homeTeamInfo, InningType.Bottom);
        score.SetInning(playInning);
        score.SetInningType(playInningType);

        void Add(xTeamLoadInfo info, InningType half)
        {
            foreach (var inning in info.inningScore) score.SetInningScore(inning.inning, half, inning.score);
        }
    }

    /// <summary>A run by this runner is still charged to the pitcher who let him on base.</summary>
    static void ApplyGameRunner(GameManager gameMgr, xRunnerData runner, E_PLAYER_POSITION position)
    {
        if (runner.cardTID <= 0) return;
        gameMgr.playerMgr.CreateRunner(position, runner.cardTID);
        if (gameMgr.attackTeam.FindBatter(runner.cardTID) is { } player) GameRecorder.OnEnterAtBat(player, gameMgr.defenseTeam.FindPitcher(runner.pitcherTID));
    }

    void ApplyGameRecord(GameManager gameMgr)
    {
        if (gameMgr.gameRecorder is { } recorder)
        {
            recorder.awayTeam.RefreshRecords();
            recorder.homeTeam.RefreshRecords();
            recorder.ApplyPitchers(winPitcherID, losePitcherID, savePitcherID, homeTeamInfo.holdCondition, awayTeamInfo.holdCondition);
        }
        gameMgr.gameKeeper?.Reset();
    }

    GameStateType FirstState(GameManager gameMgr) =>
        gameMgr.gameInfo.IsGameEnd() ? GameStateType.GameEnd
        : gameMgr.gameInfo.outCount >= 3 ? GameStateType.ChangeInning
        : gameMgr.curModuleType is PlayModuleType.CampaignSinglePitcher or PlayModuleType.CampaignSingleBatter ? GameStateType.PitcherAdmission
        : isContinue ? GameStateType.BatterAdmission
        : GameStateType.StadiumIntro;
}
