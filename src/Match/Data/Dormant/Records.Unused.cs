/*
 * Adds lookups and totals to the match records, worked out from the recorders and lists at each
 * call.
 */
namespace Ballclub.Match;

using Bat = BatterRecord.Type;
using Pitch = PitcherRecord.Type;

public sealed partial class TeamRecorder
{
    /// <summary>Order of the current pitcher: 1 for the starter, 0 before anybody has pitched.</summary>
    public int MaxPitcherOrder => Staff.Count;

    /// <summary>
    /// The highest order among the batters who have held this place in the lineup, or 0 if there is
    /// none. With orders 1 and 2 it returns 2.
    /// </summary>
    public int MaxBatterOrder(int lineup)
    {
        int highest = 0;
        foreach (var player in playerRecorders)
            if (player.batterRecord.lineup == lineup) highest = Math.Max(highest, player.batterRecord.order);
        return highest;
    }

    public PlayerRecorder? FindPlayerRecorder(int uniqueID) => playerRecorders.Find(player => player.cardUID == uniqueID);
}

public sealed partial class BaseRecord
{
    public void AddRuns(int value) => runs += value;
}

public sealed partial class GameSituation
{
    /// <summary>
    /// Both filters also need the half of the inning, so one call never mixes the two sides' turns.
    /// </summary>
    public List<GameSituationInfo> GetListByInning(int inning, InningType half) => Sorted(info => info.inning == inning && info.inningType == half);
    public List<GameSituationInfo> GetListByType(GameSituationType type, InningType half) => Sorted(info => info.situation == type && info.inningType == half);
}

public sealed partial class PlayerRecorder
{
    public int GetTotalRecord(Bat type) => totalRecord.GetRecord(type);
    public int GetTotalRecord(Pitch type) => totalRecord.GetRecord(type);
    /// <summary>
    /// Passes outs, not innings: six innings are 18 outs.
    /// </summary>
    public bool IsQualityStart() => PitchersOfRecord.IsQualityStart(GetRecord(Pitch.Outs), GetRecord(Pitch.ER));
}
