using System.Numerics;

namespace Ballclub.Baker;

/// <summary>
/// How a kind of pitch deviates from the straight line on its way to the plate: centimetres down and towards the side of the
/// throwing arm, for the most and the least movement, and how much a knuckleball wanders. Speed and movement are added to the
/// pitcher's own stats.
/// </summary>
public sealed class PitchBreak : IKeyedRow
{
    const int Points = 9;
    const float PlateHeight = 0.8f;

    /// <summary>Metres from the release to the plate: a long stride before the rubber.</summary>
    public const float Distance = 16.6f;

    /// <summary>Metres by which the path continues behind the plate, past the catcher's glove.</summary>
    const float Beyond = 3;

    /// <summary>The fraction of its speed that a pitch loses on the way.</summary>
    const float SpeedLoss = 0.08f;

    public int TID;
    public string Name = "";
    public Vector2 Most, Least;
    public float Wander;
    public int Speed, Movement;

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        Name = cells.Text().Trim();
        Most = new Vector2(cells.Float(), cells.Float());
        Least = new Vector2(cells.Float(), cells.Float());
        Wander = cells.Float();
        Speed = cells.Int();
        Movement = cells.Int();
    }

    /// <summary>The row as text, in the columns of the file.</summary>
    public string Write() => $"{TID}, {Name + ",",-23}{Most.X,3},{Most.Y,5},{Least.X,6},{Least.Y,5},{Wander,3},{Speed,6},{Movement,9}";

    /// <summary>
    /// Calculates the paths. Each leaves the hand at the origin and meets the plate at the same point, so that a pitch arrives
    /// where it was aimed, whatever its movement.
    /// </summary>
    /// <param name="share">The fraction of its movement that the pitch has.</param>
    public BallData Flight(float share = 1)
    {
        float plate = TimeAt(1);
        return new BallData
        {
            TID = TID, dataName = Name, count = Points,
            SPMax = Path(Most / 100 * share, Wander / 100 * share), SPMin = Path(Least / 100 * share, Wander / 100 * share * 0.5f),
            inTime = plate, outTime = plate + 0.001f, minSpeed = 100, maxSpeed = 165, throwSpeedRatio = 1 / plate,
        };
    }

    static Vector3[] Path(Vector2 bend, float wander)
    {
        var path = new Vector3[Points];
        for (int i = 0; i < Points; i++)
        {
            float way = WayAt(i / (Points - 1f)), arc = way - way * way;
            path[i] = new Vector3(-bend.Y * arc + wander * MathF.Sin(way * MathF.PI * 3) * way, PlateHeight * way + bend.X * arc, Distance * way);
        }
        return path;
    }

    /// <summary>Which fraction of the way to the plate is done after a fraction of the flight.</summary>
    static float WayAt(float time) => (time * (1 + SpeedLoss / 2) - time * time * SpeedLoss / 2) * (1 + Beyond / Distance);

    static float TimeAt(float way)
    {
        float low = 0, high = 1;
        for (int i = 0; i < 30; i++)
        {
            float middle = (low + high) / 2;
            if (WayAt(middle) < way) low = middle;
            else high = middle;
        }
        return low;
    }
}
