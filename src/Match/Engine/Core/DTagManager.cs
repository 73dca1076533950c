/*
 * Keeps the state of one tag play: its DTagInfo, the fielder, the runner, the base and two
 * progress flags. It can be set up from a time estimate or from separate network values.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DTagManager
{
    public DTagManager(DefenseManager cm) { }
    public bool SetupDone, PlayDone;
    public DTagInfo Info { get; private set; } = new();
    public float Time { get; private set; }
    public DPlayer? Player { get; private set; }
    public MBaseType Base { get; private set; } = default!;
    public RunnerAI? TargetRunner { get; private set; }
    public void Reset() { }
    public bool Setup(DBaseDefenseTimeInfo? info, float curTime) => default!;
    public void SetDetail(bool fromThrowCatch, float height) { }
    public bool Update(float curTime) => default!;
    /// <summary>
    /// The runner is given by position and the motion as a number, so no RunnerAI or estimate is
    /// needed here.
    /// </summary>
    public void Setup_By_Network(DPlayer? player, MBaseType Base, E_PLAYER_POSITION targetRunner, float startTime, float endTime, int motionParameter) { }
}
