/*
 * Presents the season's next game and hands button presses to callbacks that its owner sets. Init
 * wires the child panels and fixed texts; after that Adjust picks ApplyPennantRace or ApplyPost by
 * the current series. Both settle isDayOff, choose a match from SeasonManager, and then run
 * ShowStart, ShowMatch and ShowMenu. ShowMatch also stores the two team IDs, which OnClickCard
 * needs later when a pitcher's card is pressed. CardGroup fills one side's pitcher card and season
 * record from the same match.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;

namespace Ballclub;

/// <summary>Shows the next game like a poster: a half for each club, with the starting pitchers between the emblems.</summary>
[Authored("the season's next game")]
public sealed class SeasonLobbySceneUI : UIBase
{
    /// <summary>
    /// Number of starters that take turns in the post-season: round number modulo 5 gives the
    /// index, so rounds 0 to 4 use indexes 0 to 4 and round 5 begins again at 0.
    /// </summary>
    const int PostSeasonStarters = 5;

    [Authored] ClubHalvesUI? halves = null;
    /// <summary>
    /// The position matters: the light at index i belongs to the team group i + 1, as SetEffect
    /// compares them.
    /// </summary>
    [Authored("the light of each club")] SceneObject[] awayFx_Group = [], homeFx_Group = [];
    [Authored] RawImage? tex_AwayEmblem = null, tex_HomeEmblem = null;
    [Authored] SeasonTeamScoreUI? awayScoreUI = null, homeScoreUI = null;
    [Authored] CardGroup? awayCardGroup = null, homeCardGroup = null;
    [Authored("what a pitcher's record points at")] SceneObject? goAwayToolTip = null, goHomeToolTip = null;
    [Authored] SeasonMenuUI? menuUI = null;
    [Authored] Button? btn_GameStart = null, btn_Tournament = null;
    [Authored] Label? label_GameStart = null, label_Series = null, label_Round = null, label_VS = null, label_Tournament = null, label_DayOff = null;
    [Authored("stands in place of the start while the others play")] SceneObject? go_DayOff = null;

    /// <summary>
    /// Clubs of the match shown last. They are kept because a card click reports only the player
    /// and the side. A value of 0 means that no match was shown yet or that the place in the
    /// bracket has no club.
    /// </summary>
    int awayTeamID, homeTeamID;

    /// <summary>True if the player's club has no game in the next round.</summary>
    public bool isDayOff { get; private set; }

    public Action? onOpenPlayBox { get; set; }
    public Action<int>? onSendDayOff { get; set; }
    public Action? onOpenClearBox { get; set; }
    public Action? onClickBack { get; set; }
    public Action? onOpenTournamentBox { get; set; }
    public Action<SeriesType>? onOpenRoundBox { get; set; }
    public Action<int>? onChangeRoster { get; set; }
    public Action<int>? onClickTeamRank { get; set; }

    static SeasonManager seasonMgr => SeasonManager.Inst;

    public override void Init()
    {
        // The lambdas look up the callback at the moment of the click, so the owner may set or
        // replace it after Init, and a click without a callback does nothing.
        foreach (var panel in new[] { awayScoreUI, homeScoreUI })
            if (panel != null) panel.onClickTeamRank = team => onClickTeamRank?.Invoke(team);
        if (menuUI != null)
        {
            menuUI.Init();
            menuUI.onChangeRoster = roster => onChangeRoster?.Invoke(roster);
            menuUI.onOpenRoundBox = series => onOpenRoundBox?.Invoke(series);
            menuUI.onOpenClearBox = () => onOpenClearBox?.Invoke();
        }
        awayCardGroup?.Init(OnClickCard);
        homeCardGroup?.Init(OnClickCard);
        UIUtil.SetText(label_GameStart, TextId.StartGames);
        UIUtil.SetText(label_VS, TextId.SeasonVS);
        UIUtil.SetText(label_Tournament, TextId.SeasonTournament);
        UIUtil.SetText(label_DayOff, TextId.DayOff);
    }

    /// <summary>
    /// The menu decides; without a menu the comparison with true gives false.
    /// </summary>
    public override bool Shuts() => menuUI?.Shuts() == true;

    // --- The next game

    public void ApplyPennantRace()
    {
        var season = seasonMgr.seasonInfo;
        // While bPlaying is true, isDayOff keeps its earlier value and no day off is reported.
        if (!season.bPlaying)
        {
            // The flag is stored before the callback runs, so a handler that reads isDayOff
            // already sees the new value.
            isDayOff = seasonMgr.pennantRace.IsDayOff(season.roundNo, seasonMgr.myTeamID);
            if (isDayOff) onSendDayOff?.Invoke(1);
        }
        // Has to follow the decision above, because ShowStart reads isDayOff.
        ShowStart();
        // If the player's club has no game in the last round, its last game stays visible.
        if ((seasonMgr.FindMatchByTeamID(season.roundNo, seasonMgr.myTeamID, isForce: true) ?? seasonMgr.pennantRace.GetRoundByTeamID(seasonMgr.myTeamID).LastOrDefault()) is { } match) ShowMatch(match);
        ShowMenu(isPostSeason: false);
    }

    public void ApplyPost()
    {
        // Without a seed for the player's club nothing is touched, so the screen keeps what it
        // showed before, menu included.
        if (seasonMgr.FindPostSeedByTeamID(seasonMgr.myTeamID) is not { } seed) return;
        // Clears a day off left from the pennant race; otherwise ShowStart would keep the start
        // button hidden.
        isDayOff = false;
        ShowStart();
        // The game to show is the one after the seed's round number: a seed with roundNo 1 looks
        // up round 2. If there is none, the clubs on the screen stay and only the start and the
        // menu are updated.
        if (seasonMgr.FindPostMatchByRoundNo(seed.roundNo + 1) is { } match)
        {
            // A post-season match names places in the bracket, which the seed translates into
            // clubs. The IDs are written into the match because ShowMatch and CardGroup.Apply read
            // them from there. An unknown place becomes 0.
            match.homeTeamID = seed.GetTeamByPrimaryNo(match.homePrimaryNo)?.teamID ?? 0;
            match.awayTeamID = seed.GetTeamByPrimaryNo(match.awayPrimaryNo)?.teamID ?? 0;
            ShowMatch(match);
        }
        ShowMenu(isPostSeason: true);
    }

    public void Adjust()
    {
        switch (seasonMgr.seriesType)
        {
            case SeriesType.PENNANT_RACE: ApplyPennantRace(); break;
            case SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL: ApplyPost(); break;
            // In any other series only the menu is refreshed; the game and the start button stay
            // as they are.
            default: menuUI?.Apply(); break;
        }
    }

    void ShowStart()
    {
        // The two are opposites, so exactly one of the start button and the day-off sign is
        // switched on.
        UIUtil.SetActive(btn_GameStart, !isDayOff);
        UIUtil.SetActive(go_DayOff, isDayOff);
    }

    void ShowMatch(SeasonMatch match)
    {
        (awayTeamID, homeTeamID) = (match.awayTeamID, match.homeTeamID);
        // Either row can be null, for example for team ID 0. SetEmblem and SetEffect then leave
        // their side unchanged.
        var (away, home) = (TeamListTBL.GetData(awayTeamID), TeamListTBL.GetData(homeTeamID));
        SetEmblem(tex_AwayEmblem, away);
        SetEmblem(tex_HomeEmblem, home);
        halves?.Apply(away, home);
        SetEffect(awayFx_Group, away);
        SetEffect(homeFx_Group, home);
        awayScoreUI?.Apply(awayTeamID);
        homeScoreUI?.Apply(homeTeamID);
        awayCardGroup?.Apply(match, isHome: false);
        homeCardGroup?.Apply(match, isHome: true);
    }

    static void SetEmblem(RawImage? image, TeamListData? team)
    {
        if (team != null) UIUtil.SetRawImage(image, AssetLoader.LoadAsset<Texture>("Texture/TeamEmblem", team.team512Emblem));
    }

    static void SetEffect(SceneObject[] lights, TeamListData? team)
    {
        if (team == null) return;
        // Group numbers start at 1: teamGroupTID 3 lights index 2 and switches the others off. A
        // number outside 1 to lights.Length switches them all off.
        for (int i = 0; i < lights.Length; i++) UIUtil.SetActive(lights[i], i + 1 == team.teamGroupTID);
    }

    void ShowMenu(bool isPostSeason)
    {
        int series = seasonMgr.seriesType switch
        {
            SeriesType.POSTSEASON_FINAL => TextId.SeasonFinal2,
            SeriesType.POSTSEASON_PLAYOFF => TextId.SeasonTournament,
            SeriesType.PENNANT_RACE => TextId.SeasonPennantRace,
            _ => 0,
        };
        // 0 marks a series without a title of its own, and the label then keeps its text.
        if (series > 0) UIUtil.SetText(label_Series, series);
        // roundNo counts from 0, so roundNo 0 is shown as round 1.
        UIUtil.SetText(label_Round, TextId.SeriesRoundN, seasonMgr.seasonInfo.roundNo + 1);
        menuUI?.Apply();
        UIUtil.SetActive(btn_Tournament, isPostSeason);
    }

    // --- Buttons

    void OnClickCard(PlayerBase card, bool isHome)
    {
        // The tooltip needs its anchor object; without one the click is ignored. The club comes
        // from the fields that ShowMatch filled, so it matches the card on the screen.
        if ((isHome ? goHomeToolTip : goAwayToolTip) is { } place)
            SeasonRecordToolTips.Open(place, isHome ? ToolTipUI.AlignType.CenterLeft : ToolTipUI.AlignType.CenterRight, card, isHome ? homeTeamID : awayTeamID);
    }

    [Authored] public void OnClickPlayStart() => onOpenPlayBox?.Invoke();
    [Authored] public void OnClickBack() => onClickBack?.Invoke();
    [Authored] public void OnOpenTournamentBox() => onOpenTournamentBox?.Invoke();

    /// <summary>A starting pitcher with his record in this season.</summary>
    public sealed class CardGroup
    {
        [Authored] SeasonCardItemUI? cardItemUI = null;
        [Authored] Label? label_Pos = null, label_WL = null, label_WLValue = null, label_ERA = null, label_ERAValue = null;

        /// <summary>
        /// Side of the game that this group shows, set by Apply and read when the card is clicked.
        /// </summary>
        bool isHome;

        public void Init(Action<PlayerBase, bool> onClickCard)
        {
            // The lambda reads the field at the click and not its value during Init, so it reports
            // the side given to the latest Apply.
            if (cardItemUI != null) cardItemUI.onClickCard = card => onClickCard(card, isHome);
            UIUtil.SetText(label_WL, TextId.WL);
            UIUtil.SetText(label_ERA, TextId.SeasonERA);
        }

        public void Apply(SeasonMatch match, bool isHome)
        {
            this.isHome = isHome;
            int teamID = isHome ? match.homeTeamID : match.awayTeamID;
            // In the post-season the round number picks the starter for both sides: round 7 gives
            // 7 % 5 = 2, the third pitcher, labelled 3. Otherwise the match holds an index for
            // each side.
            int turn = seasonMgr.isPlayOff ? seasonMgr.seasonInfo.roundNo % PostSeasonStarters : isHome ? match.homePitcherIdx : match.awayPitcherIdx;
            // An index outside the list gives null instead of an exception. The card is then
            // hidden and the record falls back to zeros, while the label still shows turn + 1.
            var pitcher = PitchersOf(teamID).ElementAtOrDefault(turn);
            UIUtil.SetActive(cardItemUI, pitcher != null);
            UIUtil.SetText(label_Pos, TextId.StarterN, turn + 1);
            cardItemUI?.Apply(pitcher);
            // The lookup needs both the club and the player. A pitcher without a record shows 0
            // wins, 0 losses and an ERA of 0.00.
            var record = pitcher == null ? null : seasonMgr.seasonRecord.FindByPitcher(teamID, pitcher.playerTID);
            UIUtil.SetText(label_WLValue, TextId.SeasonNToN, record?.GetRecord(PitcherRecord.Type.Win) ?? 0, record?.GetRecord(PitcherRecord.Type.Lose) ?? 0);
            UIUtil.SetText(label_ERAValue, $"{record?.ERA ?? 0:0.00}");
        }

        static List<PlayerBase> PitchersOf(int teamID)
        {
            // The player's own club uses the roster chosen for this season. Other clubs are built
            // from the table row for the season's difficulty and the team. A missing roster or row
            // gives an empty list, so callers never get null.
            if (teamID == seasonMgr.myTeamID) return UserTeamManager.Inst.FindRoster(seasonMgr.seasonInfo.playRosterNo)?.GetLineupPitchers() ?? [];
            var row = SeasonDifficultTeamTBL.GetData(seasonMgr.seasonInfo.seasonDifficult, teamID);
            return row == null ? [] : TeamFactory.Make_AiRoster(row.aiTeamID)?.GetLineupPitchers() ?? [];
        }
    }
}
