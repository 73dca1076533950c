using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The speed of a swing, in three ranges. One of them is picked at random.</summary>
public sealed class DefineBattingSpeedData : IKeyedRow
{
    const int Whole = 10000;
    const float Usual = 100;

    public readonly record struct RangeData(float battingspeed_min, float battingspeed_max, int probability);

    public int index_;
    /// <summary>The probabilities are in ten-thousandths.</summary>
    public readonly RangeData[] ranges = new RangeData[3];

    public int Key => index_;

    public void Read(ref Cells cells)
    {
        index_ = cells.Int();
        for (int i = 0; i < ranges.Length; i++) ranges[i] = new RangeData(cells.Float(), cells.Float(), cells.Int());
    }

    public float GetBattingSpeed()
    {
        int draw = Chance.Match.Range(0, Whole);
        foreach (var range in ranges)
        {
            if (draw < range.probability) return Chance.Match.Range(range.battingspeed_min, range.battingspeed_max);
            draw -= range.probability;
        }
        return Usual;
    }
}
