using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>What the player can set, and the ways to the publisher's services.</summary>
[Authored("the box of the options")]
public sealed class OptionBoxUI : UIBase
{
    public static OptionBoxUI? Open() =>
        MainUI.ActiveUI<OptionBoxUI>(eUIRootType.Overlay, UI.OptionBoxUI, new UIResc("Common/BoxUI", "OptionBoxUI"), 940);

    [Authored]
    public void Close() => SetActive(false);

    public override bool Shuts()
    {
        Close();
        return true;
    }
}
