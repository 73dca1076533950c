namespace Ballclub;

/// <summary>A moment of the game; -1 fits every value.</summary>
public sealed class AISituationData : IKeyedRow
{
    public int id, mode, runnerState, outCount, strikeCount, ballCount, scoreType, scoreUnitMin, scoreUnitMax;

    public int Key => id;

    public void Read(ref Cells cells)
    {
        id = cells.Int();
        mode = cells.Int();
        runnerState = cells.Int();
        outCount = cells.Int();
        strikeCount = cells.Int();
        ballCount = cells.Int();
        scoreType = cells.Int();
        scoreUnitMin = cells.Int();
        scoreUnitMax = cells.Int();
    }
}

/// <summary>Which batters the computer lets bunt in a situation, and how often.</summary>
public sealed class AIBuntConditionData : IRow
{
    public float contactMax, contactMin, powerMax;
    /// <summary>The batter must be faster than this.</summary>
    public float speedMin;
    /// <summary>Chance in percent.</summary>
    public float buntTryMin, buntTryMax;
    /// <summary>The last inning that the row is for.</summary>
    public int inning;
    public int situationID;

    public void Read(ref Cells cells)
    {
        contactMax = cells.Float();
        contactMin = cells.Float();
        powerMax = cells.Float();
        speedMin = cells.Float();
        buntTryMin = cells.Float();
        buntTryMax = cells.Float();
        inning = cells.Int();
        situationID = cells.Int();
    }
}

/// <summary>Which runners the computer lets steal in a situation, and how often.</summary>
public sealed class AIRunnerConditionData : IRow
{
    public int runnerBase, runnerSpeedMin, runnerSpeedMax;
    /// <summary>How good the chance looks, from 0 to 2; -1 for any.</summary>
    public int stealChance;
    /// <summary>Share of tries, from 0 to 1.</summary>
    public float stealTryMin, stealTryMax;
    public int situationID;

    public void Read(ref Cells cells)
    {
        runnerBase = cells.Int();
        runnerSpeedMin = cells.Int();
        runnerSpeedMax = cells.Int();
        stealChance = cells.Int();
        stealTryMin = cells.Float();
        stealTryMax = cells.Float();
        situationID = cells.Int();
    }
}
