using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Questions about the play to which both the match and the engine need answers.</summary>
public static partial class Utility
{
    static InfoContainer Info => Engine.INFO_CONTAINER;
    static DefenseManager Defense => Engine.DEFENSE_MANAGER;

    /// <summary>
    /// Whether the hit is played only once, as all hits are in this game. docs/plays.md describes the other way, in
    /// which only fouls are played once.
    /// </summary>
    public static bool IsNoRewind() => Engine.OPTION.GetFlag(Option.Flag.Disable_HitRewind) || Info.isFoul;

    /// <summary>Pick-offs and the catcher's quick throws are never bobbled.</summary>
    public static bool IsJuggleSituation(DBaseDefenseTimeInfo info) =>
        !info.Hold && !info.CatcherStealThrow && !info.CatcherNotoutBlockThrow && !Engine.OPTION.GetFlag(Option.Flag.Disable_Juggle);

    /// <summary>
    /// Whether the home team has won, so that the play ends at once (a walk-off). This happens from the ninth inning on, even in a
    /// shorter match. With <paramref name="IsAddHomeRunnerScore"/>, runners who have come home in this play count already.
    /// </summary>
    public static bool IsWorkOff(bool IsAddHomeRunnerScore)
    {
        var score = Info.gameScore;
        int scored = IsAddHomeRunnerScore ? AIFunc.GetRunnerCount(RunnerCountType.score) : 0;
        return Match.MatchLength.IsOver(score.inning, score.inningType, outs: 0, score.awayScore, score.homeScore + scored);
    }

    /// <summary>With two outs and a full count, runners who are forced to run start with the pitch.</summary>
    public static bool CheckForceDelayedSteal() => Info is { ballCount: 3, strikeCount: 2, outCount: 2 };

    public static bool HitballCatchFail() => Defense.HIT_CATCH_MANAGER.IsCatchFail();
    public static bool HasAttribute(Actor? actor, ActorSpecialAttributeType attribute) => actor?.actorAttrib.HasSpecialAttrib(attribute) ?? false;

    /// <summary>Seconds until the defense can make a play at a base.</summary>
    public static float GetDefenseExpectTimeFromNow(MBaseType baseType, bool bRunnerForce) =>
        Defense.TIME_EXPECT_MANAGER.GetExpectTimeFromNow(baseType, bRunnerForce);

    /// <summary>Whether nothing more will happen in this plate appearance.</summary>
    /// <param name="forceCheckDefense">Checks the defense even if it is remote.</param>
    public static bool IsEnableTurnEnd(bool forceCheckDefense)
    {
        if (Info.outCount >= 3 || Info.isHitByPitch) return true;
        switch (Info.hitResult)
        {
            case HitResult.Foul: return Defense.HIT_CATCH_MANAGER is not { IsUnderWay: true, IsFoulFenceHitCatchFail: true };
            case HitResult.BuntOut or HitResult.Homerun or HitResult.GroundDouble: return true;
        }
        // After a third strike that got away the batter stands in the box for a while before he runs.
        if (!AIFunc.IsRunnerTurnEnd() || DInvokeManager.IsInvoking("offense_OnRun") && !AIFunc.IsRunnerOut(E_PLAYER_POSITION.ePP_BATTER)) return false;
        return Defense.IsRemote && !forceCheckDefense || Defense.IsEnableTurnEnd();
    }

    // --- Where the cameras look

    /// <summary>
    /// The point to which the camera follows a batted ball, and for how long: where the ball is caught,
    /// otherwise where it comes down.
    /// </summary>
    public static void CalcHitBallCam(out Vector3 tPos, out float FollowTime)
    {
        (tPos, FollowTime) = (Vector3.Zero, 0);
        if (Defense.Ball is not { } ball) return;
        (tPos, FollowTime) = (ball.GetImpactPosition(0), ball.GetImpactTime(0));
        var plan = Defense.HIT_CATCH_MANAGER;
        if (plan.SetupDone && Info.hitResult is not (HitResult.Homerun or HitResult.GroundDouble))
            (tPos, FollowTime) = (plan.CatchPos, (plan.Time + plan.MoveEndTime) / 2);
        tPos.Y = 0;
    }

    public static void CalcWildPitchCam(out Vector3 tPos, out float FollowTime)
    {
        (tPos, FollowTime) = (Vector3.Zero, 0);
        if (Defense.Ball is not { } ball) return;
        (tPos, FollowTime) = (ball.GetImpactPosition(0), ball.GetImpactTime(0));
        if (Defense.LOSE_BALL_CATCH_MANAGER is { SetupDone: true } chase) (tPos, FollowTime) = (chase.CatchPos, chase.Time);
        tPos.Y = 2;
    }

    public static Vector3 GetPosForCam() => Defense.GetBallPos_For_Camera();

    // --- For umpires, coaches and those who leave the field

    /// <summary>Finds the time at which a ball can be called fair (-1 for never), and whether it stays in the infield until then.</summary>
    public static void GetFairHitInfo(out float fairSignTime, out bool inField, bool isJudge, E_PLAYER_POSITION judgeRole)
    {
        (fairSignTime, inField) = (-1, true);
        if (Defense.Ball is not { } ball || !ball.GetBallBounceItem(0).IsUse)
        {
            Log.Warning(null, "No Ball Bound Item");
            inField = false;
            return;
        }
        float firstBase = GetBasePos(MBaseType.Base1).Length();
        if (isJudge)
        {
            var plan = Defense.HIT_CATCH_MANAGER;
            if (!plan.IsCatchInfoExist) return;
            if (plan.CatchPlayerRole is not (E_PLAYER_POSITION.ePP_P or E_PLAYER_POSITION.ePP_C or E_PLAYER_POSITION.ePP_1B or E_PLAYER_POSITION.ePP_3B))
            {
                inField = false;
                fairSignTime = TimeToPassUmpire(ball, plan.ParseBallList.GetBoundBallList().Count, judgeRole);
                return;
            }
        }
        else if (Vector3.Distance(Info.hitPos with { Y = 0 }, ball.GetImpactPosition(0)) >= firstBase)
        {
            inField = false;
            fairSignTime = ball.GetImpactTime(0);
            return;
        }
        fairSignTime = ball.Calc_Distance_Time(firstBase);
    }

    static float TimeToPassUmpire(BallPhysics ball, int bounces, E_PLAYER_POSITION umpire)
    {
        float umpireDistance = GetDefaultPosition(umpire, false).Length();
        for (int i = 0; i < bounces; i++)
        {
            float distance = Vector3.Distance(ball.GetPosition(), ball.GetImpactPosition(i));
            if (distance > umpireDistance) return ball.Calc_Distance_Time(distance);
        }
        return -1;
    }

    /// <summary>A runner who is out walks to his dugout, but not across the diamond while others still run.</summary>
    public static Vector3 GetRunnerDugOutPos(bool isHome, MBaseType targetBase)
    {
        var dugout = GetDugOutPos(isHome);
        if (AIFunc.CheckInningChange() || AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter) == 0) return dugout;
        bool across = targetBase == MBaseType.Base3 && dugout.X > 0 || targetBase == MBaseType.Base1 && dugout.X < 0;
        return across ? new Vector3(GetBasePos(targetBase).X, dugout.Y, 0) : dugout;
    }
}
