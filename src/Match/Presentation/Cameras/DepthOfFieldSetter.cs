using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class DepthOfFieldSetter : Component, ILate
{
    public Camera? cam { get; private set; }
    public CameraData.DOF? data { get; private set; }
    public SceneObject? target { get; private set; }
    public static DepthOfFieldSetter? Setup(Camera? cam, SceneObject? group) => default!;
    public void Apply(CameraData? row, SceneObject? target) { }
    public void Adjust() { }
    public bool CheckActive() => default!;
    public float GetFocusDistance() => default!;
    public void Late() { }
}
