using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class CoachManager
{
    public bool isAwayTurn { get; private set; }
    public float CurTime { get; private set; }
    public void Initialize() { }
    public OffenseCoach? GetCoach(E_PLAYER_POSITION role, bool isForce = false, bool isAway = false) => default!;
    public OffenseCoach? GetCoach(MBaseType Base) => default!;
    public void Reset() { }
    public void Update() { }
    public void OnRecord() { }
    public void OnRewind() { }
    public void Pause() { }
    public void UnPause() { }
    public void SetActiveCoach(bool flag) { }
    public void OnClearCoach() { }
    public void OnCreateCoach(bool isAway, int uniformTID) { }
    public void OnBatterHit() { }
    public void OnLoseBall(MBaseType Base) { }
    public void OnFlyBallCatch(bool isSuccess) { }
    public void OnStartDefense(MBaseType Base) { }
    public void OnRunnerSafe(int param) { }
    public void OnSafeReach(int param) { }
    public void OnRunnerOut(int param) { }
    public void OnRunnerReturn(RunDirection runState) { }
    public void OnRunnerLead() { }
    public void OnBatterReady() { }
    public void OnPitchEnd() { }
    public void OnHold(MBaseType Base) { }
    public void OnNotOut() { }
    public void OnTurnEnd() { }
    public void OnInningEnd() { }
}
