/*
 * Draws one card of the lineup with its team buffs, uniform bonus and extra rating, and passes the
 * button taps on. Open activates the window and calls Apply, which stores the card and fills the
 * parts from the roster. The buttons go through Tell, which hands the stored card to the callback
 * set by the opener, so this window changes nothing in the lineup itself. PlayerInfoTeamBuffUI
 * keeps the open state of each place between SetState and SetBuff, which must run in that order.
 * The StatText methods also serve the buff rows of other windows.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Shows a player of the lineup: his card, the effects of buffs and uniform, and buttons for changing the lineup.</summary>
[Authored("a man of the lineup and what can be done with him")]
public sealed class PlayerInfoBoxUI : UIBase
{
    public sealed class UniformUI
    {
        [Authored("there is no bonus")] Label? label_Desc = null;
        [Authored] SceneObject? uniformGroup = null;
        [Authored] RawImage? texture_Uniform = null;
        [Authored] Label? label_Stat = null;

        public void Init() => UIUtil.SetText(label_Desc, TextId.NoUniformBonus);

        public void Apply(Roster roster, PlayerBase card)
        {
            if (roster.uniData is not { } uniform) return;
            var stat = roster.badgeData?.addStat;
            // The bonus counts only if the badge has a stat of type 0 or higher and applies to
            // this card. A null stat fails the pattern, which is why it can be used without a
            // check below.
            bool isValid = stat is { statType: >= 0 } && TeamBadge.Utility.IsEnableAtPlayer(roster.badgeData, card);
            UIUtil.SetActive(label_Desc, !isValid);
            UIUtil.SetActive(uniformGroup, isValid);
            if (!isValid) return;
            UIUtil.SetRawImage(texture_Uniform, AssetLoader.LoadAsset<Texture>("Texture/TeamUniform", uniform.icon));
            UIUtil.SetText(label_Stat, StatText(stat!));
        }
    }

    [Authored("captions: details, position, player, batting order")] Label[] label_Menu = [];
    [Authored] UISpriteAtlas? sprite_BG = null;
    /// <summary>
    /// Entry i belongs to teamGroupTID i + 1, so a card with club 3 lights entry 2.
    /// </summary>
    [Authored("a light behind the card for each club, in their order")] SceneObject[] arrayTeamBgFx = [];
    [Authored] SceneObject go_Card = null!;
    [Authored] PlayerInfoTeamBuffUI uiTeamBuff = null!;
    [Authored] UniformUI uiUniform = new();
    [Authored] RawImage? texture_Badge = null;
    [Authored] Button? button_Lineup = null;

    PlayerDualCard? uiCard;
    PlayerBase? player;

    /// <summary>
    /// Open doesn't clear these callbacks, unlike PlayerChangeBoxUI. An opener that sets only some
    /// of them would leave the others from the last opening in force.
    /// </summary>
    public Action<PlayerBase>? onClickDetail { get; set; }
    public Action<PlayerBase>? onClickChangePosition { get; set; }
    public Action<PlayerBase>? onClickChangeLineup { get; set; }
    public Action<PlayerBase>? onClickChangePlayer { get; set; }

    /// <summary>
    /// Joins the stat's name and its value, so a value of 5 ends in "+5".
    /// </summary>
    internal static string StatText(AddStatData stat) => $"{Manage.Utility.GetPlayerStatName((PlayerDetailStat)stat.statType)} +{stat.statValue}";

    /// <summary>Lists the effects of a team buff, one in each line.</summary>
    internal static string StatText(TeamBuffData buff) =>
        string.Join('\n', buff.effectData.Where(static effect => effect.addStat.isValid).Select(static effect => StatText(effect.addStat)));

    public static PlayerInfoBoxUI? Open(Roster roster, PlayerBase card)
    {
        var box = MainUI.ActiveUI<PlayerInfoBoxUI>(eUIRootType.Overlay, UI.PlayerInfoBoxUI, new UIResc("PlayerManagement", "PlayerInfoBoxUI"), 930);
        box?.Apply(roster, card);
        return box;
    }

    public static void OnClose() => MainUI.GetUI<PlayerInfoBoxUI>(UI.PlayerInfoBoxUI)?.Close();

    [Authored]
    public void Close() => SetActive(false);

    public override bool Shuts()
    {
        Close();
        return true;
    }

    public override void Init()
    {
        uiTeamBuff.Init();
        uiUniform.Init();
        uiCard ??= UIUtil.GetPrefab<PlayerDualCard>(go_Card, new UIResc("PlayerCard", "PlayerDualCard"));
    }

    /// <summary>
    /// Forgets the card, after which Tell plays its sound but calls nobody.
    /// </summary>
    public override void Clear() => player = null;

    public void Apply(Roster roster, PlayerBase card)
    {
        player = card;
        // The order must match label_Menu. Only the second caption depends on the card: pitchers
        // change a role, batters a position.
        int[] captions = [TextId.Details, card.isPitcher ? TextId.ChangeRole : TextId.LineupChangePosition, TextId.Substitution, TextId.BattingOrder];
        // Stops at the shorter of the two arrays, so a layout with fewer labels doesn't fail.
        for (int i = 0; i < Math.Min(captions.Length, label_Menu.Length); i++) UIUtil.SetText(label_Menu[i], captions[i]);
        if (TeamGroupTBL.GetData(card.teamGroupTID) is { } club) UIUtil.SetSpritePatchImage(sprite_BG, SpriteAtlasType.TeamBuff, club.teamCreateBGName);
        for (int i = 0; i < arrayTeamBgFx.Length; i++) UIUtil.SetActive(arrayTeamBgFx[i], card.teamGroupTID == i + 1);
        uiCard?.Apply(card);
        // SetState comes first because SetBuff uses the open state that it stores.
        uiTeamBuff.SetState(roster);
        uiTeamBuff.SetBuff(card);
        uiUniform.Apply(roster, card);
        if (roster.badgeData is { } badge) UIUtil.SetRawImage(texture_Badge, Manage.Utility.GetBadgeImage(badge.rescLarge));
        // Only a batter outside the bench gets the button for the batting order.
        UIUtil.SetActive(button_Lineup, !card.isPitcher && card.lineupPosition != PlayerPosition.BENCH);
        // The added rating needs a uniform, and besides that either an equipped team buff or a
        // badge that fits the uniform now worn.
        bool isShown = roster.uniData != null && (roster.isEquipTeamBuff || roster.badgeData?.IsBadgeUniformSet(UserTeamManager.Inst.uniformID) == true);
        uiCard?.SetAddRating(isShown, Manage.Rating.Utility.GetAddRating(UserTeamManager.Inst.badgeID, roster, card), TextId.RatingBonusPlusN);
    }

    // --- Buttons

    [Authored] public void OnClickDetail() => Tell(onClickDetail);
    [Authored] public void OnClickChangePosition() => Tell(onClickChangePosition);
    [Authored] public void OnClickChangeLineup() => Tell(onClickChangeLineup);
    [Authored] public void OnClickChangePlayer() => Tell(onClickChangePlayer);

    [Authored]
    public void OnClickTurnCard()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        uiCard?.OnSwitchCard();
    }

    /// <summary>
    /// The sound answers each tap, even if no card is stored or nobody has set the callback.
    /// </summary>
    void Tell(Action<PlayerBase>? call)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (player != null) call?.Invoke(player);
    }
}

/// <summary>The roster's places for buffs. It shows which of the buffs affect this card.</summary>
[Authored("the team buffs of a card")]
public sealed class PlayerInfoTeamBuffUI : UIBase
{
    public sealed class SlotItemUI
    {
        [Authored] SceneObject? lockGroup = null;
        [Authored] SceneObject? openGroup = null;
        [Authored] SceneObject? buffGroup = null;
        [Authored] Unit.UnitBuffUI? uiBuff = null;
        [Authored] Label? label_Stat = null;

        /// <summary>
        /// Kept from SetState, because SetBuff gets only a buff number and couldn't tell an empty
        /// place from a locked one.
        /// </summary>
        bool isOpen;

        public void SetState(Roster.TeamBuffSlotInfo slot)
        {
            isOpen = slot.isOpen;
            UIUtil.SetActive(lockGroup, !isOpen);
            UIUtil.SetActive(openGroup, isOpen);
        }

        /// <summary>
        /// A number below 1 means no buff. With 0, an open place shows openGroup and a locked one
        /// shows neither group; with 7, buffGroup replaces openGroup. The lock itself is left to
        /// SetState.
        /// </summary>
        public void SetBuff(int buffTID)
        {
            UIUtil.SetActive(openGroup, buffTID < 1 && isOpen);
            UIUtil.SetActive(buffGroup, buffTID > 0);
            if (TeamBuff.Utility.FindTeamBuff(buffTID) is not { } buff) return;
            uiBuff?.Apply(buff);
            UIUtil.SetText(label_Stat, PlayerInfoBoxUI.StatText(buff));
        }
    }

    [Authored("the card has none")] Label? label_Desc = null;
    [Authored] SlotItemUI[] items = [];

    public override void Init() => UIUtil.SetText(label_Desc, TextId.NoTeamBuff);

    public void Apply(Roster roster, PlayerBase card)
    {
        SetState(roster);
        SetBuff(card);
    }

    public void SetState(Roster roster)
    {
        // A place that the roster doesn't have is skipped and keeps its earlier look.
        for (int i = 0; i < items.Length; i++)
            if (roster.teamBuffs[i] is { } slot) items[i].SetState(slot);
    }

    public void SetBuff(PlayerBase card)
    {
        UIUtil.SetActive(label_Desc, card.teamBuff.count == 0);
        // The index runs through the card's own list of buffs, not the places where the roster
        // holds them. With 2 buffs and 3 items, items 0 and 1 get a buff and item 2 gets 0, which
        // empties it.
        for (int i = 0; i < items.Length; i++) items[i].SetBuff(i < card.teamBuff.count ? card.teamBuff.lstTeamBuff[i] : 0);
    }
}
