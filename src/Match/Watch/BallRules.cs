using System.Numerics;

namespace Ballclub.Match;

/// <summary>Checks that a ball in play never lies still without a fielder on his way to it.</summary>
sealed class BallRules(Action<string> say)
{
    /// <summary>
    /// In metres per tick. A ball that moves less lies still, and a fielder who runs to it comes nearer by at least the
    /// second value.
    /// </summary>
    const float Still = 0.005f, Run = 0.02f;
    /// <summary>How many seconds the ball may lie without a fielder on his way to it.</summary>
    const float Patience = 5.5f;

    Vector3 place;
    float way;
    int still;

    public void Look(GameManager match)
    {
        var field = Engine.DEFENSE_MANAGER;
        // PERF: finding the position of a ball in somebody's hand means calculating the pose of his whole body.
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
