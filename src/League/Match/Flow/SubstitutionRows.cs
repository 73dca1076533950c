/*
 * Holds the tables for changing players during a match: two enums that number points by position
 * from 0, and row classes that only store what they read. Each Read takes its cells from left to
 * right, so the order of the calls is the column order, whatever the order of the fields. A call
 * that is moved or left out puts later cells into the wrong fields.
 */
namespace Ballclub;

/// <summary>The points that decide when the computer changes its pitcher.</summary>
public enum AIPitcherChangePointType
{
    AI_PITCHER_BASEPOINT, AI_PITCHER_STAMINA_PERCENT, AI_PITCHER_OUT_COUNT, AI_PITCHER_PITCH_COUNT,
    AI_PITCHER_PITCH_BALL, AI_PITCHER_PITCH_OUT, AI_PITCHER_EARNED_RUN, AI_PITCHER_HIT_COUNT, AI_PITCHER_HOMERUN_COUNT,
    /// <summary>
    /// The score points start at 9, in blocks of five for the innings 6 to 9, each in the order win
    /// small, lose small, draw, win big, lose big. A number is 9 + 5 * (inning - 6) + place, so
    /// AI_PITCHER_SCORE_DRAW_8 is 9 + 10 + 2 = 21.
    /// </summary>
    AI_PITCHER_SCORE_WIN_SMALL_6, AI_PITCHER_SCORE_LOSE_SMALL_6, AI_PITCHER_SCORE_DRAW_6, AI_PITCHER_SCORE_WIN_BIG_6,
    AI_PITCHER_SCORE_LOSE_BIG_6, AI_PITCHER_SCORE_WIN_SMALL_7, AI_PITCHER_SCORE_LOSE_SMALL_7, AI_PITCHER_SCORE_DRAW_7,
    AI_PITCHER_SCORE_WIN_BIG_7, AI_PITCHER_SCORE_LOSE_BIG_7, AI_PITCHER_SCORE_WIN_SMALL_8,
    AI_PITCHER_SCORE_LOSE_SMALL_8, AI_PITCHER_SCORE_DRAW_8, AI_PITCHER_SCORE_WIN_BIG_8, AI_PITCHER_SCORE_LOSE_BIG_8,
    AI_PITCHER_SCORE_WIN_SMALL_9, AI_PITCHER_SCORE_LOSE_SMALL_9, AI_PITCHER_SCORE_DRAW_9, AI_PITCHER_SCORE_WIN_BIG_9,
    AI_PITCHER_SCORE_LOSE_BIG_9, AI_PITCHER_BASE_1, AI_PITCHER_BASE_2, AI_PITCHER_BASE_3, Max
}

/// <summary>The points that decide when the computer uses a pinch hitter.</summary>
public enum AIBatterChangePointType
{
    /// <summary>
    /// AB1, AB2 and AB3 are 3, 5 and 7, and the Point member of each is one higher.
    /// </summary>
    B_ChangePoint_7Inn_Point, B_ChangePoint_8Inn_Point, B_ChangePoint_9Inn_Point, B_ChangePoint_AB1,
    B_ChangePoint_AB1Point, B_ChangePoint_AB2, B_ChangePoint_AB2Point, B_ChangePoint_AB3, B_ChangePoint_AB3Point,
    B_ChangePoint_SO, Max
}

public sealed class AIBatterChangeData : IRow
{
    public bool batter;
    public int hitCondition, statType;
    public bool positionMatching;
    public int inning, situationID;

    public void Read(ref Cells cells)
    {
        // Two cells come before statType here, but only one in AIDefenseChangeData and
        // AIRunnerChangeData, so the layouts can't be exchanged.
        batter = cells.Flag();
        hitCondition = cells.Int();
        statType = cells.Int();
        positionMatching = cells.Flag();
        inning = cells.Int();
        situationID = cells.Int();
    }
}

public sealed class AIDefenseChangeData : IRow
{
    public int position, statType;
    public bool positionMatching;
    public int inning, situationID;

    public void Read(ref Cells cells)
    {
        position = cells.Int();
        statType = cells.Int();
        positionMatching = cells.Flag();
        inning = cells.Int();
        situationID = cells.Int();
    }
}

public sealed class AIRunnerChangeData : IRow
{
    public int runnerBase, statType;
    public bool positionMatching;
    public int inning, situationID;

    public void Read(ref Cells cells)
    {
        runnerBase = cells.Int();
        statType = cells.Int();
        positionMatching = cells.Flag();
        inning = cells.Int();
        situationID = cells.Int();
    }
}

public sealed class AIPlayerChangeData : IRow
{
    /// <summary>
    /// outCount and outs are separate columns, the 4th and the 16th, and must not be merged or
    /// swapped.
    /// </summary>
    public int mode, position, inning, outCount, strikeCount, ballCount, runnerState, lead, scoreGap, hits, homerun, BSD;
    public float stamina;
    public int inningRuns, runs, outs;
    public int[] pitcherType = [];

    public void Read(ref Cells cells)
    {
        mode = cells.Int();
        position = cells.Int();
        inning = cells.Int();
        outCount = cells.Int();
        strikeCount = cells.Int();
        ballCount = cells.Int();
        runnerState = cells.Int();
        lead = cells.Int();
        scoreGap = cells.Int();
        hits = cells.Int();
        homerun = cells.Int();
        BSD = cells.Int();
        stamina = cells.Float();
        inningRuns = cells.Int();
        runs = cells.Int();
        outs = cells.Int();
        // Must stay last, after the 16 single cells. Before Read, the field is an empty array and
        // not null.
        pitcherType = cells.Ints(7);
    }
}

/// <summary>When the bench tells the player that his pitcher is getting tired. A value below 0 means any.</summary>
public sealed class AIPlayerChangeInduceData : IRow
{
    [CountsUp(1)] public int uid;
    /// <summary>
    /// Read overwrites these values, so they last only in a row that wasn't read; there, each -1
    /// means any.
    /// </summary>
    public int position = 14, inning = -1, lostPoint = -1, situation = -1;
    /// <summary>Share of stamina that must be left.</summary>
    public float minStamina;
    [TextId(Or = "..0")] public int stringNo;

    public void Read(ref Cells cells)
    {
        uid = cells.Int();
        position = cells.Int();
        inning = cells.Int();
        lostPoint = cells.Int();
        situation = cells.Int();
        minStamina = cells.Float();
        stringNo = cells.Int();
    }
}
