/*
 * Asks the server for the post-season result and leads the player through one or two pages of it.
 * Enter hides the screen and sends the request; the answer reaches the scene's Apply, which stores
 * it and shows the screen. A click returns the current page to the scene, which either turns to
 * the reward or moves the season on to Clear. Scene and screen hold the same info object, so the
 * page set by the scene is the one the screen reads.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Vell.UI;
using Page = Ballclub.SeasonPostResultInfo.Page;

namespace Ballclub;

/// <summary>Shows the club's result in the post-season. A champion also sees his reward.</summary>
public sealed class SeasonPostResultScene(SeasonScene scene) : SeasonSubScene(scene, Type.PostResult)
{
    SeasonPostResultSceneUI? ui;
    SeasonPostResultInfo? info;

    public override void Enter()
    {
        base.Enter();
        // Registered before the request at the end of Enter, so the answer finds its handler. The
        // base's Exit removes it.
        On<SeasonPostResultInfo>(PROTOCOL_TYPE.A_POSTSEASON_END, Apply);
        ui = sceneUI?.ActiveUI(sceneType) as SeasonPostResultSceneUI;
        if (ui != null)
        {
            // Keeps the screen hidden until there is a result to show.
            ui.SetActive(false);
            ui.onClickNext = OnClickNext;
        }
        GProtocol.OnSend_R_POSTSEASON_END();
    }

    public override void Exit()
    {
        base.Exit();
        ui = null;
    }

    void Apply(SeasonPostResultInfo? info)
    {
        // An empty answer changes nothing: the screen stays as it is and info keeps its value.
        if (info == null) return;
        this.info = info;
        ui?.SetActive(true);
        ui?.Apply(info);
    }

    void OnClickNext(Page page)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // Only a winner with an item, still on the page before the reward, gets past this check. A
        // second place, a winner without an item and a click on the reward page all lead to Clear.
        if (info is not { isWinner: true, iBase: not null } || page == Page.Reward)
        {
            scene.AdjustScene(Status.Clear);
            return;
        }
        info.SetPage(Page.Reward);
        // The object is the same but its page has changed, so the screen has to be filled again.
        ui?.Apply(info);
    }
}

/// <summary>The screen with the result: a cup and a text first, then the reward.</summary>
[Authored("the result of the post-season")]
public sealed class SeasonPostResultSceneUI : UIBase
{
    /// <summary>
    /// Bounds of the places that have a cup and a text. Champion is also the offset that turns a
    /// place into an array index.
    /// </summary>
    const int Champion = 1, LastPlace = 3;

    [Authored] Label? label_Title = null, label_SeasonResult = null, label_Result = null, label_Congratulation = null, label_OK = null;
    [Authored] Label? label_SeriesEnd = null, label_GetReward = null, label_Desc = null;
    [Authored] SceneObject? go_RankResult = null, go_Reward = null, go_ToolTip = null, confetti = null;
    [Authored("by place")] UITexture? cup = null;
    [Authored] ItemIconUI? itemUI = null;

    /// <summary>
    /// Null until the first Apply; OnClickNext ignores clicks before that.
    /// </summary>
    SeasonPostResultInfo? info;

    public Action<Page>? onClickNext { get; set; }

    public override void Init()
    {
        foreach (var (label, text) in new[]
        {
            (label_Title, TextId.PostSeasonResults), (label_SeasonResult, TextId.YourResult), (label_OK, TextId.OK),
            (label_SeriesEnd, TextId.ThePostSeasonIsOver), (label_GetReward, TextId.SeasonReward), (label_Desc, TextId.TouchTheItemToSeeWhat),
        }) UIUtil.SetText(label, text);
    }

    public void Apply(SeasonPostResultInfo info)
    {
        this.info = info;
        bool isReward = info.page == Page.Reward;
        UIUtil.SetActive(go_RankResult, !isReward);
        UIUtil.SetActive(go_Reward, isReward);
        // Depends on the win and not on the page, so a winner's confetti stays on for the reward.
        UIUtil.SetActive(confetti, info.isWinner);
        if (isReward && info.iBase is { } item) SeasonItems.Show(itemUI, item, go_ToolTip);
        // For a place outside 1 to 3 the page has already been switched, but the cup and the texts
        // stay unchanged. This also keeps the array indexes below from going under 0.
        if (info.myRank is < Champion or > LastPlace) return;
        cup?.UpdateState(info.myRank, applyChild: false);
        // Place 2 gives index 2 - 1 = 1.
        UIUtil.SetText(label_Result, TextId.PostseasonPlaces[info.myRank - Champion]);
        UIUtil.SetActive(label_Congratulation, info.myRank < LastPlace);
        // The wishes are read only for places 1 and 2, at indexes 0 and 1. Place 3 has its label
        // hidden instead.
        if (info.myRank < LastPlace) UIUtil.SetText(label_Congratulation, TextId.PostseasonWishes[info.myRank - Champion]);
    }

    [Authored]
    public void OnClickNext()
    {
        if (info != null) onClickNext?.Invoke(info.page);
    }

    /// <summary>The back key has no effect: the player can only go on.</summary>
    public override bool Shuts() => true;
}
