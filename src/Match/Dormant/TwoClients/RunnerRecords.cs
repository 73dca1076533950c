using System.Numerics;

namespace Ballclub.Vell.Mechanism;

// What a runner reports to the other client.

public readonly record struct ORunnerStateInfo(E_PLAYER_POSITION runnerRole, RunnerState runnerState, RunDirection runDirection, float enterTime, float exitTime);

public readonly record struct ORunnerMoveInfo(
    E_PLAYER_POSITION runnerRole, RMoveType moveType, MBaseType targetBase, float startTime, float endTime, Vector3 endPos, bool isLookAt);

public readonly record struct ORunnerMotionInfo(E_PLAYER_POSITION runnerRole, RMotionType motionType, float playTime, int param1, int param2);

/// <summary>The form in which the three records above are sent.</summary>
public readonly record struct OChangeToBaseInfo(
    E_PLAYER_POSITION runnerRole, Vector3 runnerPos, byte runState, byte targetBase, byte pathStartBase, float eventTime, float endTime);
