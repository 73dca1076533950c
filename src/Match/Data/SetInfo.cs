namespace Ballclub.Match;

/// <summary>The rules and the place of a match.</summary>
public sealed class SetInfo
{
    /// <summary>Seconds before each match that the server plays.</summary>
    public const int WholeWait = 5;

    public int gameNo, seasonNo;
    /// <summary>When the server began the match: this tells it from the next one.</summary>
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
    public int endInning = 9;
    /// <summary>The last one that a tie can bring.</summary>
    public int extendedInning = Config.gameMaxInning;
    /// <summary>How many of them are left.</summary>
    public int waitTime = WholeWait;
    /// <summary>Seconds that such a match has taken.</summary>
    public int playTime;

    public static GameLevel DefaultLevel => (GameLevel)(int)DefaultCommonTBL.GetData(DefaultCommonData.Vs_User_Difficulty);

    /// <summary>The server may be about to describe the same match once more: then its countdown goes on.</summary>
    public void KeepCountdown(SetInfo last) => (startDate, waitTime) = (last.startDate, last.waitTime);

    /// <summary>A match that isn't the last one has the whole wait before it.</summary>
    public void SetStart(double startDate)
    {
        if (startDate != this.startDate) (this.startDate, waitTime) = (startDate, WholeWait);
    }

    /// <summary>As for any match. Only the countdown stays.</summary>
    public void Reset()
    {
        (gameNo, seasonNo) = (0, 0);
        (gameLevel, gameRule, playStyle) = (DefaultLevel, Campaign.BallCountRule.Normal, PlayStyle.All);
        (stadiumTID, weatherTID, timeTID, temperature) = (0, 1, 1, 0);
        (isWithDH, isAllStar) = (true, false);
        (startInning, endInning, extendedInning) = (1, 9, Config.gameMaxInning);
        playTime = 0;
    }
}
