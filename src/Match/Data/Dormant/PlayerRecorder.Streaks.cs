namespace Ballclub.Match;

using Streak = StreakRecord.Type;

// Single streaks by name. The events of a match count them where they count all else.
public sealed partial class PlayerRecorder
{
    public void OnStreakHit(bool isRenew) => OnStreakRecord(Streak.Bat_Hit, isRenew);
    public void OnStreakHomeRun(bool isRenew) => OnStreakRecord(Streak.Bat_Homerun, isRenew);
    public void OnStreakPHit(bool isRenew) => OnStreakRecord(Streak.Bat_Out, isRenew);
    public void OnStreakStrikeOut(bool isRenew) => OnStreakRecord(Streak.Bat_Strikeout, isRenew);
}
