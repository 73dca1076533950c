/*
 * Carries a fielder's run to a base as plain numbers, with ground coordinates and no height.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public partial struct EventDefenderRunToBase
{
    public int playerRole, TargetBase;
    public float fStartTime, fEndTime, fStartPosX, fStartPosZ, fEndPosX, fEndPosZ;
    public int MoveType;
}
