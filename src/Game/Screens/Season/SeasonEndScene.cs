using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;

namespace Ballclub;

/// <summary>
/// The page after the end of a season. The player can look at its games and collect rewards until he starts the next one.
/// </summary>
public sealed partial class SeasonEndScene(SeasonScene scene) : SeasonRoundsScene(scene, Type.SeasonEnd)
{
    SeasonEndSceneUI? ui;

    internal static bool IsAllReceived => SeasonManager.Inst.pennantRace.IsAllRecvReward() && SeasonManager.Inst.postSeason.IsAllRecv();

    protected override UIEffectSound? viewSound => null;

    public override void Enter()
    {
        base.Enter();
        On(PROTOCOL_TYPE.A_POSTSEASON_LOAD, Apply);
        ui = sceneUI?.ActiveUI(sceneType) as SeasonEndSceneUI;
        if (ui != null)
        {
            ui.SetActive(false);
            ui.onOpenRoundBox = OnSendRoundBox;
            ui.onOpenClearBox = OnOpenClearBox;
            ui.onChangeRoster = OnChangeRoster;
            ui.onClickNext = OnClickNext;
            ui.onClickBack = () => scene.OnBack();
        }
        GProtocol.OnSend_R_POSTSEASON_LOAD();
        LookForRewards();
    }

    public override void Exit()
    {
        base.Exit();
        ui = null;
    }

    void Apply()
    {
        ui?.SetActive(true);
        ui?.Apply();
    }

    public override void Adjust() => ui?.Apply();

    protected override void OnClickReset()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        base.OnClickReset();
    }

    /// <summary>Starts the next season. If there are rewards left, the player is asked first, as he would lose them.</summary>
    static void OnClickNext()
    {
        if (IsAllReceived) GProtocol.OnSend_R_SEASON_END();
        else MessageBoxUI.Open(MsgType.OkCancel, static answer =>
        {
            if (answer == MsgID.Ok) GProtocol.OnSend_R_SEASON_END();
        }, TextId.UnclaimedRewardsAreLost);
    }
}

/// <summary>The screen after the end of a season, with the button for the next one.</summary>
[Authored("the end of a season")]
public sealed class SeasonEndSceneUI : UIBase
{
    [Authored] SeasonMenuUI? menuUI = null;
    [Authored] Label? label_Desc = null, label_NewSeason = null;

    public Action<SeriesType>? onOpenRoundBox { get; set; }
    public Action<int>? onChangeRoster { get; set; }
    public Action? onOpenClearBox { get; set; }
    public Action? onClickNext { get; set; }
    public Action? onClickBack { get; set; }

    public override void Init()
    {
        UIUtil.SetText(label_NewSeason, TextId.NewSeason);
        if (menuUI == null) return;
        menuUI.Init();
        menuUI.onChangeRoster = roster => onChangeRoster?.Invoke(roster);
        menuUI.onOpenRoundBox = series => onOpenRoundBox?.Invoke(series);
        menuUI.onOpenClearBox = () => onOpenClearBox?.Invoke();
    }

    public override bool Shuts() => menuUI?.Shuts() == true;

    public void Apply()
    {
        menuUI?.Apply();
        UIUtil.SetText(label_Desc, SeasonEndScene.IsAllReceived ? TextId.YouHaveReceivedEveryReward : TextId.ThereAreRewardsLeftToReceive);
    }

    [Authored] public void OnClickNext() => onClickNext?.Invoke();
    [Authored] public void OnClickBack() => onClickBack?.Invoke();
}
