namespace Ballclub.Match;

using Streak = StreakRecord.Type;

// One method for each streak. A match doesn't call them: the methods for its events also count the streaks.
public sealed partial class PlayerRecorder
{
    public void OnStreakHit(bool isRenew) => OnStreakRecord(Streak.Bat_Hit, isRenew);
    public void OnStreakHomeRun(bool isRenew) => OnStreakRecord(Streak.Bat_Homerun, isRenew);
    public void OnStreakPHit(bool isRenew) => OnStreakRecord(Streak.Bat_Out, isRenew);
    public void OnStreakStrikeOut(bool isRenew) => OnStreakRecord(Streak.Bat_Strikeout, isRenew);
}
