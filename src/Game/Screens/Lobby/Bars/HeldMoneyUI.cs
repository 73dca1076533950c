using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Shows the player's money on screens that cover the bar at the top.</summary>
[Authored("the player's money")]
public sealed class HeldMoneyUI : UIBase, IFrame
{
    [Authored] Label label_Cash = null!;
    [Authored] Label label_Gold = null!;

    int cash = -1, gold = -1;

    void IFrame.Frame()
    {
        Show(label_Cash, ref cash, UserInfo.Inst.cash);
        Show(label_Gold, ref gold, UserInfo.Inst.gameMoney);
    }

    static void Show(Label label, ref int shown, int now)
    {
        if (shown == now) return;
        shown = now;
        UIUtil.SetText(label, NumberTexts.Of(now));
    }
}
