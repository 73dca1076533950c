/*
 * Shows one side of a match in three groups: the club's emblem, uniform and buffs, then a table of
 * pitchers and one of batters. TeamDetailBoxUI filters the men and passes each list to its table.
 * The generic TeamDetailTableUI owns the row pool and adds a row for each man; TeamDetailRowUI
 * writes the cells that both tables share and then calls Show, where the pitcher and batter rows
 * add their own figures. Init has to run before Apply, since the tables would otherwise have no
 * pool and stay empty.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Shows a team in a simulated match: emblem, uniform and buffs, the pitchers so far, and the batting order.</summary>
[Authored("a side of a watched match")]
public sealed class TeamDetailBoxUI : SeasonBoxUI<TeamDetailBoxUI>
{
    [Authored] BoxFrameUI frameUI = null!;
    [Authored] Label? label_OK = null;
    [Authored] TeamDetailBaseGroupUI detailBaseGroupUI = null!;
    [Authored] TeamDetailPitcherGroupUI detailPitcherGroupUI = null!;
    [Authored] TeamDetailBatterGroupUI detailBatterGroupUI = null!;

    public static TeamDetailBoxUI? Open(MatchDetailTeam? team)
    {
        var box = Show(UI.TeamDetailBoxUI);
        // With no team the window still opens, but nothing is written into it.
        if (team != null) box?.Apply(team);
        return box;
    }

    public static void Close() => Shown(UI.TeamDetailBoxUI)?.OnClose();

    public override void Init()
    {
        detailBaseGroupUI.Init();
        detailPitcherGroupUI.Init();
        detailBatterGroupUI.Init();
        UIUtil.SetText(label_OK, TextId.OK);
    }

    public void Apply(MatchDetailTeam team)
    {
        detailBaseGroupUI.Apply(team);
        // Only pitchers marked as entrants are listed, so those who haven't pitched don't appear.
        detailPitcherGroupUI.Apply(team.lstMatchPitcher.FindAll(static man => man.isEntrant));
        // Drops the men on the bench. Substitutes who hold a position stay in and are marked by
        // their row.
        detailBatterGroupUI.Apply(team.lstMatchBatter.FindAll(static man => man.position != (int)PlayerPosition.BENCH));
        if (TeamGroupTBL.GetData(team.teamGroupID) is { } club) frameUI.SetTitle(Manage.Utility.GetStringFormat(TextId.SeasonPlain2, Manage.Utility.GetString(club.teamNameFullNo)));
    }
}

/// <summary>Emblem, uniform and team buffs.</summary>
[Authored("what a club brings to a match")]
public sealed class TeamDetailBaseGroupUI : UIBase
{
    [Authored("what the explanations point at")] SceneObject? go_uniformToolTip = null, go_EmblemToolTip = null;
    [Authored] Label? label_TeamBuff = null, label_Uniform = null, label_Emblem = null;
    [Authored] RawImage? texture_Uniform = null, texture_Badge = null;
    [Authored("a place for each buff")] TeamBuffSlotItemUI[] teamBuffs = [];

    /// <summary>
    /// One shared instance stands in for every buff that a team doesn't have.
    /// </summary>
    static readonly Roster.TeamBuffSlotInfo closed = new(0);

    /// <summary>
    /// Kept from Apply so that a click on the uniform or the emblem can show the matching
    /// description. While they are null, the clicks do nothing.
    /// </summary>
    UniformListData? uniData;
    TeamBadgeData? badgeData;

    public override void Init()
    {
        UIUtil.SetText(label_TeamBuff, TextId.SeasonTeamBuffs);
        UIUtil.SetText(label_Uniform, TextId.SeasonUniform);
        UIUtil.SetText(label_Emblem, TextId.Emblem);
    }

    public void Apply(MatchDetailTeam team)
    {
        // The loop runs over the places, not the buffs: with five places and three buffs, the last
        // two get closed. Buffs beyond the last place are not shown.
        for (int i = 0; i < teamBuffs.Length; i++) teamBuffs[i].Apply(team.lstBuff.ElementAtOrDefault(i) ?? closed);
        // The uniform chosen for the match comes first, then the club's usual one, and 0 if the
        // club isn't found. The badge below is found in the same way.
        uniData = UniformListTBL.GetData(team.teamUniform > 0 ? team.teamUniform : TeamListTBL.GetData(team.teamTID)?.teamUniform ?? 0);
        if (uniData != null) UIUtil.SetRawImage(texture_Uniform, AssetLoader.LoadAsset<Texture>("Texture/TeamUniform", uniData.icon));
        badgeData = TeamBadgeTBL.GetData(team.badgeTID > 0 ? team.badgeTID : TeamListTBL.GetData(team.teamTID)?.badgeID ?? 0);
        if (badgeData != null) UIUtil.SetRawImage(texture_Badge, Manage.Utility.GetBadgeImage(badgeData.rescName));
    }

    [Authored]
    public void OnClickUniform()
    {
        if (uniData != null && go_uniformToolTip != null) ToolTipUI.Active(go_uniformToolTip, uniData.uniformDesc, ToolTipUI.AlignType.DownLeft, force: true);
    }

    [Authored]
    public void OnClickEmblem()
    {
        if (badgeData != null && go_EmblemToolTip != null) ToolTipUI.Active(go_EmblemToolTip, badgeData.descID, ToolTipUI.AlignType.DownLeft, force: true);
    }
}

/// <summary>A table with a row for each player.</summary>
public abstract class TeamDetailTableUI<TRow> : UIBase where TRow : TeamDetailRowUI, new()
{
    [Authored("the men")] SceneObject go_Root = null!;
    [Authored] Label? label_Title = null, label_Position = null;

    GameObjectPool? goPool;

    /// <param name="men">The usual number of rows.</param>
    protected void Init(int title, int men)
    {
        // The prefab is looked up by the name of the row class, so renaming the class without its
        // prefab breaks the loading. The number of men only prepares the pool; Apply adds as many
        // rows as the list has.
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("Season/ItemUI", typeof(TRow).Name).GetObject(), men, 1);
        UIUtil.SetText(label_Title, title);
        UIUtil.SetText(label_Position, TextId.Position);
    }

    public void Apply(List<MatchPlayerData> men)
    {
        // Clears the rows of the previous team, which would otherwise stay above the new ones.
        goPool?.Remove(go_Root);
        foreach (var man in men) goPool?.AddChild<TRow>(go_Root)?.Apply(man);
    }
}

/// <summary>A row of the tables. Substitutes have an arrow and a brighter background.</summary>
public abstract class TeamDetailRowUI : UIBase
{
    [Authored("1 for who came in")] UISprite? img_BG = null;
    [Authored] SceneObject? img_Arrow = null;
    [Authored] UISpriteAtlas? img_CardKind = null;
    [Authored] Label? label_Year = null, label_Name = null, label_Position = null;

    public void Apply(MatchPlayerData man)
    {
        // Without a card nothing is written, not even the figures of the match, because Show is
        // called last.
        if (man.pBase is not { } card) return;
        UIUtil.SetSpritePatchImage(img_CardKind, Card.Utility.GetCardKindAtlasType(card.cardKind), Card.Utility.GetCardEmblem(card.cardEmblemID));
        UIUtil.SetText(label_Year, $"{card.year % 100}'");
        UIUtil.SetText(label_Name, card.name);
        UIUtil.SetText(label_Position, Manage.Utility.GetPositionNameENG((PlayerPosition)man.position));
        UIUtil.SetActive(img_Arrow, man.isChangePlayer);
        // State 1 is the background of a man who came in, 0 that of a starter.
        img_BG?.UpdateState(man.isChangePlayer ? 1 : 0, applyChild: false);
        Show(man);
    }

    /// <summary>
    /// Writes the columns that only one kind of table has. Apply calls it after the shared cells,
    /// and only for a man with a card.
    /// </summary>
    protected abstract void Show(MatchPlayerData man);

    /// <summary>
    /// Writes at most three decimals and drops zeros at the end: 3.4567 becomes 3.457, 0.25 stays
    /// 0.25, and a whole count such as 3 has no point. The format also adds a space after the
    /// number.
    /// </summary>
    protected static void Write(Label? label, float value) => UIUtil.SetText(label, value.ToString("0.### "));
}

/// <summary>
/// The table of pitchers. Its own part is only the column heads; pool, title and rows come from the
/// base class.
/// </summary>
[Authored("the pitchers of a side")]
public sealed class TeamDetailPitcherGroupUI : TeamDetailTableUI<TeamDetailPitcherItemUI>
{
    [Authored] Label? label_Inning = null, label_ERA = null, label_PHit = null, label_PHomerun = null, label_PStrikeOut = null, label_BSD = null, label_ER = null;

    public override void Init()
    {
        // The two arguments select the base class's Init, so this is not a call to itself. It must
        // stay, because it creates the pool.
        Init(title: TextId.SeasonPitchers, men: 3);
        foreach (var (label, text) in new[]
        {
            (label_Inning, TextId.RecordIP), (label_ERA, TextId.RecordERA), (label_PHit, TextId.SeasonH), (label_PHomerun, TextId.RecordHRAllowed),
            (label_PStrikeOut, TextId.K), (label_BSD, TextId.RecordBB), (label_ER, TextId.RecordER),
        }) UIUtil.SetText(label, text);
    }
}

/// <summary>
/// Fills a pitcher's columns. They must match the heads set in TeamDetailPitcherGroupUI, as nothing
/// in the code ties a cell to its head.
/// </summary>
[Authored("a pitcher of a side")]
public sealed class TeamDetailPitcherItemUI : TeamDetailRowUI
{
    [Authored] Label? itemInning = null, itemERA = null, itemPHit = null, itemPHomerun = null, itemPStrikeOut = null, itemBSD = null, itemER = null;

    /// <summary>As in a newspaper, only the ERA is that of the season. Everything else is from this match.</summary>
    protected override void Show(MatchPlayerData man)
    {
        // The innings are derived from the number of outs, three to an inning.
        UIUtil.SetText(itemInning, RecordCalc.InningString(Of(PitcherRecord.Type.Outs)));
        Write(itemERA, man.ERA);
        Write(itemPHit, Of(PitcherRecord.Type.PHit));
        Write(itemPHomerun, Of(PitcherRecord.Type.PHomerun));
        Write(itemPStrikeOut, Of(PitcherRecord.Type.PStrikeOut));
        // This column is calculated from two counts, unlike its neighbours, which show one count
        // each.
        Write(itemBSD, RecordCalc.BSD(Of(PitcherRecord.Type.Balls), Of(PitcherRecord.Type.BallD)));
        Write(itemER, Of(PitcherRecord.Type.ER));

        int Of(PitcherRecord.Type type) => man.GetMatchRecord((int)type);
    }
}

/// <summary>
/// The table of batters, built like that of the pitchers but prepared for the nine men of a batting
/// order. Substitutes add further rows.
/// </summary>
[Authored("the batting order of a side")]
public sealed class TeamDetailBatterGroupUI : TeamDetailTableUI<TeamDetailBatterItemUI>
{
    [Authored] Label? label_AVG = null, label_AB = null, label_HIT = null, label_BHomeRun = null, label_Runs = null, label_RBI = null, label_BStrikeOut = null, label_BSD = null;

    public override void Init()
    {
        Init(title: TextId.SeasonBatters, men: 9);
        foreach (var (label, text) in new[]
        {
            (label_AVG, TextId.AVG), (label_AB, TextId.AB), (label_HIT, TextId.RecordHits), (label_BHomeRun, TextId.RecordHR),
            (label_Runs, TextId.RecordR), (label_RBI, TextId.RBI), (label_BStrikeOut, TextId.SO), (label_BSD, TextId.RecordBB),
        }) UIUtil.SetText(label, text);
    }
}

/// <summary>
/// Fills a batter's columns, again in step with the heads of its table.
/// </summary>
[Authored("a batter of a side")]
public sealed class TeamDetailBatterItemUI : TeamDetailRowUI
{
    [Authored("his place in the order; 1 for who came in")] UILabel? label_Index = null;
    [Authored] Label? itemAVG = null, itemAB = null, itemHIT = null, itemBHomeRun = null, itemRuns = null, itemRBI = null, itemBStrikeOut = null, itemBSD = null;

    protected override void Show(MatchPlayerData man)
    {
        // lineupIndex counts from 0, so the first batter, with index 0, is shown as 1.
        UIUtil.SetText(label_Index, NumberTexts.Of(man.lineupIndex + 1));
        label_Index?.UpdateState(man.isChangePlayer ? 1 : 0, applyChild: false);
        Write(itemAVG, man.AVG);
        Write(itemAB, man.AB);
        Write(itemHIT, man.HIT);
        Write(itemBSD, man.BSD);
        // The counts from here on come from GetTotalRecord, whereas the pitchers' rows use
        // GetMatchRecord. Keep the two apart when moving code between the rows.
        Write(itemBHomeRun, man.GetTotalRecord((int)BatterRecord.Type.Homerun));
        Write(itemRuns, man.GetTotalRecord((int)BatterRecord.Type.Runs));
        Write(itemRBI, man.GetTotalRecord((int)BatterRecord.Type.RBI));
        Write(itemBStrikeOut, man.GetTotalRecord((int)BatterRecord.Type.StrikeOut));
    }
}
