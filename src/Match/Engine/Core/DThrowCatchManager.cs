/*
 * Keeps the state of the receiving side of a throw, next to DThrowManager, which has the throwing
 * side. DefenseManager reads Info after the catch to decide what may follow.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DThrowCatchManager
{
    public DThrowCatchManager(DefenseManager cm) { }
    /// <summary>
    /// After a throw, the user's next base button counts as free only when the throw is done and
    /// both of these flags are true.
    /// </summary>
    public bool SetupDone, PlayDone;
    public Vector3 BallDir;
    public DThrowCatchInfo Info { get; private set; } = new();
    public float Time { get; private set; }
    public DPlayer? Player { get; private set; }
    public MBaseType Base { get; private set; } = default!;
    public BallAttachType AttachType { get; private set; }
    public void Reset() { }
    public void Setup(DBaseDefenseTimeInfo info, float curTime, bool bOnBaseCatch, bool bThrowWide, bool bToEndMotion, bool bTossCatch, HOME_BASE_TAG_TYPE bangbangPlayType, RunnerAI? bangbangPlayRunner) { }
    public void SelectMotion() { }
    public void SetupMotion() { }
    public void Setup_Rounding(DPlayer receiver, DPlayer thrower, float throwStartTime) { }
    /// <summary>
    /// Takes the same packet type as DThrowManager.Setup_By_Network, so one event can describe both
    /// ends of a throw.
    /// </summary>
    public void Setup_By_Network(EventDefenderThrow packet) { }
}
