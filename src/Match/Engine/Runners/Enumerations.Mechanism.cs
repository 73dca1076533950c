/*
 * Selects which check OUpdate runs once the decision time has passed: BallDistTime the expected
 * outcome, CatchTime the catch itself.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public enum RunnerDecisionType { none = 0, HitTime = 1, BallDistTime = 2, CatchTime = 3 }
