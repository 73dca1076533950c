using System.Numerics;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>Shows somebody who rounds a base while a batted ball rolls on and nobody will have it for a while. Once in a play, and then the ball again.</summary>
sealed class RoundingCamera(GameManager match) : FieldCamera(match)
{
    /// <summary>Seconds before he is at the base that he rounds, and for which the ball is seen again before somebody has it.</summary>
    const float BeforeBase = 0.6f, BeforeCatch = 0.45f;
    /// <summary>Metres from the lower to the upper edge round him, and by which the picture goes before him who runs.</summary>
    const float AroundRunner = 7.5f, Lead = 3.5f;

    RunnerAI? runner;
    /// <summary>From where the ball was followed, while he is seen.</summary>
    Vector3? before;

    public override void Setup(SceneObject? target)
    {
        base.Setup(target);
        (runner, before) = (null, null);
    }

    /// <summary>He is seen now, or should be.</summary>
    public bool IsDue
    {
        get
        {
            bool isOver = runner != null && before == null;
            if (isOver || !match.isWatched || Engine.DEFENSE_MANAGER is not { HIT_CATCH_MANAGER: { SetupDone: true, PlayDone: false, Time: var caught }, CurTime: var now }) return false;
            float left = caught - BeforeCatch - now;
            return before != null ? left > 0
                : left > ThrowCamera.LeastShot && view.curCamTime > ThrowCamera.LeastShot && now > match.ballMgr.ballPhysics?.GetImpactTime(0) && Rounding != null;
        }
    }

    /// <summary>The foremost who is about to round a base.</summary>
    static RunnerAI? Rounding
    {
        get
        {
            for (int i = 3; i >= 0; i--)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false, isBaseReach: false } runner && runner.reserveBase > runner.targetBase
                    && runner.stateExitTime - runner.curTime < BeforeBase) return runner;
            return null;
        }
    }

    public override void UpdateTrace()
    {
        if (before == null)
        {
            (runner, before) = (Rounding!, view.CurrentCameraPos());
            view.MoveCamera(runner.targetBase == MBaseType.Base3 ? ThrowCamera.behindPlate : ThrowCamera.besideThird);
            Cut(Scene(runner));
        }
        else Steer(Scene(runner!));
    }

    static (Vector3, float) Scene(RunnerAI runner)
    {
        var man = runner.GetFootStepPos() with { Y = 1 };
        var way = (Utility.GetBasePos(runner.targetBase) - man) with { Y = 0 };
        return (man + way * (Lead / MathF.Max(way.Length(), Lead)), LensFor(AroundRunner, man));
    }

    /// <summary>Goes back to where the ball was followed from. Says whether it has been away.</summary>
    public bool End()
    {
        if (before is not { } stand) return false;
        view.MoveCamera(stand);
        before = null;
        return true;
    }
}
