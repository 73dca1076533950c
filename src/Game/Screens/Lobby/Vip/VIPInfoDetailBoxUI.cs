using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Shows the advantages of each VIP level, one level at a time.</summary>
[Authored("the VIP levels")]
public sealed class VIPInfoDetailBoxUI : BoxUI
{
    [Authored] Label? label_Title = null;
    [Authored] Label? label_Desc = null;
    [Authored] Label? label_Notice = null;
    [Authored] Label? label_OKBtn = null;
    [Authored("on the medal")] Label? label_Level = null;
    [Authored] Button? button_Prev = null;
    [Authored] Button? button_Next = null;

    int currIndex;

    static List<VIPLevelData> Levels => VIPLevelTBL.Inst.lstData;

    public static void Open() =>
        MainUI.ActiveUI<VIPInfoDetailBoxUI>(eUIRootType.Overlay, UI.VIPInfoDetailBoxUI, new UIResc("Shop", "VIPInfoDetailBoxUI"), 960)?.Refresh(ProductManager.Inst.vipLevel);

    public override void Init() => UIUtil.SetText(label_OKBtn, TextId.OK);

    public void Refresh(int level)
    {
        currIndex = level;
        if (level < 1 || level > Levels.Count) return;
        var row = Levels[level - 1];
        UIUtil.SetText(label_Title, TextId.ShopVIPN2, row.level);
        UIUtil.SetText(label_Notice, TextId.RewardAtThisLevel);
        UIUtil.SetText(label_Level, NumberTexts.Of(row.level));
        if (ItemTBL.GetData(row.rewardItemID) is { } item) UIUtil.SetText(label_Desc, TextId.ShopNXN, item.itemName, NumberTexts.Of(row.rewardItemCount));
        UIUtil.SetButtonEnabled(button_Prev, level > 1);
        UIUtil.SetButtonEnabled(button_Next, level < Levels.Count);
    }

    [Authored]
    public void OnPrev()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (currIndex > 1) Refresh(currIndex - 1);
    }

    [Authored]
    public void OnNext()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (currIndex < Levels.Count) Refresh(currIndex + 1);
    }

    [Authored]
    public void OnClickOk()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        OnClose();
    }
}
