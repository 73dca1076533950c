/*
 * Checks the tables about player cards: their numbers, squads, abilities, positions, pitches,
 * season records, skills and names. RowRule classes judge one row at a time, GroupRule classes
 * judge together the rows that share the key from KeyOf. Where a class has a Begin, it fills the
 * lookups that Check reads, so it must run first. The checks hand Holds a field, the condition
 * that must be true and the text for when it isn't. Rules for tables that hang on a card find it
 * in Tables.Cards and stop at a row whose card is unknown.
 */
using static Ballclub.PlayerBaseRecord;

namespace Ballclub.Tools;

/// <summary>The number of a card consists of its year, club, kind and place; its team and tendency tree fit the player.</summary>
sealed class CardNumbers : RowRule<PlayerData>
{
    HashSet<int> others = null!;
    Dictionary<int, bool> pitcherTrees = null!;

    protected override void Begin()
    {
        // Rewards use the same kind of number for cards and items, so the two must not overlap.
        others = [.. Tables.Rows<ItemData>().Select(static item => item.TID)];
        // Tells for each tree whether it is a pitcher's, judged by its first node from
        // S_UnlockPGlove to S_UnlockBSpike: kinds below S_UnlockBat are for pitchers, the others
        // for fielders. This rests on the order of the enum. A tree without such a node gets no
        // entry.
        pitcherTrees = Tables.Rows<PlayerTendencyNodeData>().Where(static node => node.kindType is >= (int)TendencyType.S_UnlockPGlove and <= (int)TendencyType.S_UnlockBSpike)
            .GroupBy(static node => node.tendencyID).ToDictionary(static tree => tree.Key, static tree => tree.First().kindType < (int)TendencyType.S_UnlockBat);
    }

    protected override void Check(PlayerData card)
    {
        // The division drops the last two digits, the place, which is free. Year 20, club 3 and
        // kind 1 give 2000 + 30 + 1 = 2031, so 203105 fits.
        Holds(nameof(card.playerTID), card.playerTID / 100 == card.year * 100 + card.teamGroupTID * 10 + card.cardKind, "the number must consist of year, club, kind and place");
        Holds(nameof(card.playerTID), !others.Contains(card.playerTID), "an item has this number too");
        Holds(nameof(card.teamTID), card.teamTID == card.year * 100 + card.teamGroupTID, "the team must consist of year and club");
        Holds(nameof(card.nameData), card.nameData.stringTID == card.playerNO, "a name must have the number of its player");
        // The pattern is evaluated before the ==, so both sides must be true or both false: 0, 1
        // or 4 goes with a throwhand below 3, and any other hithand with 3 or more.
        Holds(nameof(card.hithand), card.hithand is 0 or 1 or 4 == card.throwhand < 3, "both hands throw");
        // A tree that isn't in the dictionary belongs to neither side and passes.
        Holds(nameof(card.tendencyID), !pitcherTrees.TryGetValue(card.tendencyID, out bool pitching) || pitching == card.IsPitcher, "this tree is for the other side of the game");
    }
}

/// <summary>All cards of a player have the same club, hands and skin colour.</summary>
sealed class OneMan : GroupRule<PlayerData, int>
{
    protected override int KeyOf(PlayerData card) => card.playerNO;

    protected override void Check(int player, List<PlayerData> cards)
    {
        // The first card is the measure for the others, so if it is the wrong one, the faults
        // appear on the right ones.
        var first = cards[0];
        foreach (var card in cards)
            Holds(nameof(card.playerNO), (card.teamGroupTID, card.hithand, card.throwhand, card.skin) == (first.teamGroupTID, first.hithand, first.throwhand, first.skin),
                $"player {player} has another club, hand or skin on card {first.playerTID}", card);
        // Cards of one kind may repeat in different years, and cards of one year in different
        // kinds; only the pair must be unique.
        Holds(nameof(first.playerNO), cards.DistinctBy(static card => (card.year, card.cardKind)).Count() == cards.Count, $"player {player} has two cards of one year and kind");
    }
}

/// <summary>Nobody wears the number of a team-mate.</summary>
sealed class ShirtNumbers : GroupRule<PlayerData, (int Team, int Shirt)>
{
    /// <summary>
    /// The team number contains the year, so a shirt may pass to another man in the next year.
    /// </summary>
    protected override (int Team, int Shirt) KeyOf(PlayerData card) => (card.teamTID, card.backNO);

    /// <summary>
    /// Several cards of the same man may share a shirt, because players are compared and not cards.
    /// </summary>
    protected override void Check((int Team, int Shirt) key, List<PlayerData> cards) =>
        Holds(nameof(PlayerData.backNO), cards.TrueForAll(card => card.playerNO == cards[0].playerNO), $"players {cards[0].playerNO} and {cards[^1].playerNO} of team {key.Team} both wear {key.Shirt}");
}

/// <summary>Every club has a whole squad in each year, and its team is in the list.</summary>
sealed class WholeSquads : GroupRule<PlayerData, (int Team, int Kind)>
{
    protected override (int Team, int Kind) KeyOf(PlayerData card) => (card.teamTID, card.cardKind);

    protected override void Check((int Team, int Kind) key, List<PlayerData> cards)
    {
        // Only normal cards make up a squad; the other kinds needn't fill every position.
        if (key.Kind != (int)CardKindType.Normal) return;
        int Count(PlayerPosition position) => cards.Count(card => card.mainposition == (int)position);
        Holds(nameof(PlayerData.mainposition), (Count(PlayerPosition.SP), Count(PlayerPosition.RP), Count(PlayerPosition.CP)) == (5, 6, 1), $"team {key.Team} needs 5 starters, 6 relievers and a closer");
        // Counts through the enum, so the fielding positions must stay without a gap from C to RF.
        for (var position = PlayerPosition.C; position <= PlayerPosition.RF; position++)
            Holds(nameof(PlayerData.mainposition), Count(position) > 0, $"team {key.Team} has nobody at {position}");
    }
}

sealed class CardStats : RowRule<PlayerStatData>
{
    protected override void Check(PlayerStatData row)
    {
        if (!Tables.Cards.TryGetValue(row.cardTID, out var card)) return;
        int Stat(PlayerDetailStat stat) => row.detailStats[(int)stat];
        // Covers every value between the two ends of the enum, for pitchers too. A stat that may
        // be 0 must not be placed between them.
        for (var stat = PlayerDetailStat.B_ContactHit; stat <= PlayerDetailStat.D_ThrowBalance; stat++) Holds(nameof(row.detailStats), Stat(stat) > 0, $"{stat} is 0");
        Holds(nameof(row.detailStats), Stat(PlayerDetailStat.P_VelocityMin) <= Stat(PlayerDetailStat.P_VelocityMax), "the slowest pitch is faster than the fastest");
        Holds(nameof(row.detailStats), !card.IsPitcher || Stat(PlayerDetailStat.P_Control) > 0 && Stat(PlayerDetailStat.P_Stamina) > 0, "a pitcher has no control or stamina");
    }
}

sealed class CardPositions : RowRule<PlayerPositionData>
{
    protected override void Check(PlayerPositionData row)
    {
        if (!Tables.Cards.TryGetValue(row.TID, out var card)) return;
        // The position number is also the index into the array, so enum and columns must keep the
        // same order.
        int main = row.position[card.mainposition];
        // Another position may be equally good: 80 at his own and 80 elsewhere passes, 81
        // elsewhere doesn't.
        Holds(nameof(row.position), main > 0 && main == row.position.Max(), $"he plays another position better than {(PlayerPosition)card.mainposition}, his own");
        // A pitcher must have 0 in the eight columns from C on, a fielder in all columns from SP
        // to the end. The enum must therefore keep the pitching positions behind the fielding
        // ones.
        bool others = card.IsPitcher
            ? row.position.AsSpan((int)PlayerPosition.C, 8).ContainsAnyExcept(0)
            : row.position.AsSpan((int)PlayerPosition.SP).ContainsAnyExcept(0);
        Holds(nameof(row.position), !others, "pitchers don't field and fielders don't pitch");
    }
}

sealed class CardPitches : RowRule<PlayerBallStatData>
{
    HashSet<int> reports = null!;

    protected override void Begin() => reports = [.. Tables.Rows<PlayerReportPitcherData>().Select(static row => row.reportPitcherTID)];

    protected override void Check(PlayerBallStatData row)
    {
        if (!Tables.Cards.TryGetValue(row.cardTID, out var card)) return;
        var pitches = row.ballStat.Where(static pitch => pitch.isValid).ToList();
        // Valid pitches must stand at the front. With valid, invalid, valid there are two, but the
        // second of the first two is invalid, so the row fails.
        Holds(nameof(row.ballStat), row.ballStat.Take(pitches.Count).All(static pitch => pitch.isValid), "the repertoire has a hole");
        Holds(nameof(row.ballStat), pitches.DistinctBy(static pitch => pitch.pitchTID).Count() == pitches.Count, "he throws one pitch twice");
        Holds(nameof(row.ballStat), card.IsPitcher ? pitches.Count >= 2 : pitches.Count == 0, card.IsPitcher ? "a pitcher needs two pitches" : "a fielder has pitches");
        Holds(nameof(row.ballStat), !card.IsPitcher || pitches.Exists(static pitch => pitch.pitchTID is 101 or 102), "he has no fastball");
        // Works in both directions: a pitcher without a report fails, and so does a fielder with
        // one.
        Holds(nameof(row.cardTID), card.IsPitcher == reports.Contains(row.cardTID), "pitchers, and nobody else, need a row in PlayerReportPitcher");
        foreach (var pitch in pitches)
        {
            Holds(nameof(row.ballStat), pitch.movement >= 40, $"pitch {pitch.pitchTID} moves less than 40");
            Holds(nameof(row.ballStat), pitch.velocityMin <= pitch.velocityMax, $"pitch {pitch.pitchTID} is slower at its fastest");
        }
    }
}

/// <summary>The averages of a season follow from the numbers that were counted in it.</summary>
sealed class CardRecords : RowRule<PlayerBaseRecordData>
{
    protected override void Check(PlayerBaseRecordData row)
    {
        float Of(PlayerBaseRecord type) => row.baseRecord[(int)type];
        // The tolerance leaves room for a rounded average: 0.0005 too much makes 0.3 hits in 600
        // at-bats.
        Holds(nameof(row.baseRecord), MathF.Abs(Of(B_AVG) * Of(B_AB) - Of(B_HIT)) <= 0.4f, "the average doesn't fit hits and at-bats");
        Holds(nameof(row.baseRecord), MathF.Abs(Of(B_OPS) - Of(B_OBP) - Of(B_SLG)) < 0.002f, "OPS isn't OBP and SLG together");
        // Multiplied out, so that 0 innings need no division. An ERA of 3 in 180 innings gives
        // 540, which is 9 times 60 runs.
        Holds(nameof(row.baseRecord), MathF.Abs(Of(P_ERA) * Of(P_INNING) - 9 * Of(P_Runs)) <= 2, "the ERA doesn't fit runs and innings");
        if (!Tables.Cards.TryGetValue(row.cardTID, out var card)) return;
        // P_GAME divides the array: batting records lie before it, pitching records from it on. A
        // new record must go on its own side.
        var others = card.IsPitcher ? row.baseRecord.AsSpan(..(int)P_GAME) : row.baseRecord.AsSpan((int)P_GAME..);
        Holds(nameof(row.baseRecord), !others.ContainsAnyExcept(0f), "a record of the other side of the game");
    }
}

sealed class CardSkills : RowRule<PlayerSkillData>
{
    Dictionary<int, PlayerDefineKindData> kinds = null!;

    protected override void Begin() => kinds = Tables.ByNumber<PlayerDefineKindData>(static row => (int)row.kind);

    protected override void Check(PlayerSkillData row)
    {
        if (!Tables.Cards.TryGetValue(row.tID, out var card) || !kinds.TryGetValue(card.cardKind, out var kind)) return;
        // The kind of the card decides how many skills it has. Only that many places are looked
        // at, and the array must be at least as long, or the range throws.
        int count = kind.skillMaxCount;
        var used = row.skill[..count];
        Holds(nameof(row.skill), used.Distinct().Count() == count && !used.Contains(0), $"{count} different skills belong here");
        // Skills from 200 on are for pitchers, those below for fielders.
        Holds(nameof(row.skill), used.All(skill => skill >= 200 == card.IsPitcher), "a skill of the other side of the game");
    }
}

sealed class PitchingReports : RowRule<PlayerReportPitcherData>
{
    Dictionary<int, PlayerBallStatData> pitches = null!;

    protected override void Begin() => pitches = Tables.ByNumber<PlayerBallStatData>(static row => row.cardTID);

    protected override void Check(PlayerReportPitcherData row)
    {
        // Places 1 to 9 lie inside the zone, those from 10 on outside. Place 0 counts for neither.
        Holds(nameof(row.courseWeight), row.courseWeight[1..10].Sum() > 0 && row.courseWeight[10..].Sum() > 0, "he needs a course inside the zone and one outside");
        if (!pitches.TryGetValue(row.reportPitcherTID, out var own)) return;
        // Weights and pitches are matched by their place, so a pitch that moves in the repertoire
        // must take its weight along. An empty place needs a weight of 0.
        for (int i = 0; i < row.pitchWeight.Length; i++)
            Holds(nameof(row.pitchWeight), row.pitchWeight[i] > 0 == own.ballStat[i].isValid, $"the weight of pitch {i + 1} doesn't fit his repertoire");
    }
}

sealed class ShirtNames : RowRule<StringPlayerData>
{
    /// <summary>
    /// Keeps the names of all rows so far, so a double name is reported at its later row.
    /// </summary>
    readonly HashSet<string> seen = [];

    protected override void Check(StringPlayerData row)
    {
        var name = row.GetString(StringPlayerType.BaseName, 0) ?? "";
        var shirt = row.GetString(StringPlayerType.UniformName, 0) ?? "";
        Holds(nameof(row.dicStringData), name.Length > 0 && seen.Add(name), $"'{name}' is empty or another player's name too");
        // Only A to Z pass: a space, a hyphen or an accented letter is a fault, just like an empty
        // name.
        Holds(nameof(row.dicStringData), shirt.Length is > 0 and <= 12 && shirt.All(char.IsAsciiLetterUpper), $"'{shirt}' doesn't fit a shirt: 12 capitals at most");
    }
}
