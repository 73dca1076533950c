using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public readonly partial record struct ORunnerMoveInfo(E_PLAYER_POSITION runnerRole, RMoveType moveType, MBaseType targetBase, float startTime, float endTime, Vector3 endPos, bool isLookAt)
{
}
