/*
 * Sums up what the completed upgrades give, one line of text for each kind. Open calls Apply,
 * which turns the totals from TeamUpgradeManager into lines and hands them to the scroll list.
 * Closing by any route through OnClose tells the caller, which enables the tree's zoom again.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Shows the total effect of all complete upgrades, with a line for each kind.</summary>
[Authored("the sums of the upgrades")]
public sealed class TeamUpgradePreviewBoxUI : BoxUI
{
    [Authored] Unit.UnitScrollRectUI scroll = null!;
    [Authored("there is none")] Label? label_NonUpgrade = null;
    [Authored] Label? label_OK = null;

    public Action<bool>? onClickClose { get; set; }

    public static TeamUpgradePreviewBoxUI? Open()
    {
        var box = MainUI.ActiveUI<TeamUpgradePreviewBoxUI>(eUIRootType.Overlay, UI.TeamUpgradePreviewBoxUI, new UIResc("TeamUpgradeUI", "TeamUpgradePreviewBoxUI"), 925);
        box?.Apply();
        return box;
    }

    public override void Init()
    {
        scroll.Init();
        UIUtil.SetText(label_NonUpgrade, TextId.NoUpgradeIsCompleteYet);
        UIUtil.SetText(label_OK, TextId.UpgradeOK);
    }

    public void Apply()
    {
        var total = TeamUpgradeManager.Inst.GetTotalUpgrade();
        var lines = new List<string>();
        // The index is the number of the TeamUpgradeType, and counting starts at 1. A kind with a
        // sum of 0 gets no line: sums of 0 and 5 at indexes 1 and 2 give one line, for type 2. The
        // node found for a kind supplies its name and operator.
        for (int type = 1; type < total.Length; type++)
            if (total[type] > 0 && TeamUpgradeManager.Inst.GetOperatorTypeToRuneBase((TeamUpgradeType)type) is { } node)
                lines.Add(Manage.Utility.GetStringFormat(TextId.UpgradePair, Manage.Utility.GetString(node.data.name).ReplaceLineEndings(" "), TeamUpgradeItemUI.ValueText(node.data, total[type])));
        // The notice appears when no kind produced a line.
        UIUtil.SetActive(label_NonUpgrade, lines.Count == 0);
        scroll.Show<TeamUpgradePreviewItemUI>(lines.Count, (item, i) => item.Apply(lines[i]));
    }

    public override void OnClose()
    {
        base.OnClose();
        onClickClose?.Invoke(true);
    }

    [Authored]
    public void OnClickOk()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        OnClose();
    }
}

[Authored("the sum of a kind of upgrade")]
public sealed class TeamUpgradePreviewItemUI : UIBase
{
    [Authored] Label? label_Title = null;

    public void Apply(string text) => UIUtil.SetText(label_Title, text);
}
