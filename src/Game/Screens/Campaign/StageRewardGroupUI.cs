/*
 * Shows what the first win of a stage gives, or a note that it has been received. The group's Init
 * creates a pool of item objects and has to run before Apply, which writes the amounts and lets
 * StageRewardItemUI.Fill replace the items below go_Root. Each item keeps its own data, so that a
 * tap can open a tooltip with its name and description.
 */
using Ballclub.Campaign;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The rewards for the first win of a stage. Later wins give nothing.</summary>
[Authored("the rewards of a stage")]
public sealed class StageRewardGroupUI : UIBase
{
    [Authored("the items")] SceneObject go_Root = null!;
    [Authored] SceneObject? go_Basic = null;
    [Authored] SceneObject? go_AddReward = null;
    [Authored("everything is received")] SceneObject? go_Complete = null;
    [Authored] UISpriteAtlas? img_MoneyIcon = null;
    [Authored] Label? label_BasicReward = null;
    [Authored] Label? label_AddReward = null;
    [Authored] Label? label_AddMoney = null;
    [Authored] Label? label_AddExp = null;
    [Authored] Label? label_Complete = null;

    GameObjectPool? goPool;

    public override void Init()
    {
        // A second Init keeps the pool that is already there, along with the objects it manages.
        goPool ??= StageRewardItemUI.Pool(Object);
        UIUtil.SetText(label_BasicReward, TextId.CampaignBasicReward);
        UIUtil.SetText(label_AddReward, TextId.CampaignExtraReward);
        UIUtil.SetText(label_Complete, TextId.CampaignReceived);
    }

    public void Apply(StageBase? stage)
    {
        if (stage == null) return;
        // Without reward data the old amounts and items stay, but the switches below still follow
        // the stage's state.
        if (stage.rewardData is { } reward)
        {
            UIUtil.SetText(label_AddExp, TextId.RewardPlusN, Manage.Utility.GetMoneyText(reward.teamExp));
            UIUtil.SetMoneyIcon(img_MoneyIcon, reward.costType);
            UIUtil.SetText(label_AddMoney, TextId.RewardPlusN, Manage.Utility.GetMoneyText(reward.costValue));
            StageRewardItemUI.Fill(goPool, go_Root, reward.lstRewardItems);
        }
        // The rewards and the note exclude each other: a complete stage shows only the note, and
        // any other shows the rewards.
        UIUtil.SetActive(go_Basic, !stage.isComplete);
        UIUtil.SetActive(go_AddReward, !stage.isComplete);
        UIUtil.SetActive(go_Root, !stage.isComplete);
        UIUtil.SetActive(go_Complete, stage.isComplete);
    }
}

/// <summary>One reward of a stage. A tap explains it.</summary>
[Authored("an item that a stage gives")]
public sealed class StageRewardItemUI : UIBase
{
    [Authored] UISpriteAtlas? img_BG = null;
    [Authored] RawImage? texture_Icon = null;
    [Authored] Label? label_Count = null;
    [Authored("what its tooltip points at")] SceneObject? goToolTipRoot = null;

    /// <summary>
    /// Kept so that the tooltip can be hidden when this item is disabled.
    /// </summary>
    Kept<ToolTipUI> uiToolTip;
    ItemBase? iBase;

    public static GameObjectPool Pool(SceneObject root) => GameObjectPool.MakeComponent(root, new UIResc("Campaign", "StageRewardItemUI").GetObject(), 5, 5);

    /// <summary>Replaces the items below a parent with these.</summary>
    public static void Fill(GameObjectPool? pool, SceneObject parent, List<ItemUnit> items)
    {
        // The old items have to go first, or the new ones would be added after them. Without a
        // pool nothing is removed or added, and an empty list just clears the parent.
        pool?.Remove(parent);
        foreach (var item in items) pool?.AddChild<StageRewardItemUI>(parent.MakeRect())?.Apply(item);
    }

    public void Apply(ItemUnit? unit)
    {
        if (unit == null) return;
        // This is stored before the check for item data. A reused object whose new item has none
        // keeps its old picture, but a tap then does nothing instead of explaining the item before
        // it.
        iBase = new ItemBase(unit);
        if (iBase.itemData is not { } item) return;
        UIUtil.SetSpritePatchImage(img_BG, SpriteAtlasType.Item, item.itemBG);
        UIUtil.SetRawImage(texture_Icon, AssetLoader.LoadAsset<Texture>("Texture/ItemIcon", item.itemIcon));
        UIUtil.SetText(label_Count, TextId.RewardPlusN, unit.itemCount);
    }

    [Authored]
    public void OnClickToolTip()
    {
        if (iBase?.itemData is { } item && goToolTipRoot != null)
            uiToolTip = ToolTipUI.Active(goToolTipRoot, $"{item.itemName}\n\n{item.itemDesc}", ToolTipUI.AlignType.UpCenter, force: true);
    }

    protected override void OnDisabled() => uiToolTip.Value?.SetActive(false);
}
