/*
 * Draws one stage of a chapter as a base on the path and passes its taps on through callbacks.
 * Init comes before the first Apply, because it prepares the item icon and its tap handler. Apply
 * stores the stage, whether it is open and its index; the base, the flag and the reward are then
 * drawn from these, and the tap handlers later hand the stored stage to whoever set the callbacks.
 * Nothing here changes a stage or sends a request, so new data is shown by calling Apply again.
 */
using System.Numerics;
using Ballclub.Campaign;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// A stage, shown as a base on the path through its chapter. Its extra reward hangs above it: an item or a player's card.
/// </summary>
[Authored("a stage of the campaign")]
public sealed partial class CampaignStageIconUI : UIBase
{
    static readonly Colour open = Colour.White, closed = Colour.Parse("#6F8C90"), done = Colour.Parse("#B9C6BE"), closedType = Colour.Parse("#7E9A9C");

    [Authored("the extra reward")] SceneObject? rewardObj = null;
    [Authored] Label? label_Rec = null;
    [Authored("what it is")] Label? label_Item = null;
    [Authored("won, but not taken yet")] SceneObject? go_RewardDot = null;
    [Authored("not won yet")] SceneObject? isLockObj = null;
    [Authored("taken")] SceneObject? isReceiveObj = null;
    [Authored] SceneObject? rewardCard = null;
    [Authored("where the card is made")] SceneObject? holder = null;
    [Authored("the card can be taken")] SceneObject? selectReward = null;
    [Authored] SceneObject? rewardItem = null;
    [Authored] ItemIconUI? itemPrefab = null;
    [Authored("place of the lock on a card")] Vector2 cardLockRoot = default;
    [Authored("place of the stamp on a card")] Vector2 cardRecvRoot = default;
    [Authored("place of the lock on an item")] Vector2 itemLockRoot = default;
    [Authored("place of the stamp on an item")] Vector2 itemRecvRoot = default;
    [Authored("the base")] Image? mainIcon = null;
    [Authored("under the stage to play next")] SceneObject? currStageIcon = null;
    [Authored("what is played there")] UISpriteAtlas? typeIcon = null;
    [Authored("the way from the base before")] SceneObject? lineObj = null;
    [Authored] SceneObject? isLineOnObj = null;
    [Authored("the flag of a won stage")] SceneObject? isClearObj = null;
    [Authored] Label? txtNo = null;
    [Authored("a button at the stage to play next")] SceneObject? goNext = null;
    [Authored] Label? txtNext = null;

    /// <summary>
    /// Null until an Apply has succeeded, which is why the tap handlers check it first.
    /// </summary>
    public StageBase? sBase { get; private set; }
    public bool isOpenStage { get; private set; }
    /// <summary>
    /// CampaignStageSceneUI.AdjustStage reads this to draw the same place of the path again with
    /// new data.
    /// </summary>
    public int index { get; private set; }

    public Action<StageBase>? onClickItem { get; set; }
    public Action<StageBase>? onClickCard { get; set; }
    public Action<StageBase, bool>? onClickStage { get; set; }
    public Action<int>? onClickRewardItem { get; set; }

    public override void Init()
    {
        itemPrefab?.Init();
        if (itemPrefab != null) itemPrefab.onClickItem = _ => OnClickItem();
        UIUtil.SetText(label_Rec, TextId.Reward);
        UIUtil.SetText(txtNext, TextId.PlayBall);
    }

    public void Apply(CampaignSetInfo? info, int index)
    {
        // The cast to uint turns a negative index into a huge number, so one comparison checks
        // both ends: with 5 stages, -1 and 5 are both refused. The icon then keeps what it showed
        // before.
        if (info?.chapterBase is not { } chapter || (uint)index >= (uint)chapter.lstBase.Count) return;
        // The count of cleared stages is also the index of the next one, so with clearStage 2 the
        // bases 0, 1 and 2 are open and 3 is closed. This call has to be first: it sets sBase and
        // isOpenStage, which the calls after it use.
        SetIconData(chapter.lstBase[index], chapter.clearStage >= index, index);
        SetClearStage(sBase!, index);
        SetReward(sBase!);
    }

    void SetIconData(StageBase stage, bool isOpen, int index)
    {
        (sBase, isOpenStage, this.index) = (stage, isOpen, index);
        UIUtil.SetSpritePatchImage(typeIcon, SpriteAtlasType.CampaignIcon, stage.stageData?.icon ?? "");
        UIUtil.SetText(txtNo, NumberTexts.Of(stage.stageData?.StepNo ?? 0));
        UIUtil.SetActive(goNext, isOpen && !stage.isComplete);
        UIUtil.SetActive(currStageIcon, isOpen && !stage.isComplete);
    }

    void SetClearStage(StageBase stage, int index)
    {
        // The first base has none before it, so no line is drawn at index 0.
        UIUtil.SetActive(lineObj, index > 0);
        UIUtil.SetActive(isLineOnObj, isOpenStage);
        UIUtil.SetActive(isClearObj, stage.isClear);
        // Won is tested before open, because a won stage that is also open would otherwise get the
        // plain open colour.
        UIUtil.SetColor(mainIcon, stage.isClear ? done : isOpenStage ? open : closed);
        UIUtil.SetColor(typeIcon, isOpenStage ? open : closedType);
    }

    // --- The extra reward

    void SetReward(StageBase stage)
    {
        var extra = stage.rewardData?.addRewardItem;
        var type = stage.rewardData?.rewardType;
        // Ready means that the stage is complete and its extra reward hasn't been taken. Without
        // reward data the type is null, so neither the card nor the item is shown.
        bool isCard = type == CampaignStageRewardData.RewardType.Player, isReady = stage is { isComplete: true, isReward: false };
        UIUtil.SetActive(rewardObj, extra is { itemTID: not 0 });
        UIUtil.SetActive(rewardCard, isCard);
        UIUtil.SetActive(rewardItem, type == CampaignStageRewardData.RewardType.Item);
        UIUtil.SetActive(selectReward, isCard && isReady);
        UIUtil.SetActive(go_RewardDot, isReady);
        // The switches above run even without a valid reward, since an icon can be applied again
        // for another stage and must not keep showing that one's reward.
        if (extra is not { isValid: true }) return;
        if (isCard) SetCardRewardData(stage, extra);
        else if (type == CampaignStageRewardData.RewardType.Item) SetItemRewardData(stage, extra);
        // The card and the item share one lock and one stamp, so both are moved to the place that
        // suits the kind of reward shown.
        SetMark(isLockObj, !stage.isClear, isCard ? cardLockRoot : itemLockRoot);
        SetMark(isReceiveObj, stage.isReward, isCard ? cardRecvRoot : itemRecvRoot);
    }

    void SetItemRewardData(StageBase stage, ItemUnit extra)
    {
        UIUtil.SetText(label_Item, TextId.NXN, ItemTBL.GetItemNameByTID(extra.itemTID), NumberTexts.Of(extra.itemCount));
        if (itemPrefab == null) return;
        itemPrefab.Apply(new ItemBase(extra), ItemIconUI.Type.Campaign, isDisplayCount: true);
        itemPrefab.SetState(stage.isComplete ? State.Normal : State.Disabled);
        itemPrefab.SetFocus(stage is { isComplete: true, isReward: false });
    }

    void SetCardRewardData(StageBase stage, ItemUnit extra)
    {
        // The reward holds just an item ID, so a card is built from it for display. If that fails,
        // the label and the holder stay as they were.
        if (PlayerFactory.BuildNewCard(extra.itemTID) is not { } card) return;
        UIUtil.SetText(label_Item, TextId.NXN, card.name, extra.itemCount);
        if (Card.CardObjects.LoadPlayerCard<PlayerCard>(holder, card.cardKind) is not { } shown) return;
        // The skill is added before Apply, so that the card already has it when it is passed on to
        // be shown.
        card.playerSkill?.AddSkill(0, 1);
        shown.Apply(card);
        shown.onClickCard = _ => OnClickCard();
    }

    static void SetMark(SceneObject? mark, bool isShown, Vector2 place)
    {
        UIUtil.SetActive(mark, isShown);
        if (mark != null) mark.MakeRect().Position = place;
    }

    // --- Taps

    [Authored]
    public void OnClickStage()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // A closed stage is reported too, with false, so that the listener can tell the player why
        // it can't be played.
        if (sBase != null) onClickStage?.Invoke(sBase, isOpenStage);
    }

    void OnClickItem()
    {
        if (sBase != null) onClickItem?.Invoke(sBase);
    }

    void OnClickCard()
    {
        if (sBase != null) onClickCard?.Invoke(sBase);
    }
}
