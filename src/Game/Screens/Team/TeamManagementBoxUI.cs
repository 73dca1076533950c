using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The user's team at a glance, and the ways to everything that develops it.</summary>
[Authored("the user's team at a glance")]
public sealed class TeamManagementBoxUI : UIBase
{
    public static TeamManagementBoxUI? Open() =>
        MainUI.ActiveUI<TeamManagementBoxUI>(eUIRootType.Overlay, UI.TeamManagementBoxUI, new UIResc("TeamManagement", "TeamManagementBoxUI"), 920);

    [Authored]
    public void OnClose()
    {
        AppSound.PlayUISound(UIEffectSound.Cancel);
        SetActive(false);
    }

    public override bool Shuts()
    {
        OnClose();
        return true;
    }
}
