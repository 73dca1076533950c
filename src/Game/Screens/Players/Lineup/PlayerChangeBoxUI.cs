/*
 * Runs the window in which a card is picked for a lineup place. Open activates it, drops the old
 * callbacks and calls Apply, which rebuilds the candidates and resets both filters; the opener
 * sets its own callbacks on the returned box afterwards. A tapped candidate becomes selectPlayer,
 * and the change button passes it to onClickChange or onClickRegister, after a question if a
 * pitcher would leave his role. No request is sent here, and a confirmed choice leaves the window
 * open until its owner calls OnClose. PlayerChangeCardUI draws the large cards as well as the
 * candidates, and its tooltip is filled by the two buff types.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Lets the player choose a card for a place in the lineup. The window that opens this one gets the choice, and closes it
/// when the server has agreed.
/// </summary>
[Authored("the choice of a player for a place")]
public sealed class PlayerChangeBoxUI : UIBase
{
    /// <summary>
    /// The numbers are compared with a card's cardKind in ApplyFilter, so the order must not
    /// change. Max is no kind: it only gives the count of entries, 5 - 0 = 5.
    /// </summary>
    public enum KindType { All, Normal, Star, MVP, Legend, Max }
    /// <summary>
    /// Compared with a card's teamGroupTID, so Qadlen must stay 1 and Telmo 5. Max only bounds the
    /// list.
    /// </summary>
    public enum TeamType { All, Qadlen, Oru, Sovrel, Marvo, Telmo, Max }

    /// <summary>Used instead of a place in the lineup: the chosen card keeps its own place.</summary>
    public const int OwnPlace = -1;

    [Authored] BoxFrameUI uiFrame = null!;
    [Authored("who has the place now")] SceneObject? orgGroup = null;
    [Authored] PlayerChangeCardUI uiOrgCardUI = null!;
    [Authored("nobody is chosen yet")] SceneObject? openGroup = null;
    [Authored] Label? label_OpenDesc = null;
    [Authored] PlayerChangeCardUI uiSelectCardUI = null!;
    [Authored("the candidates")] SceneObject go_Item = null!;
    [Authored("moves them")] ScrollView scroll = null!;
    [Authored("there are none")] SceneObject? nobody = null;
    [Authored] Button? button_TurnCard = null;
    [Authored] Button? button_Change = null;
    [Authored] Label? label_Change = null;
    [Authored] PlayerFilterUI uiKindFilter = null!;
    [Authored] PlayerFilterUI uiTeamFilter = null!;

    readonly List<PlayerChangeCardUI> lstItem = [];
    GameObjectPool? goPool;
    /// <summary>
    /// A null orgPlayer means that the place is empty, which decides the captions and which
    /// callback gets the choice. selectPlayer is null until a candidate is tapped.
    /// </summary>
    PlayerBase? orgPlayer, selectPlayer;
    int lineupIndex;
    KindType kindType;
    TeamType teamType;

    public Action<PlayerBase>? onClickChange { get; set; }
    public Action<int, PlayerBase>? onClickRegister { get; set; }
    /// <summary>
    /// Called whenever an active window closes, also when its owner closes it after the server's
    /// answer. A handler must therefore do no harm after a successful change.
    /// </summary>
    public Action? onClickCancel { get; set; }

    public static PlayerChangeBoxUI? Open(int lineupIndex, PlayerBase? player, List<PlayerBase>? lstPlayer)
    {
        var box = MainUI.ActiveUI<PlayerChangeBoxUI>(eUIRootType.Overlay, UI.PlayerChangeBoxUI, new UIResc("PlayerManagement", "PlayerChangeBoxUI"), 940);
        if (box == null) return null;
        // Callbacks of the last opening must not get this choice.
        (box.onClickChange, box.onClickRegister, box.onClickCancel) = (null, null, null);
        box.Apply(lineupIndex, player, lstPlayer);
        return box;
    }

    public static void OnClose() => MainUI.GetUI<PlayerChangeBoxUI>(UI.PlayerChangeBoxUI)?.Close();

    [Authored]
    public void Close()
    {
        // OnClose may reach a window that is already hidden. Without this check the cancel
        // callback would run again and could undo a change started since.
        if (!isActive) return;
        // The window still counts as active during this call, so a handler that calls Close would
        // come back here without end.
        onClickCancel?.Invoke();
        SetActive(false);
    }

    public override bool Shuts()
    {
        Close();
        return true;
    }

    public override void Init()
    {
        uiOrgCardUI.Init();
        uiSelectCardUI.Init();
        uiKindFilter.Init();
        uiTeamFilter.Init();
        uiKindFilter.onClickItem = OnClickKindFilter;
        uiTeamFilter.onClickItem = OnClickTeamFilter;
        // The pool must exist before Apply runs, as SetCardItem adds no candidates without it.
        goPool = GameObjectPool.MakeComponent(Object, new UIResc("PlayerManagement", "PlayerChangeCardUI").GetObject(), 10, 10);
    }

    public void Apply(int lineupIndex, PlayerBase? player, List<PlayerBase>? lstPlayer)
    {
        (this.lineupIndex, orgPlayer, selectPlayer, kindType, teamType) = (lineupIndex, player, null, KindType.All, TeamType.All);
        bool isChange = player != null;
        uiFrame.SetTitle(isChange ? TextId.ChangePlayer : TextId.ChooseAPlayer);
        UIUtil.SetActive(orgGroup, isChange);
        UIUtil.SetText(label_OpenDesc, isChange ? TextId.ChooseWhoComes : TextId.ChooseAPlayerForThisPlace);
        UIUtil.SetText(label_Change, isChange ? TextId.Change : TextId.Add);
        uiOrgCardUI.Apply(player, isItemUI: false);
        UIUtil.SetActive(openGroup, true);
        uiSelectCardUI.SetActive(false);
        // The candidates must exist before SetFilters, which ends by showing or hiding each of
        // them.
        SetCardItem(lstPlayer);
        SetFilters();
        UIUtil.SetButtonEnabled(button_Change, false);
        SetTurnCardButton(false);
    }

    // --- The candidates

    void SetCardItem(List<PlayerBase>? cards)
    {
        // A null list leaves the earlier candidates in place, while an empty list removes them
        // all.
        if (cards == null) return;
        foreach (var item in lstItem) goPool?.Delete(item.Object);
        lstItem.Clear();
        foreach (var card in cards)
        {
            if (card == orgPlayer || goPool?.AddChild(go_Item.MakeRect())?.Get<PlayerChangeCardUI>() is not { } item) continue;
            item.onClickCard = OnClickCard;
            // Init comes before Apply because Apply draws nothing until the card's prefab is
            // there.
            item.Init();
            item.Apply(card, isItemUI: true);
            lstItem.Add(item);
        }
    }

    public static int GetKindFilterName(KindType type) => type switch
    {
        KindType.All => TextId.AllCards,
        KindType.Normal => TextId.LineupNormal,
        KindType.Star => TextId.Star,
        KindType.MVP => TextId.MVP,
        KindType.Legend => TextId.LineupLegend,
        _ => 0,
    };

    /// <summary>
    /// The clubs from Qadlen to Marvo are read from a table that starts at 0: Sovrel is 3, so it
    /// takes entry 3 - 1 = 2. Telmo has its own text, and an unknown value gives 0.
    /// </summary>
    public static int GetTeamFilterName(TeamType type) => type switch
    {
        TeamType.All => TextId.AllClubs,
        >= TeamType.Qadlen and <= TeamType.Marvo => TextId.LineupClubs[type - TeamType.Qadlen],
        TeamType.Telmo => TextId.Herons,
        _ => 0,
    };

    void SetFilters()
    {
        // The filter works with plain numbers. Each index is cast to the enum for its name, and
        // the clicked value is cast back in OnClickKindFilter.
        uiKindFilter.Apply(GetKindFilterName(kindType), KindType.Max - KindType.All, static i => GetKindFilterName((KindType)i));
        uiTeamFilter.Apply(GetTeamFilterName(teamType), TeamType.Max - TeamType.All, static i => GetTeamFilterName((TeamType)i));
        ApplyFilter();
    }

    void OnClickKindFilter(int value)
    {
        kindType = (KindType)value;
        ApplyFilter();
    }

    void OnClickTeamFilter(int value)
    {
        teamType = (TeamType)value;
        ApplyFilter();
    }

    void ApplyFilter()
    {
        // A card must pass both filters. With Star (2) and Oru (2), only cards with cardKind 2 and
        // teamGroupTID 2 stay visible. An item without a player passes only while both filters are
        // at All.
        foreach (var item in lstItem)
            item.SetActive((kindType == KindType.All || item.player?.cardKind == (int)kindType) && (teamType == TeamType.All || item.player?.teamGroupTID == (int)teamType));
        // Reads the state that the loop above has just set, so it must follow it. An empty list
        // shows the notice too.
        UIUtil.SetActive(nobody, !lstItem.Exists(static item => item.isActive));
        scroll.SetNormalizedPosition(1, 1);
    }

    // --- Choosing a card

    void OnClickCard(PlayerBase card)
    {
        // The filters don't touch this choice, so it stays even when its candidate is filtered
        // out.
        selectPlayer = card;
        UIUtil.SetActive(openGroup, false);
        uiSelectCardUI.SetActive(true);
        uiSelectCardUI.Apply(card, isItemUI: false);
        // The mark goes by playerTID, so the former choice loses it in the same pass.
        foreach (var item in lstItem) item.SetSelect(item.playerTID == card.playerTID);
        UIUtil.SetButtonEnabled(button_Change, true);
        SetTurnCardButton(true);
    }

    /// <summary>
    /// The button appears only if there is a current player to compare with. Whatever isShown is, a
    /// current card that lies on its back is turned to the front, so each new choice starts from
    /// there.
    /// </summary>
    void SetTurnCardButton(bool isShown)
    {
        UIUtil.SetActive(button_TurnCard, isShown && orgPlayer != null);
        if (orgPlayer != null && !uiOrgCardUI.isFrontCard) uiOrgCardUI.OnSwitchCard();
    }

    [Authored]
    public void OnClickTunCard()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (orgPlayer != null) uiOrgCardUI.OnSwitchCard();
        if (selectPlayer != null) uiSelectCardUI.OnSwitchCard();
    }

    [Authored]
    public void OnClickChange()
    {
        if (selectPlayer == null) return;
        if (!IsPenaltyPosition()) SetPlayer();
        else
            MessageBoxUI.Open(MsgType.OkCancel, answer =>
            {
                // The answer comes later, so SetPlayer reads selectPlayer again instead of relying
                // on the card that was chosen when the question opened.
                if (answer == MsgID.Ok) SetPlayer();
            }, TextId.HeIsWeakAtThisPosition, TextId.ChangePosition, TextId.MessageOK, TextId.MessageCancel);
    }

    /// <summary>
    /// True if a pitcher is chosen for a role that isn't his. For batters this can't happen: those who can't play the
    /// position aren't in the list.
    /// </summary>
    public bool IsPenaltyPosition() => lineupIndex != OwnPlace && selectPlayer is { isPitcher: true } pitcher && pitcher.mainPosition != Manage.Utility.GetPlayerPosition(lineupIndex);

    /// <summary>
    /// Calls one of the two callbacks, by whether the place was taken. For an empty place 4,
    /// onClickRegister gets 4 and the card.
    /// </summary>
    void SetPlayer()
    {
        if (selectPlayer == null) return;
        if (orgPlayer != null) onClickChange?.Invoke(selectPlayer);
        else onClickRegister?.Invoke(lineupIndex, selectPlayer);
    }
}

/// <summary>A card in this window: one of the two at the top, or a candidate.</summary>
[Authored("a card that may come in")]
public sealed class PlayerChangeCardUI : UIBase
{
    [Authored] SceneObject go_Card = null!;
    [Authored] Image? sprite_Select = null;
    [Authored("a mark for each team buff")] SceneObject[] sprite_buff = [];
    [Authored("where the team buffs are explained")] SceneObject? pivot_BuffTooltip = null;

    PlayerDualCard? uiCard;

    public PlayerBase? player { get; private set; }
    public int playerTID => player?.playerTID ?? 0;
    public bool isFrontCard => uiCard?.isFront ?? true;
    public Action<PlayerBase>? onClickCard { get; set; }

    /// <summary>
    /// Creates the prefab only once. SetCardItem calls Init for every item it takes from the pool,
    /// and a reused item may already have its card.
    /// </summary>
    public override void Init() => uiCard ??= UIUtil.GetPrefab<PlayerDualCard>(go_Card, new UIResc("PlayerCard", "PlayerDualCard"));

    public void Apply(PlayerBase? card, bool isItemUI)
    {
        player = card;
        SetSelect(false);
        // Without a card the player is cleared but the old picture stays, so the caller has to
        // hide it.
        if (card == null || uiCard == null) return;
        uiCard.Apply(card);
        // The cards at the top can't be chosen. A tap turns the pages on their back.
        uiCard.onClickCard = isItemUI ? tapped => onClickCard?.Invoke(tapped!) : null;
        // Lights as many marks as the card has buffs: with 2 buffs, marks 0 and 1. Buffs beyond
        // the number of marks aren't shown.
        for (int i = 0; i < sprite_buff.Length; i++) UIUtil.SetActive(sprite_buff[i], i < card.teamBuff.count);
    }

    public void OnSwitchCard() => uiCard?.OnSwitchCard();
    public void SetSelect(bool isChosen) => UIUtil.SetActive(sprite_Select, isChosen);

    [Authored]
    public void OnClickBuffToolTip()
    {
        // The pattern also fails for a null player, so the tooltip opens only for a card with at
        // least one buff.
        if (player is not { teamBuff.count: > 0 } || pivot_BuffTooltip == null) return;
        var tip = ToolTipUI.Active(pivot_BuffTooltip, new UIResc("PlayerDetailUI", "PlayerBuffToolTipUI"));
        if (tip?.Contents is not [PlayerBuffToolTipUI buffs, ..]) return;
        buffs.Apply(player);
        // The tooltip's size has changed with its content, so it is placed again.
        tip.Active(force: false);
    }
}

/// <summary>Explains the team buffs that a card gets in its roster.</summary>
[Authored("the team buffs of a card, explained")]
public sealed class PlayerBuffToolTipUI : UIBase
{
    [Authored] Label? label_title = null;
    [Authored] PlayerBuffItemUI[] buffItems = [];

    public void Apply(PlayerBase card)
    {
        UIUtil.SetText(label_title, TextId.TeamBuffsInEffect);
        // Buffs that can't be found are dropped before the rows are filled, so no gap appears. Of
        // three numbers with one unknown, rows 0 and 1 are used and the others are hidden.
        var buffs = card.teamBuff.lstTeamBuff.Select(TeamBuff.Utility.FindTeamBuff).OfType<TeamBuffData>().ToList();
        for (int i = 0; i < buffItems.Length; i++)
        {
            buffItems[i].SetActive(i < buffs.Count);
            if (i < buffs.Count) buffItems[i].Apply(buffs[i]);
        }
    }
}

[Authored("a team buff and what it gives")]
public sealed class PlayerBuffItemUI : UIBase
{
    [Authored] Unit.UnitBuffUI? uiBuff = null;
    [Authored] Label? label_Stat = null;

    public void Apply(TeamBuffData buff)
    {
        uiBuff?.Apply(buff);
        UIUtil.SetText(label_Stat, PlayerInfoBoxUI.StatText(buff));
    }
}
