/*
 * Carries the data of one run to a base as plain fields that any holder of the object can change.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DRunToBaseInfo
{
    public float StartTime, Time;
    public DPlayer? Player;
    public Vector3 Start_Pos, End_Pos;
    public MBaseType Base = default!;
    public int MoveType;
    public void Init() { }
}
