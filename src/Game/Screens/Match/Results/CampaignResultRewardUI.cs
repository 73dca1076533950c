/*
 * Shows what a stage paid out on the campaign result screen. Init prepares the item pool and must
 * run before Apply, which passes the pool on to fill the items. Apply sets the fixed texts, picks
 * one of three outcomes (first win, repeated win or failure), and then writes the money,
 * experience and items if the stage has reward data.
 */
using Ballclub.Campaign;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The rewards on the result of a stage. If it wasn't the first win, a text takes their place.</summary>
[Authored("what a stage gave")]
public sealed class CampaignResultRewardUI : UIBase
{
    [Authored] SceneObject? rewardGroup = null;
    [Authored] SceneObject? labelGroup = null;
    [Authored("the items")] SceneObject itemGroup = null!;
    [Authored] SceneObject? failedGroup = null;
    [Authored("the stage had been won before")] SceneObject? againGroup = null;
    [Authored] Label? label_Basic = null;
    [Authored] Label? label_Add = null;
    [Authored] UISpriteAtlas? UISpriteAtlas_Money = null;
    [Authored] Label? label_Money = null;
    [Authored] Label? label_Exp = null;
    [Authored] Label? label_Failed = null;
    [Authored] Label? label_Again = null;

    GameObjectPool? goPool;

    /// <summary>
    /// Creates the pool only once, so the result screen can call Init on each showing without
    /// building another.
    /// </summary>
    public override void Init() => goPool ??= StageRewardItemUI.Pool(Object);

    public void Apply(Match.DataManager? dataMgr)
    {
        // Without a campaign stage nothing is changed, so the view keeps its earlier content.
        if (dataMgr is not { campaignInfo: { } info }) return;
        var stage = new StageBase(info.stageData);
        SetLabelBasic();
        // Comes before the reward check, so a stage without reward data still shows the right
        // outcome.
        SetCompleteGroup(dataMgr.campaignResult);
        if (stage.rewardData is not { } reward) return;
        SetLabelReward(reward);
        StageRewardItemUI.Fill(goPool, itemGroup, reward.lstRewardItems);
    }

    void SetLabelBasic()
    {
        UIUtil.SetText(label_Basic, TextId.CampaignBasicReward);
        UIUtil.SetText(label_Add, TextId.CampaignExtraReward);
        UIUtil.SetText(label_Failed, TextId.StageFailed);
        // All four texts are set whatever the outcome. SetCompleteGroup decides which groups are
        // visible.
        UIUtil.SetText(label_Again, TextId.ClearedOnceMoreTheRewards);
    }

    void SetLabelReward(CampaignStageRewardData reward)
    {
        UIUtil.SetText(label_Money, TextId.RewardPlusN, Manage.Utility.GetMoneyText(reward.costValue));
        UIUtil.SetMoneyIcon(UISpriteAtlas_Money, reward.costType);
        // Experience goes through the same number formatting as money.
        UIUtil.SetText(label_Exp, TextId.RewardPlusN, Manage.Utility.GetMoneyText(reward.teamExp));
    }

    void SetCompleteGroup(Match.CampaignResult? result)
    {
        // A missing result counts as a failure. A repeated win has both flags true, so it shows
        // againGroup and hides the rewards. isClearAgain without isClear still counts as a
        // failure.
        bool isClear = result is { isClear: true }, isAgain = result is { isClear: true, isClearAgain: true };
        UIUtil.SetActive(rewardGroup, isClear && !isAgain);
        UIUtil.SetActive(labelGroup, isClear && !isAgain);
        UIUtil.SetActive(againGroup, isAgain);
        UIUtil.SetActive(failedGroup, !isClear);
    }
}
