using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Checks what must be true for every batted ball. Tests try some hits, and "tool field --random" as many as you like.</summary>
public sealed class FlightCheck
{
    const float Step = 1 / 60f;
    /// <summary>Metres from home plate. No batted ball gets this far.</summary>
    const float Farthest = 300;
    const int LongestTicks = 6000;

    readonly BallYard yard;
    readonly Chance chance;
    readonly List<ObjectReportType> reports = [];
    readonly float inner;

    public int HomeRuns { get; private set; }

    public FlightCheck(string park, ulong seed)
    {
        (yard, chance) = (new BallYard(park), new Chance(seed));
        yard.Manager.SetReportCallBack(reports.Add);
        inner = yard.Outline.Spots.Min(static s => Vector2.Distance(s.At, ParkOutline.Middle)) * 0.9f;
    }

    /// <summary>Hits a ball at random. Returns null if its flight is correct, otherwise what is wrong with it.</summary>
    public string? Random()
    {
        float speed = chance.Range(8f, 52f), up = chance.Range(-60f, 85f), side = chance.Range(-80f, 80f);
        reports.Clear();
        var fault = yard.Hit(speed, up, side) ? Way() ?? Reports() : "no launch";
        return fault == null ? null : $"{speed} m/s, {up} up, {side} aside: {fault}";
    }

    string? Way()
    {
        var (ball, before) = (yard.Ball, yard.Ball.GetPosition(0));
        if (HomeRun() is { } wrong) return wrong;
        for (float t = Step; t <= ball.LiveTime + Step; t += Step)
        {
            var at = ball.GetPosition(t);
            if (!float.IsFinite(at.X + at.Y + at.Z)) return $"nowhere at {t} s";
            if (at.Y < -0.01f) return $"under the ground at {t} s";
            if (at.Length() > Farthest) return $"lost at {t} s";
            if (Crossed(before, at) is { } spot)
            {
                float height = MathF.Max(before.Y, at.Y);
                // The wall between two spots may be as low as the lower one, and a ball has a size.
                if (height < spot.Wall + spot.Net - 0.5f) return $"through the wall at {at}, {height} m high where it has {spot.Wall + spot.Net}";
                return null;
            }
            before = at;
        }
        return null;
    }

    /// <summary>Returns the lower one of the two parts of the wall between which the ball has left the field, or null.</summary>
    WallSpot? Crossed(Vector3 from, Vector3 to)
    {
        var (a, b) = (new Vector2(from.X, from.Z), new Vector2(to.X, to.Z));
        if (Vector2.Distance(b, ParkOutline.Middle) < inner) return null;
        var spots = yard.Outline.Spots;
        for (int i = 0; i + 1 < spots.Count; i++)
        {
            var (p, q) = (spots[i].At, spots[i + 1].At);
            if (Side(a, b, p) == Side(a, b, q) || Side(p, q, a) == Side(p, q, b)) continue;
            // A ball that lies against the wall may be slightly beyond the line.
            var along = (q - p).Unit();
            if (MathF.Abs(along.X * (b.Y - p.Y) - along.Y * (b.X - p.X)) < 0.05f) continue;
            return spots[i].Wall + spots[i].Net < spots[i + 1].Wall + spots[i + 1].Net ? spots[i] : spots[i + 1];
        }
        return null;

        static bool Side(Vector2 a, Vector2 b, Vector2 p) => (b.X - a.X) * (p.Y - a.Y) > (b.Y - a.Y) * (p.X - a.X);
    }

    string? HomeRun()
    {
        if (!yard.Ball.IsOverFence(out int flight)) return null;
        HomeRuns++;
        // A ball may bounce off something and then go over the fence. The home run belongs to the flight before the bounce,
        // but the line was crossed in the next one.
        var item = yard.Ball.GetBallBounceItem(flight);
        var line = (item.HomeRun_Pos == Vector3.Zero ? yard.Ball.GetBallBounceItem(flight + 1) : item).HomeRun_Pos;
        var flat = new Vector2(line.X, line.Z);
        if (!ParkOutline.IsFair(flat)) return $"a home run over foul ground at {line}";
        var wall = yard.Outline.Spots.MinBy(s => Vector2.Distance(s.At, flat));
        return Vector2.Distance(wall.At, flat) < 5 && line.Y > wall.Wall - 0.3f ? null : $"a home run through {line}, where the wall is {wall.Wall} high";
    }

    string? Reports()
    {
        for (int ticks = 0; !reports.Contains(ObjectReportType.BallEnd); ticks++)
        {
            if (ticks >= LongestTicks) return "never ends";
            yard.Manager.FixedUpdate(Step);
        }
        if (reports.Count(static r => r == ObjectReportType.BallEnd) != 1) return "ends twice";
        bool dead = yard.Ball.IsOverFence(out _) || yard.Ball.IsOutSideFenceAfterFair(out _);
        return dead == reports.Contains(ObjectReportType.BallDead) ? null : "wrongly out of play";
    }
}
