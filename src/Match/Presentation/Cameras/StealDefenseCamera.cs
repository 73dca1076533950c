using System.Numerics;

namespace Ballclub.Match;

/// <summary>Used for a steal: looks at the ground below the ball, where the runner and the glove meet.</summary>
public sealed class StealDefenseCamera(GameManager match) : ACamera(match)
{
    public override void Setup(SceneObject? target)
    {
        if (target != null) Look(target.Position);
    }

    public override void UpdateTrace() => Look(view.TargetPos);

    static void Look(Vector3 place) => view.SetLookAt(place with { Y = defaultTargetY });
}
