using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>Who leaves the field goes round the umpires and coaches in his way.</summary>
static class WayRound
{
    /// <summary>Metres between two men who pass each other, and ahead of him in which he makes room for it.</summary>
    const float Room = 0.9f, Ahead = 3.5f;
    /// <summary>Metres to the side in each second.</summary>
    const float Pace = 1.2f;

    /// <summary>This tick's share of a step aside.</summary>
    public static Vector3 Step(Vector3 at, Vector3 ahead)
    {
        var way = (ahead with { Y = 0 }).Unit();
        var right = new Vector3(way.Z, 0, -way.X);
        var (nearest, side) = (Ahead, 0f);
        for (var b = MBaseType.Base1; b <= MBaseType.BaseH; b++)
        {
            if (Instance.JUDGE_MANAGER.GetJudge(b) is { } umpire) Meet(umpire.GetPos());
            if (Instance.COACH_MANAGER.GetCoach(b) is { } coach) Meet(coach.GetFootPos());
        }
        return side == 0 ? default : right * (side * Pace * Time.Step);

        void Meet(Vector3 man)
        {
            var to = man - at;
            float along = Vector3.Dot(to, way), across = Vector3.Dot(to, right);
            if (along > 0 && along < nearest && MathF.Abs(across) < Room) (nearest, side) = (along, across > 0 ? -1 : 1);
        }
    }
}
