using System.Numerics;

namespace Ballclub;

/// <summary>The flight of a kind of pitch: the points of its path at the fastest and at the slowest, and its speeds.</summary>
public sealed class BallData
{
    public int TID;
    public string dataName = "";
    public int count;
    public Vector3[] SPMax = [], SPMin = [];
    /// <summary>Share of the flight at which the ball crosses the plate, at the fastest and at the slowest.</summary>
    public float inTime, outTime;
    public float minSpeed, maxSpeed;
    /// <summary>The flight takes this many times as long as the distance divided by the speed.</summary>
    public float throwSpeedRatio;

    /// <summary>When the ball crosses the plate at a speed between slowest (0) and fastest (1).</summary>
    public float GetZeroPosTime(float ratio) => outTime + (inTime - outTime) * Math.Clamp(ratio, 0, 1);

    BallData? mirrored;

    /// <summary>
    /// Returns the flight for a right-handed or a left-handed pitcher. The table has right-handers' pitches; for a
    /// left-hander they are mirrored.
    /// </summary>
    public BallData From(bool isLeftHand) => isLeftHand ? mirrored ??= Mirror() : this;

    BallData Mirror()
    {
        var twin = (BallData)MemberwiseClone();
        (twin.SPMax, twin.SPMin) = (Mirror(SPMax), Mirror(SPMin));
        return twin;
    }

    static Vector3[] Mirror(Vector3[] points) => [.. points.Select(static point => point with { X = -point.X })];

    /// <summary>Reads a pitch from a table that has one value on each line.</summary>
    public void Read(TableReader reader)
    {
        TID = reader.NextInt();
        dataName = reader.NextText();
        count = reader.NextInt();
        SPMax = Points(reader);
        SPMin = Points(reader);
        inTime = reader.NextFloat();
        outTime = reader.NextFloat();
        minSpeed = reader.NextFloat();
        maxSpeed = reader.NextFloat();
        throwSpeedRatio = reader.NextFloat();
    }

    Vector3[] Points(TableReader reader)
    {
        var points = new Vector3[count];
        for (int i = 0; i < count; i++) points[i] = new(reader.NextFloat(), reader.NextFloat(), reader.NextFloat());
        return points;
    }
}
