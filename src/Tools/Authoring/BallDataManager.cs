using Ballclub.Baker;

namespace Ballclub.Tools;

/// <summary>The kinds of pitches in their source file, for tools that show and change them.</summary>
sealed class BallDataManager
{
    readonly SourceText<PitchBreak> text = new("PitchFlights", static row => row.Write());
    int curIndex;

    public List<PitchBreak> ballList { get; }

    public BallDataManager() => ballList = [.. text.Rows];

    public string Columns => text.Columns;

    /// <summary>Finds a pitch by its number or name. A part of the name is enough if no other pitch contains it.</summary>
    public PitchBreak? Find(string word) => ballList.Find(row => $"{row.TID}" == word || row.Name.Equals(word, StringComparison.OrdinalIgnoreCase))
        ?? (ballList.FindAll(row => row.Name.Contains(word, StringComparison.OrdinalIgnoreCase)) is [var only] ? only : null);

    /// <summary>The next free number.</summary>
    public int GetID() => ballList.Count == 0 ? 1 : ballList.Max(static row => row.TID) + 1;

    /// <summary>Adds a new kind of pitch that flies like another one until it is changed.</summary>
    public PitchBreak InsertData(string name, PitchBreak like)
    {
        var row = new PitchBreak { TID = GetID(), Name = name, Most = like.Most, Least = like.Least, Wander = like.Wander, Speed = like.Speed, Movement = like.Movement };
        text.Add(row, ballList.LastOrDefault());
        ballList.Add(row);
        curIndex = ballList.Count - 1;
        return row;
    }

    public void DeleteData(PitchBreak row)
    {
        text.Remove(row);
        ballList.Remove(row);
        curIndex = 0;
    }

    public void SaveData() => text.Save();

    // --- Stepping through the list, from the last one back to the first

    public PitchBreak GetCurBallData() => ballList[curIndex = Math.Clamp(curIndex, 0, ballList.Count - 1)];
    public PitchBreak GetNextBallData() => ballList[curIndex = (curIndex + 1) % ballList.Count];
    public PitchBreak GetPrevBallData() => ballList[curIndex = (curIndex + ballList.Count - 1) % ballList.Count];
    public void Show(PitchBreak row) => curIndex = ballList.IndexOf(row);
}
