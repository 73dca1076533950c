/*
 * Shows the season's numbers on three tabs. Open stores the club to highlight and goes to the
 * standings through ChangePage, which activates one group, fills it from SeasonManager and
 * restyles the tabs. The standings are built here: SeasonTeamRankGroupUI sorts the clubs and adds
 * a pooled SeasonTeamRankItemUI for each. The leaders and players groups get the season's record
 * and the player's club instead.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The season's statistics on three pages: clubs, leaders and players.</summary>
[Authored("the season in numbers")]
public sealed class SeasonRankViewBoxUI : SeasonBoxUI<SeasonRankViewBoxUI>
{
    /// <summary>
    /// Max is not a page. It is the value of currPage before the first ChangePage, so that no tab
    /// counts as open yet.
    /// </summary>
    public enum Page { TeamRank, MVP, PlayerRank, Max }

    const int ShownSize = 22, OtherSize = 20;

    [Authored] Label? label_OK = null;
    [Authored] UILabel? label_TeamRank = null, label_MVP = null, label_PlayerRank = null;
    [Authored("lit tabs")] SceneObject? img_TeamRankLine = null, img_MVPLine = null, img_PlayerRankLine = null;
    [Authored("TeamRankGroupUI")] SeasonTeamRankGroupUI TeamRankGroupUI = null!;
    [Authored("MVPGroupUI")] SeasonMVPGroupUI MVPGroupUI = null!;
    [Authored("PlayerRankGroupUI")] SeasonPlayerRankGroupUI PlayerRankGroupUI = null!;

    /// <summary>
    /// Kept from Apply because the standings are refilled whenever the player returns to their tab.
    /// It needn't be the player's own club.
    /// </summary>
    int selectTeamID;

    public Page currPage { get; private set; } = Page.Max;

    /// <param name="teamID">The club that is highlighted in the standings.</param>
    public static SeasonRankViewBoxUI? Open(int teamID)
    {
        var box = Show(UI.SeasonRankViewBoxUI);
        box?.Apply(teamID);
        return box;
    }

    public static void Close() => Shown(UI.SeasonRankViewBoxUI)?.OnClose();

    public override void Init()
    {
        // The groups are set up from here. SeasonTeamRankGroupUI makes its pool in Init, and its
        // Apply would add no rows without it.
        TeamRankGroupUI.Init();
        MVPGroupUI.Init();
        PlayerRankGroupUI.Init();
        UIUtil.SetText(label_OK, TextId.OK);
        UIUtil.SetText(label_TeamRank, TextId.Clubs);
        UIUtil.SetText(label_MVP, TextId.Leaders);
        UIUtil.SetText(label_PlayerRank, TextId.SeasonPlayers);
    }

    public void Apply(int teamID)
    {
        selectTeamID = teamID;
        // Applying again returns to the standings, whichever page was shown before.
        ChangePage(Page.TeamRank);
    }

    public void ChangePage(Page page)
    {
        // currPage has to change first, since ShowPage and SetTab both read it.
        currPage = page;
        TeamRankGroupUI.SetActive(page == Page.TeamRank);
        MVPGroupUI.SetActive(page == Page.MVP);
        PlayerRankGroupUI.SetActive(page == Page.PlayerRank);
        ShowPage();
        SetTab(Page.TeamRank, label_TeamRank, img_TeamRankLine);
        SetTab(Page.MVP, label_MVP, img_MVPLine);
        SetTab(Page.PlayerRank, label_PlayerRank, img_PlayerRankLine);
    }

    /// <summary>
    /// Fills just the visible group, so a page reads the current season data when it is turned to,
    /// and hidden pages may hold older numbers.
    /// </summary>
    void ShowPage()
    {
        var season = SeasonManager.Inst;
        switch (currPage)
        {
            case Page.TeamRank: TeamRankGroupUI.Apply(season.seasonTeamRank, selectTeamID); break;
            case Page.MVP: MVPGroupUI.Apply(season.seasonRecord, season.myTeamID); break;
            case Page.PlayerRank: PlayerRankGroupUI.Apply(season.seasonRecord, season.myTeamID); break;
        }
    }

    /// <summary>
    /// The open tab gets its line, text state 1 and size 22. The others lose the line and get state
    /// 0 and size 20.
    /// </summary>
    void SetTab(Page page, UILabel? name, SceneObject? line)
    {
        bool isShown = page == currPage;
        UIUtil.SetActive(line, isShown);
        name?.UpdateState(isShown ? 1 : 0, applyChild: false);
        UIUtil.SetTextFontSize(name, isShown ? ShownSize : OtherSize);
    }

    [Authored]
    public void OnClickTab(Page page)
    {
        // The sound also plays for the tab that is already open, but that page isn't filled again.
        AppSound.PlayUISound(UIEffectSound.Select);
        if (page != currPage) ChangePage(page);
    }
}

/// <summary>The standings of the clubs.</summary>
[Authored("the season's standings")]
public sealed class SeasonTeamRankGroupUI : UIBase
{
    [Authored("the clubs")] SceneObject go_Root = null!;
    [Authored] Label? label_Title = null, label_Rank = null, label_Team = null, label_PlayCount = null, label_Win = null, label_Lose = null, label_Draw = null, label_WinRate = null, label_GameBehind = null;

    GameObjectPool? goPool;

    public override void Init()
    {
        // Kept across repeated calls of Init, so the rows come from a single pool.
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("Season/ItemUI", "SeasonTeamRankItemUI").GetObject(), 5, 1);
        foreach (var (label, text) in new[]
        {
            (label_Title, TextId.Standings), (label_Rank, TextId.SeasonRank), (label_Team, TextId.Club), (label_PlayCount, TextId.SeasonG), (label_Win, TextId.SeasonW),
            (label_Lose, TextId.SeasonL), (label_Draw, TextId.D), (label_WinRate, TextId.SeasonPCT), (label_GameBehind, TextId.GB),
        }) UIUtil.SetText(label, text);
    }

    public void Apply(TeamRankList standings, int selectTeamID)
    {
        // Without this, turning back to the standings would add the clubs a second time.
        goPool?.Remove(go_Root);
        var season = SeasonManager.Inst;
        // Order returns a sorted sequence and leaves teamRanks in its own order. The rows are
        // added in that sequence, which gives them their places. The asked-for club and the
        // player's club are compared separately, so one row can carry both marks.
        foreach (var team in standings.teamRanks.Order(Comparer<TeamRankList.Team>.Create(TeamRankList.GetCompareByRank)))
            goPool?.AddChild<SeasonTeamRankItemUI>(go_Root)?.Apply(team, season.GetGamesBehind(team.teamID), team.teamID == selectTeamID, team.teamID == season.myTeamID);
    }
}

/// <summary>A club of the standings.</summary>
[Authored("a club of the standings")]
public sealed class SeasonTeamRankItemUI : UIBase
{
    [Authored("1 for the one that was asked for")] UISpriteAtlas? img_BG = null;
    [Authored] UISpriteAtlas? img_Team = null;
    [Authored] SceneObject? img_My = null;
    [Authored] Label? label_Rank = null, label_TeamName = null, label_PlayCount = null, label_WinCount = null, label_LoseCount = null, label_DrawCount = null, label_WinRate = null, label_GameBehind = null;

    public void Apply(TeamRankList.Team team, float gamesBehind, bool isSelected, bool isMyTeam)
    {
        // Ranks start at 1, so a lower number means that there is none, and a dash is shown.
        UIUtil.SetText(label_Rank, team.rank < 1 ? "-" : NumberTexts.Of(team.rank));
        UIUtil.SetText(label_TeamName, Manage.Utility.GetTeamNameFromTeamTID(team.teamID, bShort: false));
        // Games played are summed rather than stored: 10 wins, 5 losses and 1 draw give 16.
        UIUtil.SetText(label_PlayCount, NumberTexts.Of(team.winCount + team.loseCount + team.drawCount));
        UIUtil.SetText(label_WinCount, NumberTexts.Of(team.winCount));
        UIUtil.SetText(label_LoseCount, NumberTexts.Of(team.loseCount));
        UIUtil.SetText(label_DrawCount, NumberTexts.Of(team.drawCount));
        // The rate keeps three decimals, so 0.5 reads 0.500. Games behind drop an empty decimal:
        // 1.5 stays 1.5, but 2.0 reads 2.
        UIUtil.SetText(label_WinRate, $"{team.winRate:0.000}");
        UIUtil.SetText(label_GameBehind, $"{gamesBehind:0.#}");
        UIUtil.SetActive(img_My, isMyTeam);
        ClubArt.ShowMark(img_Team, team.teamID);
        img_BG?.UpdateState(isSelected ? 1 : 0, applyChild: false);
    }
}
