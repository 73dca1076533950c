using Ballclub.Net;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.PlayerDetail;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// One card of the user with everything about it, on pages that take turns. It changes nothing itself: each change is a
/// request, and the window shows the card again when the answer has come.
/// </summary>
[Authored("a card with everything about it")]
public sealed class PlayerDetailBoxUI : UIBase
{
    public enum Page { Main, Equip, Info, Enchant, Tendency, Max }

    const int Full = 11, Rising = 13, Plain = 99;

    [Authored("captions of the pages")] Label? label_Title = null;
    [Authored] PlayerDetailMainGroupUI mainGroupUI = null!;
    [Authored("the man himself, on the first page")] PlayerViewUI? viewUI = null;
    [Authored] PlayerDetailInfoGroupUI infoGroupUI = null!;
    [Authored] PlayerDetailEnchantGroupUI enchantGroupUI = null!;
    [Authored] SceneObject? goExpupBtn = null;
    [Authored] Label? label_level = null;
    [Authored] Label? label_Exp = null;
    [Authored("a mark for each roster")] SceneObject[] img_Selects = [];
    [Authored] Slider? slider_Exp = null;
    [Authored] Graphic? img_SliderFill = null;
    [Authored] RawImage? texure_TitleBG = null;
    [Authored] RawImage? texture_LargeEmblem = null;
    [Authored] Label? label_Team = null;

    readonly PacketRegister packetReg = new();
    readonly TStateManager<Page> stateMgr = new();
    readonly PlayerInfo playerInfo = new();

    public PlayerDetailMainGroupUI getPlayerDetailMainGroupUI => mainGroupUI;

    public static PlayerDetailBoxUI? Open(PlayerBase? card)
    {
        var box = MainUI.ActiveUI<PlayerDetailBoxUI>(eUIRootType.Camera, UI.PlayerDetailBoxUI, new UIResc("PlayerDetailUI", "PlayerDetailBoxUI"), 900);
        box?.Apply(card);
        return box;
    }

    public override void Init()
    {
        mainGroupUI.Init();
        infoGroupUI.Init();
        enchantGroupUI.Init();
        viewUI?.Init();
        mainGroupUI.SetActive(false);
        infoGroupUI.SetActive(false);
        enchantGroupUI.SetActive(false);
        stateMgr.Add(Page.Main, mainGroupUI);
        stateMgr.Add(Page.Info, infoGroupUI);
        stateMgr.Add(Page.Enchant, enchantGroupUI);
        mainGroupUI.onClickEnter = () => mainGroupUI.Apply(playerInfo.playerBase);
        mainGroupUI.onClickInfo = () => SetPage(Page.Info);
        mainGroupUI.onClickEnchant = () => SetPage(Page.Enchant);
        mainGroupUI.onClickEquip = static () => ComingSoon.Tell(1050008);
        mainGroupUI.onClickProperty = static () => ComingSoon.Tell(1050009);
        mainGroupUI.onClickLock = OnClickLock;
        infoGroupUI.onClickEnter = () => infoGroupUI.Apply(playerInfo.playerBase);
        enchantGroupUI.onClickEnter = () => enchantGroupUI.Apply(playerInfo.enchantInfo);
        enchantGroupUI.onClickEnchant = static card => GProtocol.OnSend_R_PLAYER_ENCHANT_UP(card);
        enchantGroupUI.onClickChange = static (card, item, count) => GProtocol.OnSend_R_ITEM_JOKER_EXCHANGE_CARD(card, item, count);

        packetReg.Regist<PlayerBase>(PROTOCOL_TYPE.A_ITEM_PLAYER_EXP_USE, UI.PlayerExpBoxUI, card =>
        {
            MainUI.GetUI<PlayerExpBoxUI>(UI.PlayerExpBoxUI)?.Refresh(card);
            Refresh(card);
        });
        packetReg.Regist<PlayerBase>(PROTOCOL_TYPE.A_ITEM_JOKER_EXCHANGE_CARD, UI.ChangeJokerBoxUI, card =>
        {
            ChangeJokerBoxUI.Close();
            Refresh(card);
        });
        packetReg.Regist<PlayerBase>(PROTOCOL_TYPE.A_PLAYER_ENCHANT_UP, UI.PlayerDetailBoxUI, Refresh);
        packetReg.Regist<List<PlayerBase>>(PROTOCOL_TYPE.A_PLAYER_LOCK, UI.PlayerDetailBoxUI, cards => Refresh(cards?.FirstOrDefault()));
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
        playerInfo.SetPlayerBase(card);
        if (TeamListTBL.GetData(card.playerData?.teamTID ?? 0) is { } team)
        {
            UIUtil.SetRawImage(texure_TitleBG, AssetLoader.LoadAsset<Texture>("Texture/PlayerDetail", team.teamTitleBG));
            UIUtil.SetRawImage(texture_LargeEmblem, AssetLoader.LoadAsset<Texture>("Texture/TeamEmblem", team.teamLargeEmblem));
        }
        if (TeamGroupTBL.GetData(card.teamGroupTID) is { } club) UIUtil.SetText(label_Team, club.teamNameFullNo);
        for (int i = 0; i < img_Selects.Length; i++) UIUtil.SetActive(img_Selects[i], card.IsIncludeToRoster(i));
        ApplyLevel();
        SetPage(Page.Main);
        viewUI?.Apply(card, UniformOf(card));
    }

    /// <summary>As he plays: in the uniform of the roster that is chosen, or of the first one that he is in.</summary>
    static int UniformOf(PlayerBase card)
    {
        var teams = UserTeamManager.Inst;
        int chosen = UserInfo.Inst.selectRosterNo;
        foreach (int number in Enumerable.Range(0, Roster.maxRosterCount).Prepend(chosen))
            if (card.IsIncludeToRoster(number) && teams.FindRoster(number) is { } roster) return roster.uniformID;
        return teams.FindRoster(chosen)?.uniformID ?? 0;
    }

    /// <summary>After an answer: the page and the level again.</summary>
    public void Refresh(PlayerBase? card)
    {
        if (card == null || playerInfo.playerBase == null) return;
        playerInfo.SetPlayerBase(card);
        (stateMgr.currentObject as IPlayerInfoRefresh)?.Refresh(playerInfo);
        if (stateMgr.currentObject == mainGroupUI) viewUI?.Apply(card, UniformOf(card));
        ApplyLevel();
    }

    void ApplyLevel()
    {
        var info = playerInfo.enchantInfo;
        UIUtil.SetActive(goExpupBtn, !info.isFullCard);
        UIUtil.SetText(label_level, 1050001, info.playerLv, info.playerMaxLv);
        if (info.isFullCard) UIUtil.SetText(label_Exp, 1050504);
        else UIUtil.SetText(label_Exp, 1050002, Manage.Utility.GetNumberString(info.currentExp), Manage.Utility.GetNumberString(info.nextExp));
        UIUtil.SetColor(label_Exp, info.isFullCard ? Full : Plain);
        UIUtil.SetColor(img_SliderFill, info.isFullCard ? Full : Rising);
        UIUtil.SetSlider(slider_Exp, info.currentExp, 0, Math.Max(info.nextExp, 1));
    }

    public void SetPage(Page page)
    {
        UIUtil.SetText(label_Title, page switch
        {
            Page.Info => 1050006,
            Page.Enchant => 1050007,
            _ => 1101036,
        });
        stateMgr.ChangeState(page, forced: true);
    }

    // --- Buttons

    [Authored]
    public void OnClickLock()
    {
        if (playerInfo.playerBase is { } card) GProtocol.OnSend_R_PLAYER_LOCK((byte)(card.isLock ? 0 : 1), [card.playerTID]);
    }

    [Authored]
    public void OnClickExp()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (PlayerExpBoxUI.Open(playerInfo.playerBase) is { } box)
            box.onClickUse = static (card, item, count) => GProtocol.OnSend_R_ITEM_PLAYER_EXP_USE(card, item, count);
    }

    /// <summary>From a page to the first one, from that one out.</summary>
    [Authored]
    public void OnClickBack()
    {
        bool isMain = stateMgr.IsState(Page.Main);
        AppSound.PlayUISound(isMain ? UIEffectSound.Cancel : UIEffectSound.Back);
        if (isMain) SetActive(false);
        else SetPage(Page.Main);
    }

    public override bool Shuts()
    {
        OnClickBack();
        return true;
    }
}
