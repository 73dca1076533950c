using Ballclub.Season;

namespace Ballclub;

/// <summary>Which team of the regular season plays where in the post-season, by its rank: play-offs 1 and 2, then the final.</summary>
[Rows(6)]
public sealed class PostSeasonSeedData : IRow
{
    [Valid("4 5")] public SeriesType type = SeriesType.INVALID;
    public int seedNo;
    /// <summary>The team's place in the pairing, 1 or 2.</summary>
    [Valid("1 2"), Unique(nameof(type), nameof(seedNo))] public int primaryNo;
    public int teamRank;
    public int bonusPoint;

    public void Read(ref Cells cells)
    {
        type = (SeriesType)cells.Int();
        seedNo = cells.Int();
        primaryNo = cells.Int();
        teamRank = cells.Int();
        bonusPoint = cells.Int();
    }
}

/// <summary>Which team has the home game in each game of a series.</summary>
public sealed class PostSeasonScheduleData : IRow
{
    [Valid("4 5", Each = true)] public SeriesType type = SeriesType.INVALID;
    [CountsUp(1, Per = [nameof(type)])] public int matchNo;
    [Valid("1 2")] public int awayPrimaryNo, homePrimaryNo;

    /// <summary>Returns the row for a game. If a series has more games than rows, they start again with the first row.</summary>
    public static PostSeasonScheduleData? Find(List<PostSeasonScheduleData> rows, SeriesType series, int match)
    {
        int last = 0;
        foreach (var row in rows)
            if (row.type == series) last = Math.Max(last, row.matchNo);
        int number = last < 2 ? last : match > last ? (match - 1) % last + 1 : match;
        return rows.Find(row => row.type == series && row.matchNo == number);
    }

    public void Read(ref Cells cells)
    {
        type = (SeriesType)cells.Int();
        matchNo = cells.Int();
        awayPrimaryNo = cells.Int();
        homePrimaryNo = cells.Int();
    }
}

/// <summary>Where the winner of a series plays next. The rows are in the order of play.</summary>
[Rows(3)]
public sealed class PostSeasonRuleData : IRow
{
    [Valid("4 5")] public SeriesType seriesType = SeriesType.INVALID;
    public string seriesName = "";
    [Unique(nameof(seriesType))] public int seedNo;
    /// <summary>The number of wins that decides the series.</summary>
    [Valid("2..4")] public int victoryPoint;
    [Valid("-1 5")] public SeriesType nextSeriesType = SeriesType.INVALID;
    public int nextSeedNo;
    [Valid("0..2")] public int nextPrimaryNo;

    public void Read(ref Cells cells)
    {
        seriesType = (SeriesType)cells.Int();
        seriesName = cells.Text();
        seedNo = cells.Int();
        victoryPoint = cells.Int();
        nextSeriesType = (SeriesType)cells.Int();
        nextSeedNo = cells.Int();
        nextPrimaryNo = cells.Int();
    }
}
