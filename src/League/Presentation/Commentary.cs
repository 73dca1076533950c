namespace Ballclub;

/// <summary>What the commentators talk about.</summary>
public enum CommentarySituation
{
    None, Opening, InningChange, Closing, BatterAdmission, BatterChange, PitcherChange, Pitching, Ball, Strike,
    SwingOut, BaseOnBalls, HitByPitch, WildPitch, Hold, FoulBall, Bunt, InField, OutField, BallCatchByDefender, Hit,
    Homerun, Error, Hustle, DefenderThrow, DefenderThrowResult, DoublePlay, SwingStrike, StrikeOut, Foul, FoulFlyOut,
    HoldJudge, Steal, StealSuccess, StealFail, GainPoint, LostPoint, Max
}

/// <summary>The conditions that a line can have.</summary>
public enum CommentatorFuncType
{
    Random, MatchType, PreInningScored, OverTime, GameResult, OutCount, Runner, BatterAdmission, ThreeBA_OrMore,
    HomerunBefore, RunnerExist, FirstBall, BallCount, BallJudge, HoldBase, FoulDirection, BuntDirection,
    InFieldHitDirection, OutFieldHitDirection, DefenderCatch, Hit, Homerun, FoulCall, Error, HustlePlay, DefenderThrow,
    DefenderThrowResult, HoldJudge, Steal, StealSuccess, StealFail, ScoreType, LoseScoreType, Score, Max
}

/// <summary>What the commentators say in a situation: one line from each of up to ten groups, one after another.</summary>
[Rows(36)]
public sealed class CommentatorData : IRow
{
    public const int commentatorListMax = 10;

    [Unique, Asked<CommentarySituation>(Except = "None")] public CommentarySituation Type;
    /// <summary>Interrupts lines with a lower priority.</summary>
    [Valid("1..100")] public int Priority;
    [RefersTo<CommentatorListData>(Or = "0")] public readonly int[] CommentatorList = new int[commentatorListMax];

    public void Read(ref Cells cells)
    {
        Type = cells.Enum<CommentarySituation>();
        cells.Skip();
        Priority = cells.Int();
        for (int i = 0; i < commentatorListMax && !cells.IsEmpty; i++)
        {
            // The list may end early, with an empty cell or with the line.
            var cell = cells.Next();
            if (cell.IsEmpty) break;
            if (!int.TryParse(cell, out CommentatorList[i])) throw cells.Fault($"'{cell}' should be a group of lines");
        }
    }
}

/// <summary>A recorded line, and when it fits. A line without a recording means that the commentators say nothing.</summary>
public sealed class CommentatorListData : IRow
{
    public int groupID;
    [Asset("Sound/commentary", Optional = true)] public string FileName = "";
    public CommentarySituation type;
    public CommentatorFuncType Func;
    public int Param;
    /// <summary>Percent.</summary>
    [Valid("1..200")] public int adjustVolume;

    public void Read(ref Cells cells)
    {
        groupID = cells.Int();
        FileName = cells.Text();
        type = cells.Enum<CommentarySituation>();
        Func = cells.Enum<CommentatorFuncType>();
        Param = cells.Int();
        adjustVolume = cells.Int();
    }
}
