/*
 * Lists the clubs as doors and handles entering one, buying the next and explaining a locked one.
 * Open calls Apply, which has the manager rebuild its deck list and makes a door for each deck. A
 * door turns a tap into one of four callbacks, depending on its state, and the box acts on it.
 * Buying only sends a request; when the reply arrives, the registered packet event calls Refresh,
 * which fills the existing doors again.
 */
using System.Numerics;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamBuff;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Lists the clubs, drawn as doors. An open one leads to the buffs of its club, and the next one can be bought.</summary>
[Authored("the clubs whose buffs can be developed")]
public sealed class TeamDeckSelectBoxUI : BoxUI
{
    /// <summary>
    /// Connects the reply for an opened club to Refresh. The box calls Init and Clear in its own
    /// methods of the same names, so the registration has to end with the box.
    /// </summary>
    public sealed class BoxPacketEvent(TeamDeckSelectBoxUI ui)
    {
        readonly PacketRegister pRegister = new();

        public void Init() => pRegister.Register(PROTOCOL_TYPE.A_TEAM_DECK_OPEN, UI.TeamDeckSelectBoxUI, ui.Refresh);
        public void Clear() => pRegister.Clear();
    }

    [Authored("takes the doors")] SceneObject go_Item = null!;
    [Authored("is moved by the tutorial")] SceneObject? go_Contents = null;
    [Authored] Label? txtHead = null;

    readonly BoxPacketEvent pEvent;
    readonly List<TeamDeckSelectItemUI> lstItem = [];
    GameObjectPool goPool = null!;

    public TeamDeckSelectBoxUI() => pEvent = new BoxPacketEvent(this);

    static TeamBuffManager buffMgr => TeamBuffManager.Inst;
    /// <summary>
    /// This is the manager's own list, not a copy. Clearing it here empties it for the manager as
    /// well.
    /// </summary>
    static List<TeamDeckInfo> lstInfo => buffMgr.lstDeckInfo;

    public static TeamDeckSelectBoxUI? Open()
    {
        var box = MainUI.ActiveUI<TeamDeckSelectBoxUI>(eUIRootType.Overlay, UI.TeamDeckSelectBoxUI, new UIResc("TeamBuff", "TeamDeckSelectBoxUI"), 930);
        box?.Apply();
        return box;
    }

    public override void Init()
    {
        UIUtil.SetText(txtHead, TextId.BuffTeamBuffs);
        pEvent.Init();
        goPool = GameObjectPool.MakeComponent(Object, new UIResc("TeamBuff", "TeamDeckSelectItemUI").GetObject(), 10, 5);
    }

    public override void Clear()
    {
        lstItem.Clear();
        lstInfo.Clear();
        pEvent.Clear();
    }

    public void Apply()
    {
        // Brings the list up to date before the loop reads it; Clear may have emptied it.
        buffMgr.SetDeckInfoList();
        goPool.Remove(go_Item);
        lstItem.Clear();
        foreach (var deck in lstInfo)
        {
            // If the pool yields no door, the deck is left out and the rest still appear.
            if (goPool.AddChild<TeamDeckSelectItemUI>(go_Item) is not { } item) continue;
            item.onClickItem = OnClickItem;
            item.onClickBuy = OnClickBuy;
            item.onClickLock = OnClickLock;
            item.onClickSelect = OnClickSelect;
            item.Init();
            // Init sets the fixed text and Apply the club. The callbacks are in place before
            // either, so the door is complete when it joins the list.
            item.Apply(deck);
            lstItem.Add(item);
        }
    }

    public void Refresh()
    {
        buffMgr.SetDeckInfoList();
        // Matches doors and decks by index and makes no new doors, so a change in the number of
        // clubs needs Apply. Filling a door also clears its highlight.
        for (int i = 0; i < Math.Min(lstItem.Count, lstInfo.Count); i++) lstItem[i].Apply(lstInfo[i]);
    }

    public void OnClickItem(int teamGroupTID)
    {
        // This box hides before the buffs of the club open.
        SetActive(false);
        TeamBuffBoxUI.Open(teamGroupTID);
    }

    public void OnClickBuy(TeamDeckInfo deck)
    {
        // The money is checked here, so no request goes out without enough of it. The door keeps
        // its look until the reply leads to Refresh.
        if (Manage.Utility.CheckUserMoney(deck.costType, deck.costValue)) GProtocol.OnSend_R_TEAM_DECK_OPEN(deck.teamGroupTID);
        else ToastUI.Active(TextId.NotEnoughMoney);
    }

    void OnClickLock(TeamDeckInfo deck) => ToastUI.Active(Manage.Utility.GetStringFormat(deck.openStringID, deck.openValue));

    public void OnClickSelect(int teamGroupTID)
    {
        // At most the doors with this id are lit; the others go dark in the same pass.
        foreach (var item in lstItem) item.SetSelect(item.teamGroupTID == teamGroupTID);
    }

    /// <summary>Scrolls the list, unless all doors are visible.</summary>
    public void MoveScroll(float x)
    {
        // x is added to the present position and is not a target: from 100, a call with -30 leads
        // to 70. The height stays, and the depth becomes 0.
        if (go_Contents != null && go_Item.MakeRect().Size.X > go_Contents.MakeRect().Size.X) go_Contents.LocalPosition = new Vector3(go_Contents.LocalPosition.X + x, go_Contents.LocalPosition.Y, 0);
    }
}

/// <summary>A club in the list, with its progress, its price, or the condition for opening it.</summary>
[Authored("the door of a club")]
public sealed class TeamDeckSelectItemUI : UIBase
{
    /// <summary>
    /// The first two colours tell whether the player can pay; the last is for a locked club,
    /// whatever money he has.
    /// </summary>
    const int TooDear = ColourId.Warning, Enough = ColourId.Usual, Closed = ColourId.Off;

    [Authored] Label? label_TeamName = null;
    [Authored] UISpriteAtlas? sprite_TeamBG = null;
    [Authored] SceneObject? lockGroup = null;
    [Authored] Label? label_LockDesc = null;
    [Authored("how many of its buffs are complete")] SceneObject? achieveGroup = null;
    [Authored] Label? txtProgress = null;
    [Authored] Label? label_AchievePer = null;
    [Authored] Slider? uiSlider_Achieve = null;
    [Authored] SceneObject? costGroup = null;
    [Authored] Button? button_Cost = null;
    [Authored] Image? sprite_CostType = null;
    [Authored] Label? label_Cost = null;
    [Authored] SceneObject? selectGroup = null;

    public Action<int>? onClickItem { get; set; }
    public Action<TeamDeckInfo>? onClickBuy { get; set; }
    public Action<TeamDeckInfo>? onClickLock { get; set; }
    public Action<int>? onClickSelect { get; set; }

    public TeamDeckInfo? deckInfo { get; private set; }
    /// <summary>
    /// 0 means that the door has no club yet; the taps that pass on an id check for this.
    /// </summary>
    public int teamGroupTID => deckInfo?.teamGroupTID ?? 0;

    public override void Init() => UIUtil.SetText(txtProgress, TextId.TeamBuffProgress);

    public void Apply(TeamDeckInfo deck)
    {
        // Has to come first, as teamGroupTID reads it and the lines below depend on that.
        deckInfo = deck;
        UIUtil.SetText(label_TeamName, Manage.Utility.GetTeamName(teamGroupTID, bShort: false));
        // Without a table row for the club, the background stays as it was.
        if (TeamGroupTBL.GetData(teamGroupTID) is { } club) UIUtil.SetSpritePatchImage(sprite_TeamBG, SpriteAtlasType.TeamBuff, club.largeImgName);
        // Called for each state, so a door that was locked loses its grey when it is filled again.
        sprite_TeamBG?.SetClosed(deck.state == DeckState.Lock);
        SetLock(deck);
        SetProgress(deck);
        SetCost(deck);
        SetSelect(false);
    }

    void SetLock(TeamDeckInfo deck)
    {
        UIUtil.SetActive(lockGroup, deck.state == DeckState.Lock);
        UIUtil.SetText(label_LockDesc, deck.openStringID, deck.openValue);
    }

    void SetProgress(TeamDeckInfo deck)
    {
        UIUtil.SetActive(achieveGroup, deck.state == DeckState.Possible);
        // A club without buffs in the table counts as 0, which Percent turns into 0 instead of
        // dividing by it.
        int all = TeamBuffTBL.GetDataListByTeamID(teamGroupTID)?.count ?? 0;
        UIUtil.SetSlider(uiSlider_Achieve, deck.completeCount, 0, all);
        // Percent multiplies before it divides, because whole numbers would lose the fraction: 7
        // of 30 gives 700 / 30 = 23, while 7 / 30 would be 0 at once.
        UIUtil.SetText(label_AchievePer, TextId.BuffNPercent, Percent(deck.completeCount, all));
    }

    /// <summary>Returns the progress in percent, rounded down.</summary>
    public static int Percent(int complete, int all) => all > 0 ? complete * 100 / all : 0;

    void SetCost(TeamDeckInfo deck)
    {
        bool isClosed = deck.state == DeckState.Lock;
        // The price is visible for Lock and Open. Lock shows it with a disabled button, so the
        // player can see the cost in advance.
        UIUtil.SetActive(costGroup, deck.state != DeckState.Possible);
        UIUtil.SetButtonEnabled(button_Cost, !isClosed);
        // A locked club skips the money check. For an open one costing 300, the label has the
        // usual colour if the player can pay 300, and the warning colour if not.
        UIUtil.SetColor(label_Cost, isClosed ? Closed : Manage.Utility.CheckUserMoney(deck.costType, deck.costValue) ? Enough : TooDear);
        // The icon doesn't warn about missing money; only the label does.
        UIUtil.SetColor(sprite_CostType, isClosed ? Closed : Enough);
        UIUtil.SetText(label_Cost, Manage.Utility.GetMoneyText(deck.costValue));
        UIUtil.SetMoneyIcon(sprite_CostType, deck.costType);
    }

    public void SetSelect(bool value) => UIUtil.SetActive(selectGroup, value);

    // --- Taps. On the door itself, a tap never spends money; only the price does.

    [Authored]
    public void OnClickDoor()
    {
        // Possible enters the club and Open only selects the door. Everything else, including a
        // door without a club, goes to OnClickLock, which then plays the sound but calls nothing
        // if there is no deck.
        if (deckInfo?.state == DeckState.Possible) OnClickItem();
        else if (deckInfo?.state == DeckState.Open) OnClickSelect();
        else OnClickLock();
    }

    public void OnClickItem()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (teamGroupTID > 0) onClickItem?.Invoke(teamGroupTID);
    }

    [Authored]
    public void OnClickBuy()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // The door passes the deck on without checking the money; the box does that before it
        // sends the request.
        if (deckInfo != null) onClickBuy?.Invoke(deckInfo);
    }

    public void OnClickLock()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (deckInfo != null) onClickLock?.Invoke(deckInfo);
    }

    public void OnClickSelect()
    {
        if (teamGroupTID > 0) onClickSelect?.Invoke(teamGroupTID);
    }
}
