/*
 * Draws the post-season bracket from SeasonManager's postSeason and lets the player open his own
 * club's games. Init passes one click handler down to every club item, and Apply then fills the
 * play-offs and the final. Each SeedTeamItemUI remembers its club and reports that number when
 * clicked; the window ignores all numbers but the player's own and raises onClickRound with a
 * series. Winners and losers are marked only once their seed has ended.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// The bracket of the post-season: a play-off on each side, the final in the middle, and the champion above it. The lines
/// of the winners are highlighted.
/// </summary>
[Authored("the post-season's bracket")]
public sealed class SeasonTournamentBoxUI : SeasonBoxUI<SeasonTournamentBoxUI>
{
    [Authored("play-offs, by their number")] SeasonSeedGroupUI[] seedGroup = [];
    [Authored("the finalists")] SeedTeamItemUI[] postTeamItem = [];
    [Authored("their wins and losses")] Label[] label_Wins = [];
    [Authored] SeedTeamItemUI? winPostTeamItem = null;
    [Authored("the cup, until it is won")] SceneObject? defaultGroup = null;
    [Authored] SceneObject? champion = null;
    [Authored] Label? label_Close = null, label_Final = null, label_Win = null;

    public Action<SeriesType>? onClickRound { get; set; }
    /// <summary>Called when the window closes after the end of the post-season.</summary>
    public Action? onClickPostEnd { get; set; }

    static SeasonManager seasonMgr => SeasonManager.Inst;

    public static SeasonTournamentBoxUI? Open()
    {
        var box = Show(UI.SeasonTournamentBoxUI);
        box?.Apply();
        return box;
    }

    public override void Init()
    {
        foreach (var group in seedGroup) group.Init(OnClickRound);
        foreach (var item in postTeamItem) item.onClickRound = OnClickRound;
        UIUtil.SetText(label_Close, TextId.OK);
        UIUtil.SetText(label_Final, TextId.SeasonFinal3);
        UIUtil.SetText(label_Win, TextId.Champion);
    }

    public void Apply()
    {
        // Play-offs are numbered from 1, so the group at index 0 shows play-off 1. A group whose
        // seed isn't found is left as it is.
        for (int i = 0; i < seedGroup.Length; i++)
            if (seasonMgr.postSeason.FindSeed(SeriesType.POSTSEASON_PLAYOFF, i + 1) is { } seed) seedGroup[i].Apply(seed);
        if (seasonMgr.postSeason.FindSeed(SeriesType.POSTSEASON_FINAL, 1) is { } final) ShowFinal(final);
    }

    void ShowFinal(PostSeason.Seed final)
    {
        // Stops at the shorter of the two lists. label_Wins is not checked, so it needs a label
        // for each finalist's item.
        for (int i = 0; i < postTeamItem.Length && i < final.lstTeam.Count; i++)
        {
            var (item, team) = (postTeamItem[i], final.lstTeam[i]);
            // A teamID of 0 means that this finalist isn't known yet, and his item and label are
            // hidden. The winner is compared only after the end of the final.
            bool isKnown = team.teamID > 0, isWinner = final.isEnd && final.victoryTeam == team.teamID;
            UIUtil.SetActive(item, isKnown);
            UIUtil.SetActive(label_Wins[i], isKnown);
            if (!isKnown) continue;
            UIUtil.SetText(label_Wins[i], TextId.SeasonWinsLosses, team.winCount, team.loseCount);
            item.Apply(team, team.teamID == seasonMgr.myTeamID);
            // Has to follow Apply, which switches the rank on.
            item.IsActiveRank(false);
            // Until the final has ended, both flags are false, so neither club is highlighted or
            // greyed.
            item.SetWinner(isWinner, isOut: final.isEnd && !isWinner);
        }
        UIUtil.SetActive(winPostTeamItem, final.isEnd);
        UIUtil.SetActive(champion, final.isEnd);
        UIUtil.SetActive(defaultGroup, !final.isEnd);
        // The cup and the champion have already been switched above; only the champion's item
        // still needs a known winner.
        if (!final.isEnd || final.GetVictoryTeam() is not { } winner) return;
        winPostTeamItem?.Apply(winner, winner.teamID == seasonMgr.myTeamID);
        winPostTeamItem?.SetWinner(isWinner: true, isOut: false);
    }

    /// <summary>Opens the games of a club. This only works for the player's own.</summary>
    void OnClickRound(int teamID)
    {
        if (teamID != seasonMgr.myTeamID) return;
        // While a series is being played, that one is opened. Otherwise the last series reached is
        // used: after the post-season, a club that lost its play-off has no seed in the final, so
        // its play-off is opened.
        onClickRound?.Invoke(seasonMgr.seriesType is var series and (SeriesType.PENNANT_RACE or SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL) ? series : GetLastSeriesType());
    }

    /// <summary>Returns the last series that the player's club has reached.</summary>
    static SeriesType GetLastSeriesType() =>
        seasonMgr.postSeason.FindSeedByTeamID(SeriesType.POSTSEASON_FINAL, seasonMgr.myTeamID) != null ? SeriesType.POSTSEASON_FINAL
        : seasonMgr.postSeason.FindSeedByTeamID(SeriesType.POSTSEASON_PLAYOFF, seasonMgr.myTeamID) != null ? SeriesType.POSTSEASON_PLAYOFF : SeriesType.PENNANT_RACE;

    public override void OnClose()
    {
        // The window closes first, so the handler below runs after the base class has done its
        // work.
        base.OnClose();
        if (seasonMgr.seriesType == SeriesType.POSTSEASON_END) onClickPostEnd?.Invoke();
    }
}

/// <summary>A play-off.</summary>
[Authored("a play-off of the bracket")]
public sealed class SeasonSeedGroupUI : UIBase
{
    [Authored] SeedTeamItemUI[] seedItemUI = [];
    [Authored("on to the final")] UISpriteAtlas? img_CenterLine = null;
    [Authored] Label? label_Desc = null, label_Game = null;

    public void Init(Action<int> onClickRound)
    {
        foreach (var item in seedItemUI) item.onClickRound = onClickRound;
        UIUtil.SetText(label_Game, TextId.SeasonGame);
    }

    public void Apply(PostSeason.Seed seed)
    {
        foreach (var item in seedItemUI)
        {
            // Clubs are matched by the item's primaryNo, not by its index, so the order of the
            // array doesn't matter. An item without a club in the seed is skipped.
            if (seed.GetTeamByPrimaryNo(item.primaryNo) is not { } team) continue;
            bool isWinner = seed.isEnd && team.teamID == seed.victoryTeam;
            item.Apply(team, team.teamID == SeasonManager.Inst.myTeamID);
            item.SetWinner(isWinner, isOut: seed.isEnd && !isWinner);
        }
        // This line leads on to the final and lights up as soon as the play-off is decided,
        // whichever club has won.
        SeedTeamItemUI.SetLine(img_CenterLine, seed.isEnd);
        // Needs two clubs in the seed; a shorter list would throw here.
        UIUtil.SetText(label_Desc, TextId.NoNVsNoN, seed.lstTeam[0].rank, seed.lstTeam[1].rank);
    }
}

/// <summary>A club in the bracket, with its lines to the next game.</summary>
[Authored("a club of the post-season")]
public sealed class SeedTeamItemUI : UIBase
{
    /// <summary>
    /// State numbers of tex_Badge, chosen in SetWinner.
    /// </summary>
    const int FullColour = 0, Greyed = 1;
    const float WonHeight = 12, PlainHeight = 4;

    [Authored("its place in the pairing, 1 or 2")] public int primaryNo { get; set; }
    [Authored("light round a winner")] SceneObject? fx_Group = null;
    [Authored] UITexture? tex_Badge = null;
    [Authored] SceneObject? go_Rank = null, img_My = null;
    [Authored] Label? label_Rank = null, label_WinLose = null;
    [Authored] UISpriteAtlas[] img_Lines = [];

    Season.TeamRankList.Team? team;

    /// <summary>
    /// Is 0 until Apply has set a club.
    /// </summary>
    public int teamID => team?.teamID ?? 0;
    public Action<int>? onClickRound { get; set; }

    public void Apply(Season.TeamRankList.Team team, bool isMyTeam)
    {
        // Stored before the emblem is looked up, because teamID reads this field.
        this.team = team;
        UIUtil.SetRawImage(tex_Badge, Manage.Utility.GetBadgeImage(TeamListTBL.GetData(teamID)?.teamEmblemName));
        UIUtil.SetText(label_WinLose, TextId.NWNLND, team.winCount, team.loseCount, team.drawCount);
        UIUtil.SetText(label_Rank, NumberTexts.Of(team.rank));
        IsActiveRank(true);
        UIUtil.SetActive(img_My, isMyTeam);
    }

    public void IsActiveRank(bool isActive) => UIUtil.SetActive(go_Rank, isActive);

    /// <summary>
    /// The flags are separate because a club can be neither: before the end of its seed it has thin
    /// lines, no light and a badge in full colour.
    /// </summary>
    public void SetWinner(bool isWinner, bool isOut)
    {
        foreach (var line in img_Lines) SetLine(line, isWinner);
        UIUtil.SetActive(fx_Group, isWinner);
        tex_Badge?.UpdateState(isOut ? Greyed : FullColour, applyChild: false);
    }

    /// <summary>Draws a line: thick and bright for a winner, otherwise thin.</summary>
    public static void SetLine(UISpriteAtlas? line, bool isWon)
    {
        // The centre line of a play-off may be missing, and SetLine is called with it unchecked.
        if (line == null) return;
        UIUtil.SetSpritePatchImage(line, SpriteAtlasType.Common_New, isWon ? "line_won" : "C_BOX_001");
        UIUtil.SetColor(line, isWon ? ColourId.Plain : ColourId.Off);
        line.Rect.Height = isWon ? WonHeight : PlainHeight;
    }

    /// <summary>
    /// Reports any club; the window decides whether the click has an effect.
    /// </summary>
    [Authored] public void OnClickRound() => onClickRound?.Invoke(teamID);
}
