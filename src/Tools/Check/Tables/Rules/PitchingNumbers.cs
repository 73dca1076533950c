using Ballclub.Platform.Base;
using static Ballclub.AIPitcherPlayType;
using static Ballclub.DefaultPitcherData;

namespace Ballclub.Tools;

sealed class PitcherNumbers : NumberRule<DefaultPitcherData>
{
    protected override void Check()
    {
        Within(0, 1, PitchingCarelessPitchDefault, PitchingHitByPitchDefault, PitchingPassedBallDefault, PitchingFastBallPowerDefault, PitchingBreakingBallPowerDefault);
        Within(0.01f, 0.99f, PitchingCarelessPitchBallSpeed, PitchingCarelessPitchBallBreaking);
        Positive(PitchingSpeedControl, PitchingPickOffLimit, Stamina_MAX_Value);
    }
}

/// <summary>The computer's pitchers: their perfect, good and normal releases make up to 100 %. All others are bad ones.</summary>
sealed class ComputerPitcherNumbers : NumberRule<AIPitcherPlayType>
{
    protected override void Check()
    {
        for (int level = 0; level < (int)GameLevel.Max; level++)
        {
            Share(Pitcher_Release_Best_Max, this[Pitcher_Release_Best_Max, level] + this[Pitcher_Release_Good_Max, level] + this[Pitcher_Release_Normal_Max, level]);
            Share(Pitcher_Release_Best_Min, this[Pitcher_Release_Best_Min, level] + this[Pitcher_Release_Good_Min, level] + this[Pitcher_Release_Normal_Min, level]);
        }
        Within(0, 0, PITCHER_CENTERPITCH);
        Within(0.5f, 2, Pitcher_Stuff_Percentage, PITCHER_LINEPITCH1_BEST_STUFF);

        void Share(AIPitcherPlayType name, float sum) => Holds(name, sum <= 100, $"perfect, good and normal releases make {sum} percent");
    }
}

/// <summary>The key of a pitch contains its number, and the limits between the classes of its movement rise.</summary>
sealed class PitchRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        foreach (var (pitch, line) in tables.Lines<PlayerDefinePitch>())
        {
            if (pitch.tID != 100 + (int)pitch.ballKind) yield return line.Fault(0, $"pitch {(int)pitch.ballKind} has the key {100 + (int)pitch.ballKind}");
            if (!pitch.pitchStatSection.Order().SequenceEqual(pitch.pitchStatSection)) yield return line.Fault(7, "the movements must rise");
        }
    }
}

/// <summary>The sections of the release gauge fill the whole gauge.</summary>
sealed class GaugeRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        foreach (var (stamina, line) in tables.Lines<PitcherDefineHPData>())
            if (MathF.Abs(stamina.areas[(int)Match.PitchRelease.Max - 1].max - 1) > 0.00005f)
                yield return line.Fault(6, "the slices of the gauge must add up to 10000");
    }
}

/// <summary>A stronger pitcher never throws more slowly, and a tired one never better than a fresh one.</summary>
sealed class PitcherCurves : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables) =>
    [
        .. First<PitcherPitchSpeedData>(tables, 2, static (weaker, row) => row.speedMin < weaker.speedMin || row.speedMax < weaker.speedMax, "the speed falls from here on, though the stat rises"),
        .. First<PitcherDefineHPData>(tables, 1, static (tired, row) => row.reduceControl > tired.reduceControl || row.reduceBallPower > tired.reduceBallPower || row.reduceMovement > tired.reduceMovement,
            "a pitcher loses more from here on, though he is less tired"),
    ];

    /// <summary>
    /// Reports only the first wrong line: all lines that were calculated between two rows of the source have the same mistake.
    /// </summary>
    static IEnumerable<Fault> First<TRow>(TableBook tables, int column, Func<TRow, TRow, bool> isWrong, string text) where TRow : IRow
    {
        var lines = tables.Lines<TRow>().ToList();
        int at = Enumerable.Range(1, Math.Max(0, lines.Count - 1)).FirstOrDefault(i => isWrong(lines[i - 1].Row, lines[i].Row));
        return at == 0 ? [] : [lines[at].Line.Fault(column, text)];
    }
}
