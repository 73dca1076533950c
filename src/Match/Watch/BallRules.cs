using System.Numerics;

namespace Ballclub.Match;

/// <summary>A live ball is always somebody's or on its way: it never lies there with nobody going for it.</summary>
sealed class BallRules(Action<string> say)
{
    /// <summary>Metres in a tick below which it lies still, and by which whoever runs for it comes nearer at least.</summary>
    const float Still = 0.005f, Run = 0.02f;
    /// <summary>Seconds that it may lie with nobody on his way.</summary>
    const float Patience = 5.5f;

    Vector3 place;
    float way;
    int still;

    public void Look(GameManager match)
    {
        var field = Engine.DEFENSE_MANAGER;
        // PERF: where a ball in somebody's hand is, his whole body must be worked out for.
        if (match.GetGameState() != GameStateType.Control || match.gameInfo.hitResult is HitResult.Homerun or HitResult.GroundDouble || field.BallHavePlayer != E_PLAYER_POSITION.ePP_NONE)
        {
            still = 0;
            return;
        }
        var now = match.ballMgr.GetBallPos();
        bool isMoving = Vector3.Distance(now, place) > Still;
        place = now;
        float before = way;
        way = (field.LOSE_BALL_CATCH_MANAGER.CatchPlayer ?? field.HIT_CATCH_MANAGER.CatchPlayer) is { } fielder ? Vector3.Distance(now, fielder.GetPlayerPosNoY()) : 0;
        still = isMoving || before - way > Run ? 0 : still + 1;
        if (still * Time.Step < Patience) return;
        still = 0;
        say($"the ball has lain at {now.X:f0}, {now.Z:f0} for {Patience} s ({match.ballMgr.ballType})");
    }
}
