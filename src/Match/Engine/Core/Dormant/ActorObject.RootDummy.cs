using System.Numerics;

namespace Ballclub;

public sealed partial class ActorObject
{
    /// <summary>As <see cref="RepositionFootStep"/>, for a motion that has carried away the whole skeleton, also up or down.</summary>
    public void RepositionRootDummy()
    {
        if (rootDummy == null) return;
        SetPosition(rootDummy.Position);
        rootDummy.LocalPosition = Vector3.Zero;
    }
}
