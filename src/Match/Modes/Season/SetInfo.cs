namespace Ballclub.Season;

/// <summary>The running season as the server last described it.</summary>
public sealed class SetInfo
{
    public SeriesType seriesType { get; private set; }
    public int seasonDifficult { get; private set; }
    /// <summary>The user's team.</summary>
    public int teamID { get; private set; }
    /// <summary>The last round that is over, in the post-season of its present series.</summary>
    public int roundNo { get; private set; }
    /// <summary>The user's present or last game.</summary>
    public int matchNo { get; private set; }
    /// <summary>Ordered games that are still to come, the one that is played now among them.</summary>
    public int remainCount { get; private set; }
    public int playSpeed { get; private set; }
    public int playRosterNo { get; private set; }
    /// <summary>Games of the last order.</summary>
    public int originalPlayCount { get; private set; }

    public bool bPlaying => remainCount > 0;

    /// <summary>Which game of the order is played now.</summary>
    public int GetPlayCount() => originalPlayCount - remainCount + 1;

    public void SetSeriesType(SeriesType _type) => seriesType = _type;
    public void SetSeasonDifficult(int _difficult) => seasonDifficult = _difficult;
    public void SetTeamID(int _teamID) => teamID = _teamID;
    public void SetRound(int _round) => roundNo = _round;
    public void SetMatch(int _match) => matchNo = _match;
    public void SetRemainCount(int _count) => remainCount = _count;
    public void SetSpeed(int _speed) => playSpeed = _speed;
    public void SetRosterNo(int _roster) => playRosterNo = _roster;
    public void SetOriginal(int _playCount) => originalPlayCount = _playCount;
}
