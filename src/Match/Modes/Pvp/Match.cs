/*
 * Keeps the season results and statistics of both sides. SetData must come before AddRecord for a
 * side, because it empties the statistics. GetRecord then returns them as one list, which
 * PvpMatchManager hands to the data of the match.
 */
namespace Ballclub.Pvp;

/// <summary>Both sides of a ranked match, with their results in the season and their players' statistics.</summary>
public sealed class Match
{
    public sealed class Data
    {
        public int rankNo, score, win, lose, draw;
        public TeamRecord record { get; } = new(0, 0, isUser: false);

        /// <summary>
        /// Batters come first, and pitchers are added to the same list only if some were gathered.
        /// </summary>
        public List<IRecord> GetRecord()
        {
            record.GatherBatterLineupRecord(out var lines);
            if (record.GatherPitcherLineupRecord(out var pitchers)) lines.AddRange(pitchers);
            return lines;
        }
    }

    public Data awayData { get; } = new();
    public Data homeData { get; } = new();

    public Data? GetData(FieldType side) => side switch { FieldType.Away => awayData, FieldType.Home => homeData, _ => null };

    /// <summary>Also clears the side's statistics, so that none of an earlier match are left.</summary>
    public void SetData(FieldType side, int rank, int score, int win, int lose, int draw)
    {
        if (GetData(side) is not { } data) return;
        (data.rankNo, data.score, data.win, data.lose, data.draw) = (rank, score, win, lose, draw);
        data.record.Reset();
    }

    /// <summary>
    /// The card decides how recordType is read: the same number is a PitcherRecord.Type for a
    /// pitcher and a BatterRecord.Type for a batter. Values for an unknown side or card are
    /// dropped.
    /// </summary>
    public void AddRecord(FieldType side, int cardTID, int recordType, int value)
    {
        if (GetData(side) is not { } data || PlayerTBL.GetData(cardTID) is not { } card) return;
        if (card.IsPitcher) data.record.MakePitcherRecord(0, cardTID, 0).SetRecord((PitcherRecord.Type)recordType, value);
        else data.record.MakeBatterRecord(0, cardTID, 0).SetRecord((BatterRecord.Type)recordType, value);
    }

    public List<IRecord> GetRecord(FieldType side) => GetData(side)?.GetRecord() ?? [];
}
