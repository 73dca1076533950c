using Ballclub.Match;

namespace Ballclub;

/// <summary>The speed of pitches in km/h for each value of the speed stat.</summary>
[Rows(201)]
public sealed class PitcherPitchSpeedData : IKeyedRow
{
    [CountsUp(0)] public int number;
    [Valid("80.."), AtMost(nameof(speedMax))] public float speedMin;
    [Valid("..172")] public float speedMax;

    public int Key => number;

    public void Read(ref Cells cells)
    {
        number = cells.Int();
        speedMin = cells.Float();
        speedMax = cells.Float();
    }
}

/// <summary>How far and how often a pitch misses its target, for each value of the control stat.</summary>
[Rows(201)]
public sealed class PitcherDefineControlData : IKeyedRow
{
    [CountsUp(0)] public int controlStat;
    /// <summary>The width of the circle in which a missed pitch ends up.</summary>
    [Valid("0..2")] public float expandSize;
    /// <summary>Chance of a miss out of 10000.</summary>
    [Valid("0..10000")] public int expandPitchPer;

    public int Key => controlStat;

    public void Read(ref Cells cells)
    {
        controlStat = cells.Int();
        expandSize = cells.Float();
        expandPitchPer = cells.Int();
    }
}

/// <summary>How a pitcher's remaining stamina changes his stats and his release gauge. There is one row for each percent.</summary>
[Rows(101)]
public sealed class PitcherDefineHPData : IKeyedRow
{
    [CountsUp(0)] public float hpPer;
    public float reduceControl, reduceBallPower, reduceMovement;
    [RefersTo<ContentsColorData>] public int colorID;
    public float addGaugeSpeed;
    public readonly PitchAreaListData areas = new();

    public int Key => (int)hpPer;

    public void Read(ref Cells cells)
    {
        hpPer = cells.Float();
        reduceControl = cells.Float();
        reduceBallPower = cells.Float();
        reduceMovement = cells.Float();
        colorID = cells.Int();
        addGaugeSpeed = cells.Float();
        for (var release = PitchRelease.Normal; release < PitchRelease.Max; release++) areas.AddArea((int)release, cells.Float());
    }
}

/// <summary>A section of the release gauge. Its limits are shares of the gauge's length.</summary>
public sealed class PitchAreaData(PitchRelease release)
{
    public readonly PitchRelease pitchRelease = release;
    public float min, max;
}

/// <summary>The sections of the release gauge, one after the other from its start.</summary>
public sealed class PitchAreaListData
{
    readonly List<PitchAreaData> lstArea = new(4);

    public PitchAreaData this[int index] => lstArea[index];

    /// <summary>Adds the next section. <paramref name="width"/> is in ten-thousandths of the gauge.</summary>
    public void AddArea(int release, float width)
    {
        float min = lstArea.Count > 0 ? lstArea[^1].max : 0;
        lstArea.Add(new PitchAreaData((PitchRelease)release) { min = min, max = min + width * 0.0001f });
    }

    public PitchRelease GetPitchRelease(float value)
    {
        foreach (var area in lstArea)
            if (area.min <= value && value < area.max) return area.pitchRelease;
        return PitchRelease.Miss;
    }
}

/// <summary>The speed of the release gauge, and the stamina that a pitch costs, for each value of the mental stat.</summary>
[Rows(201)]
public sealed class PitcherDefineMentalData : IKeyedRow
{
    [CountsUp(0)] public int mentalStat;
    [Valid("0.01..")] public float gaugeSpeed;
    [Valid("0..")] public float reduceHP_Normal, reduceHP_Good, reduceHP_Perfect, reduceHP_Miss;

    public int Key => mentalStat;

    public void Read(ref Cells cells)
    {
        mentalStat = cells.Int();
        gaugeSpeed = cells.Float();
        reduceHP_Normal = cells.Float();
        reduceHP_Good = cells.Float();
        reduceHP_Perfect = cells.Float();
        reduceHP_Miss = cells.Float();
    }
}

/// <summary>Number of arrows that show how much a pitch moves.</summary>
public sealed class PitcherDefineArrowCountData : IRow
{
    [CountsUp(0)] public int arrowCount;
    [Band(nameof(maxMovement), 0, 200)] public int minMovement;
    public int maxMovement;

    public bool IsSatisfy(int movement) => minMovement <= movement && movement <= maxMovement;

    public void Read(ref Cells cells)
    {
        arrowCount = cells.Int();
        minMovement = cells.Int();
        maxMovement = cells.Int();
    }
}
