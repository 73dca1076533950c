using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The result of a stage: whether the player has cleared it, its goals, and its rewards.</summary>
[Authored("how a stage of the campaign ended")]
public sealed class MatchCampaignResultUI : UIBase, IGameStateUI
{
    const int Mission = TextId.Mission, Reward = TextId.CampaignReward2, Touch = TextId.CampaignTouchToContinue, Cleared = ColourId.Gold, Missed = ColourId.Off;

    [Authored] SceneObject? clearObj = null, failedObj = null, checkObj = null, glow = null;
    [Authored] Label? label_Mission = null, label_Reward = null, label_Touch = null, label_MissionName = null, label_MissionCount = null;
    [Authored] CampaignResultRewardUI? rewardGroupUI = null;

    public Campaign.StageBase? stageBase { get; private set; }

    public void Apply()
    {
        SetActive(true);
        if (rewardGroupUI == null || TheMatch.dataMgr is not { campaignInfo: { } info } data) return;
        rewardGroupUI.Init();
        stageBase = new Campaign.StageBase(info.stageData);
        rewardGroupUI.Apply(data);
        UIUtil.SetText(label_Mission, Mission);
        UIUtil.SetText(label_Reward, Reward);
        UIUtil.SetText(label_Touch, Touch);

        bool isClear = data.campaignResult is { isClear: true };
        UIUtil.SetActive(clearObj, isClear);
        UIUtil.SetActive(checkObj, isClear);
        UIUtil.SetActive(glow, isClear);
        UIUtil.SetActive(failedObj, !isClear);
        if (stageBase.stageData is not { } stage) return;
        UIUtil.SetText(label_MissionName, CampaignNames.Of(stage));
        UIUtil.SetText(label_MissionCount, $"{GetQuestTypeValue(stageBase)}/{GetQuestTypeCount(stageBase)}");
        UIUtil.SetColor(label_MissionName, isClear ? Cleared : Missed);
        UIUtil.SetColor(label_MissionCount, isClear ? Cleared : Missed);
    }

    /// <summary>The value that the stage asks for. It is 1 for a stage that the player just has to win.</summary>
    public int GetQuestTypeCount(Campaign.StageBase stage) => stage is not { stageData: { } row, defineData.lstQuests: [var first, ..] } ? 0
        : first.type != Campaign.QuestType.Win ? row.val1
        : row.val2 == -1 ? 1 : row.val2;

    public int GetQuestTypeValue(Campaign.StageBase stage)
    {
        if (stage is not { stageData: { } row, defineData.lstQuests: { Count: > 0 } quests }) return 0;
        var quest = quests.Count == 1 ? quests[0] : quests[1];
        int value = TheMatch.dataMgr?.campaignResult?.dicRecord.GetValueOrDefault(quest.type) ?? 0;
        // For this goal, the value is the number of runs that the other team may still score.
        if (quests.Count == 2 && quest.type == Campaign.QuestType.SubScore) value = Math.Max(row.val2 - value, 0);
        return value;
    }

    [Authored]
    public void OnClickTouch() => TheMatch.gameMgr?.SetGameState(GameStateType.GameExit);

    /// <summary>Hidden in every state. Only the server's report of the result shows it.</summary>
    public void OnEnter(GameStateType state) => SetActive(state);
    public void SetActive(GameStateType state) => SetActive(false);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}

static class CampaignNames
{
    /// <summary>Returns the stage's name in one line. Its line breaks are only for the stage's own screen.</summary>
    public static string Of(CampaignStageData stage) => Manage.Utility.GetString(stage.nameID).Replace("\\n", " ").Replace("\n", " ");
}
