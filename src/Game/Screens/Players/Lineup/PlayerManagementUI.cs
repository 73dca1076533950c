/*
 * Draws the lineup screen's content and passes its taps up, without deciding what they do.
 * PlayerManagementUI.Apply hands the current RosterSetInfo to the roster part and the roster's
 * buffs and uniform to the others. Taps travel the other way, from a slot or card through the
 * callbacks wired in Init to the owner of the window. Init has to run before the first tap, but
 * the owner may set its callbacks later. PlayerTeamBuffSlotItemUI remembers the place it last
 * drew, and its clicks rely on that.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub
{
    /// <summary>
    /// The content of the lineup's window: the roster, its buffs and uniform, and buttons for other windows about
    /// players.
    /// </summary>
    [Authored("the body of the lineup's screen")]
    public sealed class PlayerManagementUI : UIBase
    {
        public sealed class PlayerUniformUI
        {
            [Authored] Label? label_Title = null;
            [Authored] RawImage? texture_Uniform = null;

            public void Init() => UIUtil.SetText(label_Title, TextId.LineupUniform);

            /// <summary>Shows the uniform. If there is none, the picture doesn't change.</summary>
            public void Apply(int uniformID)
            {
                // The lookup comes first, so an unknown number, such as one for a missing roster,
                // loads no picture.
                if (UniformListTBL.GetData(uniformID) is { } uniform) UIUtil.SetRawImage(texture_Uniform, AssetLoader.LoadAsset<Texture>("Texture/TeamUniform", uniform.icon));
            }
        }

        public sealed class MenuUI
        {
            /// <summary>
            /// The order must match MenuIconType, as the labels are laid out by it: Combine is 1,
            /// so its caption is entry 1.
            /// </summary>
            static readonly int[] names = [TextId.AutoLineup, TextId.Combine, TextId.LineupEquipment, TextId.LineupPlayerList];

            [Authored("by PlayerManagement.MenuIconType")] Label[] label_Menu = [];

            public void Init()
            {
                // Either array may be the shorter one; labels or names beyond it are left alone.
                for (int i = 0; i < Math.Min(names.Length, label_Menu.Length); i++) UIUtil.SetText(label_Menu[i], names[i]);
            }
        }

        [Authored] PlayerRosterUI uiRoster = null!;
        [Authored] PlayerTeamBuffUI? uiTeamBuff = null;
        [Authored] PlayerUniformUI uiUniform = new();
        [Authored] MenuUI uiMenu = new();

        public Action? onClickRoster { get; set; }
        public Action<PlayerBase>? onClickCard { get; set; }
        public Action<int>? onClickOpenCard { get; set; }
        public Action? onClickChangeCancel { get; set; }
        public Action<Roster.TeamBuffSlotInfo>? onClickBuff { get; set; }
        public Action? onClickUniform { get; set; }
        public Action<PlayerManagement.MenuIconType>? onClickMenu { get; set; }

        public override void Init()
        {
            uiRoster.Init();
            // These lambdas read the property at the time of the tap. PlayerManagementBoxUI sets
            // its handlers after calling Init, so copying the property here would store null.
            uiRoster.onClickRoster = () => onClickRoster?.Invoke();
            uiRoster.onClickCard = card => onClickCard?.Invoke(card);
            uiRoster.onClickOpenCard = slot => onClickOpenCard?.Invoke(slot);
            uiRoster.onClickChangeCancel = () => onClickChangeCancel?.Invoke();
            uiTeamBuff?.Init();
            if (uiTeamBuff != null) uiTeamBuff.onClickBuff = slot => onClickBuff?.Invoke(slot);
            uiUniform.Init();
            uiMenu.Init();
        }

        public void Apply(RosterSetInfo setInfo)
        {
            uiRoster.Apply(setInfo);
            uiTeamBuff?.Apply(setInfo.roster);
            // Without a roster the number is 0.
            uiUniform.Apply(setInfo.roster?.uniformID ?? 0);
        }

        /// <summary>Used by the tutorial, which points at a card.</summary>
        public PlayerRosterCardUI getRosterPitcherCardUI(int index) => uiRoster.getRosterPitcherCardUI(index);

        [Authored]
        public void OnClickUniform()
        {
            AppSound.PlayUISound(UIEffectSound.Select);
            onClickUniform?.Invoke();
        }

        /// <summary>
        /// No sound is played here, because the handler in PlayerManagementBoxUI plays it; adding
        /// one would play it twice.
        /// </summary>
        [Authored]
        public void OnClickMenu(PlayerManagement.MenuIconType type) => onClickMenu?.Invoke(type);
    }

    /// <summary>The roster's places for team buffs.</summary>
    [Authored("the team buffs of a roster")]
    public sealed class PlayerTeamBuffUI : UIBase
    {
        [Authored] Label? label_Title = null;
        [Authored] PlayerTeamBuffSlotItemUI[] items = [];

        public Action<Roster.TeamBuffSlotInfo>? onClickBuff { get; set; }

        public override void Init()
        {
            UIUtil.SetText(label_Title, TextId.ClubBuffs);
            // Each item gets a lambda that looks up onClickBuff when tapped, so the handler may be
            // set or replaced after Init.
            foreach (var item in items) item.onClickBuff = slot => onClickBuff?.Invoke(slot);
        }

        public void Apply(Roster? roster)
        {
            // Without a roster, or for a place that it doesn't have, the item keeps what it showed
            // before.
            for (int i = 0; i < items.Length; i++)
                if (roster?.teamBuffs[i] is { } slot) items[i].Apply(slot, roster);
        }
    }

    [Authored("a place for a team buff")]
    public sealed class PlayerTeamBuffSlotItemUI : UIBase
    {
        [Authored] SceneObject? lockGroup = null;
        [Authored] SceneObject? openGroup = null;
        [Authored] SceneObject? buffGroup = null;
        [Authored] Unit.UnitBuffUI? uiBuff = null;

        /// <summary>How opaque a buff is if too few of its players are in the roster.</summary>
        const float Idle = 0.4f;

        /// <summary>
        /// Null until the first Apply. Until then a tap is treated like one on a locked place, and
        /// buffTID is 0.
        /// </summary>
        Roster.TeamBuffSlotInfo? info;

        public Action<Roster.TeamBuffSlotInfo>? onClickBuff { get; set; }
        public int buffTID => info?.teamBuffTID ?? 0;

        public void Apply(Roster.TeamBuffSlotInfo slot, Roster roster)
        {
            // Must be stored first, as buffTID below is read from it.
            info = slot;
            // The conditions exclude each other, so one group shows at a time: the lock if the
            // place is closed, otherwise the open or the buff group by whether something is
            // equipped.
            UIUtil.SetActive(lockGroup, !slot.isOpen);
            UIUtil.SetActive(openGroup, slot is { isOpen: true, isEquip: false });
            UIUtil.SetActive(buffGroup, slot is { isOpen: true, isEquip: true });
            uiBuff?.Apply(TeamBuff.Utility.FindTeamBuff(buffTID));
            // A buff that works with the present lineup is drawn at 1, any other at Idle. If the
            // group has no CanvasGroup, the opacity stays as it is.
            if (buffGroup?.Get<CanvasGroup>() is { } group) group.Alpha = TeamBuff.Utility.IsEnableAtLineup(buffTID, roster.GetLineupPlayers()) ? 1 : Idle;
        }

        [Authored]
        public void OnClickBuff()
        {
            AppSound.PlayUISound(UIEffectSound.Select);
            // A locked place leads to a hint instead of the callback, so the handler only gets
            // open places, which may be empty or filled.
            if (info is { isOpen: true }) onClickBuff?.Invoke(info);
            else ToastUI.Active(TextId.OpenThisPlaceWithATeam);
        }

        /// <summary>Explains the buff, on screens where it can't be changed.</summary>
        [Authored]
        public void OnClickToolTip()
        {
            // Does nothing for a locked or empty place, without a message.
            if (info is { isOpen: true } && TeamBuff.Utility.FindTeamBuff(buffTID) is { } buff) ToolTipUI.Active(Object, buff.descTID, ToolTipUI.AlignType.UpRight);
        }
    }
}

namespace Ballclub.PlayerManagement
{
    /// <summary>
    /// The values index the menu captions and choose the window in
    /// PlayerManagementBoxUI.OnClickMenu. Max is no button and has no case there.
    /// </summary>
    public enum MenuIconType { Lineup, Combine, Equip, Inven, Max }
}
