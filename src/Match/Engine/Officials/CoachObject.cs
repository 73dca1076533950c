/*
 * Wraps the actor that serves as a coach's body: it builds and dresses the model, and gives access
 * to where he stands and looks. Initialize creates the biped and the parts before it dresses them.
 * RecordObjectTransform and SetRecordedTransform form a pair that takes and restores his place and
 * rotation.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>A coach's body and clothes.</summary>
public sealed class CoachObject(ActorObject actorObject)
{
    readonly PlayerObject.Model model = new();

    public void Initialize(int uniformTID, E_PLAYER_POSITION role)
    {
        var go = actorObject.gameObject;
        model.CreateBiped(go, 0, 0);
        model.CreateParts();
        model.parts?.Initialize(role, go, uniformTID);
        model.parts?.SwitchPartsRole(role, actorObject.isLeftHand);
    }

    public void Reset() => SetLookAt(Vector3.Zero);
    public void SetLookAt(Vector3 point) => Utility.SetLookAt(actorObject, point);
    public void SetPosition(Vector3 point) => actorObject.SetPosition(point);
    /// <summary>
    /// Forward is the body's own Z axis turned by its rotation; without a game object the unturned
    /// axis is returned.
    /// </summary>
    public Vector3 GetForward() => actorObject.gameObject is { } go ? Vector3.Transform(Vector3.UnitZ, go.Rotation) : Vector3.UnitZ;
    public Vector3 GetPosition() => actorObject.GetPosition();
    public Vector3 GetFootStepPos() => actorObject.GetPlayerPos_YZero();

    public void RecordObjectTransform(out Vector3 recordPos, out Quaternion recordQuat) =>
        (recordPos, recordQuat) = (GetFootStepPos(), actorObject.gameObject?.Rotation ?? Quaternion.Identity);

    public void SetRecordedTransform(Vector3 recordPos, Quaternion recordQuat)
    {
        SetPosition(recordPos);
        actorObject.SetRotation(recordQuat);
    }
}
