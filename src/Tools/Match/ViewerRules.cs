using System.Numerics;
using Ballclub.Match;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tools;

/// <summary>Reports when the camera didn't show a viewer the decisive moment of a play: whether a throw puts a runner out.</summary>
sealed class ViewerRules(Action<string> say)
{
    /// <summary>A person whose height in the picture is less than this fraction of it is only a dot.</summary>
    const float Dot = 0.06f;
    /// <summary>Ball and runner arrive at a base together if the difference is less than this, in seconds.</summary>
    const float Together = 0.9f;

    bool isTaken;

    /// <summary>Called after each tick.</summary>
    public void Look(GameManager match)
    {
        var receive = Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER;
        bool wasTaken = isTaken;
        isTaken = match.GetGameState() == GameStateType.Control && match.gameInfo is { isHit: true, hitResult: not HitResult.Homerun, outCount: < 3 }
            && receive is { SetupDone: true, PlayDone: true, Base: >= MBaseType.Base1 and <= MBaseType.BaseH };
        if (!isTaken || wasTaken || receive.Player is not { } taker) return;
        for (int i = 0; i < 4; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } runner && runner.targetBase == receive.Base && Math.Abs(runner.TimeLeft) < Together
                && MathF.Min(HeightOf(runner.GetFootStepPos()), HeightOf(taker.FootStepPos)) < Dot) say($"nobody saw the play at {receive.Base}");
    }

    /// <summary>The height of a person as a fraction of the picture's height. 0 if he isn't completely in the picture.</summary>
    public static float HeightOf(Vector3 feet)
    {
        const float tall = 1.85f;
        var (view, head) = (GameCamera.Inst, feet + tall * Vector3.UnitY);
        return view.IsInPicture(feet) && view.IsInPicture(head) ? tall / Vector3.Distance(feet, view.CurrentCameraPos()) / (2 * MathF.Tan(float.DegreesToRadians(view.camera!.fieldOfView) / 2)) : 0;
    }
}
