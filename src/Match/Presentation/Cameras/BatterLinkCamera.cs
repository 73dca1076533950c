/*
 * Setup hands the target to the view; each UpdateTrace then places the camera from the view's
 * TargetPos, or leaves it alone while the batter has no neck to measure from.
 */
using System.Numerics;

namespace Ballclub.Match;

/// <summary>Stays behind the batter, on the line from its target through him.</summary>
public sealed class BatterLinkCamera(GameManager match) : ACamera(match)
{
    const float Behind = 5, Height = 1.5f, Time = 0.1f;

    public override void Setup(SceneObject? target) => view.SetSmoothLookAt(target);

    public override void UpdateTrace()
    {
        if (Engine.GetActor(E_PLAYER_POSITION.ePP_BATTER)?.model?.neck is not { } batter) return;
        var neck = batter.Position;
        var on = neck + Vector3.Normalize(neck - view.TargetPos) * Behind;
        // The fixed height replaces the line's own, so a high target can't push the camera down.
        view.camMove.Set(on with { Y = Height }, 0, Time);
    }
}
