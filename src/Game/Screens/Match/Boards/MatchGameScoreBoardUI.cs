using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;
using Engine = Ballclub.Vell.Mechanism.Instance;
using Instance = Ballclub.Match.Instance;

namespace Ballclub;

/// <summary>Runs, inning, count, outs and runners while a ball is thrown and played.</summary>
[Authored("the small score board of a match")]
public sealed class MatchGameScoreBoardUI : UIBase, IGameStateUI
{
    const int Count = TextId.MatchNToN, OtherInning = TextId.NTh, TimeLeft = TextId.MatchPlain, TimeShort = TextId.MatchPlain2;

    [Authored] UISpriteAtlas? atlas_AwayTeamBG = null, atlas_AwayTeamLogo = null, atlas_HomeTeamBG = null, atlas_HomeTeamLogo = null;
    [Authored("stands at the user's side")] UISprite? atlas_AwayIsPlayer = null, atlas_HomeIsPlayer = null;
    [Authored] Label? label_AwayScore = null, label_HomeScore = null, txtAwayCode = null, txtHomeCode = null;
    [Authored] Label? label_PitchCount = null, label_Inning = null, label_BallCount = null;
    [Authored("upside down in the bottom half")] SceneObject? inning_Arrow = null;
    [Authored] SceneObject[] array_Out = [];
    [Authored("first, second and third base")] SceneObject[] array_BaseRunner = [];
    [Authored("where a stage has a time limit")] SceneObject? go_Time = null;
    [Authored] Label? label_RemainTime = null;

    /// <summary>The fourth is a walk and no count any more; an intentional one has all four at once.</summary>
    const int MostBalls = 3;

    int shownSeconds = -1;

    static GameManager? gameMgr => Instance.gameMgr;

    public override void Init()
    {
        base.Init();
        Instance.gameInterface?.AttachDelegate(nameof(GameInterface.OnRefreshScoreBoard), OnRefreshScoreBoard);
    }

    /// <summary>An umpire has called: an out in the middle of a play isn't left to the next state.</summary>
    void OnRefreshScoreBoard(object?[] args)
    {
        if (isActive) Apply();
    }

    public void OnEnter(GameStateType state)
    {
        SetActive(state);
        if (isActive) Apply();
    }

    public void SetActive(GameStateType state) =>
        SetActive(state is GameStateType.Ready2Hit or >= GameStateType.ThrowRelease and <= GameStateType.ThrowEnd or >= GameStateType.Hold and <= GameStateType.TurnEnd);

    public void OnUpdate(GameStateType state)
    {
        RefreshTime();
        if (state != GameStateType.Control) return;
        RefreshRunnerInfo();
        RefreshRuns();
    }

    public void OnExit(GameStateType state) { }

    public void Apply()
    {
        if (gameMgr is not { awayTeam: { } away, homeTeam: { } home, gameInfo: { } info } match) return;
        Apply(away.teamInfo, atlas_AwayTeamBG, atlas_AwayTeamLogo, atlas_AwayIsPlayer, txtAwayCode);
        Apply(home.teamInfo, atlas_HomeTeamBG, atlas_HomeTeamLogo, atlas_HomeIsPlayer, txtHomeCode);
        RefreshRuns();
        if (match.defenseTeam.GetDefender(PlayerPosition.P) is { } pitcher) UIUtil.SetText(label_PitchCount, NumberTexts.Of(pitcher.pitchCount));
        UIUtil.SetText(label_Inning, info.inning is >= 1 and <= 3 ? TextId.FirstInnings[info.inning - 1] : OtherInning, info.inning);
        if (inning_Arrow != null) inning_Arrow.LocalRotation = info.inningType == InningType.Top ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI);
        UIUtil.SetText(label_BallCount, Count, Math.Min(info.ballCount, MostBalls), info.strikeCount);
        for (int i = 0; i < array_Out.Length; i++) array_Out[i].Active = info.outCount > i;
        RefreshRunnerInfo();
        UIUtil.SetActive(go_Time, Instance.dataMgr?.gameMode == GameMode.Campaign && match.campaignMission.isTimerMode);
        shownSeconds = -1;
        RefreshTime();
    }

    /// <summary>Who has come home counts here at once; the match adds his run when the play is over.</summary>
    void RefreshRuns()
    {
        if (gameMgr is not { gameInfo: { } info } match) return;
        int runs = match.GetGameState() == GameStateType.Control ? AIFunc.GetRunnerCount(RunnerCountType.score) : 0;
        UIUtil.SetText(label_AwayScore, NumberTexts.Of(info.awayScore + (info.inningType == InningType.Top ? runs : 0)));
        UIUtil.SetText(label_HomeScore, NumberTexts.Of(info.homeScore + (info.inningType == InningType.Top ? 0 : runs)));
    }

    static void Apply(TeamInfo team, UISpriteAtlas? strip, UISpriteAtlas? mark, UISprite? isMine, Label? code)
    {
        UIUtil.SetActive(isMine, team.myTeam);
        ClubArt.ShowStrip(strip, team.teamGroupTID);
        ClubArt.ShowMark(mark, team.teamTID);
        UIUtil.SetText(code, Manage.Utility.GetTeamName(team.teamGroupTID, bShort: true));
    }

    /// <summary>
    /// Where the runners are now, or where a walk or a pitch that has hit the batter takes them. The third out leaves the lamps as they were; he
    /// whose fly is caught lights none on his way.
    /// </summary>
    public void RefreshRunnerInfo()
    {
        if (Instance.gameInfo is not { outCount: <= 2 } info) return;
        int bases = 0;
        bool isGiven = info.hitResult is HitResult.Balls or HitResult.HitByPitch;
        var first = info.hitResult == HitResult.FlyOut ? E_PLAYER_POSITION.ePP_RUNNER_1B : E_PLAYER_POSITION.ePP_BATTER;
        for (var role = first; role <= E_PLAYER_POSITION.ePP_RUNNER_3B; role++)
            if (Engine.GetActor(role)?.aiRunner is { isOut: false } runner) bases |= 1 << (int)(isGiven ? runner.reserveBase : runner.currentBase);
        for (int i = 0; i < array_BaseRunner.Length; i++) array_BaseRunner[i].Active = (bases & 1 << i + 1) != 0;
    }

    void RefreshTime()
    {
        if (go_Time is not { Active: true } || gameMgr is not { campaignMission: { } mission }) return;
        int seconds = (int)mission.timer.totalSeconds;
        // PERF: asked each frame, written once a second.
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        bool isShort = GameCommonTBL.GetData(GameCommonType.Campaign_RedText_Time) >= seconds;
        UIUtil.SetText(label_RemainTime, isShort ? TimeShort : TimeLeft, Manage.Utility.ToExpireTimerString(mission.timer));
    }
}
