/*
 * Builds the leader board in three levels: the group adds a block for each category that has
 * candidates, and each block adds a row for each of its five places. Group and block take their
 * children from their own pool, made in Init, and return the old ones before adding new ones. The
 * blocks receive the full list of qualified players and have it sorted by their own category.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The five best players of each category, from all clubs.</summary>
[Authored("the season's leaders")]
public sealed class SeasonMVPGroupUI : UIBase
{
    [Authored("the categories")] SceneObject go_Root = null!;
    [Authored] Label? label_NonPlayer = null;

    GameObjectPool? go_Pool;

    public override void Init()
    {
        go_Pool ??= GameObjectPool.MakeComponent(Object, new UIResc("Season/ItemUI", "SeasonMVPGroupItemUI").GetObject(), 10, 1);
        UIUtil.SetText(label_NonPlayer, TextId.NoPlayerQualifiesYet);
    }

    public void Apply(RankRecord rankRecord, int myTeamID)
    {
        go_Pool?.Remove(go_Root);
        var pitchers = rankRecord.GetAllPitcherList(isRequireRec: true);
        var batters = rankRecord.GetAllBatterList(isRequireRec: true);
        UIUtil.SetActive(label_NonPlayer, pitchers.Count == 0 && batters.Count == 0);
        foreach (var category in Enum.GetValues<LeaderType>())
        {
            bool isPitching = SeasonLeaders.IsPitching(category);
            // Without candidates the category gets no block at all. With only batters on record,
            // for instance, the pitching categories are left out.
            if (isPitching ? pitchers.Count == 0 : batters.Count == 0) continue;
            if (go_Pool?.AddChild<SeasonMVPGroupItemUI>(go_Root) is not { } block) continue;
            // Init comes first because it makes the pool that Apply takes the five rows from.
            block.Init();
            if (isPitching) block.Apply(pitchers, category, myTeamID);
            else block.Apply(batters, category, myTeamID);
        }
    }
}

/// <summary>A category with its five best players.</summary>
[Authored("a category with its five best")]
public sealed class SeasonMVPGroupItemUI : UIBase
{
    const int TOP5 = 5, Title = TextId.NLeaders;
    /// <summary>
    /// Indexed by (int)category, as icons is, so both lists must follow the order of LeaderType and
    /// have an entry for each value; a missing one would throw in Show.
    /// </summary>
    static readonly int[] names = [TextId.SeasonERA, TextId.Wins, TextId.Holds, TextId.Saves, TextId.Strikeouts, TextId.BattingAverage, TextId.Hits, TextId.HomeRuns, TextId.StolenBases, TextId.BestBatter];
    static readonly string[] icons = ["icon_pitch", "icon_check", "icon_glove", "icon_lock", "icon_ball", "icon_bat", "icon_swing", "icon_star", "icon_steal", "icon_ranking"];

    [Authored("the men")] SceneObject go_Root = null!;
    [Authored] Label? label_Title = null;
    [Authored] UISpriteAtlas? icon = null;

    /// <summary>
    /// Five objects, filled anew by each Apply rather than replaced. A row that kept one would see
    /// it change at the next Apply.
    /// </summary>
    readonly List<SeasonPlayerMVPData> lstData = [.. Enumerable.Range(0, TOP5).Select(static _ => new SeasonPlayerMVPData())];
    GameObjectPool? go_Pool;

    public override void Init() =>
        go_Pool ??= GameObjectPool.MakeComponent(Object, new UIResc("Season/ItemUI", "SeasonMVPPlayerItemUI").GetObject(), TOP5, 1);

    public void Apply(List<PitcherRecord> records, LeaderType category, int myTeamID)
    {
        var best = Season.Utility.GetPitcherSort(records, category);
        // Reads five entries however few players qualify, so the sorted list must have at least
        // TOP5. Places count from 1: best[0] gets place 1.
        for (int i = 0; i < TOP5; i++) lstData[i].Apply(i + 1, best[i].cardTID, best[i].teamTID, category, best[i], best[i].teamTID == myTeamID);
        Show(category);
    }

    public void Apply(List<BatterRecord> records, LeaderType category, int myTeamID)
    {
        var best = Season.Utility.GetBatterSort(records, category);
        for (int i = 0; i < TOP5; i++) lstData[i].Apply(i + 1, best[i].cardTID, best[i].teamTID, category, best[i], best[i].teamTID == myTeamID);
        Show(category);
    }

    void Show(LeaderType category)
    {
        UIUtil.SetText(label_Title, Title, Manage.Utility.GetString(names[(int)category]));
        UIUtil.SetSpritePatchImage(icon, SpriteAtlasType.Common_New, icons[(int)category]);
        go_Pool?.Remove(go_Root);
        foreach (var man in lstData) go_Pool?.AddChild<SeasonMVPPlayerItemUI>(go_Root)?.Apply(man);
    }
}

/// <summary>One of the five best players.</summary>
[Authored("one of a category's best")]
public sealed class SeasonMVPPlayerItemUI : UIBase
{
    [Authored("no fifth man, for one")] SceneObject? goEmpty = null;
    [Authored("1 for every second line")] UISprite? img_BG = null;
    [Authored] Label? label_NonPlayer = null, label_Year = null;
    [Authored("1 for the leader")] UILabel? label_Rank = null, label_Record = null;
    [Authored] UISpriteAtlas? img_Team = null, img_CardKind = null;
    [Authored] SceneObject? img_My = null, man = null;

    public void Apply(SeasonPlayerMVPData data)
    {
        UIUtil.SetActive(goEmpty, !data.isValid);
        UIUtil.SetActive(man, data.isValid);
        UIUtil.SetText(label_NonPlayer, TextId.NoPlayerQualifiesYet);
        // Ranks 2 and 4 get state 1, the others 0.
        img_BG?.UpdateState(data.rank % 2 == 0 ? 1 : 0, applyChild: false);
        UIUtil.SetActive(img_My, data is { isValid: true, isMyTeam: true });
        // Without a player, the fields below keep what they last showed; for an invalid place, man
        // is already hidden.
        if (data.pData is not { } player) return;
        int isFirst = data.rank == 1 ? 1 : 0;
        UIUtil.SetText(label_Rank, NumberTexts.Of(data.rank));
        label_Rank?.UpdateState(isFirst, applyChild: false);
        UIUtil.SetText(label_Year, Manage.Utility.GetPlayerYearNameText(player.playerTID));
        // SILVERSLUGGER loses its fraction by the cast, so 87.9 becomes 87, while the averages are
        // rounded to fixed digits: 0.3 becomes 0.300 and an ERA of 2.5 becomes 2.50. The other
        // categories print the number as it is.
        UIUtil.SetText(label_Record, data.recordType switch
        {
            LeaderType.SILVERSLUGGER => $"{(int)data.record}",
            LeaderType.AVG => $"{data.record:0.000}",
            LeaderType.ERA => $"{data.record:0.00}",
            _ => $"{data.record}",
        });
        label_Record?.UpdateState(isFirst, applyChild: false);
        ClubArt.ShowMark(img_Team, data.teamID);
        UIUtil.SetSpritePatchImage(img_CardKind, Card.Utility.GetCardKindAtlasType(player.cardKind), Card.Utility.GetCardEmblem(player.cardEmblemID));
    }
}
