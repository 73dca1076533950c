using System.Numerics;

namespace Ballclub.Match;

/// <summary>A live ball is always somebody's or on its way: it never lies there with nobody going for it.</summary>
sealed class BallRules(Action<string> say)
{
    /// <summary>Metres in a tick below which it lies still, and seconds until somebody must have picked it up, in the farthest corner too.</summary>
    const float Still = 0.005f, Patience = 5.5f;

    Vector3 place;
    int still;

    public void Look(GameManager match)
    {
        // PERF: where a ball in somebody's hand is, his whole body must be worked out for.
        if (match.GetGameState() != GameStateType.Control || match.gameInfo.hitResult is HitResult.Homerun or HitResult.GroundDouble || Engine.DEFENSE_MANAGER.BallHavePlayer != E_PLAYER_POSITION.ePP_NONE)
        {
            still = 0;
            return;
        }
        var now = match.ballMgr.GetBallPos();
        still = Vector3.Distance(now, place) > Still ? 0 : still + 1;
        place = now;
        if (still * Time.Step < Patience) return;
        still = 0;
        say($"the ball has lain at {now.X:f0}, {now.Z:f0} for {Patience} s ({match.ballMgr.ballType})");
    }
}
