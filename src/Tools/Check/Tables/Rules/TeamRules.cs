/*
 * Checks the tables of clubs, teams, uniforms, first rosters, upgrades and buffs. Rules for single
 * rows derive from RowRule, which calls Begin once and then Check for each row; rules for rows
 * that belong together derive from GroupRule, which calls Check once for each key. Both report
 * through Holds, which records a fault and returns, so the checks after a failed one still run. A
 * fault of a group lands on its last row unless a row is passed.
 */
namespace Ballclub.Tools;

sealed class ClubRows : RowRule<TeamGroupData>
{
    protected override void Check(TeamGroupData row)
    {
        // DefaultIfEmpty makes this 0 for a club without teams, where Max alone would throw.
        int latest = Tables.Rows<TeamListData>().Where(team => team.teamGroupTID == row.teamGroupNo).Select(static team => team.teamTID).DefaultIfEmpty().Max();
        Holds(nameof(row.teamTID), row.teamTID == latest, $"the club's latest team is {latest}");
        Holds(nameof(row.teamCreateYear), !Tables.Texts.Has(row.teamCreateYear), $"text {row.teamCreateYear} would be shown in place of the year");
    }
}

sealed class TeamRows : RowRule<TeamListData>
{
    /// <summary>
    /// The last two digits are the club: 201507 % 100 is 7.
    /// </summary>
    protected override void Check(TeamListData row) => Holds(nameof(row.teamTID), row.teamTID % 100 == row.teamGroupTID && row.year > 1000, "the number must consist of year and club");
}

/// <summary>Every team that a card plays for exists, and all clubs play in each year.</summary>
sealed class WholeYears : GroupRule<TeamListData, int>
{
    protected override int KeyOf(TeamListData row) => row.year;

    /// <summary>
    /// Years come from the teams themselves, so a year in which no club has a team isn't looked at.
    /// </summary>
    protected override void Check(int year, List<TeamListData> rows) =>
        Holds(nameof(TeamListData.teamTID), rows.Count == Tables.Rows<TeamGroupData>().Count(), $"a club has no team in {year}");
}

sealed class UniformRows : RowRule<UniformListData>
{
    protected override void Check(UniformListData row)
    {
        var times = row.lstBuyData.ConvertAll(static data => data.timeVal);
        // A purchase identifies its option only by the time.
        Holds(nameof(UniformBuyData.timeVal), times.Distinct().Count() == times.Count, "two options have the same time");
        // Exactly one: 7, 30, -1 passes, while -1, -2 has two different times and still fails.
        Holds(nameof(UniformBuyData.timeVal), times.Count(static time => time < 0) == 1, "one option must be for good: a time below 0");
    }
}

/// <summary>The first roster: nine positions once each, a man on the bench, eight pitchers.</summary>
sealed class FirstRosters : GroupRule<TeamCreateLineupData, int>
{
    protected override int KeyOf(TeamCreateLineupData row) => row.teamGroupTID;

    protected override void Check(int club, List<TeamCreateLineupData> rows)
    {
        // The first nine places may come in any sequence, so their positions are sorted before
        // they are compared. A missing or repeated position, or a 1, breaks the match.
        int[] order = [.. rows.Where(static row => row.lineupIndex < 9).Select(static row => row.position).Order()];
        Holds(nameof(TeamCreateLineupData.position), order.SequenceEqual([0, 2, 3, 4, 5, 6, 7, 8, 9]), $"club {club} must have each position once in the order");
        foreach (var row in rows)
        {
            // A place below 9 wants the position it already has, since the nine were checked
            // together above. Places without a case, such as 10 to 13 and 21 to 24, want None.
            int wanted = (int)(row.lineupIndex switch
            {
                < 9 => (PlayerPosition)row.position,
                9 => PlayerPosition.BENCH,
                >= 14 and <= 18 => PlayerPosition.SP,
                19 or 20 => PlayerPosition.RP,
                25 => PlayerPosition.CP,
                _ => PlayerPosition.None,
            });
            Holds(nameof(row.lineupIndex), wanted == row.position, $"place {row.lineupIndex} isn't for {(PlayerPosition)row.position}", row);
            // A card that isn't in the card table is passed over here.
            if (Tables.Cards.TryGetValue(row.playerTID, out var card))
                Holds(nameof(row.playerTID), card.teamGroupTID == club && card.cardKind == (int)CardKindType.Normal, "a new account begins with normal cards of its club", row);
        }
    }
}

sealed class UpgradeRows : RowRule<TeamUpgradeData>
{
    protected override void Check(TeamUpgradeData row)
    {
        // 203004 / 1000 is 203, so this number belongs to type 3. The last three digits are free.
        Holds(nameof(row.tID), row.tID / 1000 == 200 + row.type, "the number must begin with 200 and the type");
        Holds(nameof(row.ImmediateCostType), row.ImmediateCostType != row.upgradeCostType, "finishing at once must cost another kind of money than starting");
        Holds(nameof(row.prevUID), row.tID != 201000 || row.prevUID == 0, "the tree begins here");
        // Follows prevUID from row to row until a number has no row, which ends the chain well.
        // Loops also returns true when it has taken more steps than there are rows, so a row that
        // runs into a loop further up is reported as well.
        Holds(nameof(row.prevUID), !Tables.Loops(row.tID, row, static (TeamUpgradeData at) => at.tID, static at => at.prevUID), "this way leads back to itself");
    }
}

/// <summary>Upgrades may shorten a time but never to 0, and counts must fit into a byte of a message.</summary>
sealed class UpgradeSums : GroupRule<TeamUpgradeData, int>
{
    protected override int KeyOf(TeamUpgradeData row) => row.type;

    protected override void Check(int type, List<TeamUpgradeData> rows)
    {
        // Adds up all rows of the type, as if an account had bought every upgrade: the limits
        // below are for that greatest case.
        int sum = rows.Sum(static row => row.value);
        if ((TeamUpgradeType)type is TeamUpgradeType.TeamBuffTimeReduction or TeamUpgradeType.TeamEffectTimeReduction)
            Holds(nameof(TeamUpgradeData.value), sum < 100, $"{sum} % off leaves no time at all");
        // Without a whole table of common numbers the starting room is unknown, so the check of
        // the counts is left out.
        if (Tables.Numbers<GameCommonType>() is not { } common) return;
        GameCommonType? room = (TeamUpgradeType)type switch
        {
            TeamUpgradeType.PlayerInvenSlotCount => GameCommonType.PlayerInven_Default,
            TeamUpgradeType.StuffInvenCount => GameCommonType.PlayerStuffInven_Default,
            _ => null,
        };
        // The sum comes on top of the default: 50 and 205 make 255 and pass, 50 and 206 don't.
        // Types that add no room have null here.
        if (room is { } name) Holds(nameof(TeamUpgradeData.value), common[name] + sum <= byte.MaxValue, $"room for {common[name] + sum}, an account holds 255 at most");
    }
}

sealed class BuffRows : RowRule<TeamBuffData>
{
    /// <summary>
    /// Filled in Begin, before the first row is checked, so that a row can find its predecessor
    /// even if that stands further down.
    /// </summary>
    Dictionary<int, TeamBuffData> buffs = null!;

    protected override void Begin() => buffs = Tables.ByNumber<TeamBuffData>(static row => row.buffTID);

    protected override void Check(TeamBuffData row)
    {
        // 72005 / 1000 is 72, which is club 7 and kind 2. A kind has to be a single digit for this
        // to be unambiguous.
        Holds(nameof(row.buffTID), row.buffTID / 1000 == row.teamGroupTID * 10 + row.cardKind, "the number must begin with club and kind");
        // Reads as (groupType is Year) == (year > 1000), so it fails both for a year's buff
        // without a year and for another buff with one.
        Holds(nameof(row.year), row.groupType == TeamBuff.GroupType.Year == row.year > 1000, "only a year's buff has a year");
        Holds(nameof(row.completeCostType), row.completeCostType != row.upgradeCostType, "finishing at once must cost another kind of money than starting");
        Holds(nameof(row.conditionType), row.conditionType == row.groupType switch { TeamBuff.GroupType.Year => 1, TeamBuff.GroupType.Batter => 2, _ => 3 }, "1 speaks of years, 2 of batters, 3 of pitchers");
        // A number without a row passes, so the first buff of a chain needs no case of its own.
        Holds(nameof(row.prevBuffTID), !buffs.TryGetValue(row.prevBuffTID, out var before)
            || (before.teamGroupTID, before.cardKind, before.groupID) == (row.teamGroupTID, row.cardKind, row.groupID), "the buff before it is of another group");
        Holds(nameof(row.prevBuffTID), !Tables.Loops(row.buffTID, row, static (TeamBuffData at) => at.buffTID, static at => at.prevBuffTID), "this way leads back to itself");
        // Counts players, not cards: several cards with the same playerNO are one. A year's buff
        // counts batters and pitchers of that year, the others count one of the two over all
        // years.
        int cards = Tables.Cards.Values.Where(card => card.teamGroupTID == row.teamGroupTID && card.cardKind == row.cardKind && row.groupType switch
        {
            TeamBuff.GroupType.Year => card.year == row.year,
            TeamBuff.GroupType.Pitcher => card.IsPitcher,
            _ => !card.IsPitcher,
        }).DistinctBy(static card => card.playerNO).Count();
        // With no cards read, the count would be 0 and nearly each buff would be reported, so the
        // check is skipped.
        Holds(nameof(row.conditionValue), Tables.Cards.Count == 0 || row.conditionValue <= cards, $"only {cards} such players exist");
    }
}

/// <summary>Each group of buffs is a list that its panel can show; the tutorial develops the first of the running year.</summary>
sealed class BuffGroups : GroupRule<TeamBuffData, (int Club, int Kind, int Group)>
{
    protected override (int Club, int Kind, int Group) KeyOf(TeamBuffData row) => (row.teamGroupTID, row.cardKind, row.groupID);

    /// <summary>
    /// Only buffs that agree in club, kind and group are counted together; a buff alone in its
    /// group is reported.
    /// </summary>
    protected override void Check((int Club, int Kind, int Group) key, List<TeamBuffData> rows) =>
        Holds(nameof(TeamBuffData.buffTID), rows.Count is >= 2 and <= 5, $"a group has 2 to 5 buffs, not {rows.Count}");
}

sealed class BuffPanels : RowRule<TeamBuffCardKindData>
{
    protected override void Check(TeamBuffCardKindData row)
    {
        Holds(nameof(row.openValue), row.cardKind != (int)CardKindType.Normal || row.openValue <= 0, "the first panel is open from the start");
        // The kinds of card whose buffs count towards opening the panel. An unknown openType
        // counts none, so only an openValue of 0 or less passes then.
        int[] counted = (TeamBuff.CardKindOpenType)row.openType switch
        {
            TeamBuff.CardKindOpenType.Normal => [1], TeamBuff.CardKindOpenType.NormalStar => [1, 2], TeamBuff.CardKindOpenType.NormalStarMVP => [1, 2, 3],
            TeamBuff.CardKindOpenType.Star => [2], TeamBuff.CardKindOpenType.StarMVP => [2, 3], TeamBuff.CardKindOpenType.MVP => [3], _ => [],
        };
        int buffs = Tables.Rows<TeamBuffData>().Count(buff => buff.teamGroupTID == row.teamID && counted.Contains(buff.cardKind));
        // A panel that asks for more buffs than the club has of these kinds could never be opened.
        Holds(nameof(row.openValue), row.openValue <= buffs, $"only {buffs} buffs count for it");
    }
}
