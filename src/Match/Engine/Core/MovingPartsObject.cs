/*
 * Keeps what a part needs to hang on a scene object and come off with momentum: its anchor, state,
 * bounce counts and authored values. The methods have empty bodies, so calling them changes none
 * of these.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class MovingPartsObject : Component
{
    public SceneObject? AttachTo { get; private set; }
    [Authored] public SceneObject? TargetObject;
    /// <summary>
    /// Null until assigned, so check it before reading.
    /// </summary>
    public PartsObjectState? State { get; private set; }
    public int BounceCount = 1;
    [Authored] public float MomentumZ, MomentumY;
    [Authored] public int TotalBoundCount = 4;
    public void SetAttachTo(SceneObject anchor, float timeToDetach, float momentumZ, float momentumY) { }
    public void SetState(MovingPartsState state) { }
    public void SetBoundCount(int count) { }
    public void Detach() { }
    public void DirectDetach(float x, float y, float z, float momentumX, float momentumY, float momentumZ) { }
    public void NextState() { }
}
