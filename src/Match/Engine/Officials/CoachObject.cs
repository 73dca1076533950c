using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class CoachObject
{
    public CoachObject(ActorObject actorObject) { }
    public void Initialize(int uniformTID, E_PLAYER_POSITION role) { }
    public void Reset() { }
    public void RepositionFootStep(bool force) { }
    public void RefreshShadow(E_PLAYER_POSITION role) { }
    public void SetLookAt(Vector3 point) { }
    public void SetPosition(Vector3 point) { }
    public Vector3 GetForward() => default!;
    public Vector3 GetPosition() => default!;
    public Vector3 GetFootStepPos() => default!;
    public void RecordObjectTransform(out Vector3 recordPos, out Quaternion recordQuat) { recordPos = default!; recordQuat = default!; }
    public void SetRecordedTransform(Vector3 recordPos, Quaternion recordQuat) { }
}
