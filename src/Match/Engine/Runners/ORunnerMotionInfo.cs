using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public readonly partial record struct ORunnerMotionInfo(E_PLAYER_POSITION runnerRole, RMotionType motionType, float playTime, int param1, int param2)
{
}
