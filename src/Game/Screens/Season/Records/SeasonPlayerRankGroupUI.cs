/*
 * Shows the season's pitchers or batters as a ranked table. ChangePage is the centre: Apply, the
 * two tabs and the club switch all end there, and it fetches the qualified players again, lets
 * Places sort, number and filter them, and passes the rows to the table for that page.
 * SeasonPlayerTableUI feeds them to a scroll view, whose rows show the player in SeasonPlayerRowUI
 * and the statistics in the derived Show. rankRecord, myTeamID and isMyTeam are kept so that a tab
 * or the switch can rebuild the page without another Apply.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// Ranks all players who have played enough, separately for pitchers and batters. A switch shows only the players of the
/// user's club.
/// </summary>
[Authored("the season's players")]
public sealed class SeasonPlayerRankGroupUI : UIBase
{
    /// <summary>
    /// Max isn't a page; it is the value of currPage until one is opened.
    /// </summary>
    public enum Page { Pitcher, Batter, Max }

    [Authored] UILabel? label_Pitchers = null, label_Batters = null;
    [Authored] Label? label_OnlyMyTeam = null;
    [Authored("1 for the page that is shown")] UISpriteAtlas? img_Pitchers = null, img_Batters = null;
    [Authored("the switch: 1 when on")] UISpriteAtlas? img_Status = null;
    [Authored] SeasonPitcherRankGroupUI PitchersGroupUI = null!;
    [Authored] SeasonBatterRankGroupUI BattersGroupUI = null!;

    /// <summary>
    /// Null until Apply. A page opened before that gets an empty list.
    /// </summary>
    RankRecord? rankRecord;
    int myTeamID;
    /// <summary>
    /// The club filter. It holds for both pages until Apply turns it off.
    /// </summary>
    bool isMyTeam;

    public Page currPage { get; private set; } = Page.Max;

    public override void Init()
    {
        PitchersGroupUI.Init();
        BattersGroupUI.Init();
        UIUtil.SetText(label_Pitchers, TextId.SeasonPitchers2);
        UIUtil.SetText(label_Batters, TextId.SeasonBatters2);
        UIUtil.SetText(label_OnlyMyTeam, TextId.SeasonMyClub);
    }

    /// <summary>
    /// Sets the three fields before ChangePage, which reads them all, so the window opens on the
    /// pitchers of all clubs.
    /// </summary>
    public void Apply(RankRecord rankRecord, int myTeamID)
    {
        (this.rankRecord, this.myTeamID, isMyTeam) = (rankRecord, myTeamID, false);
        ChangePage(Page.Pitcher);
    }

    public void ChangePage(Page page)
    {
        // Also heard when Apply opens the first page or the club switch redraws the current one.
        AppSound.PlayUISound(UIEffectSound.Select);
        currPage = page;
        bool isPitching = page == Page.Pitcher;
        PitchersGroupUI.SetActive(isPitching);
        BattersGroupUI.SetActive(!isPitching);
        // Only the table on show is filled. The other is rebuilt when its tab is chosen, so it
        // picks up a changed filter then.
        if (isPitching) PitchersGroupUI.Apply(myTeamID, Places(rankRecord?.GetAllPitcherList(isRequireRec: true), PitcherRecord.CompareByERA));
        else BattersGroupUI.Apply(myTeamID, Places(rankRecord?.GetAllBatterList(isRequireRec: true), BatterRecord.CompareByAVG));
        SetTab(label_Pitchers, img_Pitchers, isPitching);
        SetTab(label_Batters, img_Batters, !isPitching);
        img_Status?.UpdateState(isMyTeam ? 1 : 0, applyChild: true);
    }

    /// <summary>Sorts the players and numbers them. With the filter for the own club, they keep their places among all players.</summary>
    List<(T Record, int Place)> Places<T>(List<T>? records, Comparison<T> order) where T : IRecord
    {
        records ??= [];
        // Sorts the given list in place. List.Sort isn't stable, so players who compare as equal
        // can land in either order, and they still get different places.
        records.Sort(order);
        // Numbers come before the filter. If the user's club has the players at places 2 and 5,
        // the filtered table shows 2 and 5, not 1 and 2.
        return [.. records.Select(static (record, i) => (record, i + 1)).Where(row => !isMyTeam || row.record.teamTID == myTeamID)];
    }

    static void SetTab(UILabel? name, UISpriteAtlas? tab, bool isShown)
    {
        name?.UpdateState(isShown ? 1 : 0, applyChild: false);
        tab?.UpdateState(isShown ? 1 : 0, applyChild: false);
    }

    [Authored] public void OnClickAllPitcher() => ChangePage(Page.Pitcher);
    [Authored] public void OnClickAllBatter() => ChangePage(Page.Batter);

    [Authored]
    public void OnClickMyTeamRecord()
    {
        // The switch is flipped first, because ChangePage filters the rows and sets the switch's
        // picture from it.
        isMyTeam = !isMyTeam;
        ChangePage(currPage);
    }
}

/// <summary>A table of players, sorted by rank. The rows define its columns.</summary>
public abstract class SeasonPlayerTableUI<TRecord, TRow> : UIBase where TRecord : class, IRecord where TRow : SeasonPlayerRowUI<TRecord>
{
    [Authored] UnitScrollRectUI uiScrollRect = null!;
    [Authored] Label? label_NonPlayer = null, label_Rank = null, label_Player = null;

    public override void Init()
    {
        UIUtil.SetText(label_NonPlayer, TextId.NoPlayerQualifiesYet);
        UIUtil.SetText(label_Rank, TextId.SeasonRank);
        UIUtil.SetText(label_Player, TextId.Players);
    }

    public void Apply(int myTeamID, List<(TRecord Record, int Place)> rows)
    {
        UIUtil.SetActive(label_NonPlayer, rows.Count == 0);
        // The callback looks rows up by index whenever the scroll view calls it, so the caller
        // must not change the list after handing it over.
        uiScrollRect.Show<TRow>(rows.Count, (row, index) => row.Apply(rows[index].Record, rows[index].Place, myTeamID));
    }
}

/// <summary>A row of the tables. This class shows who the player is; derived classes add the statistics.</summary>
public abstract class SeasonPlayerRowUI<TRecord> : UIBase where TRecord : class, IRecord
{
    [Authored("1 for every second line")] UISprite? img_BG = null;
    [Authored] SceneObject? img_My = null;
    [Authored] UISpriteAtlas? img_Team = null, img_CardKind = null;
    [Authored] Label? label_Rank = null, label_Player = null;

    /// <summary>
    /// Fills the shared part, then calls Show for the statistics. The place is the rank among all
    /// players, not the row's index.
    /// </summary>
    public void Apply(TRecord record, int place, int myTeamID)
    {
        UIUtil.SetText(label_Rank, NumberTexts.Of(place));
        UIUtil.SetActive(img_My, record.teamTID == myTeamID);
        // Follows the place, not the position on screen: in a filtered table, places 2 and 4 in
        // neighbouring rows both get state 1.
        img_BG?.UpdateState(place % 2 == 0 ? 1 : 0, applyChild: false);
        ClubArt.ShowMark(img_Team, record.teamTID);
        // An unknown card leaves the name and emblem as they were, but the club, place and
        // statistics are still updated.
        if (PlayerTBL.GetData(record.cardTID) is { } player)
        {
            UIUtil.SetText(label_Player, Manage.Utility.GetPlayerYearNameText(player.playerTID));
            UIUtil.SetSpritePatchImage(img_CardKind, Card.Utility.GetCardKindAtlasType(player.cardKind), Card.Utility.GetCardEmblem(player.cardEmblemID));
        }
        Show(record);
    }

    /// <summary>
    /// Called at the end of Apply, even if the card is unknown. The overrides set all of their
    /// labels each time, so no value of an earlier player remains in a row.
    /// </summary>
    protected abstract void Show(TRecord record);
}

[Authored("the season's pitchers")]
public sealed class SeasonPitcherRankGroupUI : SeasonPlayerTableUI<PitcherRecord, SeasonPitcherRankItemUI>
{
    /// <summary>
    /// Captions for the columns, under the same names as the labels in SeasonPitcherRankItemUI. A
    /// new column needs a label and a text here, and a label and a value there.
    /// </summary>
    [Authored] Label? label_ERA = null, label_PlayerCount = null, label_Inning = null, label_Win = null, label_Lose = null, label_Save = null, label_Hold = null,
        label_PStrikeOut = null, label_PHit = null, label_PHomerun = null, label_PError = null, label_BSD = null, label_AVG = null, label_WHIP = null;

    public override void Init()
    {
        base.Init();
        foreach (var (label, text) in new[]
        {
            (label_ERA, TextId.SeasonERA), (label_PlayerCount, TextId.SeasonG), (label_Inning, TextId.RecordIP), (label_Win, TextId.RecordW), (label_Lose, TextId.RecordL), (label_Save, TextId.SV),
            (label_Hold, TextId.HLD), (label_PStrikeOut, TextId.K), (label_PHit, TextId.SeasonH), (label_PHomerun, TextId.SeasonHR), (label_PError, TextId.SeasonER),
            (label_BSD, TextId.SeasonBB), (label_AVG, TextId.OppAVG), (label_WHIP, TextId.RecordWHIP),
        }) UIUtil.SetText(label, text);
    }
}

[Authored("a pitcher of the season")]
public sealed class SeasonPitcherRankItemUI : SeasonPlayerRowUI<PitcherRecord>
{
    [Authored] Label? label_ERA = null, label_PlayerCount = null, label_Inning = null, label_Win = null, label_Lose = null, label_Save = null, label_Hold = null,
        label_PStrikeOut = null, label_PHit = null, label_PHomerun = null, label_PError = null, label_BSD = null, label_AVG = null, label_WHIP = null;

    protected override void Show(PitcherRecord record)
    {
        UIUtil.SetText(label_ERA, $"{record.ERA:0.00}");
        UIUtil.SetText(label_Inning, record.InningString);
        UIUtil.SetText(label_BSD, NumberTexts.Of(record.BSD));
        // For a pitcher this column is the average of the batters he faced, so it reads OBA under
        // the caption OppAVG.
        UIUtil.SetText(label_AVG, $"{record.OBA:0.000}");
        UIUtil.SetText(label_WHIP, $"{record.WHIP:0.00}");
        Count(label_PlayerCount, PitcherRecord.Type.Game);
        Count(label_Win, PitcherRecord.Type.Win);
        Count(label_Lose, PitcherRecord.Type.Lose);
        Count(label_Save, PitcherRecord.Type.Save);
        Count(label_Hold, PitcherRecord.Type.Hold);
        Count(label_PStrikeOut, PitcherRecord.Type.PStrikeOut);
        Count(label_PHit, PitcherRecord.Type.PHit);
        Count(label_PHomerun, PitcherRecord.Type.PHomerun);
        Count(label_PError, PitcherRecord.Type.ER);

        // Reads a counter of the same record by its type; the values above have properties of
        // their own.
        void Count(Label? label, PitcherRecord.Type type) => UIUtil.SetText(label, NumberTexts.Of(record.GetRecord(type)));
    }
}

[Authored("the season's batters")]
public sealed class SeasonBatterRankGroupUI : SeasonPlayerTableUI<BatterRecord, SeasonBatterRankItemUI>
{
    [Authored] Label? label_AVG = null, label_PlayerCount = null, label_AB = null, label_Hit = null, label_Homerun = null, label_RBI = null, label_Runs = null,
        label_Steal = null, label_BSD = null, label_StrikeOut = null, label_OBP = null, label_SLG = null, label_OPS = null;

    public override void Init()
    {
        base.Init();
        foreach (var (label, text) in new[]
        {
            (label_AVG, TextId.AVG), (label_PlayerCount, TextId.SeasonG), (label_AB, TextId.AB), (label_Hit, TextId.RecordHits), (label_Homerun, TextId.RecordHR), (label_RBI, TextId.RBI),
            (label_Runs, TextId.RecordR), (label_Steal, TextId.SB), (label_BSD, TextId.RecordBB), (label_StrikeOut, TextId.SO), (label_OBP, TextId.RecordOBP), (label_SLG, TextId.SLG), (label_OPS, TextId.OPS),
        }) UIUtil.SetText(label, text);
    }
}

[Authored("a batter of the season")]
public sealed class SeasonBatterRankItemUI : SeasonPlayerRowUI<BatterRecord>
{
    [Authored] Label? label_AVG = null, label_PlayerCount = null, label_AB = null, label_Hit = null, label_Homerun = null, label_RBI = null, label_Runs = null,
        label_Steal = null, label_BSD = null, label_StrikeOut = null, label_OBP = null, label_SLG = null, label_OPS = null;

    protected override void Show(BatterRecord record)
    {
        // Rates get three digits, so .3 is shown as 0.300, and an OPS above 1 keeps its leading
        // digit, as in 1.050.
        UIUtil.SetText(label_AVG, $"{record.AVG:0.000}");
        UIUtil.SetText(label_AB, NumberTexts.Of(record.AB));
        UIUtil.SetText(label_Hit, NumberTexts.Of(record.HIT));
        UIUtil.SetText(label_BSD, NumberTexts.Of(record.BSD));
        UIUtil.SetText(label_OBP, $"{record.OBP:0.000}");
        UIUtil.SetText(label_SLG, $"{record.SLG:0.000}");
        UIUtil.SetText(label_OPS, $"{record.OPS:0.000}");
        Count(label_PlayerCount, BatterRecord.Type.Game);
        Count(label_Homerun, BatterRecord.Type.Homerun);
        Count(label_RBI, BatterRecord.Type.RBI);
        Count(label_Runs, BatterRecord.Type.Runs);
        Count(label_Steal, BatterRecord.Type.StealSuccess);
        Count(label_StrikeOut, BatterRecord.Type.StrikeOut);

        void Count(Label? label, BatterRecord.Type type) => UIUtil.SetText(label, NumberTexts.Of(record.GetRecord(type)));
    }
}
