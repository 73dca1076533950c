/*
 * Holds one card in playerInfo, shows it on the pages that stateMgr switches between, and turns
 * their clicks into requests or page changes. Init prepares the pages, connects their callbacks
 * and registers the answers. Apply then loads a card and opens the main page, and Refresh takes in
 * a newer state of the same card. Pages and level panels are drawn from the shared playerInfo, so
 * it has to be set before they are. PlayerDetailLevelUI is a panel that can stand in several
 * places, and the window connects and fills each one in levelUIs.
 */
using Ballclub.Net;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.PlayerDetail;

namespace Ballclub;

/// <summary>
/// Shows everything about one of the player's cards, on several pages. The window changes nothing itself: it sends
/// requests, and updates the card when the answer arrives.
/// </summary>
[Authored("a card with everything about it")]
public sealed class PlayerDetailBoxUI : UIBase
{
    /// <summary>
    /// Init adds no screen for Tendency or Max, so neither is a page to pass to SetPage. The
    /// tendencies open in a box of their own.
    /// </summary>
    public enum Page { Main, Equip, Info, Enchant, Tendency, Max }

    /// <summary>The distance of the player's figure from the left edge, on the main page and on the others.</summary>
    const float ManOnMain = 614, ManOnOthers = 229;

    [Authored("captions of the pages")] Label? label_Title = null;
    [Authored] PlayerDetailMainGroupUI mainGroupUI = null!;
    [Authored] PlayerDetailEquipGroupUI equipGroupUI = null!;
    [Authored] PlayerDetailInfoGroupUI infoGroupUI = null!;
    [Authored] PlayerDetailEnchantGroupUI enchantGroupUI = null!;
    [Authored("the ground that a page stands on")] RawImage? texture_BG = null;
    [Authored("the club's cloth behind the man, on the first page")] SceneObject? banner = null;
    [Authored] RawImage? texture_Cloth = null;
    [Authored("on the cloth")] RawImage? texture_LargeEmblem = null;
    [Authored] RawImage? texture_TitleBG = null;
    [Authored] Label? label_Team = null;
    [Authored("the man himself")] PlayerViewUI? viewUI = null;
    [Authored("how far he has come, wherever a page tells it")] PlayerDetailLevelUI[] levelUIs = [];

    readonly PacketRegister packetReg = new();
    readonly TStateManager<Page> stateMgr = new();
    readonly PlayerInfo playerInfo = new();

    public PlayerDetailMainGroupUI getPlayerDetailMainGroupUI => mainGroupUI;
    public PlayerDetailEnchantGroupUI getEnchantGroupUI => enchantGroupUI;

    public static PlayerDetailBoxUI? Open(PlayerBase? card)
    {
        var box = MainUI.ActiveUI<PlayerDetailBoxUI>(eUIRootType.Camera, UI.PlayerDetailBoxUI, new UIResc("PlayerDetailUI", "PlayerDetailBoxUI"), 900);
        box?.Apply(card);
        return box;
    }

    public override void Init()
    {
        viewUI?.Init();
        AddPage(Page.Main, mainGroupUI);
        AddPage(Page.Info, infoGroupUI);
        AddPage(Page.Equip, equipGroupUI);
        AddPage(Page.Enchant, enchantGroupUI);
        // These callbacks read playerInfo when they run, not when Init does. The window can
        // therefore take another card without being connected again.
        mainGroupUI.onClickEnter = () => mainGroupUI.Apply(playerInfo.playerBase);
        mainGroupUI.onClickInfo = OnClickInfo;
        mainGroupUI.onClickEnchant = () => SetPage(Page.Enchant);
        mainGroupUI.onClickEquip = () => SetPage(Page.Equip);
        mainGroupUI.onClickProperty = () => PlayerTendencyBoxUI.OpenBox(playerInfo.playerBase);
        mainGroupUI.onClickLock = OnClickLock;
        equipGroupUI.onClickEnter = () => equipGroupUI.Apply(playerInfo.stuffInfo);
        equipGroupUI.onClickEquip = stuff => GProtocol.OnSend_R_PLAYER_STUFF_EQUIP(playerInfo.stuffInfo.playerTID, stuff.uID);
        equipGroupUI.onClickUnEquip = stuff => GProtocol.OnSend_R_PLAYER_STUFF_UNEQUIP(playerInfo.stuffInfo.playerTID, stuff);
        infoGroupUI.onClickEnter = () => infoGroupUI.Apply(playerInfo.detailInfo);
        enchantGroupUI.onClickEnter = () => enchantGroupUI.Apply(playerInfo.enchantInfo);
        enchantGroupUI.onClickEnchant = static card => GProtocol.OnSend_R_PLAYER_ENCHANT_UP(card);
        enchantGroupUI.onClickChange = static (card, item, count) => GProtocol.OnSend_R_ITEM_JOKER_EXCHANGE_CARD(card, item, count);
        // The panels share the same three handlers, so a button does the same on whichever page
        // its panel stands.
        foreach (var level in levelUIs) (level.onClickExp, level.onClickConvert, level.onClickLock) = (OnClickExp, OnClickOpenConvert, OnClickLock);
        RegisterAnswers();
    }

    void AddPage(Page page, PlayerDetailPageUI screen)
    {
        screen.Init();
        // Hidden at first, so that the pages don't lie over one another before the first SetPage.
        screen.SetActive(false);
        stateMgr.Add(page, screen);
    }

    void RegisterAnswers()
    {
        // Unlike the joker and equipment boxes, the experience box isn't closed by its answer. It
        // gets the new card instead, so that more items can be used from there.
        packetReg.Register<PlayerBase>(PROTOCOL_TYPE.A_ITEM_PLAYER_EXP_USE, UI.PlayerExpBoxUI, card =>
        {
            MainUI.GetUI<PlayerExpBoxUI>(UI.PlayerExpBoxUI)?.Refresh(card);
            Refresh(card);
        });
        packetReg.Register<PlayerBase>(PROTOCOL_TYPE.A_ITEM_JOKER_EXCHANGE_CARD, UI.ChangeJokerBoxUI, card =>
        {
            ChangeJokerBoxUI.Close();
            Refresh(card);
        });
        packetReg.Register<PlayerBase>(PROTOCOL_TYPE.A_PLAYER_STUFF_EQUIP, UI.PlayerDetailBoxUI, card =>
        {
            StuffBoxUI.Close();
            Refresh(card);
        });
        packetReg.Register<PlayerBase>(PROTOCOL_TYPE.A_PLAYER_STUFF_UNEQUIP, UI.PlayerDetailBoxUI, Refresh);
        packetReg.Register<PlayerBase>(PROTOCOL_TYPE.A_PLAYER_ENCHANT_UP, UI.PlayerDetailBoxUI, Refresh);
        // OnClickLock asks for a single card, so the first entry is the one that matters. A null
        // or empty list gives null, which Refresh ignores.
        packetReg.Register<List<PlayerBase>>(PROTOCOL_TYPE.A_PLAYER_LOCK, UI.PlayerDetailBoxUI, cards => Refresh(cards?.FirstOrDefault()));
        // The card has been exchanged and no longer exists.
        packetReg.Register(PROTOCOL_TYPE.A_CARD_EXCHANGE_ITEM_JOKER, UI.PlayerDetailBoxUI, () => SetActive(false));
        packetReg.Register<List<IRecord>>(PROTOCOL_TYPE.A_PLAYER_RECORD, UI.PlayerDetailBoxUI, SetRecords);
        // The handler for these answers receives no card, so it passes the one already held. That
        // one passes the playerTID check in Refresh, and the current page is drawn again.
        packetReg.Notice(
        [
            PROTOCOL_TYPE.A_PLAYER_TENDENCY_NEW, PROTOCOL_TYPE.A_PLAYER_TENDENCY_LEVELUP, PROTOCOL_TYPE.A_PLAYER_TENDENCY_LINE_NEW,
            PROTOCOL_TYPE.A_PLAYER_TENDENCY_CLEAR, PROTOCOL_TYPE.A_PLAYER_STUFF_RELEASE, PROTOCOL_TYPE.A_MAIL_RECV,
        ], UI.PlayerDetailBoxUI, () => Refresh(playerInfo.playerBase));
    }

    public override void Clear()
    {
        packetReg.Clear();
        viewUI?.Clear();
    }

    // --- Drawing

    public void Apply(PlayerBase? card)
    {
        if (card == null) return;
        // Has to come first, since ApplyLevel and the page callbacks read the card from
        // playerInfo.
        playerInfo.SetPlayerBase(card);
        if (TeamListTBL.GetData(card.playerData?.teamTID ?? 0) is { } team)
        {
            UIUtil.SetRawImage(texture_TitleBG, AssetLoader.LoadAsset<Texture>("Texture/PlayerDetail", team.teamTitleBG));
            UIUtil.SetRawImage(texture_LargeEmblem, AssetLoader.LoadAsset<Texture>("Texture/TeamEmblem", team.teamLargeEmblem));
        }
        if (TeamGroupTBL.GetData(card.teamGroupTID) is { } club)
        {
            UIUtil.SetText(label_Team, club.teamNameFullNo);
            UIUtil.SetRawImage(texture_Cloth, AssetLoader.LoadAsset<Texture>("Texture/Club", club.teamCreateBGName));
        }
        ApplyLevel();
        SetPage(Page.Main);
        // Runs after SetPage, which has activated the figure and put it in its place for the main
        // page.
        viewUI?.Apply(card, UniformOf(card));
    }

    /// <summary>
    /// The uniform in which the player is drawn: that of the selected roster, or else of the first one that he belongs
    /// to.
    /// </summary>
    static int UniformOf(PlayerBase card)
    {
        var teams = UserTeamManager.Inst;
        int chosen = UserInfo.Inst.selectRosterNo;
        // Prepend puts the selected roster ahead of the rest, which follow by number from 0. With
        // roster 2 selected out of 3, the order is 2, 0, 1, 2; the repeated number does no harm,
        // because it has already failed once.
        foreach (int number in Enumerable.Range(0, Roster.maxRosterCount).Prepend(chosen))
            if (card.IsIncludeToRoster(number) && teams.FindRoster(number) is { } roster) return roster.uniformID;
        // Reached when no roster gave a uniform. The card then wears that of the selected roster,
        // or 0 if there is no such roster.
        return teams.FindRoster(chosen)?.uniformID ?? 0;
    }

    /// <summary>Updates the page and the level after an answer. Answers about other cards are ignored.</summary>
    public void Refresh(PlayerBase? card)
    {
        // Compares the playerTID and not the reference, so another object for the same card is
        // accepted and replaces the one held.
        if (card == null || card.playerTID != playerInfo.playerBase?.playerTID) return;
        // Also clears the selected equipment slot. The records stay, because DetailInfo drops them
        // only when the playerTID changes.
        playerInfo.SetPlayerBase(card);
        (stateMgr.currentObject as IPlayerInfoRefresh)?.Refresh(playerInfo);
        // The figure is hidden on the Info page, and on the Enchant page it stays as it was last
        // drawn.
        if (stateMgr.IsState(Page.Main) || stateMgr.IsState(Page.Equip)) viewUI?.Apply(card, UniformOf(card));
        ApplyLevel();
    }

    void ApplyLevel()
    {
        foreach (var level in levelUIs) level.Apply(playerInfo.enchantInfo);
    }

    void SetRecords(List<IRecord>? records)
    {
        // Accepts only a list whose first record belongs to the card on show. Null, an empty list
        // and a first entry of null are dropped, and so is a late answer for a card that has since
        // been replaced.
        if (records is not [{ } first, ..] || first.cardTID != playerInfo.playerBase?.playerTID) return;
        playerInfo.detailInfo.SetRecords(records);
        infoGroupUI.ApplyRecords();
    }

    public void SetPage(Page page)
    {
        UIUtil.SetText(label_Title, page switch
        {
            Page.Equip => TextId.CardEquipment,
            Page.Info => TextId.Abilities,
            Page.Enchant => TextId.CardEnchant,
            _ => TextId.Details,
        });
        var (folder, ground) = page switch
        {
            Page.Main => ("PlayerDetail", "stage"),
            Page.Info => ("Back", "bg_turf"),
            _ => ("PlayerDetail", "stage_mid"),
        };
        UIUtil.SetRawImage(texture_BG, AssetLoader.LoadAsset<Texture>($"Texture/{folder}", ground));
        UIUtil.SetActive(banner, page == Page.Main);
        viewUI?.SetActive(page != Page.Info);
        // Only X changes, so the figure keeps its height when it moves between 614 and 229.
        if (viewUI?.Object.Rect is { } man) man.Position = man.Position with { X = page == Page.Main ? ManOnMain : ManOnOthers };
        // A page can be asked for while it is already current, as when Apply brings another card
        // with the main page open. The change is forced so that this case counts too.
        stateMgr.ChangeState(page, forced: true);
    }

    // --- Buttons

    void OnClickInfo()
    {
        if (playerInfo.playerBase is not { } card) return;
        // The request uses the uniqueID, but SetRecords matches the answer by playerTID. The page
        // opens without waiting, with the records already held or none, and SetRecords adds the
        // new ones later.
        GProtocol.OnSend_R_PLAYER_RECORD(card.uniqueID);
        SetPage(Page.Info);
    }

    void OnClickLock()
    {
        // Sends the wanted state and not a toggle: 0 for a locked card, 1 for an unlocked one. The
        // caption changes only when the answer reaches Refresh.
        if (playerInfo.playerBase is { } card) GProtocol.OnSend_R_PLAYER_LOCK((byte)(card.isLock ? 0 : 1), [card.playerTID]);
    }

    /// <summary>Also called by the tutorial.</summary>
    public void OnClickExp()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // The box only reports the card, the item and the count. The request is sent from here,
        // and its answer goes to the handler in RegisterAnswers.
        if (PlayerExpBoxUI.Open(playerInfo.playerBase) is { } box)
            box.onClickUse = static (card, item, count) => GProtocol.OnSend_R_ITEM_PLAYER_EXP_USE(card, item, count);
    }

    /// <summary>Opens the exchange for jokers, for a card that has reached its highest level.</summary>
    void OnClickOpenConvert()
    {
        if (playerInfo.playerBase is not { } card) return;
        // The roster is checked first, so a locked card that is also on a roster gets only the
        // roster message. The box opens only when neither applies.
        if (card.IsIncludeToRoster()) ToastUI.Active(TextId.PlayersOnARoster);
        else if (card.isLock) ToastUI.Active(TextId.LockedPlayersCantBeConverted);
        else PlayerConvertBoxUI.Open(card);
    }

    /// <summary>Goes back to the main page, or closes the window if that is open.</summary>
    [Authored]
    public void OnClickBack()
    {
        // Read once before SetPage changes the state, so that the sound and the action agree.
        bool isMain = stateMgr.IsState(Page.Main);
        AppSound.PlayUISound(isMain ? UIEffectSound.Cancel : UIEffectSound.Back);
        if (isMain) SetActive(false);
        else SetPage(Page.Main);
    }

    /// <summary>
    /// Does the same as the back button. From the Enchant page, the first call leads to the main
    /// page and the second hides the window; the result is true both times.
    /// </summary>
    public override bool Shuts()
    {
        OnClickBack();
        return true;
    }
}

/// <summary>A card's level, the rosters that it belongs to, and the button for more experience.</summary>
[Authored("a card's level and what raises it")]
public sealed class PlayerDetailLevelUI : UIBase
{
    const int Full = ColourId.Gold, Rising = ColourId.Gain, Plain = ColourId.Plain;

    [Authored] Label? label_level = null;
    [Authored] Label? label_Exp = null;
    [Authored] Slider? slider_Exp = null;
    [Authored] Graphic? img_SliderFill = null;
    [Authored("a mark for each roster")] SceneObject[] img_Selects = [];
    [Authored] Label? label_Lock = null;
    [Authored("to the experience items")] SceneObject? goExpupBtn = null;
    [Authored("for a card that can't grow any further")] SceneObject? goConvertBtn = null;
    [Authored("what it would become")] RawImage? texture_Joker = null;

    public Action? onClickExp { get; set; }
    public Action? onClickConvert { get; set; }
    public Action? onClickLock { get; set; }

    public void Apply(EnchantInfo info)
    {
        if (info.playerBase is not { } card) return;
        // Full means the top level of the kind and the last enchantment together. A card that is
        // only at the level limit of its current step has a filled bar, but keeps the rising
        // colour and the experience button.
        bool isFull = info.isFullCard;
        UIUtil.SetText(label_level, TextId.CardLvNN, info.playerLv, info.playerMaxLv);
        if (isFull) UIUtil.SetText(label_Exp, TextId.MAX);
        else UIUtil.SetText(label_Exp, TextId.ProgressNOfN, NumberTexts.Of(info.currentExp), NumberTexts.Of(info.nextExp));
        UIUtil.SetColor(label_Exp, isFull ? Full : Plain);
        UIUtil.SetColor(img_SliderFill, isFull ? Full : Rising);
        // With prevExp 100, nextExp 250 and playerExp 160, the bar stands at 60 of 150. The
        // maximum is at least 1, so that the range isn't empty when nextExp is 0, as it is without
        // an experience row.
        UIUtil.SetSlider(slider_Exp, info.currentExp, 0, Math.Max(info.nextExp, 1));
        // Mark i stands for roster number i, so the marks must be kept in the order of the
        // rosters.
        for (int i = 0; i < img_Selects.Length; i++) UIUtil.SetActive(img_Selects[i], card.IsIncludeToRoster(i));
        UIUtil.SetText(label_Lock, card.isLock ? TextId.Unlock : TextId.Lock);
        UIUtil.SetActive(goExpupBtn, !isFull);
        UIUtil.SetActive(goConvertBtn, isFull);
        if (isFull) UIUtil.SetRawImage(texture_Joker, AssetLoader.LoadAsset<Texture>("Texture/ItemIcon", info.itemData?.itemIcon ?? ""));
    }

    /// <summary>
    /// Doesn't go through Tell, because the window's OnClickExp plays the same sound itself and it
    /// would be heard twice.
    /// </summary>
    [Authored] public void OnClickExp() => onClickExp?.Invoke();
    [Authored] public void OnClickOpenConvert() => Tell(onClickConvert);
    [Authored] public void OnClickLock() => Tell(onClickLock);

    static void Tell(Action? call)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        call?.Invoke();
    }
}
