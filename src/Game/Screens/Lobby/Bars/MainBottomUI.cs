using Ballclub.MainLobby;
using Ballclub.Platform.Base;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// The menu at the lower edge of the lobby and the game modes. Like the bar at the top, it is created once and survives
/// changes of the scene.
/// </summary>
[Authored("the menu at the lower edge")]
public sealed class MainBottomUI : UIBase
{
    /// <summary>The entries of the menu, and the button that opens and closes it.</summary>
    public sealed class MenuIconListUI
    {
        const string Unfolded = "M_BTN_MENU_001", Folded = "M_BTN_MENU_002";

        [Authored] UISpriteAtlas? sprite_MenuOpenIcon = null;
        [Authored] SceneObject rootMenus = null!;
        [Authored("shown while they are folded in")] SceneObject? goFolded = null;
        [Authored] MainLobbyMenuIconUI[] uiMenuIcons = [];

        public Action<MenuIconType>? onClickMenu { get; set; }

        public void Init()
        {
            foreach (var icon in uiMenuIcons)
            {
                icon.Init();
                icon.onClickMenu = type => onClickMenu?.Invoke(type);
            }
        }

        public void SetActiveMenu(bool isOpen)
        {
            UIUtil.SetSpriteImage(sprite_MenuOpenIcon, isOpen ? Unfolded : Folded);
            UIUtil.SetActive(rootMenus, isOpen);
            UIUtil.SetActive(goFolded, !isOpen);
        }
    }

    static Kept<MainBottomUI> bar;

    [Authored] MenuIconListUI uiMenuList = null!;
    [Authored("folds the entries out")] Unit.UnitTweener? dotMenu = null;

    public static MainBottomUI? instance
    {
        get => bar.Value;
        private set => bar = value;
    }

    public bool isOpenMenu { get; private set; }

    public static void Active(bool value)
    {
        instance ??= MainUI.ActiveUI<MainBottomUI>(eUIRootType.Camera, UI.MainBottomUI, new UIResc("Common", "MainBottomUI"), 900, true, true);
        instance?.SetActive(value);
        if (!value || instance == null) return;
        instance.Object.Index = int.MaxValue;
        instance.FoldIn();
    }

    /// <summary>
    /// Closes the menu, except in the lobby. In other scenes it would cover the button that leads on. Returns false if
    /// nothing has changed.
    /// </summary>
    bool FoldIn()
    {
        if (!isOpenMenu || AppScene.sceneType == SceneType.LobbyScene) return false;
        SetOpen(false);
        return true;
    }

    public static bool Back() => instance is { isActive: true } menu && menu.FoldIn();
    public static void Hide() => instance?.SetActive(false);

    /// <summary>
    /// Shows the menu again after it was hidden for a match. If it is already visible, it stays below the pages that the
    /// player has opened.
    /// </summary>
    public static void ComeBack()
    {
        if (instance is not { isActive: true }) Active(true);
    }

    public override void Init()
    {
        uiMenuList.Init();
        uiMenuList.onClickMenu = OnClickMenu;
        uiMenuList.SetActiveMenu(isOpenMenu = false);
    }

    [Authored]
    public void OnToggleMenuOpen()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        SetOpen(!isOpenMenu);
    }

    void SetOpen(bool isOpen)
    {
        isOpenMenu = isOpen;
        uiMenuList.SetActiveMenu(isOpenMenu);
        dotMenu?.Stop();
        dotMenu?.SetBeginState();
        if (isOpenMenu) dotMenu?.PlayForward();
    }

    public void OnClickMenu(MenuIconType type)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        FoldIn();
        switch (type)
        {
            case MenuIconType.Friend: MessageUI.Active(TextId.FriendsAreStillToCome, MessageUI.Type.Check, 2); break;
            case MenuIconType.Player: PlayerManagementBoxUI.Open(); break;
            case MenuIconType.Mission: MissionBoxUI.Open(Mission.MissionTab.Daily); break;
            case MenuIconType.Mail: MailBoxUI.OpenBox(1); break;
            case MenuIconType.Inven: ItemInvenBoxUI.OpenBox(); break;
            case MenuIconType.Option: OptionBoxUI.Open(); break;
        }
    }
}
