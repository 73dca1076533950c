/*
 * Shows one row of the pass's table as two free rewards and a premium one. Apply fills the icons
 * and sets the lock and received marks from the player's level and the state of the pass.
 * OnClickItem later reads these marks to choose between a request and an explanation, so they have
 * to be up to date before a tap.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A step of the level pass. A tap requests its reward if the player can have it, and otherwise explains it.</summary>
[Authored("a step of the level pass")]
public sealed class ShopLevelUpRewardUI : UIBase
{
    /// <summary>
    /// Place of the premium reward in lockObjs, recvObjs and received; the places below it are free
    /// rewards.
    /// </summary>
    const int Premium = 2;

    [Authored] Label? label_Level = null;
    [Authored] ItemIconUI item_Free1 = null!;
    [Authored] ItemIconUI item_Free2 = null!;
    [Authored] ItemIconUI item_Premium = null!;
    [Authored("first free, second free, premium")] SceneObject[] lockObjs = [];
    [Authored("the same order")] SceneObject[] recvObjs = [];

    int prdUID, tblIndex, step;

    public bool IsEqual(int tblIndex, int step) => (this.tblIndex, this.step) == (tblIndex, step);

    public void Apply(MissionShopData row, LevelUpProductInfo state, int prdUID)
    {
        (this.prdUID, tblIndex, step) = (prdUID, row.tblIndex, row.step);
        UIUtil.SetText(label_Level, TextId.ShopLvN, row.typeCondition);
        Show(item_Free1, row.freeItemID_1, row.freeItemCount_1);
        Show(item_Free2, row.freeItemID_2, row.freeItemCount_2);
        Show(item_Premium, row.cashItemID, row.cashItemCount);
        bool isClosed = UserInfo.Inst.accountLevel < row.typeCondition;
        Span<bool> received = [state.CheckRecvFree_1(step), state.CheckRecvFree_2(step), state.CheckRecvPremium(step)];
        for (int i = 0; i <= Premium; i++)
        {
            // A level that is too low locks all three. At level 12 with a row for level 10, the
            // free ones are open, and the premium one stays locked until the pass is bought.
            UIUtil.SetActive(lockObjs[i], isClosed || i == Premium && !state.isPurchase);
            UIUtil.SetActive(recvObjs[i], received[i]);
        }
    }

    void Show(ItemIconUI icon, int item, int count)
    {
        icon.SetActive(item > 0);
        // A row may leave a reward out with item 0; its icon is hidden and gets no new content.
        if (item < 1) return;
        icon.Apply(new ItemBase(new ItemUnit(item, count)), ItemIconUI.Type.Season, isDisplayCount: true);
        // The index is found by comparing the icon with the fields, and must follow the order of
        // lockObjs and recvObjs.
        icon.onClickItem = _ => OnClickItem(icon == item_Free1 ? 0 : icon == item_Free2 ? 1 : Premium);
    }

    void OnClickItem(int index)
    {
        var icon = index switch { 0 => item_Free1, 1 => item_Free2, _ => item_Premium };
        if (lockObjs[index].Active || recvObjs[index].Active)
        {
            icon.OnClickToolTip(ItemIconUI.Type.Mail, bWorld: true);
            return;
        }
        AppSound.PlayUISound(UIEffectSound.Ok);
        // The request names only the kind of reward: both free items send 1 and 0, the premium one
        // 0 and 1. The step travels as a byte, so it has to stay below 256.
        GProtocol.OnSend_R_SHOPPRODUCT_MISSION_REWARD(prdUID, (byte)step, (byte)(index < Premium ? 1 : 0), (byte)(index == Premium ? 1 : 0));
    }
}
