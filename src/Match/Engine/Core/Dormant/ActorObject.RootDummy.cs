using System.Numerics;

namespace Ballclub;

public sealed partial class ActorObject
{
    /// <summary>Like <see cref="RepositionFootStep"/>, for a motion that has moved the whole skeleton, even up or down.</summary>
    public void RepositionRootDummy()
    {
        if (rootDummy == null) return;
        SetPosition(rootDummy.Position);
        rootDummy.LocalPosition = Vector3.Zero;
    }

    public bool isValid => gameObject != null;
    public static SceneObject? FindChild(SceneObject target, string name) => target.At(name) ?? target.Find(name);
}
