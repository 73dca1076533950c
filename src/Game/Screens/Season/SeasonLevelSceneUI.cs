/*
 * Draws the difficulties as a row of pooled items, each with its rewards or its entry terms.
 * SeasonLevelScene hands over the list through Apply, and a tap travels back from the item through
 * the page to the scene, which decides whether the difficulty may be opened. SeasonItems fills the
 * reward icons and ties them to their tooltips; the page with the season's results uses it as
 * well.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The difficulties side by side.</summary>
[Authored("the choice of a season's difficulty")]
public sealed class SeasonLevelSceneUI : UIBase
{
    [Authored("the difficulties")] SceneObject goRoot = null!;
    [Authored] Label? label_Select = null;

    GameObjectPool? goPool;

    public Action? onClickBack { get; set; }
    public Action<DifficultBaseInfo>? onClickItem { get; set; }

    public override void Init()
    {
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("Season/ItemUI", "SeasonDifficultItemUI").GetObject(), 5, 10);
        UIUtil.SetText(label_Select, TextId.ChooseADifficulty);
    }

    /// <summary>
    /// Rebuilds the whole list on each call. A null info leaves the page empty.
    /// </summary>
    public void Apply(DifficultInfo? info)
    {
        goPool?.Remove(goRoot);
        foreach (var entry in info?.lstData ?? [])
        {
            if (goPool?.AddChild<SeasonDifficultItemUI>(goRoot) is not { } item) continue;
            // The page's callback is looked up at the moment of the tap, so it may be set after
            // the items are made. Plain assignment also keeps a reused item from calling twice.
            item.onClickItem = chosen => onClickItem?.Invoke(chosen);
            item.Init();
            item.Apply(entry);
        }
    }

    [Authored] public void OnClickBack() => onClickBack?.Invoke();
}

/// <summary>A difficulty: the length of its season, and either its rewards or the missing conditions for choosing it.</summary>
[Authored("a difficulty of the season")]
public sealed class SeasonDifficultItemUI : UIBase
{
    [Authored("light on the open ones")] SceneObject? fx_Shiny = null;
    [Authored] SceneObject? img_Lock = null;
    [Authored] RawImage? img_BG = null;
    [Authored] UISpriteAtlas? img_Icon = null;
    [Authored("open and not played yet")] SceneObject? fx_Group = null;
    [Authored] Label? label_Difficult = null, label_playCount = null, label_TermsBefore = null, label_TermsLevel = null, label_TermsRating = null;
    [Authored("tells whether a term is met")] UISpriteAtlas? icon_Before = null, icon_Level = null, icon_Rating = null;
    [Authored] SceneObject? go_Reward = null, go_Terms = null;
    [Authored] SeasonRewardItemUI? seriesReward = null, clearReward = null, firstReward = null;

    DifficultBaseInfo? info;

    public Action<DifficultBaseInfo>? onClickItem { get; set; }

    /// <summary>
    /// Without table data the item is left untouched, and so is the difficulty that a tap would
    /// report.
    /// </summary>
    public void Apply(DifficultBaseInfo? info)
    {
        if (info?.data is not { } row) return;
        this.info = info;
        UIUtil.SetText(label_Difficult, row.name);
        UIUtil.SetText(label_playCount, TextId.NRounds, row.totalRound);
        // Two separate questions shape the item: isOpen governs the lock and the lights, while
        // isEnter chooses between rewards and terms. An unlocked difficulty can thus still list
        // its terms.
        bool isOpen = info is { isClientOpen: true, isServerOpen: true };
        UIUtil.SetActive(img_Lock, !isOpen);
        UIUtil.SetActive(fx_Group, isOpen && info.isFirst);
        UIUtil.SetActive(fx_Shiny, isOpen);
        UIUtil.SetRawImage(img_BG, AssetLoader.LoadAsset<Texture>("Texture/Season", row.BG));
        UIUtil.SetSpritePatchImage(img_Icon, SpriteAtlasType.SeasonLevelIcon, row.icon);

        UIUtil.SetActive(go_Reward, info.isEnter);
        // Only one of these two is visible: the first-time reward until it has been received, then
        // the usual one.
        UIUtil.SetActive(clearReward, info.isRecvFirst);
        UIUtil.SetActive(firstReward, !info.isRecvFirst);
        seriesReward?.Apply(row.seriesReward);
        clearReward?.Apply(row.clearReward);
        firstReward?.Apply(row.firstReward);

        UIUtil.SetActive(go_Terms, !info.isEnter);
        var terms = row.enterTerms;
        // Hides the label's parent, and so everything below it, when the difficulty isn't opened
        // by clearing an earlier one.
        UIUtil.SetActive(label_TermsBefore?.Object.Parent, terms.openType == EnterTerms.OpenType.PrevClear);
        // For this kind of term openValue is the key of the difficulty to clear, whose name goes
        // into the text.
        UIUtil.SetText(label_TermsBefore, TextId.ClearNFirst, Manage.Utility.GetString(SeasonDefineDifficultTBL.GetData(terms.openValue)?.name ?? 0));
        UIUtil.SetText(label_TermsLevel, TextId.SeasonTeamLevelNOrHigher, terms.teamLevelTerms);
        UIUtil.SetText(label_TermsRating, TextId.TeamRatingNOrHigher, Manage.Utility.GetMoneyText(terms.teamRatingTerms));
        // This term has no value of its own to compare, so it counts as met once the difficulty is
        // open.
        Mark(label_TermsBefore, icon_Before, "icon_lock", isOpen);
        // Reaching the limit is enough: with a limit of 10, level 10 is met and level 9 isn't. The
        // rating works the same way.
        Mark(label_TermsLevel, icon_Level, "icon_up", info.teamLv >= terms.teamLevelTerms);
        Mark(label_TermsRating, icon_Rating, "icon_ball", info.teamRating >= terms.teamRatingTerms);
    }

    /// <summary>Marks a condition. Those that are met get a quieter colour than those that aren't.</summary>
    static void Mark(Label? term, UISpriteAtlas? icon, string missing, bool isMet)
    {
        UIUtil.SetColor(term, isMet ? ColourId.Quiet : ColourId.Text);
        UIUtil.SetColor(icon, isMet ? ColourId.Gain : ColourId.Warning);
        UIUtil.SetSpriteImage(icon, isMet ? "icon_check" : missing);
    }

    [Authored]
    public void OnClickItem()
    {
        // Locked items report the tap too, as the scene answers those with a message.
        if (info != null) onClickItem?.Invoke(info);
    }
}

/// <summary>A reward of a season, and what it is for. A tap explains the item.</summary>
[Authored("a reward of a season")]
public sealed class SeasonRewardItemUI : UIBase
{
    /// <summary>
    /// The default of 3 lies outside the titles, so an item without a set value keeps its label as
    /// it is.
    /// </summary>
    [Authored("0 for the series, 1 for all conditions, 2 the first time")] int rewardType = 3;
    [Authored] Label? label_Title = null;
    [Authored("the item")] ItemIconUI? itemIconUI = null;
    [Authored] SceneObject? goToolTipRoot = null;

    /// <summary>
    /// With no reward the former icon and title stay; hiding the item is up to the caller.
    /// </summary>
    public void Apply(RewardData? reward)
    {
        if (reward == null) return;
        SeasonItems.Show(itemIconUI, new ItemBase(reward.itemID, reward.count, 0), goToolTipRoot, ToolTipUI.AlignType.UpRight);
        if (rewardType is >= 0 and <= 2) UIUtil.SetText(label_Title, TextId.SeasonRewards[rewardType]);
    }
}

/// <summary>Shows items with their count on the season's screens. A tap explains them.</summary>
static class SeasonItems
{
    /// <summary>
    /// The handler is assigned, not added, so an icon that is filled again has just one. It reads
    /// the item that is shown at the time of the tap, and opens nothing if there is no place for
    /// the tooltip or no item data.
    /// </summary>
    public static void Show(ItemIconUI? icon, ItemBase item, SceneObject? tooltipRoot, ToolTipUI.AlignType align = ToolTipUI.AlignType.DownRight)
    {
        if (icon == null) return;
        icon.Init();
        icon.onClickItem = shown =>
        {
            if (tooltipRoot != null && shown.itemData is { } row)
                ToolTipUI.Active(tooltipRoot, Manage.Utility.GetStringFormat(TextId.TwoLines, row.itemName, row.itemDesc), align, force: true);
        };
        icon.Apply(item, ItemIconUI.Type.Season, isDisplayCount: true);
    }
}
