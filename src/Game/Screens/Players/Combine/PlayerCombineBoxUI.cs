/*
 * Shows the combine window from values the server has confirmed. Open requests the combine info,
 * and its reply runs Apply, which resets setInfo and redraws the groups. Cards arrive from the
 * select window through RefreshPlayers and lie in the card group; SetUIs reads them back from
 * there to work out points, cost, bonus and chances. OnCombine only sends a request: the answer
 * runs ShowFX_UI, then OnEndFx, and so Apply again. The nested groups take level, experience and
 * reward points from CardManager, so they have to be redrawn after those change.
 */
using Ballclub.Combine;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Combines several cards into one. The window shows how many points they have, the cost, and what the player may get;
/// the server makes the decision. It becomes visible when the server has sent the player's combine level.
/// </summary>
[Authored("cards become another one")]
public sealed class PlayerCombineBoxUI : BoxUI
{
    const int TooDear = ColourId.Warning, Plain = ColourId.Plain, Full = ColourId.Gold, Gain = ColourId.Gain, Quiet = ColourId.Off;

    [Authored] Label? label_Title = null;
    [Authored] Label? label_Gold = null;
    [Authored] Label? label_CombineCost = null;
    [Authored] Label? label_Combine = null;
    [Authored] LevelGroupUI uiLevelGroup = null!;
    [Authored] RewardGroupUI uiRewardGroup = null!;
    [Authored] CardGroupUI uiCardGroup = null!;
    [Authored] AddEffectGroupUI uiAddEffGroup = null!;
    [Authored] ProbabilityGroupUI uiProbabilityGroup = null!;
    [Authored] Button? button_Combine = null;
    [Authored] SceneObject tooltipRoot_Level = null!;
    [Authored] SceneObject tooltipRoot_Reward = null!;
    [Authored] SceneObject tooltipRoot_AddEff = null!;
    [Authored] SceneObject tooltipRoot_Probability = null!;
    [Authored("takes all touches while the effect plays")] SceneObject? obj_FxBlock = null;

    readonly PacketRegister packetRegister = new();
    /// <summary>
    /// The select window gets this same object, reads lstFixed from it and fills lstSelected, so
    /// both windows work with one set of limits.
    /// </summary>
    readonly SetInfo setInfo = new();
    /// <summary>
    /// False from the arrival of a combine result until the next Apply. OnClose does nothing in
    /// between.
    /// </summary>
    bool isCanClose = true;
    (int Place, double Time) takenBack = (-1, 0);

    static CardManager cardMgr => CardManager.Inst;
    /// <summary>
    /// The number of cards from which a combination is possible. The button, the kind bonus and the
    /// chances all wait for it; userSlotCount is a separate limit, for the places that can be
    /// tapped.
    /// </summary>
    public static int commonSlotSize => GameCommonTBL.GetData(GameCommonType.CombineSlotCount);
    public static int commonPointPerGold => GameCommonTBL.GetData(GameCommonType.CombinePointPerGold);

    public static PlayerCombineBoxUI? Open()
    {
        var box = MainUI.ActiveUI<PlayerCombineBoxUI>(eUIRootType.Overlay, UI.PlayerCombineBoxUI, new UIResc("PlayerCombineUI", "PlayerCombineBoxUI"), 940, false);
        // The reply to this request calls Apply, and the SetActive(true) at its end shows the
        // window with current values.
        if (box != null) GProtocol.OnSend_R_PLAYER_COMBINE_INFO();
        return box;
    }

    public override void Init()
    {
        packetRegister.Register(PROTOCOL_TYPE.A_PLAYER_COMBINE_INFO, UI.PlayerCombineBoxUI, Apply);
        packetRegister.Register<CombineResultInfo>(PROTOCOL_TYPE.A_PLAYER_COMBINE_MAKE, UI.PlayerCombineBoxUI, ShowFX_UI);
        packetRegister.Register<ItemUnit>(PROTOCOL_TYPE.A_PLAYER_COMBINE_REWARD, UI.PlayerCombineBoxUI, _ => Apply());
        // Taking equipment off leads to Adjust and not to Apply, so setInfo isn't initialised
        // again while the player is still placing cards.
        packetRegister.Register(PROTOCOL_TYPE.A_PLAYER_COMBINE_STUFF_UNEQUIP, UI.PlayerCombineBoxUI, Adjust);
        UIUtil.SetText(label_Title, TextId.CombinePlayers);
        UIUtil.SetText(label_Combine, TextId.Combine);
        uiRewardGroup.Init();
        // The card group calls OnEndFx when the effect is over. The window depends on that call,
        // because only Apply removes the touch block and allows closing again.
        uiCardGroup.Init(OnEndFx);
        uiAddEffGroup.Init();
        uiProbabilityGroup.Init(Object);
    }

    public override void Clear()
    {
        packetRegister.Clear();
        uiCardGroup.Clear();
    }

    /// <summary>Resets the window and shows the account's current state.</summary>
    public void Apply()
    {
        isCanClose = true;
        UIUtil.SetActive(obj_FxBlock, false);
        // This comes before the card group is applied, which needs userSlotCount from it.
        setInfo.Init();
        uiCardGroup.Apply(setInfo.userSlotCount);
        uiLevelGroup.Apply();
        // This comes before SetUIs, because SetSliderValue does nothing until the reward group has
        // stored its levelData.
        uiRewardGroup.Apply();
        SetUIs();
        SetActive(true);
    }

    // --- Points and costs

    public static int GetCombinePoint(PlayerBase card) => CombineDefinePointTBL.GetPoint(card.cardKind, card.playerEnchant, card.playerLevel);
    /// <summary>
    /// Adds up the table points of the cards. An empty list gives 0, and a total beyond the int
    /// range throws instead of wrapping round.
    /// </summary>
    public static int GetCombinePoint(List<PlayerBase> players) => players.Sum(GetCombinePoint);
    public static int GetCombineCost(int point) => CombineRules.Cost(point, commonPointPerGold, UserInfo.Inst.combineCostReduceRatio);
    /// <summary>
    /// The count is checked because TrueForAll is true for an empty list. A single card counts as
    /// consistent.
    /// </summary>
    public static bool CheckCardKindConsistent(List<PlayerBase> players) => players.Count > 0 && players.TrueForAll(card => card.cardKind == players[0].cardKind);

    /// <summary>
    /// Recalculates what depends on the gold and on the placed cards. Call it after every change to
    /// the card group, since nothing here is updated by itself.
    /// </summary>
    void SetUIs()
    {
        int gold = UserInfo.Inst.GetMoney(MoneyType.Gold);
        UIUtil.SetText(label_Gold, NumberTexts.Of(gold));
        var placed = uiCardGroup.Players;
        int point = GetCombinePoint(placed), cost = GetCombineCost(point);
        UIUtil.SetText(label_CombineCost, NumberTexts.Of(cost));
        // Gold equal to the cost is enough: with 500 gold, a cost of 500 stays plain and 501 gets
        // the warning colour. The button below follows the same limit.
        UIUtil.SetColor(label_CombineCost, gold < cost ? TooDear : Plain);
        UIUtil.SetButtonEnabled(button_Combine, placed.Count >= commonSlotSize && gold >= cost);
        SetBuff_N_ProbabilityGroup(placed, point);
        // The bar previews the held reward points plus those of the placed cards. With 30 held and
        // 20 placed it gets 50, and SetSliderValue knows a preview by the difference from 30.
        uiRewardGroup.SetSliderValue(point + cardMgr.combineRewardPoint);
        uiCardGroup.SetActiveSynergyUI();
    }

    void SetBuff_N_ProbabilityGroup(List<PlayerBase> placed, int point)
    {
        // With too few cards the emblems go back to the pool, and the null row makes the text say
        // that there is no card bonus.
        if (placed.Count < commonSlotSize)
        {
            uiProbabilityGroup.Clear();
            uiAddEffGroup.SetDesc(null);
            return;
        }
        bool isSame = CheckCardKindConsistent(placed);
        // Cards of one kind look up their row by kind and number, so five cards of kind 3 ask for
        // (3, 5). Mixed cards have no row.
        var row = isSame ? CombinePlayerKindBuffTBL.GetData(placed[0].cardKind, placed.Count) : null;
        uiAddEffGroup.SetDesc(row);
        // The row (0, 0) supplies the reward group for mixed cards, or where the table has no row
        // for this kind and number. It is fetched after SetDesc, so that it isn't described as a
        // bonus.
        row ??= CombinePlayerKindBuffTBL.GetData(0, 0);
        if (row != null) uiProbabilityGroup.Refresh(row.rewardGroupID, point, isSame);
    }

    // --- The cards to combine

    [Authored]
    public void OnClickSelectPlayer(int index)
    {
        // Places count from 0, so with a userSlotCount of 6 only 0 to 5 open the select window.
        if (index >= setInfo.userSlotCount) return;
        // The select window leaves these cards out of its list, so a card can't be chosen twice.
        // They are set before it opens because it builds the list at once.
        setInfo.lstFixed = uiCardGroup.Players;
        AppSound.PlayUISound(UIEffectSound.Select);
        PlayerCombineSelectBoxUI.Open(setInfo);
    }

    /// <summary>Removes a card. The next card moves into its place, so the second half of a double click is ignored.</summary>
    [Authored]
    public void OnRevertPlayer(int index)
    {
        // Only the same place is held back; another one reacts at once. With an interval of 0.3, a
        // card taken from place 2 at 10.0 blocks that place at 10.2 but not at 10.4. An ignored
        // tap doesn't renew the time, and the starting place of -1 matches no card.
        if (index == takenBack.Place && Time.RealNow < takenBack.Time + Pointers.DoubleClick) return;
        takenBack = (index, Time.RealNow);
        AppSound.PlayUISound(UIEffectSound.Select);
        uiCardGroup.Remove(index);
        setInfo.Refresh(uiCardGroup.Players.Count);
        SetUIs();
    }

    /// <summary>
    /// The select window hands over its selection here. If the combine window doesn't exist,
    /// nothing happens.
    /// </summary>
    public static void RefreshPlayers(List<PlayerBase> players) => MainUI.GetUI<PlayerCombineBoxUI>(UI.PlayerCombineBoxUI)?.Refresh(players);

    public void Refresh(List<PlayerBase> players)
    {
        // The card group takes the cards first, because both calls below read Players from it.
        uiCardGroup.Refresh(players);
        SetUIs();
        setInfo.Refresh(uiCardGroup.Players.Count);
    }

    public void Adjust() => uiCardGroup.Adjust();

    // --- Combining

    [Authored]
    public void OnCombine()
    {
        // Sends the unique ids and the level, and changes nothing on the screen. Without cards no
        // request goes out; the minimum number and the gold are handled by the button state from
        // SetUIs.
        if (uiCardGroup.Players is { Count: > 0 } placed) GProtocol.OnSend_R_PLAYER_COMBINE_MAKE(placed.ConvertAll(static card => card.uniqueID), cardMgr.combineLevel);
    }

    public void ShowFX_UI(CombineResultInfo? result)
    {
        if (result == null) return;
        // The flag and the touch block hold the window still during the effect. Apply takes both
        // back.
        isCanClose = false;
        UIUtil.SetActive(obj_FxBlock, true);
        // More points than the cards are worth mean a critical result: 120 placed and 240 received
        // is one, 120 and 120 isn't. The cards have to be read here, before Apply resets the
        // group.
        bool isCritical = GetCombinePoint(uiCardGroup.Players) < result.rewardPoint;
        // Without received items there is no effect that could report its end, so the end is
        // called directly. Otherwise the window would stay blocked.
        if (result.lstRecvInfo.Count > 0) uiCardGroup.ShowFx(result.lstRecvInfo, isCritical);
        else OnEndFx();
    }

    public void OnEndFx() => Apply();

    [Authored]
    public void OnClick_RecvReward() => uiRewardGroup.TryRecvReward();

    // --- Explanations

    [Authored] public void OnClickLevelTooltip() => Explain(tooltipRoot_Level, TextId.EveryCombinationEarnsPoints);
    [Authored] public void OnClickRewardTooltip() => Explain(tooltipRoot_Reward, TextId.FillTheBarToReceive);
    [Authored] public void OnClickAddEffectTooltip() => Explain(tooltipRoot_AddEff, TextId.CardsOfOneKindGive);
    [Authored] public void OnClickProbabilityTooltip() => Explain(tooltipRoot_Probability, TextId.TheChancesDependOnThePoints);

    static void Explain(SceneObject root, int text) => ToolTipUI.Active(root, text, ToolTipUI.AlignType.DownLeft);

    protected override UIEffectSound? closeSound => UIEffectSound.Cancel;

    public override void OnClose()
    {
        // A request to close during the effect is dropped, not carried out later.
        if (!isCanClose) return;
        PlayerCombineSelectBoxUI.ClearFilter();
        base.OnClose();
    }

    // --- Its parts

    /// <summary>The combine level, and the progress to the next one.</summary>
    public sealed class LevelGroupUI
    {
        [Authored] public Slider? slider = null;
        [Authored] public Label? label_SliderValue = null;
        [Authored] public Label? label_CombineLevel = null;

        public void Apply()
        {
            UIUtil.SetText(label_CombineLevel, TextId.CombineLvN, cardMgr.combineLevel);
            // Without a row for the experience only the level text changes; the slider and the
            // colours stay as they were.
            if (CombineRewardLevelTBL.GetDataByExp(cardMgr.combineExp) is not { } row) return;
            int within = CombineRewardLevelTBL.GetCurrentExp(cardMgr.combineExp);
            // At the highest level there is no next one to count towards, so the slider is filled
            // with 1 of 1.
            if (cardMgr.isMaxCombineLevel)
            {
                UIUtil.SetText(label_SliderValue, TextId.MAX);
                UIUtil.SetColor(label_SliderValue, Full);
                UIUtil.SetSlider(slider, 1, 0, 1);
                return;
            }
            // Both numbers count within the level: 40 gained of 100 needed reads as 40 of 100,
            // whatever the total experience is.
            UIUtil.SetText(label_SliderValue, TextId.NOfN, within, row.needNextExp);
            UIUtil.SetSlider(slider, within, 0, row.needNextExp);
            // The gain colour means that the held points are enough for the reward. It says
            // nothing about the progress to the next level.
            int colour = cardMgr.combineRewardPoint >= row.needRewardExp ? Gain : Plain;
            UIUtil.SetColor(label_SliderValue, colour);
            UIUtil.SetColor(label_CombineLevel, colour);
        }
    }

    /// <summary>The reward of the level, and the points that lead to it.</summary>
    public sealed class RewardGroupUI
    {
        [Authored] public Label? label_Title = null;
        [Authored] public ItemIconUI uiItemIcon = null!;
        [Authored("the reward can be taken")] public SceneObject? obj_CanRecv = null;
        [Authored("the points with those of the cards that lie there")] public Slider? slider = null;
        [Authored("the points that are there")] public Slider? slider_Have = null;
        [Authored] public Label? label_SliderValue = null;

        /// <summary>
        /// The row for the current experience, stored by Apply. While it is null, SetSliderValue
        /// does nothing.
        /// </summary>
        CombineRewardLevelData? levelData;
        /// <summary>
        /// Becomes true only when the held points themselves are shown and reach the goal. A
        /// preview neither sets nor clears it; Apply clears it.
        /// </summary>
        bool isCanRecvReward;

        public void Init() => UIUtil.SetText(label_Title, TextId.CombineReward);

        public void Apply()
        {
            isCanRecvReward = false;
            levelData = CombineRewardLevelTBL.GetDataByExp(cardMgr.combineExp);
            if (levelData == null) return;
            uiItemIcon.Apply(new ItemBase(levelData.rewardItemID, levelData.rewardItemCount, 0), ItemIconUI.Type.Mail, isDisplayCount: true);
            SetSliderValue(cardMgr.combineRewardPoint);
        }

        /// <summary>
        /// Shows a value against the goal, as a preview if it differs from the held points. With 30
        /// held, a goal of 100 and a value of 50, the sliders stand at 50 and 30 and the text in
        /// the gain colour reads 50 of 100. A value of 120 fills the front slider and shows MAX,
        /// but the reward still can't be requested.
        /// </summary>
        public void SetSliderValue(int value)
        {
            if (levelData == null) return;
            // The lower limit of 1 keeps the slider's range from being empty when the goal is 0.
            int have = cardMgr.combineRewardPoint, most = Math.Max(levelData.needRewardExp, 1);
            bool isPreview = value != have;
            UIUtil.SetSlider(slider, Math.Min(value, most), 0, most);
            UIUtil.SetSlider(slider_Have, Math.Min(have, most), 0, most);
            // This mark follows the held points, so a preview never lights it up.
            UIUtil.SetActive(obj_CanRecv, have >= levelData.needRewardExp);
            if (value >= most)
            {
                if (!isPreview) isCanRecvReward = true;
                UIUtil.SetText(label_SliderValue, TextId.MAX);
                UIUtil.SetColor(label_SliderValue, Full);
                return;
            }
            UIUtil.SetText(label_SliderValue, TextId.NOfN, value, levelData.needRewardExp);
            UIUtil.SetColor(label_SliderValue, isPreview ? Gain : Quiet);
        }

        /// <summary>Requests the reward. If the player can't have it yet, shows what it is.</summary>
        public void TryRecvReward()
        {
            // The level travels as one byte, so only 0 to 255 arrive unchanged.
            if (isCanRecvReward) GProtocol.OnSend_R_PLAYER_COMBINE_REWARD((byte)cardMgr.combineLevel);
            else uiItemIcon.OnClickItem();
        }
    }

    /// <summary>The bonus for cards of the same kind, and the chance of more points.</summary>
    public sealed class AddEffectGroupUI
    {
        [Authored] public Label? label_Title = null;
        [Authored] public Label? label_Desc = null;

        public void Init() => UIUtil.SetText(label_Title, TextId.Bonus);

        public void SetDesc(CombinePlayerKindBuffData? row)
        {
            int usual = GameCommonTBL.GetData(GameCommonType.CombineBonusPointRatio), own = UserInfo.Inst.combineBonusRatio;
            // The wording changes when the account's ratio differs from the common one. The
            // division drops the remainder: 1250 is shown as 12.
            string ratio = Manage.Utility.GetStringFormat(own == usual ? TextId.CombineNPercent : TextId.CombineNPercentMore, own / 100);
            UIUtil.SetText(label_Desc, $"{KindLine(row)}\n{Manage.Utility.GetStringFormat(TextId.DoubleRewardPointsN, ratio)}");
        }

        static string KindLine(CombinePlayerKindBuffData? row)
        {
            if (row == null) return Manage.Utility.GetString(TextId.NoCardBonus);
            string kind = Card.Utility.GetCardKindName(row.cardKind);
            return Manage.Utility.GetStringFormat(TextId.SameCardsN,
                row.addPlayerCount != 0 ? Manage.Utility.GetStringFormat(TextId.NPlayerPlusN, kind, row.addPlayerCount) : Manage.Utility.GetStringFormat(TextId.NBonus, kind));
        }
    }

    /// <summary>The kinds of cards that the player may get, each with its chance in words.</summary>
    public sealed class ProbabilityGroupUI
    {
        [Authored] public Label? label_Title = null;
        [Authored] public SceneObject goRoot = null!;
        [Authored] public Label? label_NotEnough = null;

        /// <summary>
        /// The emblems now on the screen. They belong to the pool and have to be pushed back before
        /// the list is emptied.
        /// </summary>
        readonly List<PlayerCombineEmblemUI> lstEmblem = [];
        GameObjectPool goPool = null!;

        /// <summary>
        /// Has to run before Refresh, which takes its emblems from the pool made here.
        /// </summary>
        public void Init(SceneObject screen)
        {
            UIUtil.SetText(label_Title, TextId.Chances);
            UIUtil.SetText(label_NotEnough, TextId.PlaceAtLeastFourPlayers);
            goPool = GameObjectPool.MakeComponent(screen, new UIResc("PlayerCombineUI", "PlayerCombineEmblemUI").GetObject(), 2, 2);
        }

        public void Clear()
        {
            foreach (var emblem in lstEmblem) goPool.Push(emblem.Object);
            lstEmblem.Clear();
            UIUtil.SetActive(label_NotEnough, true);
        }

        public void Refresh(int groupID, int point, bool isConsistent)
        {
            // The old emblems go back first, so that they can be used again and the new rows don't
            // join them.
            Clear();
            foreach (var row in CombinePlayerRewardTBL.GetListData(groupID, point))
            {
                if (goPool.AddChild<PlayerCombineEmblemUI>(goRoot) is not { } emblem) continue;
                emblem.Apply(row.probabilityUnit);
                emblem.SetTextColor(isConsistent);
                lstEmblem.Add(emblem);
            }
            // Clear has just shown the hint, so it is hidden here once at least one emblem is
            // there.
            UIUtil.SetActive(label_NotEnough, lstEmblem.Count == 0);
        }
    }
}

/// <summary>A kind of card that the player may get, and how likely that is.</summary>
[Authored("a kind of card and its chance")]
public sealed class PlayerCombineEmblemUI : UIBase
{
    [Authored] Image? atlas_Emblem = null;
    [Authored] Label? label_Probability = null;

    public int cardKind { get; private set; }

    public void Apply(ProbabilityUnit unit)
    {
        cardKind = unit.cardKind;
        UIUtil.SetImage(atlas_Emblem, Manage.Utility.GetSpriteAtlas(Card.Utility.GetCardKindAtlasType(cardKind)), Card.Utility.GetCardEmblem(cardKind));
        UIUtil.SetText(label_Probability, CombineDefineStringTBL.GetStringID(unit.probability));
    }

    /// <summary>
    /// Gold marks chances for cards of a single kind, plain those for mixed cards.
    /// </summary>
    public void SetTextColor(bool isConsistent) => UIUtil.SetColor(label_Probability, isConsistent ? ColourId.Gold : ColourId.Plain);
}
