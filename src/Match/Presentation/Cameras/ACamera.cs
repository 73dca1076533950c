using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Match;

public abstract partial class ACamera
{
    public const float defaultTargetY = 0.9f;
    public virtual void Setup(SceneObject? target) { }
    public virtual void UpdateFOV() { }
    public virtual void UpdateTrace() { }
    public virtual void UpdateMoveCamera() { }
}
