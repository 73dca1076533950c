using Ballclub.Campaign;
using Ballclub.Net;

namespace Ballclub;

/// <summary>
/// The page with the stages of a chapter. When the player returns from the first win of a stage, it requests the reward
/// automatically.
/// </summary>
public sealed class CampaignStageScene(CampaignScene scene) : CampaignSubScene(scene, Type.Stage, isRootScene: false, isBackScene: true)
{
    const float Pause = 0.5f;

    readonly PacketRegister packetReg = new();
    CampaignStageSceneUI? ui;

    public override void Enter()
    {
        base.Enter();
        packetReg.Register(PROTOCOL_TYPE.A_CAMPAIGN_STAGE_REWARD, UI.CampaignScene, Adjust);
        packetReg.Register(PROTOCOL_TYPE.A_CAMPAIGN_STAGE_CLEARREWARD, UI.CampaignScene, () =>
        {
            Adjust();
            MoveLater();
        });
        packetReg.Register(PROTOCOL_TYPE.A_ITEM_USE, UI.CampaignScene, Adjust);
        ui = sceneUI?.ActiveUI(sceneType) as CampaignStageSceneUI;
        if (ui == null) return;
        ui.onClickItem = OnClickItem;
        ui.onClickCard = OnClickCard;
        ui.onClickRewardItem = OnClickRewardItem;
        ui.onClickStage = OnClickStage;
        ui.onClickBack = Back;
        ui.Apply(setInfo);
        int won = setInfo.FindClearRewardStageID();
        if (won > 0) scene.Run(OnSendStageClearReward(won), nameof(OnSendStageClearReward));
        else MoveLater();
    }

    public override void Exit()
    {
        packetReg.Clear();
        sceneUI?.InActiveUI(sceneType);
        base.Exit();
    }

    public override void Adjust()
    {
        base.Adjust();
        MainTopUI.Refresh();
        ui?.AdjustStage(setInfo);
    }

    void MoveLater() => ui?.After(Pause, nameof(CampaignStageSceneUI.OnMoveTween), ui.OnMoveTween);

    public IEnumerator<Wait> OnSendStageClearReward(int stageID)
    {
        yield return Wait.Seconds(Pause);
        // The player may have left this page and come back during the pause, and may already have the reward. It is
        // requested even if he is on the page with the chapters now.
        if (setInfo.lstChapters.Exists(chapter => chapter.GetStageBase(stageID) is { isClearReward: false })) GProtocol.OnSend_R_CAMPAIGN_STAGE_CLEARREWARD(stageID);
    }

    // --- Rewards

    public void OnClickItem(StageBase stage)
    {
        if (stage is { isComplete: true, isReward: false }) OnClickRewardItem(stage.StageID);
        else ToastUI.Active(stage.isComplete ? TextId.YouAlreadyHaveThisReward : TextId.ClearTheStageToGet);
    }

    public void OnClickCard(StageBase stage) => OnClickItem(stage);
    public void OnClickRewardItem(int stageID) => GProtocol.OnSend_R_CAMPAIGN_STAGE_REWARD(stageID);

    // --- Starting a stage

    public void OnClickStage(StageBase stage, bool isOpen)
    {
        if (!isOpen)
        {
            ToastUI.Active(TextId.ClearTheStageBeforeItFirst);
            return;
        }
        setInfo.SetStage(stage.StageID);
        if (CampaignStageBoxUI.Open(stage) is { } box) box.onGameStart = OnGameStart;
    }

    public void OnGameStart(StageBoxSetInfo info)
    {
        if (info.stageData is not { } stage) return;
        var player = info.pBase;
        setInfo.SetStage(stage.stageID);
        setInfo.SetPlayer(player);
        setInfo.SetRoster(info.currRoster);
        setInfo.SetMatchData();
        MainBottomUI.Hide();
        // A card can be in several rosters, and its lineup place is that of the roster that was refreshed last.
        UserTeamManager.Inst.FindRoster(info.currRoster)?.RefreshLineup();
        if (GProtocol.OnSend_R_CAMPAIGN_MATCH_START(stage.stageID, (byte)info.currRoster, (byte)(player?.lineupIndex ?? 0)).isOK) WaitingUI.UntilScene(CampaignSceneProtocol.LongestStart);
    }
}
