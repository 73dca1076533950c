namespace Ballclub.Season;

/// <summary>The running season as the server has last described it.</summary>
public sealed class SetInfo
{
    public SeriesType seriesType { get; private set; }
    public int seasonDifficult { get; private set; }
    /// <summary>The user's team.</summary>
    public int teamID { get; private set; }
    /// <summary>The last round that is over. In the post-season, rounds are counted in each series.</summary>
    public int roundNo { get; private set; }
    /// <summary>The user's current game, or his last one.</summary>
    public int matchNo { get; private set; }
    /// <summary>How many of the games that the user has ordered are still to be played, including the current one.</summary>
    public int remainCount { get; private set; }
    public int playSpeed { get; private set; }
    public int playRosterNo { get; private set; }
    /// <summary>How many games the user has ordered last.</summary>
    public int originalPlayCount { get; private set; }

    public bool bPlaying => remainCount > 0;

    /// <summary>The number of the current game among those that were ordered.</summary>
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
