using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Flow;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tools;

/// <summary>What somebody who watches a play wants to see, and didn't: who comes home or takes an extra base, and who is put out or safe by a throw.</summary>
sealed class ViewerRules(Action<string> say)
{
    /// <summary>Seconds for which he is seen before he is there, and the part of the picture's height below which he is a dot.</summary>
    const float Before = 0.4f, Dot = 0.06f;
    /// <summary>Seconds by which ball and runner come to a base together.</summary>
    const float Together = 0.9f;
    /// <summary>Seconds for which who has just picked up a batted ball is seen at least.</summary>
    const float PickedUp = 0.7f;

    readonly float[] seen = new float[4];
    readonly MBaseType[] reached = new MBaseType[4];
    bool isTaken;

    /// <summary>After each tick.</summary>
    public void Look(GameManager match)
    {
        if (match.GetGameState() != GameStateType.Control || match.gameInfo is not { isHit: true, hitResult: not HitResult.Homerun, outCount: < 3 })
        {
            Array.Clear(seen);
            Array.Clear(reached);
            isTaken = false;
            return;
        }
        for (int i = 0; i < 4; i++)
        {
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is not { isOut: false } runner) continue;
            seen[i] = HeightOf(runner.GetFootStepPos()) > Dot ? seen[i] + Time.Step : 0;
            if (runner.currentBase == reached[i]) continue;
            reached[i] = runner.currentBase;
            if (!IsFree(match) || seen[i] > Before) continue;
            if (reached[i] == MBaseType.BaseH) say($"nobody saw runner {i} come home");
            else if (i == 0 && reached[i] > MBaseType.Base1) say($"nobody saw the batter come to {reached[i]}");
        }
        var receive = Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER;
        bool wasTaken = isTaken;
        isTaken = receive is { SetupDone: true, PlayDone: true, Base: >= MBaseType.Base1 and <= MBaseType.BaseH };
        if (!isTaken || wasTaken || receive.Player is not { } taker) return;
        for (int i = 0; i < 4; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } runner && runner.targetBase == receive.Base && Math.Abs(runner.TimeLeft) < Together
                && MathF.Min(HeightOf(runner.GetFootStepPos()), HeightOf(taker.FootStepPos)) < Dot) say($"nobody saw the play at {receive.Base}");
    }

    /// <summary>The ball can be left for a runner: an outfielder has picked it up a while ago.</summary>
    static bool IsFree(GameManager match) => match.ballMgr.ballType != BallType.HitBall
        && Engine.DEFENSE_MANAGER is { CurTime: var now, HIT_CATCH_MANAGER: { CatchPlayer.isInfielder: false, Time: var had } } && now - had > PickedUp;

    /// <summary>The part of the picture's height that a man takes who is in it from head to foot.</summary>
    public static float HeightOf(Vector3 feet)
    {
        const float tall = 1.85f;
        var (view, head) = (GameCamera.Inst, feet + tall * Vector3.UnitY);
        return view.IsInPicture(feet) && view.IsInPicture(head) ? tall / Vector3.Distance(feet, view.CurrentCameraPos()) / (2 * MathF.Tan(float.DegreesToRadians(view.camera!.fieldOfView) / 2)) : 0;
    }
}
