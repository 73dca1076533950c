using System.Numerics;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>Looks where runner and glove meet: at the base to which the ball is thrown, else at the ground below the ball. After one that gets away there it turns, and stays with it.</summary>
public sealed class StealDefenseCamera(GameManager match) : ACamera(match)
{
    /// <summary>
    /// The part of the runner's way between the middle of the picture and the base: while he comes it is half-way to him, but no farther than the
    /// second. With the first he slides there, and the umpire stands.
    /// </summary>
    const float Slide = 0.08f, Farthest = 0.2f;
    /// <summary>The part of the way to the lost ball that it turns in a second.</summary>
    const float Turn = 2.5f;
    /// <summary>Metres from the lower to the upper edge: while he comes, and when he slides to second base, whose umpire stands on his side of it.</summary>
    const float High = 6.6f, Near = 5;

    Vector3 aim;
    float high;

    public override void Setup(SceneObject? target)
    {
        high = High;
        if (target != null) Look(target.Position);
    }

    public override void UpdateTrace()
    {
        var place = view.TargetPos;
        if (IsBallSought) place = Vector3.Lerp(aim, place, Turn * Platform.Flow.Time.Step);
        else if (Engine.DEFENSE_MANAGER.THROW_MANAGER is { SetupDone: true, Info.TargetBase: >= MBaseType.Base2 and <= MBaseType.BaseH and var goal })
        {
            float before = Math.Clamp(WayLeft(goal) / 2, Slide, Farthest);
            place = Vector3.Lerp(Utility.GetBasePos(goal), Utility.GetBasePos(goal - 1), before);
            if (goal == MBaseType.Base2) high = Platform.Base.Maths.Lerp(Near, High, (before - Slide) / (Farthest - Slide));
        }
        Look(place);
    }

    /// <summary>The ball has got away, and the umpire beside the base has been seen to call the thief safe.</summary>
    static bool IsBallSought
    {
        get
        {
            const float called = 1.1f;
            var defense = Engine.DEFENSE_MANAGER;
            return ComingThrow.IsMissed && defense.CurTime - defense.THROW_CATCH_MANAGER.Info.ActionTime > called;
        }
    }

    /// <summary>The part of his way that the thief still has before him.</summary>
    static float WayLeft(MBaseType goal) => AIFunc.GetBaseAheadRunner(goal, false) is { } thief
        ? Vector3.Distance(thief.GetFootStepPos(), Utility.GetBasePos(goal)) / Vector3.Distance(Utility.GetBasePos(goal - 1), Utility.GetBasePos(goal)) : 0;

    void Look(Vector3 place)
    {
        view.SetLookAt(aim = place with { Y = defaultTargetY });
        view.camera!.fieldOfView = LensFor(high, aim);
    }
}
