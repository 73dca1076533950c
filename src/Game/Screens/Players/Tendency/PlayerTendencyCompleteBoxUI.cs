/*
 * Shows one text that adds up what the complete nodes of a tendency tree bring. OpenBox opens the
 * window and hands the nodes to Apply, which takes the text from Summary or shows a message when
 * there are none. Summary uses nothing of the window, so it can be called alone. Closing tells the
 * owner through onClickClose.
 */
using System.Text;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>The total effect of all complete nodes of a tree.</summary>
[Authored("what a tendency tree brings")]
public sealed class PlayerTendencyCompleteBoxUI : BoxUI
{
    [Authored("its title and button")] UnitStringUI? stringUI = null;
    [Authored] Label label_Desc = null!;
    [Authored] ScrollView scroll = null!;

    public Action<bool>? onClickClose { get; set; }

    public static PlayerTendencyCompleteBoxUI? OpenBox(List<PlayerTendencyNodeBase> complete)
    {
        var box = MainUI.ActiveUI<PlayerTendencyCompleteBoxUI>(eUIRootType.Overlay, UI.PlayerTendencyCompleteBoxUI, new UIResc("PlayerTendency", "PlayerTendencyCompleteBoxUI"), 940);
        box?.Apply(complete);
        return box;
    }

    public override void Init()
    {
        UnitStringUI.Set(stringUI, 0, TextId.TendencyEffects);
        UnitStringUI.Set(stringUI, 1, TextId.OK);
    }

    public void Apply(List<PlayerTendencyNodeBase>? complete)
    {
        // Null and an empty list both turn scrolling off. The next line reads the flag back, so
        // Summary never gets null from here.
        scroll.Vertical = complete is { Count: > 0 };
        UIUtil.SetText(label_Desc, scroll.Vertical ? Summary(complete!) : Manage.Utility.GetString(TextId.NoTendencyIsCompleteYet));
        scroll.SetNormalizedPosition(1, 1);
    }

    /// <summary>Returns the effects as text. Abilities share one line, and each of the other effects has its own.</summary>
    public static string Summary(List<PlayerTendencyNodeBase> complete)
    {
        var text = new StringBuilder();
        // Needs nodeData on each node. Nodes of one kind merge into one entry: values 2 and 3 give
        // a single text with 5, worded by the last node of that kind.
        foreach (var kind in complete.OrderBy(static node => node.nodeKind).GroupBy(static node => node.nodeKind))
        {
            var last = kind.Last().nodeData!;
            // The separator depends on the entry that follows it, and the first entry gets none.
            if (text.Length > 0) text.Append(PlayerTendencyNodeDetailBoxUI.IsStat(last) ? " " : "\n");
            text.Append(Manage.Utility.GetStringFormat(last.kindDesc, kind.Sum(static node => node.nodeData!.effectValue)));
        }
        return text.ToString();
    }

    [Authored]
    public void OnClickOk()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        OnClose();
    }

    public override void OnClose()
    {
        onClickClose?.Invoke(true);
        base.OnClose();
    }
}
