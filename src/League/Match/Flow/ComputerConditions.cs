namespace Ballclub;

/// <summary>A situation in a match. -1 means any value.</summary>
public sealed class AISituationData : IKeyedRow
{
    [Unique] public int id;
    [Valid("-1..1")] public int mode;
    /// <summary>
    /// 0: empty bases, 1 to 3: a runner on this base only, 4: on first and second, 5: on first and third, 6:
    /// on second and third, 7: on all.
    /// </summary>
    [Valid("-1..7")] public int runnerState;
    [Valid("-1..2")] public int outCount, strikeCount;
    [Valid("-1..3")] public int ballCount;
    [Valid("-1..2")] public int scoreType;
    public int scoreUnitMin, scoreUnitMax;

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
    public float contactMax;
    [AtMost(nameof(contactMax))] public float contactMin;
    public float powerMax;
    /// <summary>The batter must be faster than this.</summary>
    public float speedMin;
    /// <summary>Chance in percent.</summary>
    [Valid("0..100"), AtMost(nameof(buntTryMax))] public float buntTryMin;
    [Valid("0..100")] public float buntTryMax;
    /// <summary>The last inning that the row is for.</summary>
    public int inning;
    [RefersTo<AISituationData>] public int situationID;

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
    [Valid("1..3")] public int runnerBase;
    [AtMost(nameof(runnerSpeedMax))] public int runnerSpeedMin;
    public int runnerSpeedMax;
    /// <summary>How good the chance looks, from 0 to 2; -1 for any.</summary>
    [Valid("-1..2")] public int stealChance;
    /// <summary>Share of tries, from 0 to 1.</summary>
    [Valid("0..1"), AtMost(nameof(stealTryMax))] public float stealTryMin;
    [Valid("0..1")] public float stealTryMax;
    [RefersTo<AISituationData>] public int situationID;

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
