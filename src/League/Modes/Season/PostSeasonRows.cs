using Ballclub.Season;

namespace Ballclub;

/// <summary>Which place of the regular season plays where: play-offs 1 and 2, then the final.</summary>
[Rows(6)]
public sealed class PostSeasonSeedData : IRow
{
    [Valid("4 5")] public SeriesType type = SeriesType.INVALID;
    public int seedNo;
    /// <summary>The side of the pairing.</summary>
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

/// <summary>Who is at home in which game of a series. Longer series begin again at the first row.</summary>
public sealed class PostSeasonScheduleData : IRow
{
    [Valid("4 5", Each = true)] public SeriesType type = SeriesType.INVALID;
    [CountsUp(1, Per = [nameof(type)])] public int matchNo;
    [Valid("1 2")] public int awayPrimaryNo, homePrimaryNo;

    /// <summary>Games beyond the last row of a series begin again at the first; a single row serves every game.</summary>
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

/// <summary>Where the winner of a series goes. The rows stand in the order of play.</summary>
[Rows(3)]
public sealed class PostSeasonRuleData : IRow
{
    [Valid("4 5")] public SeriesType seriesType = SeriesType.INVALID;
    public string seriesName = "";
    [Unique(nameof(seriesType))] public int seedNo;
    /// <summary>Wins that decide it.</summary>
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
