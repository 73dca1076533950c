/*
 * Loads two lists of pitch flights from table files and finds a row in one of them by its TID.
 * Initialize has to run before any lookup, and Destroy empties both lists.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Flights of all kinds of pitches: one set for the player's pitchers, one for the computer's.</summary>
public sealed class BallDataTBL : Singleton<BallDataTBL>, ITable
{
    public readonly List<BallData> ballList = [], aiBallList = [];

    BallDataTBL() { }

    /// <summary>
    /// Rows are appended, so a second call without Destroy would double them. The result is true
    /// even if a file didn't open, which leaves its list empty.
    /// </summary>
    public bool Initialize()
    {
        LoadData("BallData", ballList);
        LoadData("BallData_zero", aiBallList);
        return true;
    }

    static void LoadData(string file, List<BallData> list)
    {
        var reader = new TableReader();
        if (!reader.Open("TBL", file)) return;
        reader.NextInt(); // Version of the format; there is only one.
        for (int rows = reader.NextInt(); rows > 0; rows--)
        {
            var data = new BallData();
            data.Read(reader);
            list.Add(data);
        }
        reader.Close();
    }

    public void Destroy()
    {
        ballList.Clear();
        aiBallList.Clear();
    }

    /// <summary>
    /// Searches from the front, so the first of several rows with the same TID wins.
    /// </summary>
    public bool TryGetData(int tid, bool isAI, out BallData? data)
    {
        data = null;
        foreach (var row in isAI ? aiBallList : ballList)
        {
            if (row.TID != tid) continue;
            data = row;
            return true;
        }
        return false;
    }

    /// <summary>
    /// Logs an unknown TID and returns null, so callers must check the result.
    /// </summary>
    public static BallData? GetBallData(int tid, bool isAI)
    {
        if (!Inst.TryGetData(tid, isAI, out var data))
            Log.Error($"[TBL] {Inst} : {(isAI ? "AI" : "Non-AI")} BallData({tid}) is not exists!");
        return data;
    }

    public override string ToString() => $"BallDataTBL({ballList.Count},{aiBallList.Count})";
}
