using Ballclub.MainLobby;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub
{
    /// <summary>An entry of the menu at the lower edge.</summary>
    [Authored("an entry of the lower menu")]
    public sealed class MainLobbyMenuIconUI : UIBase
    {
        [Authored("what it opens")] public MenuIconType menuType = MenuIconType.Max;
        [Authored] Label? label_MenuName = null;

        public Action<MenuIconType>? onClickMenu { get; set; }

        public override void Init() => UIUtil.SetText(label_MenuName, NameOf(menuType) is var name and not 0 ? Manage.Utility.GetString(name) : "-");

        [Authored]
        public void OnClickMenu() => onClickMenu?.Invoke(menuType);

        /// <summary>Number of its text; 0 for none.</summary>
        public static int NameOf(MenuIconType type) => type switch
        {
            MenuIconType.Player => 1021003,
            MenuIconType.Mission => 1021004,
            MenuIconType.Mail => 1021005,
            MenuIconType.Inven => 1021006,
            MenuIconType.Friend => 1021007,
            MenuIconType.Option => 1021008,
            _ => 0,
        };
    }
}

namespace Ballclub.MainLobby
{
    public enum MenuIconType { Player, Mission, Mail, Inven, Friend, Option, Max }
}
