/*
 * Shows the lobby's tiles for the campaign, the season and ranked matches, and leads from its
 * buttons to the scenes of the modes. Init sets the titles and the club's look and hides the
 * details of the campaign and the season. Apply later takes the server's LobbyInfo and fills the
 * three parts independently of each other. The season part is the most involved: it hides the
 * round first, then shows the next game only if LobbyInfo finds a next round. Apply can run again
 * with newer progress, so what it shows must also be hidden again when it no longer holds.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The screen of the lobby: the club in its colours, and a tile for each game mode with the player's progress.</summary>
[Authored("the screen of the lobby")]
public sealed class LobbySceneUI : UIBase
{
    /// <summary>One team of the next game.</summary>
    public sealed class TeamInfo
    {
        [Authored] Label? txtRank = null;
        [Authored("what the rank stands on")] SceneObject? goRank = null;
        [Authored] RawImage? imgTeamEmblem = null;
        [Authored("marks the player's own")] SceneObject? goIsMyTeam = null;

        public void Apply(int rank, int teamTID, bool isMyTeam)
        {
            UIUtil.SetActive(goIsMyTeam, isMyTeam);
            // A rank below 1 means that there is none, so its background is hidden and its text
            // emptied, which also clears a rank shown earlier.
            UIUtil.SetActive(goRank, rank > 0);
            UIUtil.SetText(txtRank, rank < 1 ? "" : Manage.Utility.GetStringFormat(TextId.HubRank, rank));
            // An ID without a team, such as 0 when no game was found, leaves the emblem as it was.
            if (Manage.Utility.GetTeamListData(teamTID) is { } team)
                UIUtil.SetRawImage(imgTeamEmblem, AssetLoader.LoadAsset<Platform.Assets.Texture>("Texture/TeamEmblem", team.teamLargeEmblem));
        }
    }

    [Authored("the club's banner")] UISpriteAtlas img_TeamCover = null!;
    [Authored("the club's picture of ranked matches")] UISpriteAtlas img_TeamMenu = null!;
    [Authored] LobbyTeamColorUI? uiTeamColor = null;

    [Authored] Label txt_menuCampaign = null!;
    [Authored] Label txt_menuChapterName = null!;
    [Authored] Label txt_menuChapterDesc = null!;

    [Authored] Label txt_menuSeason = null!;
    [Authored] Label txt_menuSeasonTeamName = null!;
    [Authored] Label txt_menuSeasonSeriesName = null!;
    [Authored] Label txt_menuSeasonRoundNo = null!;
    [Authored] Label txt_menuSeasonResult = null!;
    /// <summary>
    /// Never seen together with goStart: that one needs LEVEL_SELECT, for which getRoundNo gives 0,
    /// and goTeam needs a round of at least 1.
    /// </summary>
    [Authored("who meets whom next")] SceneObject goTeam = null!;
    [Authored("asks for a first season, in the place of a next game")] SceneObject? goStart = null;
    [Authored] TeamInfo awayTeam = null!;
    [Authored] TeamInfo homeTeam = null!;

    [Authored] Label txt_menuPVP = null!;
    [Authored] Label txt_menuPVPResult = null!;
    [Authored] Label txt_menuPVPRank = null!;

    [Authored] Label txt_menuEvent = null!;

    public override void Init()
    {
        UIUtil.SetText(txt_menuCampaign, TextId.HubCampaign);
        UIUtil.SetText(txt_menuSeason, TextId.HubSeason);
        UIUtil.SetText(txt_menuPVP, TextId.HubRankedMatch);
        UIUtil.SetText(txt_menuEvent, TextId.HubEvents);
        ApplyClub(TeamGroupTBL.GetData(UserTeamManager.Inst.teamGroupTID));

        // Shows only the titles until the server has sent the player's progress.
        UIUtil.SetActive(txt_menuChapterName, false);
        UIUtil.SetActive(txt_menuChapterDesc, false);
        UIUtil.SetActive(txt_menuSeasonTeamName, false);
        UIUtil.SetActive(txt_menuSeasonSeriesName, false);
        HideRound();
    }

    void ApplyClub(TeamGroupData? club)
    {
        // Without data for the club, the pictures and colours stay as the screen was made.
        if (club == null) return;
        var atlas = UIUtil.GetAtlas(club.lobbyAtlasName);
        UIUtil.SetSpriteImage(img_TeamCover, atlas, "MAIN_PLAYER_BG", isNativeSize: true);
        UIUtil.SetSpriteImage(img_TeamMenu, atlas, "MAIN_MENU_PVP_BTN");
        uiTeamColor?.Apply(club);
    }

    /// <summary>
    /// Hides the parts that depend on the state of the season. Init and ApplySeason both start from
    /// here, so a new part that is shown only for a next game belongs in this list too.
    /// </summary>
    void HideRound()
    {
        UIUtil.SetActive(txt_menuSeasonRoundNo, false);
        UIUtil.SetActive(txt_menuSeasonResult, false);
        UIUtil.SetActive(goTeam, false);
        UIUtil.SetActive(goStart, false);
    }

    // --- The server's answer

    public void Apply(LobbyInfo info)
    {
        ApplyCampaign(info.campaign);
        ApplySeason(info.season);
        ApplyPvP(info.pvp);
    }

    void ApplyCampaign(LobbyInfo.Campaign? campaign)
    {
        if (campaign == null) return;
        // This is the first chapter in the table that isn't complete. If a chapter needs 10 stages
        // and 9 are cleared, it is still the one shown; null means that all are done.
        var chapter = campaign.getCampaignChapter();
        UIUtil.SetText(txt_menuChapterName, chapter == null ? Manage.Utility.GetString(TextId.CampaignComplete) : Manage.Utility.GetStringFormat(TextId.HubMenuChapterName, Manage.Utility.GetString(chapter.nameID)));
        // Both sides are text IDs, so the label can take either one directly.
        UIUtil.SetText(txt_menuChapterDesc, chapter?.lobbyStringID ?? TextId.YouHaveClearedEveryChapter);
        UIUtil.SetActive(txt_menuChapterName, true);
        UIUtil.SetActive(txt_menuChapterDesc, true);
    }

    void ApplySeason(LobbyInfo.SeasonInfo? season)
    {
        // An earlier answer may have shown a round that is over by now.
        HideRound();
        if (season == null) return;
        UIUtil.SetActive(txt_menuSeasonTeamName, true);
        UIUtil.SetActive(txt_menuSeasonSeriesName, true);
        // Without a known team, nothing further is filled, and the round stays hidden by the call
        // above.
        if (Manage.Utility.GetTeamListData(season.seasonTeamID) is not { } team) return;
        // A missing club leaves out only the name and its colour; the series and the round below
        // are still filled.
        if (TeamGroupTBL.GetData(team.teamGroupTID) is { } club)
        {
            UIUtil.SetText(txt_menuSeasonTeamName, club.teamNameFullNo);
            UIUtil.SetColor(txt_menuSeasonTeamName, Manage.Utility.GetTeamColor(club.teamMainColorTID));
        }
        // SeriesText gives 0 for a state without a text, and the label is then emptied instead of
        // looking up the ID 0.
        int series = SeriesText((SeriesType)season.seriesType);
        UIUtil.SetText(txt_menuSeasonSeriesName, series == 0 ? "" : Manage.Utility.GetString(series));
        UIUtil.SetActive(goStart, season.seriesType == (int)SeriesType.LEVEL_SELECT);

        int round = season.getRoundNo();
        // The number is the rounds played plus one, so after 12 rounds this shows 13. It is 0
        // outside the pennant race and the post-season, or when the player's team has no pairing,
        // and the next game then stays hidden.
        if (round < 1) return;
        UIUtil.SetActive(goTeam, true);
        UIUtil.SetActive(txt_menuSeasonRoundNo, true);
        UIUtil.SetText(txt_menuSeasonRoundNo, TextId.HubRoundN, round);
        var result = season.getResult();
        UIUtil.SetActive(txt_menuSeasonResult, true);
        // A team without a record yet shows zeros for wins, losses and draws.
        UIUtil.SetText(txt_menuSeasonResult, ResultText(result?.getWin ?? 0, result?.getLose ?? 0, result?.getDraw ?? 0));
        // getTeam gives 0 if the schedule has no game for the round. That side then has no rank,
        // unless a team with that ID is listed.
        ApplySide(awayTeam, season, season.getTeam(isHome: false));
        ApplySide(homeTeam, season, season.getTeam(isHome: true));
    }

    /// <summary>
    /// The rank comes from the season's team list even in the post-season, since a pairing holds no
    /// rank. A team that isn't in the list gets 0, which hides the rank.
    /// </summary>
    static void ApplySide(TeamInfo side, LobbyInfo.SeasonInfo season, int teamID) =>
        side.Apply(season.getTeamID(teamID)?.rankNo ?? 0, teamID, teamID == season.seasonTeamID);

    /// <summary>
    /// Several states share a text, because the lobby doesn't tell the steps after the pennant race
    /// or after the post-season apart. A new state falls to 0 and shows an empty label until it
    /// gets a line here.
    /// </summary>
    static int SeriesText(SeriesType series) => series switch
    {
        SeriesType.LEVEL_SELECT => TextId.ChooseASeason,
        SeriesType.PENNANT_RACE => TextId.HubPennantRace,
        SeriesType.PENNANT_RACE_END or SeriesType.PENNANT_RACE_TROPHY => TextId.SeasonAwards,
        SeriesType.POSTSEASON_PLAYOFF => TextId.HubPlayOff,
        SeriesType.POSTSEASON_FINAL => TextId.HubFinal,
        SeriesType.POSTSEASON_END or SeriesType.SEASON_CLEARREWARD or SeriesType.SEASON_END => TextId.HubSeasonResults,
        _ => 0,
    };

    void ApplyPvP(LobbyInfo.PvP? pvp)
    {
        // Without a record, the labels keep what they showed before, since Init doesn't hide them.
        if (pvp == null) return;
        UIUtil.SetText(txt_menuPVPResult, ResultText(pvp.win, pvp.lose, pvp.draw));
        // A rank of 0 is a valid answer here and shows the text for an unranked player instead of
        // a number.
        UIUtil.SetText(txt_menuPVPRank, pvp.rankNo < 1 ? Manage.Utility.GetString(TextId.NotRanked) : Manage.Utility.GetStringFormat(TextId.RankN, pvp.rankNo));
    }

    /// <summary>
    /// Shared by the season and ranked matches. The text's placeholders are filled in the order
    /// wins, losses, draws, so a record of 10, 4 and 1 has to be passed in that order.
    /// </summary>
    static string ResultText(int win, int lose, int draw) => Manage.Utility.GetStringFormat(TextId.HubNWNLND, win, lose, draw);

    // --- Buttons of the game modes

    [Authored] public void OnClickCampaign() => Go(SceneType.CampaignScene);
    [Authored] public void OnClickSeason() => Go(SceneType.SeasonScene);
    [Authored] public void OnClickEvent() => Go(SceneType.EventScene);
    [Authored] public void OnClickVersus() => Go(SceneType.PvpMatchScene);

    /// <summary>
    /// The mode buttons go through here, so the click sound starts before the scene is loaded for
    /// each of them.
    /// </summary>
    static void Go(SceneType mode)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        AppScene.Load(mode);
    }
}
