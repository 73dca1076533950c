using System.Numerics;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>
/// Makes copies of caps, helmets and bats that somebody takes off or drops. The original stays where it is and is only hidden, so
/// it is back in its place as soon as the copies are removed.
/// </summary>
public static class LooseParts
{
    /// <summary>A copy with these shapes, in its owner's colours and at the same place; null if there is no template for it.</summary>
    public static MovingPartsObject? Take(SceneObject owner, params ReadOnlySpan<string> shapes)
    {
        if (Engine.ADDITIONAL_OBJECT_MANAGER.Take() is not { } copy) return null;
        copy.Layer = owner.Layer;
        bool isBat = shapes[0] == "bat";
        if (owner.Find(isBat ? "Bip001 Prop1" : "Bip001 Head") is { } bone) (copy.Position, copy.Rotation) = (bone.Position, bone.Rotation);
        var part = copy.Get<MovingPartsObject>();
        if (part == null || copy.GetBelow<Looks>() is not { } looks) return part;
        looks.pivot = isBat ? "bat" : "head";
        if (owner.Get<Looks>() is { } own) looks.Look = own.Look;
        for (int i = 0; i < looks.Object.Children.Count; i++)
        {
            var shape = looks.Object.Children[i];
            shape.Active = shapes.Contains(shape.Name);
            if (shape.Name != shapes[0]) continue;
            (looks.Object.LocalPosition, part.Lying) = (-shape.LocalPosition, shape.LocalRotation);
            copy.Position += Vector3.Transform(shape.LocalPosition, copy.Rotation);
        }
        return part;
    }
}
