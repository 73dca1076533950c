/*
 * Shows a match that the server simulates and lets the player join it. The scene connects the
 * page's callbacks in Enter and turns them into messages to the match server, changes of the match
 * status or a load of the game scene. The page draws from PvpMatchManager: Apply sets up
 * everything for a match, while Adjust updates only the simulation and the score board. Joining
 * takes two steps, because OnClickAction starts a countdown that ends in either OnEnterAction or
 * OnEnterStopAction.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The third page: a match that the server simulates. The player watches it, or joins it after a short countdown.</summary>
public sealed class PvpMatchPlayScene(PvpMatchScene scene) : PvpMatchSubScene(scene, Type.Play, isRootScene: false, isBackScene: true)
{
    PvpMatchPlaySceneUI? ui;

    /// <summary>
    /// Is null while no match data is loaded, so the callers use it with a null check.
    /// </summary>
    static DataManager? match => pvpMatchMgr.matchDataMgr;

    public override void Enter()
    {
        base.Enter();
        ui = sceneUI?.ActiveUI(sceneType) as PvpMatchPlaySceneUI;
        if (ui == null) return;
        ui.onEnterSimul = OnEnterSimul;
        ui.onClickAction = OnClickAction;
        ui.onEnterAction = OnEnterAction;
        ui.onCancelAction = OnEnterStopAction;
        ui.onClickBack = OnClickBack;
        ui.onClickRecord = OnClickRecord;
        ui.onOpenTeamInfo = OnOpenTeamInfoBox;
        ui.Apply();
    }

    public override void Exit()
    {
        sceneUI?.InActiveUI(sceneType);
        // Dropped so that an Adjust or a callback that comes after leaving finds no page and does
        // nothing.
        ui = null;
        base.Exit();
    }

    public override void Adjust() => ui?.Adjust();

    /// <summary>Called when the wait is over and the server starts the match.</summary>
    public void OnEnterSimul()
    {
        GProtocol.OnSend_N_MATCH_SYNC();
        // Set before the page is adjusted, so that it is drawn with the new status.
        match?.SetMatchStatus(MatchNetStatus.SingleSimul);
        ui?.Adjust();
    }

    /// <summary>Starts to join the match. The server pauses it, and during a countdown the player can change his mind.</summary>
    public void OnClickAction()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // The bottom menu is hidden for the countdown. OnEnterStopAction brings it back if the
        // player changes his mind.
        MainBottomUI.Active(false);
        MatchSceneProtocol<PvpMatchScene>.OnSend_N_USER_STATUS(MatchPlayerStatus.Play);
        ui?.WaitingTimer();
    }

    public static void OnEnterAction()
    {
        // The records and the game mode are set before the load, so that they are in place when
        // the game scene starts.
        pvpMatchMgr.SetSeasonRecords();
        GameData.OnMatchMode(GameMode.Pvp);
        WaitingUI.Active(true);
        AppScene.Load(SceneType.GamePlayScene, force: true);
    }

    public static void OnEnterStopAction()
    {
        // Only a match that is waiting goes back to the simulation. In another status it is left
        // alone, but the server is still told that the player just watches.
        if (match?.matchStatus == MatchNetStatus.Wait) match.SetMatchStatus(MatchNetStatus.SingleSimul);
        MatchSceneProtocol<PvpMatchScene>.OnSend_N_USER_STATUS(MatchPlayerStatus.View);
        MainBottomUI.Active(true);
    }

    public void OnClickBack() => scene.OnBack();

    public static void OnClickRecord()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        SeasonRoundRecordBoxUI.Open(pvpMatchMgr.GetRecordData(), 0, isSeason: false);
    }

    public static void OnOpenTeamInfoBox(FieldType side)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // Anything but Home opens the away team.
        TeamDetailBoxUI.Open(side == FieldType.Home ? pvpMatchMgr.matchDetail.matchHomeTeam : pvpMatchMgr.matchDetail.matchAwayTeam);
    }
}

[Authored("a ranked match that the server plays")]
public sealed class PvpMatchPlaySceneUI : JoinableMatchUI
{
    [Authored] PvpMatchTeamScoreUI homeScoreUI = null!, awayScoreUI = null!;
    [Authored] ClubHalvesUI? halves = null;
    [Authored] PlaySimulationUI simulationUI = null!;
    [Authored] SeasonScoreBoardUI? scoreBoardUI = null;

    public Action? onEnterSimul { get; set; }
    public Action? onClickAction { get; set; }
    public Action? onClickBack { get; set; }
    public Action? onClickRecord { get; set; }
    public Action<FieldType>? onOpenTeamInfo { get; set; }

    static PvpMatchManager pvpMatchMgr => PvpMatchManager.Inst;

    public override void Init()
    {
        simulationUI.Init();
        // The simulation panel gets wrappers that read the page's callbacks at the click, since
        // the scene sets them only after the page has been activated. Note the change of name: the
        // panel's onEnterAction is the click that starts the countdown, so it leads to
        // onClickAction, not to the page's own onEnterAction.
        simulationUI.onEnterSimul = () => onEnterSimul?.Invoke();
        simulationUI.onEnterAction = () => onClickAction?.Invoke();
        simulationUI.onCancelAction = OnEnterStopAction;
        simulationUI.onOpenTeamInfo = side => onOpenTeamInfo?.Invoke(side);
        simulationUI.onClickCard = OnClickCard;
        if (scoreBoardUI != null) scoreBoardUI.onClickRecord = () => onClickRecord?.Invoke();
        homeScoreUI.Init();
        awayScoreUI.Init();
    }

    public void Apply()
    {
        var detail = pvpMatchMgr.matchDetail;
        simulationUI.Apply(detail);
        ApplyScore();
        SetTeamScoreUI(detail.matchAwayTeam, detail.matchHomeTeam);
        SetBGTexture(detail.matchAwayTeam.teamTID, detail.matchHomeTeam.teamTID);
        // The page starts without a countdown, even if one was still running from an earlier
        // visit.
        StopTimer();
    }

    public void Adjust()
    {
        simulationUI.Adjust();
        ApplyScore();
    }

    /// <summary>
    /// Called from both Apply and Adjust, so the board follows the match. Without match data it is
    /// given null.
    /// </summary>
    void ApplyScore() => scoreBoardUI?.Apply(pvpMatchMgr.matchDataMgr?.gameLoader, pvpMatchMgr.matchDetail.matchHomeTeam.myTeam);

    public void SetTeamScoreUI(MatchDetailTeam away, MatchDetailTeam home)
    {
        // The panels draw on three sources: names from the loaded match data, season records from
        // currMatch, and whose team it is from the match detail. Without loaded data the names are
        // empty and the rest is still shown.
        var teams = pvpMatchMgr.matchDataMgr?.teamMgr;
        Apply(awayScoreUI, teams?.awayTeam, pvpMatchMgr.currMatch.awayData, away.myTeam);
        Apply(homeScoreUI, teams?.homeTeam, pvpMatchMgr.currMatch.homeData, home.myTeam);

        static void Apply(PvpMatchTeamScoreUI panel, Match.TeamInfo? team, Pvp.Match.Data side, bool isMine) =>
            panel.Apply(team?.teamName ?? "", side.win, side.lose, side.draw, side.rankNo, side.score, isMine);
    }

    public void SetBGTexture(int awayTeamTID, int homeTeamTID)
    {
        // The order of the teams differs: the simulation panel takes home first, this method and
        // the background halves take away first. Both are plain numbers, so the compiler won't
        // notice a swap.
        simulationUI.SetTeamInfo(homeTeamTID, awayTeamTID);
        halves?.Apply(TeamListTBL.GetData(awayTeamTID), TeamListTBL.GetData(homeTeamTID));
    }

    /// <summary>Opens a tooltip with the card's statistics in this ranked season.</summary>
    static ToolTipUI? OnClickCard(PlayerBase card, SceneObject place)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // Without match data the comparison is false, as in the bottom half.
        bool isTop = pvpMatchMgr.matchDataMgr?.gameLoader.playInningType == InningType.Top;
        // In the top half the away team bats and the home team pitches. So the card belongs to the
        // home team if it is a pitcher in the top half or a batter in the bottom half, which is
        // when both values are equal. A batter in the top half gives false and true, and his
        // record is looked up in the away team's data.
        var record = (card.isPitcher == isTop ? pvpMatchMgr.currMatch.homeData : pvpMatchMgr.currMatch.awayData).record;
        if (card.isPitcher) return SeasonRecordToolTips.Open(place, ToolTipUI.AlignType.CenterLeft, card, record.FindPitcherRecord(0, card.playerTID));
        // The side on which a batter's tooltip opens depends on his batting card: left-handed
        // opens up left, others and cards without player data up right.
        return SeasonRecordToolTips.Open(place, card.playerData?.IsLeftHand == true ? ToolTipUI.AlignType.UpLeft : ToolTipUI.AlignType.UpRight, card, record.FindBatterRecord(0, card.playerTID));
    }

    [Authored]
    public void OnClickBack()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        onClickBack?.Invoke();
    }
}

/// <summary>The record of one team in this ranked season.</summary>
[Authored("the ranked season of one side")]
public sealed class PvpMatchTeamScoreUI : UIBase
{
    [Authored] SceneObject? go_MyTeam = null;
    [Authored] Label? label_Field = null, label_Rank = null, label_Name = null, label_WDL = null, label_Score = null;
    [Authored] bool isHome = false;

    /// <summary>
    /// The side is fixed for a panel, so its label is written once here and Apply leaves it alone.
    /// </summary>
    public override void Init() => UIUtil.SetText(label_Field, isHome ? TextId.Home : TextId.Away);

    public void Apply(string userName, int win, int lose, int draw, int rank, int score, bool isMyTeam)
    {
        UIUtil.SetText(label_Name, userName);
        // Ranks start at 1. A lower number means that the team has no rank, and a dash is shown.
        UIUtil.SetText(label_Rank, rank < 1 ? "-" : NumberTexts.Of(rank));
        UIUtil.SetText(label_WDL, TextId.NWNLND, win, lose, draw);
        UIUtil.SetText(label_Score, NumberTexts.Of(score));
        UIUtil.SetActive(go_MyTeam, isMyTeam);
    }
}
