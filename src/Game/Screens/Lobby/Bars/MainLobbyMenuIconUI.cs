/*
 * Names a menu entry and reports clicks on it. MainBottomUI's list calls Init and sets
 * onClickMenu, and MainBottomUI decides what opens.
 */
using Ballclub.MainLobby;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub
{
    /// <summary>An entry of the menu at the lower edge.</summary>
    [Authored("an entry of the lower menu")]
    public sealed class MainLobbyMenuIconUI : UIBase
    {
        /// <summary>
        /// Max means that no entry was chosen: NameOf gives 0 for it, and the label shows "-".
        /// </summary>
        [Authored("what it opens")] public MenuIconType menuType = MenuIconType.Max;
        [Authored] Label? label_MenuName = null;

        public Action<MenuIconType>? onClickMenu { get; set; }

        public override void Init() => UIUtil.SetText(label_MenuName, NameOf(menuType) is var name and not 0 ? Manage.Utility.GetString(name) : "-");

        [Authored]
        public void OnClickMenu() => onClickMenu?.Invoke(menuType);

        /// <summary>The text with the entry's name; 0 if it has none.</summary>
        public static int NameOf(MenuIconType type) => type switch
        {
            MenuIconType.Player => TextId.Players,
            MenuIconType.Mission => TextId.Missions,
            MenuIconType.Mail => TextId.LobbyMail,
            MenuIconType.Inven => TextId.LobbyItems,
            MenuIconType.Friend => TextId.Friends,
            MenuIconType.Option => TextId.Options,
            _ => 0,
        };
    }
}

namespace Ballclub.MainLobby
{
    /// <summary>
    /// A new entry goes before Max and needs a text in NameOf and a case in
    /// MainBottomUI.OnClickMenu. Otherwise it shows "-" and opens nothing.
    /// </summary>
    public enum MenuIconType { Player, Mission, Mail, Inven, Friend, Option, Max }
}
