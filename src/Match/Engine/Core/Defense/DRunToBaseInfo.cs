using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>A fielder's run to a base with the ball. Times are seconds on the defense clock, -1 when there is none.</summary>
public sealed class DRunToBaseInfo
{
    public float StartTime = -1, Time = -1;
    public DPlayer? Player;
    public Vector3 Start_Pos, End_Pos;
    public MBaseType Base;
    /// <summary>1 if he runs there to tag a runner.</summary>
    public int MoveType;

    public void Init() => (StartTime, Time, Player, Start_Pos, End_Pos, Base, MoveType) = (-1, -1, null, Vector3.Zero, Vector3.Zero, MBaseType.None, 0);
}
