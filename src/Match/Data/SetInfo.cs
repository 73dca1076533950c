namespace Ballclub.Match;

/// <summary>The rules and the place of a match.</summary>
public sealed class SetInfo
{
    /// <summary>Length of the countdown before each match that the server simulates, in seconds.</summary>
    public const int WholeWait = 5;

    public int gameNo, seasonNo;
    /// <summary>When the server began the match. The next match has another value.</summary>
    public double startDate;
    /// <summary>How well the computer plays.</summary>
    public GameLevel gameLevel;
    public Campaign.BallCountRule gameRule;
    public PlayStyle playStyle;
    public int stadiumTID;
    public int weatherTID = 1;
    public int timeTID = 1;
    public float temperature;
    public bool isWithDH = true;
    public bool isAllStar;
    public int startInning = 1;
    public int endInning = MatchLength.Innings;
    /// <summary>The last extra inning that can be played if the score is tied.</summary>
    public int extendedInning = Config.gameMaxInning;
    /// <summary>Seconds that are left of the countdown.</summary>
    public int waitTime = WholeWait;
    /// <summary>How long the simulated match has lasted so far, in seconds.</summary>
    public int playTime;

    public static GameLevel DefaultLevel => (GameLevel)(int)DefaultCommonTBL.GetData(DefaultCommonData.Vs_User_Difficulty);

    /// <summary>
    /// Takes over the countdown from the last description. The server may describe the same match again, and then its
    /// countdown goes on.
    /// </summary>
    public void KeepCountdown(SetInfo last) => (startDate, waitTime) = (last.startDate, last.waitTime);

    /// <summary>Starts the countdown anew if this isn't the same match as before.</summary>
    public void SetStart(double startDate)
    {
        if (startDate != this.startDate) (this.startDate, waitTime) = (startDate, WholeWait);
    }

    /// <summary>Resets everything but the countdown to the usual values.</summary>
    public void Reset()
    {
        (gameNo, seasonNo) = (0, 0);
        (gameLevel, gameRule, playStyle) = (DefaultLevel, Campaign.BallCountRule.Normal, PlayStyle.All);
        (stadiumTID, weatherTID, timeTID, temperature) = (0, 1, 1, 0);
        (isWithDH, isAllStar) = (true, false);
        (startInning, endInning, extendedInning) = (1, MatchLength.Innings, Config.gameMaxInning);
        playTime = 0;
    }
}
