/*
 * Keeps the small score board in step with the match. Apply redraws the whole board when a visible
 * state is entered and when the OnRefreshScoreBoard event arrives, while OnUpdate only refreshes
 * the parts that move in between: the clock, and the runners during Control. Everything is read
 * from TheMatch and the engine at the moment of drawing. The one value kept here is shownSeconds,
 * which stops the clock's text from being rewritten without need.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The small score board during a play: runs, inning, count, outs and runners.</summary>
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

    /// <summary>
    /// The second last written to the clock. The value -1 means that none has been, which forces
    /// the next refresh to write.
    /// </summary>
    int shownSeconds = -1;

    static GameManager? gameMgr => TheMatch.gameMgr;

    public override void Init()
    {
        base.Init();
        TheMatch.gameInterface?.AttachDelegate(nameof(GameInterface.OnRefreshScoreBoard), OnRefreshScoreBoard);
    }

    /// <summary>Updates the board after each call. An out in the middle of a play must be shown before the next state begins.</summary>
    void OnRefreshScoreBoard(object?[] args)
    {
        // The event also arrives while the board is hidden. It can be skipped then, because
        // OnEnter redraws everything when the board appears.
        if (isActive) Apply();
    }

    public void OnEnter(GameStateType state)
    {
        // Ready2Hit shows the board whatever the last hit result was. The test of the hit result
        // applies to the states from ThrowRelease to TurnEnd and to NotOut, and if there is no
        // game info it passes.
        SetActive(state);
        if (isActive) Apply();
    }

    /// <summary>Hidden while a batter walks to first base or back to the bench.</summary>
    public void SetActive(GameStateType state) =>
        SetActive(state == GameStateType.Ready2Hit || state is >= GameStateType.ThrowRelease and <= GameStateType.TurnEnd or GameStateType.NotOut
            && TheMatch.gameInfo?.hitResult is not (HitResult.HitByPitch or HitResult.Balls or HitResult.StrikeOut));

    public void OnUpdate(GameStateType state)
    {
        RefreshTime();
        // Runners change base while the play is running, without a call that would redraw the
        // board, so they are followed here.
        if (state == GameStateType.Control) RefreshRunnerInfo();
    }

    public void OnExit(GameStateType state) { }

    public void Apply()
    {
        // Both clubs and the game info are needed. If one is missing, the whole board stays as it
        // was.
        if (gameMgr is not { awayTeam: { } away, homeTeam: { } home, gameInfo: { } info } match) return;
        Apply(away.teamInfo, atlas_AwayTeamBG, atlas_AwayTeamLogo, atlas_AwayIsPlayer, txtAwayCode);
        Apply(home.teamInfo, atlas_HomeTeamBG, atlas_HomeTeamLogo, atlas_HomeIsPlayer, txtHomeCode);
        UIUtil.SetText(label_AwayScore, NumberTexts.Of(info.awayScore));
        UIUtil.SetText(label_HomeScore, NumberTexts.Of(info.homeScore));
        // With nobody at the pitcher's position the last pitch count stays.
        if (match.defenseTeam.GetDefender(PlayerPosition.P) is { } pitcher) UIUtil.SetText(label_PitchCount, NumberTexts.Of(pitcher.pitchCount));
        // Innings 1 to 3 have texts of their own at indexes 0 to 2, so the 2nd takes
        // FirstInnings[1]. The 4th and later share one text, which gets the number.
        UIUtil.SetText(label_Inning, info.inning is >= 1 and <= 3 ? TextId.FirstInnings[info.inning - 1] : OtherInning, info.inning);
        // Pi radians about the Z axis is a half turn, which points the arrow the other way in the
        // bottom half.
        if (inning_Arrow != null) inning_Arrow.LocalRotation = info.inningType == InningType.Top ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI);
        UIUtil.SetText(label_BallCount, Count, info.ballCount, info.strikeCount);
        // Two outs light the items 0 and 1 and turn off the rest.
        for (int i = 0; i < array_Out.Length; i++) array_Out[i].Active = info.outCount > i;
        RefreshRunnerInfo();
        UIUtil.SetActive(go_Time, TheMatch.dataMgr?.gameMode == GameMode.Campaign && match.campaignMission.isTimerMode);
        // The clock object is switched and the remembered second reset before RefreshTime, which
        // does nothing for an inactive clock or an unchanged second.
        shownSeconds = -1;
        RefreshTime();
    }

    static void Apply(TeamInfo team, UISpriteAtlas? strip, UISpriteAtlas? mark, UISprite? isMine, Label? code)
    {
        UIUtil.SetActive(isMine, team.myTeam);
        ClubArt.ShowStrip(strip, team.teamGroupTID);
        ClubArt.ShowMark(mark, team.teamTID);
        UIUtil.SetText(code, Manage.Utility.GetTeamName(team.teamGroupTID, bShort: true));
    }

    /// <summary>Shows which bases are occupied. Nothing changes after the third out or a caught fly.</summary>
    public void RefreshRunnerInfo()
    {
        // With no game info this also returns, and the marks keep their last state.
        if (TheMatch.gameInfo is not { outCount: <= 2, hitResult: not HitResult.FlyOut }) return;
        // One bit for each occupied base, at the position of the base's number. The loop includes
        // the batter, who may have become a runner, and leaves out runners who are out.
        int bases = 0;
        for (var role = E_PLAYER_POSITION.ePP_BATTER; role <= E_PLAYER_POSITION.ePP_RUNNER_3B; role++)
            if (Engine.GetActor(role)?.aiRunner is { isOut: false } runner) bases |= 1 << (int)runner.currentBase;
        // Item 0 tests bit 1, so bit 0 lights nothing. Runners on first and third give 2 + 8 = 10,
        // which lights the items 0 and 2 and leaves item 1 dark.
        for (int i = 0; i < array_BaseRunner.Length; i++) array_BaseRunner[i].Active = (bases & 1 << i + 1) != 0;
    }

    void RefreshTime()
    {
        if (go_Time is not { Active: true } || gameMgr is not { campaignMission: { } mission }) return;
        // The fraction is cut off, so 59.9 seconds count as 59.
        int seconds = (int)mission.timer.totalSeconds;
        // PERF: this runs in each frame, but the text only changes once a second.
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        // The limit itself already counts as short: if the table held 30, the other text would
        // begin at 30 seconds and not at 29.
        bool isShort = GameCommonTBL.GetData(GameCommonType.Campaign_RedText_Time) >= seconds;
        UIUtil.SetText(label_RemainTime, isShort ? TimeShort : TimeLeft, Manage.Utility.ToExpireTimerString(mission.timer));
    }
}
