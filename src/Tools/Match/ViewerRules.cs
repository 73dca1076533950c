using System.Numerics;
using Ballclub.Match;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tools;

/// <summary>What somebody who watches a play wants to see, and didn't: who is put out or safe by a throw.</summary>
sealed class ViewerRules(Action<string> say)
{
    /// <summary>The part of the picture's height below which a man is a dot.</summary>
    const float Dot = 0.06f;
    /// <summary>Seconds by which ball and runner come to a base together.</summary>
    const float Together = 0.9f;

    bool isTaken;

    /// <summary>After each tick.</summary>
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

    /// <summary>The part of the picture's height that a man takes who is in it from head to foot.</summary>
    public static float HeightOf(Vector3 feet)
    {
        const float tall = 1.85f;
        var (view, head) = (GameCamera.Inst, feet + tall * Vector3.UnitY);
        return view.IsInPicture(feet) && view.IsInPicture(head) ? tall / Vector3.Distance(feet, view.CurrentCameraPos()) / (2 * MathF.Tan(float.DegreesToRadians(view.camera!.fieldOfView) / 2)) : 0;
    }
}
