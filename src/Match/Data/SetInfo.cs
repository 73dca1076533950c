namespace Ballclub.Match;

/// <summary>The rules and the place of a match.</summary>
public sealed class SetInfo
{
    public int gameNo, seasonNo;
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
    /// <summary>Seconds before a match begins that the server plays.</summary>
    public int waitTime = 5;
    /// <summary>Seconds that such a match has taken.</summary>
    public int playTime;

    public static GameLevel DefaultLevel => (GameLevel)(int)DefaultCommonTBL.GetData(DefaultCommonData.Vs_User_Difficulty);

    /// <summary>As for any match; only the wait is the user's choice and stays.</summary>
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
