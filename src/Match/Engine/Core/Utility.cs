using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Casts;

namespace Ballclub.Vell.Mechanism;

/// <summary>Whether and how a foul fly can be caught at the fence.</summary>
public enum Foul_Fence_Catch_Level { None, NearFence, OverFence_1, OverFence_2 }

/// <summary>
/// The field: where bases, people and walls are. Home plate is the origin, +z leads over the mound to second base,
/// +x to first base; metres.
/// </summary>
public static partial class Utility
{
    public static readonly Vector3 MoundPos = new(0, 0, DDefine.Mound_Dist);

    /// <summary>A point in centre field, near the ground. From here, a ray hits every wall of the ballpark from the inside.</summary>
    static readonly Vector3 CentreField = new(0, 0.2f, 65);

    static readonly Vector3 FirstDugOut = new(22, 0.3f, -3), ThirdDugOut = new(-22, 0.3f, -3);

    // --- Places at a base. Home has several numbers; an unknown base is home too.

    public static Vector3 GetBasePos(MBaseType basetype) => basetype switch
    {
        MBaseType.Base1 => new(19.1f, 0, 19.4f),
        MBaseType.Base2 => new(0, 0, 38.5f),
        MBaseType.Base3 => new(-19.1f, 0, 19.4f),
        _ => Vector3.Zero,
    };

    /// <summary>Where a fielder stands who covers a base while no play is expected there.</summary>
    public static Vector3 GetBaseNearPos(MBaseType basetype) => basetype switch
    {
        MBaseType.Base1 => new(18, 0, 20),
        MBaseType.Base2 => new(0, 0, 37),
        MBaseType.Base3 => new(-18, 0, 20),
        MBaseType.None or MBaseType.BaseH => new(0, 0, 1.5f),
        _ => Vector3.Zero,
    };

    /// <summary>Where a fielder goes to leave the base free.</summary>
    public static Vector3 GetBaseClearPos(MBaseType basetype) => basetype switch
    {
        MBaseType.Base1 => new(16, 0, 20),
        MBaseType.Base2 => new(0, 0, 36),
        MBaseType.Base3 => new(-16, 0, 20),
        MBaseType.None or MBaseType.BaseH => new(0, 0, 2),
        _ => Vector3.Zero,
    };

    /// <summary>Where a wide throw ends.</summary>
    public static Vector3 GetBaseThrowWidePos(MBaseType basetype) => basetype switch
    {
        MBaseType.Base1 => new(23, 0, 20),
        MBaseType.Base2 => new(-3, 0, 40),
        MBaseType.Base3 => new(-23, 0, 20),
        MBaseType.None or MBaseType.BaseH => new(2, 0, -3),
        _ => Vector3.Zero,
    };

    public static Vector3 GetBaseBackupPos(MBaseType basetype) => basetype switch
    {
        MBaseType.Base1 => new(22, 0, 12),
        MBaseType.BaseH => new(3, 0, -5),
        _ => GetBasePos(basetype),
    };

    public static bool Is1BDugOut(bool isHomeTeam) => isHomeTeam == Engine.INFO_CONTAINER.isHomeDugOut1B;
    public static Vector3 GetDugOutPos(bool isHomeTeam) => Is1BDugOut(isHomeTeam) ? FirstDugOut : ThirdDugOut;

    /// <summary>Where someone stands before the pitch.</summary>
    public static Vector3 GetDefaultPosition(E_PLAYER_POSITION role, bool bLeft) => role switch
    {
        >= E_PLAYER_POSITION.ePP_P and <= E_PLAYER_POSITION.ePP_RF => GetFormationPosition(role),
        E_PLAYER_POSITION.ePP_BATTER => new(bLeft ? 0.75f : -0.75f, 0, 0),
        E_PLAYER_POSITION.ePP_RUNNER_1B => GetBasePos(MBaseType.Base1),
        E_PLAYER_POSITION.ePP_RUNNER_2B => GetBasePos(MBaseType.Base2),
        E_PLAYER_POSITION.ePP_RUNNER_3B => GetBasePos(MBaseType.Base3),
        E_PLAYER_POSITION.ePP_JUDGE_H => new(0, 0, -2.6f),
        E_PLAYER_POSITION.ePP_JUDGE_1B => new(23.5f, 0, 20.5f),
        E_PLAYER_POSITION.ePP_JUDGE_2B => new(6, 0, 42),
        E_PLAYER_POSITION.ePP_JUDGE_3B => new(-23.5f, 0, 20.5f),
        E_PLAYER_POSITION.ePP_COACH_1B => new(21, 0, 16),
        E_PLAYER_POSITION.ePP_COACH_3B => new(-21, 0, 16),
        _ => Vector3.Zero,
    };

    /// <summary>The usual place of a fielder in this stadium; home plate if the stadium has no default formation.</summary>
    static Vector3 GetFormationPosition(E_PLAYER_POSITION role)
    {
        int group = (int)AIDefenseConstTBL.GetData(AIDefenseConstantsType.Default_Formation_ID);
        if (DefenseFormationTBL.GetFormationData_ByGroupTID(Engine.INFO_CONTAINER.stadiumTID, group) is not { } formation) return Vector3.Zero;
        var position = formation.position[role - E_PLAYER_POSITION.ePP_P];
        return role == E_PLAYER_POSITION.ePP_P ? position with { Y = DDefine.Mound_Height } : position;
    }

    // --- Roles

    public static bool IsInFielder(E_PLAYER_POSITION role) => role is >= E_PLAYER_POSITION.ePP_P and <= E_PLAYER_POSITION.ePP_SS;
    public static bool IsOutFielder(E_PLAYER_POSITION role) => role is >= E_PLAYER_POSITION.ePP_LF and <= E_PLAYER_POSITION.ePP_RF;
    public static bool IsDefender(E_PLAYER_POSITION role) => role is >= E_PLAYER_POSITION.ePP_P and <= E_PLAYER_POSITION.ePP_RF;
    public static bool IsRunner(E_PLAYER_POSITION role) => role is >= E_PLAYER_POSITION.ePP_RUNNER_1B and <= E_PLAYER_POSITION.ePP_RUNNER_3B;

    // --- Ways

    /// <summary>Where a value lies between two others, 0 to 1.</summary>
    public static float Ratio(float min, float max, float value) => Math.Clamp((value - min) / (max - min), 0, 1);

    public static float CalcDistance_ReachTime(Vector3 start, Vector3 end, float speed) => Vector3.Distance(start, end) / speed;
    public static Vector3 GetAwayPosition(Vector3 start, Vector3 target, float distance) => start + (target - start).Unit() * distance;

    /// <summary>The point on the ground that lies a distance beyond the end of a way.</summary>
    public static Vector3 ExtendVector(Vector3 from, Vector3 to, float fExtendDist) =>
        to with { Y = 0 } + ((to - from) with { Y = 0 }).Unit() * fExtendDist;

    public static Vector3 GetLeadPathPos(MBaseType startBase, float dist) => GetAwayPosition(GetBasePos(startBase), GetBasePos(startBase + 1), dist);

    /// <summary>The point of a ball's line that is nearest to someone.</summary>
    public static Vector3 GetLineCrossPoint(Vector3 p, Vector3 ballStart, Vector3 ballEnd)
    {
        var way = ((ballEnd - ballStart) with { Y = 0 }).Unit();
        return ballStart with { Y = 0 } + way * Vector3.Dot((p - ballStart) with { Y = 0 }, way);
    }

    /// <summary>Chance in percent. 0 is never, 100 always.</summary>
    public static bool CheckRandomPer100(float fValue) => fValue != 0 && Chance.Match.Range(0f, 100f) <= fValue;

    // --- Floor and fences. Only walls, fences and stands count; the playing floor is no obstacle.

    static readonly int Walls = CalculateUtility.MakeLayer(GameObjectLayer.VisCollision);

    /// <summary>
    /// Whether a point lies on the playing field. If not, <paramref name="collisionPos"/> is where the wall in front of it stands.
    /// </summary>
    public static bool IsFloor(Vector3 start, Vector3 pos, out Vector3 collisionPos)
    {
        collisionPos = Vector3.Zero;
        if (Surfaces.Current.Ray(start, pos with { Y = 0.2f }, Walls, out var wall))
        {
            collisionPos = wall.Point with { Y = 0 };
            return false;
        }
        // The ray may pass below a wall that is open at the bottom. Then a ray from above finds the stands behind it.
        var above = pos with { Y = 10 };
        return !Surfaces.Current.Ray(above, -Vector3.UnitY, Vector3.Distance(start, pos with { Y = -10 }), Walls, out _);
    }

    public static bool IsFloor(Vector3 pos, out Vector3 collisionPos) => IsFloor(CentreField, pos, out collisionPos);
    public static bool IsFloor(Vector3 pos) => IsFloor(pos, out _);

    /// <summary>Like <see cref="IsFloor(Vector3)"/>, for somebody who needs some room.</summary>
    public static bool IsFloor_Sphere(Vector3 pos)
    {
        var above = pos with { Y = 10 };
        float depth = Vector3.Distance(CentreField, pos with { Y = -10 });
        return !Surfaces.Current.Sphere(CentreField, pos with { Y = 0.2f }, 1, Walls, out _) &&
            !Surfaces.Current.Sphere(above, above - Vector3.UnitY * depth, 0.5f, Walls, out _);
    }

    /// <summary>Whether a player would leave the field if he went half a metre further in this direction.</summary>
    public static bool Move_PlayerPos_Check_Outside(Vector3 beforePos, Vector3 pos) =>
        !IsFloor(ExtendVector(beforePos, pos, DDefine.Out_Side_Check_Range));

    /// <summary>
    /// Whether a foul fly that comes down there can be caught, and from where: on the field, or over a fence that is
    /// low enough and near.
    /// </summary>
    public static bool Is_FoulFenceCatch_Available_Pos(Vector3 pos, out Vector3 catchPos, out Foul_Fence_Catch_Level level)
    {
        catchPos = pos;
        level = Foul_Fence_Catch_Level.None;
        if (IsFloor(pos))
        {
            level = Foul_Fence_Catch_Level.NearFence;
            return true;
        }
        var mound = MoundPos with { Y = 0.5f };
        var target = pos with { Y = 0.5f };
        if (!Surfaces.Current.Ray(mound, target, Walls, out var fence)) return false;
        catchPos = fence.Point with { Y = 0 };

        var (from, to) = (mound with { Y = DDefine.Fence_Foul_Catch_Max_Fence_Height }, fence.Point with { Y = DDefine.Fence_Foul_Catch_Max_Fence_Height });
        if (Surfaces.Current.Ray(from, GetAwayPosition(from, to, Vector3.Distance(from, to) + 0.5f), Walls, out _)) return false;
        float beyond = Vector3.Distance(fence.Point, target);
        if (beyond >= DDefine.Fence_Foul_Catch_Level3_Dist) return false;
        level = beyond < DDefine.Fence_Foul_Catch_Level2_Dist ? Foul_Fence_Catch_Level.OverFence_1 : Foul_Fence_Catch_Level.OverFence_2;
        return true;
    }
}
