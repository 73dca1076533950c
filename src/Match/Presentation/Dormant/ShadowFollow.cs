using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Keeps a shadow on the ground below a moving object.</summary>
[Authored("stays on the ground under another object")]
public sealed class ShadowFollow : Component, IFrame
{
    /// <summary>Slightly above the grass. At the same height the two would flicker.</summary>
    const float Height = 0.005f;

    [Authored("whom it follows")] public SceneObject? TargetTransform;

    public void Frame()
    {
        if (TargetTransform is { IsAlive: true } target) Object.Position = target.Position with { Y = Height };
    }
}
