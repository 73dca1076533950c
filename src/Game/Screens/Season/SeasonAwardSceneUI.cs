/*
 * Draws the awards after the pennant race as two pages: the club's result, then a trophy page that
 * is filled again for each trophy. SeasonAwardScene sets the callbacks, calls Apply when the
 * server's info arrives, and calls Adjust after each later change. The page and its groups only
 * read SeasonAwardInfo; a press goes out through a callback, and the scene changes the info before
 * it has the page drawn again.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.Vell.UI;
using Tab = Ballclub.SeasonAwardInfo.Tab;
using TrophyType = Ballclub.SeasonTrophyReward.TrophyType;

namespace Ballclub;

/// <summary>The awards after the pennant race: a page with the club's rank, then one for each trophy.</summary>
[Authored("the season's awards")]
public sealed class SeasonAwardSceneUI : UIBase
{
    [Authored] AwardMyTeamRankGroupUI myTeamRankUI = null!;
    [Authored] AwardPlayerRankGroupUI awardRankUI = null!;

    /// <summary>
    /// The scene assigns these each time it is entered. A press while one of them is null does
    /// nothing.
    /// </summary>
    public Action? onClickRecv { get; set; }
    public Action? onClickNext { get; set; }
    public Action? onClickBack { get; set; }
    public Action<Tab>? onClickTab { get; set; }

    /// <summary>
    /// The groups are set up from here. Without the second call the trophy page would have no pool,
    /// and its list would stay empty.
    /// </summary>
    public override void Init()
    {
        myTeamRankUI.Init();
        awardRankUI.Init();
    }

    /// <summary>
    /// Fills both groups but shows the club's page; the trophy page follows with the first Adjust.
    /// </summary>
    public void Apply(SeasonAwardInfo info)
    {
        myTeamRankUI.Apply(info);
        awardRankUI.Apply(info);
        ShowPage(isClub: true);
    }

    /// <summary>
    /// Leaves the club's page for the current trophy. The club's figures aren't filled again, as
    /// they are hidden from here on.
    /// </summary>
    public void Adjust(SeasonAwardInfo info)
    {
        awardRankUI.Apply(info);
        ShowPage(isClub: false);
    }

    void ShowPage(bool isClub)
    {
        myTeamRankUI.SetActive(isClub);
        awardRankUI.SetActive(!isClub);
    }

    [Authored] public void OnClickNext() => onClickNext?.Invoke();
    [Authored] public void OnClickRecv() => onClickRecv?.Invoke();
    [Authored] public void OnClickBack() => onClickBack?.Invoke();
    [Authored] public void OnClickTab(Tab tab) => onClickTab?.Invoke(tab);
}

/// <summary>The final rank of the player's club.</summary>
[Authored("the club's place after the pennant race")]
public sealed class AwardMyTeamRankGroupUI : UIBase
{
    [Authored] Label? label_Title = null, label_MyTeamRank = null, label_Rank = null, label_Win = null, label_Detail = null, label_Congratulation = null, label_OK = null;

    public override void Init()
    {
        UIUtil.SetText(label_Title, TextId.PennantRaceResults);
        UIUtil.SetText(label_MyTeamRank, TextId.SeasonYourClub);
        UIUtil.SetText(label_Detail, TextId.ThePennantRaceIsOver);
        UIUtil.SetText(label_Congratulation, TextId.YourClubGoesToThePost);
        UIUtil.SetText(label_OK, TextId.OK);
    }

    /// <summary>
    /// Shows either the congratulation or the record, never both: a club that goes on to the
    /// postseason is congratulated, another sees its wins, losses and draws in that order. Without
    /// a team the labels keep what they had.
    /// </summary>
    public void Apply(SeasonAwardInfo info)
    {
        if (info.myTeam is not { } mine) return;
        UIUtil.SetText(label_Rank, TextId.SeasonNoN, mine.rank);
        UIUtil.SetText(label_Win, TextId.NWNLND, mine.winCount, mine.loseCount, mine.drawCount);
        UIUtil.SetActive(label_Congratulation, info.isPostSeason);
        UIUtil.SetActive(label_Win, !info.isPostSeason);
    }
}

/// <summary>A trophy with the best players of its category.</summary>
[Authored("a trophy and its best")]
public sealed class AwardPlayerRankGroupUI : UIBase
{
    [Authored] Label? label_Title = null, label_Type = null, label_1stReward = null, label_Award = null, label_Recv = null, label_Next = null;
    [Authored("heads of the columns")] Label? label_Rank = null, label_Kind = null, label_Team = null, label_Year = null, label_Position = null, label_Name = null;
    [Authored("the best")] SceneObject goRoot = null!;
    [Authored("what the winner gets")] ItemIconUI? itemIconUI = null;
    [Authored] Button? btn_RecvItem = null, btn_Next = null;
    [Authored("1 for the page that is shown")] UISpriteAtlas? tabPitcher = null, tabBatter = null;
    [Authored] UILabel? label_Pitcher = null, label_Batter = null;

    GameObjectPool? goPool;

    /// <summary>
    /// A repeated call keeps the existing pool and only sets the texts again.
    /// </summary>
    public override void Init()
    {
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("Season/ItemUI", "AwardRankItemUI").GetObject(), 5, 2);
        foreach (var (label, text) in new[]
        {
            (label_Recv, TextId.SeasonReceive), (label_Rank, TextId.SeasonRank), (label_Kind, TextId.SeasonCard),
            (label_Team, TextId.SeasonClub), (label_Year, TextId.SeasonYear), (label_Position, TextId.SeasonPosition),
            (label_Name, TextId.SeasonName), (label_Award, TextId.AwardRecord), (label_1stReward, TextId.FirstPlaceReward), (label_Pitcher, TextId.SeasonPitchers2), (label_Batter, TextId.SeasonBatters2),
        }) UIUtil.SetText(label, text);
    }

    /// <summary>
    /// Draws the trophy in info.currSubTab, so the scene must move that on before it calls for a
    /// redraw.
    /// </summary>
    public void Apply(SeasonAwardInfo info)
    {
        var type = info.currSubTab;
        UIUtil.SetText(label_Type, $"{type}");
        // The titles are indexed from ERA, which gives 0, and the next trophy gives 1. The list
        // must therefore keep the order of the enum.
        UIUtil.SetText(label_Title, TextId.TrophyTitles[type - TrophyType.ERA]);
        // SLUGGER is the last trophy: after it the scene leaves the awards instead of going on.
        UIUtil.SetText(label_Next, type == TrophyType.SLUGGER ? TextId.OK : TextId.Next);
        // The tab follows from the trophy, not from info.currTab, as the scene steps through the
        // trophies without setting the tab. Those before AVG belong to the pitchers, so the step
        // onto AVG lights the batters' tab by itself.
        SetTab(tabPitcher, label_Pitcher, type < TrophyType.AVG);
        SetTab(tabBatter, label_Batter, type >= TrophyType.AVG);

        // The rows of the trophy shown before must go first, or the new ones would be added to
        // them.
        goPool?.Remove(goRoot);
        foreach (var award in info.GetCurrTypeList()) goPool?.AddChild<AwardRankItemUI>(goRoot)?.Apply(award);

        var winner = info.curr1RankAward;
        if (winner?.trophyData is { } trophy) itemIconUI?.Apply(new ItemBase(trophy.rewardItem, trophy.itemCount, 0), ItemIconUI.Type.Tooltip_Normal, isDisplayCount: true);
        // Only an uncollected reward of the player's own club counts as waiting. Without a winner
        // the pattern is false, so Next stays usable. Exactly one of the two buttons is enabled;
        // once the reward is marked as received, the next redraw swaps them.
        bool isWaiting = winner is { isMyTeam: true, isRecvReward: false };
        UIUtil.SetButtonEnabled(btn_RecvItem, isWaiting);
        UIUtil.SetButtonEnabled(btn_Next, !isWaiting);
    }

    static void SetTab(UISpriteAtlas? tab, UILabel? name, bool isShown)
    {
        tab?.UpdateState(isShown ? 1 : 0, applyChild: false);
        name?.UpdateState(isShown ? 1 : 0, applyChild: false);
    }
}

/// <summary>One of the best players of a category.</summary>
[Authored("one of a trophy's best")]
public sealed class AwardRankItemUI : UIBase
{
    [Authored] Label? label_Rank = null, label_Value = null;
    [Authored] UISpriteAtlas? img_Team = null;
    [Authored] UnitPlayerUI? unitPlayer = null;
    [Authored] SceneObject? goMyTeam = null;

    /// <summary>
    /// Rows come from a pool, so visibility is set both ways here rather than only switched on.
    /// </summary>
    public void Apply(SeasonAward award)
    {
        if (award.pData is { } player) unitPlayer?.Apply(player.playerTID);
        UIUtil.SetActive(unitPlayer, award.pData != null);
        // The emblem is found in two steps, from the team to its group and from there to the
        // image. If no group is found, the image stays as it was.
        if (TeamGroupTBL.GetData(TeamListTBL.GetData(award.teamID)?.teamGroupTID ?? 0) is { } club) UIUtil.SetSpritePatchImage(img_Team, SpriteAtlasType.TeamEmblem, club.smallImgName);
        UIUtil.SetText(label_Rank, TextId.SeasonNoN, award.rank);
        UIUtil.SetText(label_Value, award.getRecord);
        UIUtil.SetActive(goMyTeam, award.isMyTeam);
    }
}
