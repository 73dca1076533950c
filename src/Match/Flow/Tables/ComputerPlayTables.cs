/*
 * Supplies the numbers and conditions behind the computer's decisions. The level and constant
 * tables inherit their lookups. The bunt, runner and situation tables scan lstData from the top
 * and return the first row that fits, or null, so the order of the rows decides between
 * overlapping ones.
 */
namespace Ballclub;

public sealed class AIBatterPlayTBL : LevelTable<AIBatterPlayTBL, AIBatterPlayType> { AIBatterPlayTBL() { } }

public sealed class AIPitcherPlayTBL : LevelTable<AIPitcherPlayTBL, AIPitcherPlayType> { AIPitcherPlayTBL() { } }

public sealed class AIRunnerTBL : LevelTable<AIRunnerTBL, AIRunnerType> { AIRunnerTBL() { } }

public sealed class AIDefenseConstTBL : ConstTable<AIDefenseConstTBL, AIDefenseConstantsType>
{
    AIDefenseConstTBL() { }
    protected override int? CellsBefore => null;
}

public sealed class AISimulationDataTBL : ConstTable<AISimulationDataTBL, AISimulationDataType>
{
    AISimulationDataTBL() { }
    protected override string FileName => "AutoPlayManager";
    protected override int? CellsBefore => null;
}

public sealed class AIBuntConditionTBL : ListTable<AIBuntConditionTBL, AIBuntConditionData>
{
    AIBuntConditionTBL() { }

    public static AIBuntConditionData? GetData(float contact, float power, float speed, int inning, int situationID)
    {
        // The edges differ: contact may equal either limit and power its maximum, but speed must
        // be above speedMin. A row's inning is the last one it covers, so 7 fits innings up to 7
        // and not 8.
        foreach (var row in Inst.lstData)
            if (row.contactMin <= contact && contact <= row.contactMax && power <= row.powerMax && speed > row.speedMin
                && inning <= row.inning && row.situationID == situationID) return row;
        return null;
    }
}

public sealed class AIRunnerConditionTBL : ListTable<AIRunnerConditionTBL, AIRunnerConditionData>
{
    AIRunnerConditionTBL() { }

    public static AIRunnerConditionData? GetData(int runnerBase, int speed, int stealChance, int situationID)
    {
        // Both speed limits are inclusive. A stealChance of -1 in the row accepts any chance,
        // otherwise the two must be equal, so a row with -1 hides a more specific one that stands
        // below it.
        foreach (var row in Inst.lstData)
            if (row.runnerBase == runnerBase && row.situationID == situationID
                && row.runnerSpeedMin <= speed && speed <= row.runnerSpeedMax
                && (row.stealChance == -1 || row.stealChance == stealChance)) return row;
        return null;
    }
}

/// <summary>Situations in a game. They are found by number, or by what is happening.</summary>
public sealed partial class AISituationTBL : ListTable<AISituationTBL, AISituationData>
{
    AISituationTBL() { }

    public static AISituationData? GetData(int id)
    {
        foreach (var row in Inst.lstData)
            if (row.id == id) return row;
        return null;
    }

    public static AISituationData? GetData(
        int runnerState, int outCount, int ballCount, int strikeCount, int scoreType, int scoreUnit, int mode)
    {
        foreach (var row in Inst.lstData)
            if (IsEquals(row, runnerState, outCount, ballCount, strikeCount, scoreType, scoreUnit, mode)) return row;
        return null;
    }

    /// <summary><paramref name="scoreUnit"/> is the acting team's lead in runs. It is below 0 if the team is behind.</summary>
    public static bool IsEquals(AISituationData? row,
        int runnerState, int outCount, int ballCount, int strikeCount, int scoreType, int scoreUnit, int mode)
    {
        // Any negative mode in a row fits all modes, whereas Fits below takes only -1 as the
        // wildcard. A null row fits nothing.
        if (row == null || row.mode >= 0 && row.mode != mode) return false;
        // A negative score limit is no limit: with scoreUnitMin -1 and scoreUnitMax 2, a lead of
        // -3 fits and a lead of 3 does not.
        return Fits(row.runnerState, runnerState) && Fits(row.outCount, outCount) && Fits(row.strikeCount, strikeCount)
            && Fits(row.ballCount, ballCount) && Fits(row.scoreType, scoreType)
            && (row.scoreUnitMin < 0 || scoreUnit >= row.scoreUnitMin)
            && (row.scoreUnitMax < 0 || scoreUnit <= row.scoreUnitMax);
    }

    static bool Fits(int wanted, int found) => wanted == -1 || wanted == found;
}
