using System.Numerics;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

/// <summary>What the fielders do while a foul is in the air.</summary>
public sealed partial class DFieldFormationManager
{
    /// <summary>Who runs after a foul that nobody can catch: the nearest man, to where it comes down, or to the wall before that.</summary>
    public DPlayer? FoulChaser { get; private set; }

    /// <summary>How far he comes until it is down.</summary>
    public Vector3 FoulChase { get; private set; }

    void OnHitFoul()
    {
        FoulChaser = null;
        for (var role = E_PLAYER_POSITION.ePP_1B; role <= E_PLAYER_POSITION.ePP_RF; role++)
            if (role != Plan.CatchPlayerRole) Give(Fielder(role), Look_Hit_Ball);
        if (Plan.CatchPlayer != null || dManager.Ball is not { } ball) return;
        ReachForFoul(Fielder(Instance.INFO_CONTAINER.LRValue > 0 ? E_PLAYER_POSITION.ePP_1B : E_PLAYER_POSITION.ePP_3B), ball);
        ChaseFoul(ball);
    }

    /// <summary>One that shoots past the man at the line has him stab at it, too late; with more room between them he runs some steps first.</summary>
    void ReachForFoul(DPlayer? player, BallPhysics ball)
    {
        const float far = 9;
        if (player == null || !CalculateUtility.GetNearestPosition(ball, player.GetPlayerPosNoY(), out _, out float passes)) return;
        var at = ball.GetPosition(passes);
        float distance = Vector3.Distance(at with { Y = 0 }, player.FootStepPos);
        if (at.Y >= DDefine.LineDriveDiving_HustleMaxHeight / 100 || distance >= far) return;
        if (distance < DDefine.LineDriveDiving_HustleDistMax) Stab(player, at, passes);
        else RunTowards(player, at, passes);
    }

    void ChaseFoul(BallPhysics ball)
    {
        const float worth = 1.5f, far = 40, apart = 7, inReach = 8;
        var (landing, time) = (ball.GetImpactPosition(0) with { Y = 0 }, ball.GetImpactTime(0));
        FoulChase = landing;
        // Behind the plate the crowd's balls are called at once.
        if (landing.Z < 0 ? !ball.IsHighFoul || ball.IsInCrowd : time < worth) return;
        // Off the net it still falls, and he isn't there for that either.
        time = ball.DownTime;
        FoulChaser = Nearest(landing, E_PLAYER_POSITION.ePP_C);
        if (FoulChaser is not { } chaser) return;
        FoulChase = RunAfter(chaser, landing, time, 0);
        // With him runs whoever is on that side, and could be near it in time.
        bool isFar = landing.Length() > far, isLeft = landing.X < 0;
        var other = isFar ? Fielder(isLeft ? E_PLAYER_POSITION.ePP_LF : E_PLAYER_POSITION.ePP_RF) : Fielder(isLeft ? E_PLAYER_POSITION.ePP_3B : E_PLAYER_POSITION.ePP_1B);
        if (other != null && other != chaser && (isFar || Vector3.Distance(other.FootStepPos, landing) < inReach * time)) RunAfter(other, landing, time, apart);
    }

    public void SendPitcherHome(Vector3 place) => Give(Fielder(E_PLAYER_POSITION.ePP_P), Jog_Near_Base, place);

    /// <summary>He has run after a foul in vain.</summary>
    public void SendCatcherHome() => Give(Fielder(E_PLAYER_POSITION.ePP_C), Jog_Near_Base, Utility.GetBaseNearPos(MBaseType.BaseH));
}
