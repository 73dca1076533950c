using Ballclub.Platform.Content;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// Copies of what people wear. The worn part stays where it is and is only hidden, so that it is back on its head as soon
/// as the copies are cleared away.
/// </summary>
public static class LooseParts
{
    /// <summary>A thing of these shapes in its owner's colours, where he has it; null when there is no template for it.</summary>
    public static MovingPartsObject? Take(SceneObject owner, params ReadOnlySpan<string> shapes)
    {
        if (Library.Main.Build("Models/Model/HelmBouncePrefab") is not { } copy) return null;
        copy.Wake();
        Instance.ADDITIONAL_OBJECT_MANAGER.AddToList(copy);
        copy.Layer = owner.Layer;
        if (owner.Find("Bip001 Head") is { } head) (copy.Position, copy.Rotation) = (head.Position, head.Rotation);
        if (copy.GetBelow<Looks>() is { } looks)
        {
            if (owner.Get<Looks>() is { } own) looks.Look = own.Look;
            foreach (var shape in shapes) looks.Wear(shape);
        }
        return copy.Get<MovingPartsObject>();
    }
}
