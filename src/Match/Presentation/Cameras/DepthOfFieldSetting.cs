/*
 * Holds focus settings as a component: its authored Value has the same fields that
 * DepthOfFieldSetter reads from CameraData.DOF, namely focus type, position, distance, aperture
 * and focal length, and a switch besides.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class DepthOfFieldSetting : Component, ILate
{
    [Authored] public DepthOfFieldSetting.Value value = default!;
    public void SetDOF(bool force) { }
    public void Adjust(bool setDof) { }
    public void Import(CameraData.DOF? dof) { }
    public void Export(out CameraData.DOF? dof) { dof = default!; }
    public void Late() { }
    public sealed partial class Value
    {
        public bool active;
        public CameraData.DOF.FocusType focusType = default!;
        public Vector3 focusPosition;
        public float focusDistance, aperture, focalLength;
    }
}
