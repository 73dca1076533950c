/*
 * Takes the runner and defender events of a play as static calls, one method for each kind of
 * event. The bodies are empty, so a call returns at once and keeps nothing of its argument.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class MPlaySetter
{
    public static void OnRunnerBaseReach(EventRunnerBaseReach info) { }
    public static void OnRunnerChangeState(RunnerStateEvent info, byte kind) { }
    public static void OnRunnerMoveEvent(RunnerMoveEvent info) { }
    public static void OnRunnerMotionEvent(RunnerMotionEvent info) { }
    public static void OnDefenderRunToBase(EventDefenderRunToBase info) { }
    public static void OnDefenderThrow(EventDefenderThrow info) { }
    public static void OnDefenderTag(EventDefenderTag info) { }
    public static void OnDefenderFormationBehaviour(EventFormationBehav info) { }
}
