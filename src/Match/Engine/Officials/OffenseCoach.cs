using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class OffenseCoach
{
    public OffenseCoach(SceneObject go, E_PLAYER_POSITION role, int uniformTID) { }
    public E_PLAYER_POSITION coachPosition { get; private set; } = default!;
    public MBaseType manageMBase { get; private set; } = default!;
    public CoachBehaviour curbehaviour { get; private set; }
    public void Initialize() { }
    public void Reset(bool onRunner) { }
    public void Update(float t) { }
    public float SetCoachBehaviour(CoachBehaviourInfo? info) => default!;
    public void ReserveBehaviour(CoachBehaviourInfo info) { }
    public void SetWaitPosition() { }
    public Vector3 GetPosition() => default!;
    public Vector3 GetFootPos() => default!;
    public void SetActive(bool flag) { }
    public void RefreshShadow() { }
    public void Pause() { }
    public void UnPause() { }
    public void RewindRecord() { }
    public void OnRewind(float hitTime) { }
}
