using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class SetInfo
{
    public int gameNo, seasonNo;
    public GameLevel gameLevel = default!;
    public Campaign.BallCountRule gameRule = default!;
    public PlayStyle playStyle;
    public int stadiumTID;
    public int weatherTID = 1;
    public int timeTID = 1;
    public float temperature;
    public bool isWithDH = true;
    public bool isAllStar;
    public int startInning = 1;
    public int endInning = 9;
    public int extendedInning = 12;
    public int waitTime = 5;
    public int playTime;
    public void Reset() { }
}
