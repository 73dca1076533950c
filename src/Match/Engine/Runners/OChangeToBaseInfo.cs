using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public readonly partial record struct OChangeToBaseInfo(E_PLAYER_POSITION runnerRole, Vector3 runnerPos, byte runState, byte targetBase, byte pathStartBase, float eventTime, float endTime)
{
}
