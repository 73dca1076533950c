using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Casts;

namespace Ballclub.Vell.Mechanism;

/// <summary>Calculates ways and times of the fielders who don't play the ball.</summary>
public static partial class DFieldFormationFunction
{
    static DefenseManager Director => Engine.DEFENSE_MANAGER;
    static readonly int Walls = CalculateUtility.MakeLayer(GameObjectLayer.VisCollision);

    // --- How long a way takes

    public static float Calc_SafeZoneSpeed(Vector3 start, Vector3 end, DPlayer p)
    {
        float distance = Vector3.Distance(start, end);
        return TimeFor(distance, p.Safe_Speed_By_Dist(distance));
    }

    static float TimeFor(float distance, float speed) => distance / (speed > 0 ? speed : DDefine.Base_Cover_Speed_Slow);

    public static float Calc_SpeedBaseCover(Vector3 start, Vector3 end) => Vector3.Distance(start with { Y = 0 }, end with { Y = 0 }) / DDefine.Base_Cover_Speed_Best;

    public static float Calc_WalkBaseCover(Vector3 start, Vector3 end) => Vector3.Distance(start, end) / DDefine.Base_Cover_Speed_Walk;
    public static float Calc_Walk(Vector3 start, Vector3 end) => Vector3.Distance(start, end) / DDefine.WalkSpeed;

    // --- The relay man

    /// <summary>The base to which the relay man will throw a ball from the outfield.</summary>
    public static MBaseType GetRelayTarget()
    {
        var plan = Director.HIT_CATCH_MANAGER;
        if (!plan.SetupDone || !plan.IsCatchInfoExist) return MBaseType.BaseH;
        static bool On(int b) => Engine.OFFENSE_MANAGER.GetRunner(b) != null;
        if (plan.IsFly) return On(3) ? MBaseType.BaseH : On(2) ? MBaseType.Base3 : MBaseType.Base2;
        return Engine.INFO_CONTAINER.hitBallCatchType switch
        {
            HITBALL_CATCH_TYPE.OutfieldHit_Short => On(2) ? MBaseType.BaseH : On(1) ? MBaseType.Base3 : MBaseType.Base2,
            HITBALL_CATCH_TYPE.OutfieldHit_Long => MBaseType.BaseH,
            _ => MBaseType.Base2,
        };
    }

    /// <summary>
    /// The best place for a relay between the catch and the base. For a catch more than 80 m away, it is 40 m from the catch.
    /// </summary>
    public static Vector3 BestRelayPos(MBaseType relayTarget, Vector3 CatchPos)
    {
        var aim = Utility.GetBasePos(relayTarget);
        if (relayTarget == MBaseType.Base3) aim = (aim * 2 + Utility.GetBasePos(MBaseType.BaseH)) / 3;
        float distance = Vector3.Distance(CatchPos, aim);
        return distance > 80 ? Utility.GetAwayPosition(CatchPos, aim, 40)
            : distance > 40 ? Utility.GetAwayPosition(aim, CatchPos, 20)
            : (aim + CatchPos) / 2;
    }

    /// <summary>How far the relay man gets towards the best place until shortly after the catch.</summary>
    public static Vector3 CalcRelayPos(DPlayer relayPlayer, float StartTime, float CatchTime, Vector3 CatchPos)
    {
        var from = relayPlayer.FootStepPos;
        float time = MathF.Max(CatchTime - StartTime + 1.5f, 0);
        if (time < 1) return from;
        return Maths.MoveTowards(from, BestRelayPos(GetRelayTarget(), CatchPos), DDefine.Base_Cover_Speed_Slow * time);
    }

    /// <summary>A fielder who ran for the ball but didn't get it needs a moment before he can run elsewhere.</summary>
    public static float GetSecondPlayStartTime(DFieldFormationBehaviour? behav) => behav?.actionType is FIELD_FORMATION_BEHAVIOUR.Hustle_To_Ball
        or FIELD_FORMATION_BEHAVIOUR.Hustle_To_Ball_Action or FIELD_FORMATION_BEHAVIOUR.Hustle_To_Texas_Fly_Ball or FIELD_FORMATION_BEHAVIOUR.Hustle_LineDrive_Infielder
        ? behav.endTime + 1 : Director.CurTime;

    // --- Fielders who run for a ball that somebody else fields

    /// <summary>Where an outfielder runs to back up the man who fields the ball. He stays behind an infielder.</summary>
    public static Vector3 CalcOutfielderHustlePos(DPlayer player, BallPhysics ball, DHitCatchManager hitCatchManager)
    {
        if (!hitCatchManager.SetupDone) return ball.GetImpactPosition(0);
        Vector3 feet = player.FootStepPos, caught = hitCatchManager.CatchPos;
        var to = Utility.ExtendVector(Vector3.Zero, caught, 2);
        if (Utility.IsInFielder(hitCatchManager.CatchPlayerRole)) to = Utility.ExtendVector(feet, Utility.ExtendVector(Vector3.Zero, caught, 10), -5);
        const float room = 10;
        if (Vector3.Distance(feet, caught) > room) to = Utility.ExtendVector(feet, caught, -room);
        if (to.Length() <= 90) return to;

        // Near the fence he stops before he runs into it.
        Vector3 start = feet with { Y = 0.2f }, end = to with { Y = 0.2f };
        return Surfaces.Current.Ray(start, end + (end - start).Unit(), Walls, out var wall)
            ? Utility.ExtendVector(feet, wall.Point with { Y = 0 }, -1) : to;
    }

    /// <summary>Whether an infielder can get near the ball before it is caught behind him, and where they meet.</summary>
    public static bool CalcInfielderHustle(DPlayer? player, out Vector3 hustlePos, out Vector3 hustlePlayerPos, out float ballTime, out bool TexasFlyHustle)
    {
        (hustlePos, hustlePlayerPos, ballTime, TexasFlyHustle) = (Vector3.Zero, Vector3.Zero, -1, false);
        var plan = Director.HIT_CATCH_MANAGER;
        if (player is not { NoHustleFlag: false } || !plan.SetupDone || plan.CatchPlayer is not { } catcher
            || catcher == player || Director.Ball is not { } ball) return false;
        var from = player.FootStepPos;
        var flight = ball.GetBallBounceItem(0);
        float catchStart = MathF.Min(plan.Time - (plan.MotionData?.MotionTime ?? 0), plan.MoveEndTime);

        float best = player.GetBestHustleTime();
        if (best != float.MaxValue && catchStart > best)
        {
            var meet = ball.GetPosition(best) with { Y = 0 };
            if (meet.Length() < DDefine.Infielder_Catch_Max_Dist)
            {
                // He uses the slowest kind of run that still gets him there in time.
                float way = Vector3.Distance(meet, from), run = player.Dynamic_Speed_By_Dist(way) * best;
                if (way < run) run = player.Tough_Speed_By_Dist(way) * best;
                if (way < run) run = player.Safe_Speed_By_Dist(way) * best;
                (hustlePos, hustlePlayerPos, ballTime) = (meet, Utility.GetAwayPosition(from, meet, run), best);
                TexasFlyHustle = flight.IsUse && best <= flight.ImpactTime && Engine.INFO_CONTAINER.LHValue > 45;
                return true;
            }
        }
        if (player.DefenseRole == E_PLAYER_POSITION.ePP_1B) return false;

        if (CalculateUtility.GetNearestPosition(ball, player.GetPlayerPosNoY(), out _, out float passes))
        {
            var at = ball.GetPosition(passes);
            var ground = at with { Y = 0 };
            float way = Vector3.Distance(ground, player.GetPlayerPosNoY());
            float run = way / MathF.Max(player.Tough_Speed_By_Dist(way), 0.1f) + (player.OnDelay ? DDefine.Pitcher_Delay : 0);
            if (at.Y <= DDefine.Hustle_Ball_Height_Max && catchStart > run && passes < run && run < passes + 1)
            {
                (hustlePos, ballTime) = (ground, run);
                hustlePlayerPos = Utility.GetAwayPosition(from, ground, player.Dynamic_Speed_By_Dist(Vector3.Distance(ground, from)) * run);
                return true;
            }
        }

        // A short fly that drops in front of an outfielder: the relay man runs back for it.
        if (Utility.IsInFielder(plan.CatchPlayerRole) || Director.FIELD_FORMATION_MANAGER.GetBaseOwner(MBaseType.Relay, false) != player || !flight.IsUse) return false;
        var drop = flight.ImpactPos with { Y = 0 };
        // Metres from home plate, and degrees at which it left the bat.
        const float nearest = 40, farthest = 80, flattest = 50;
        if (drop.Length() is <= nearest or >= farthest || Engine.INFO_CONTAINER.LHValue <= flattest) return false;
        hustlePos = Utility.GetAwayPosition(from, drop, player.Tough_Speed_By_Time(flight.ImpactTime) * flight.ImpactTime);
        if (Vector3.Distance(drop, from) >= Vector3.Distance(hustlePos, from) + 5 || hustlePos.Length() >= plan.CatchPos.Length()) return false;
        (ballTime, TexasFlyHustle) = (flight.ImpactTime, true);
        return true;
    }

    /// <summary>A line drive that passes an infielder so near that he dives for it.</summary>
    public static bool CalcInfielderLinedriveHustle(DPlayer? player, out Vector3 hustlePos, out float ballTime) =>
        Passes(player, out hustlePos, out ballTime, DDefine.LineDriveDiving_HustleDistMin, DDefine.LineDriveDiving_HustleDistMax,
            DDefine.LineDriveDiving_HustleMaxHeight / 100, DDefine.LineDriveDiving_Hustle_MinTime, DDefine.LineDriveDiving_Hustle_MaxTime);

    /// <summary>A line drive at the pitcher.</summary>
    public static bool CalcPitcherLinedriveHustle(DPlayer? player, out Vector3 hustlePos, out float ballTime) =>
        Passes(player, out hustlePos, out ballTime, -1, DDefine.LineDrive_Hustle_Distance_Max, DDefine.Height_High_Catch_Height / 100, DDefine.LineDriveMinTime, DDefine.LineDriveMaxTime);

    static bool Passes(DPlayer? player, out Vector3 at, out float time, float beyond, float within, float below, float from, float until)
    {
        (at, time) = (Vector3.Zero, -1);
        if (player == null || Director.HIT_CATCH_MANAGER is not { SetupDone: true, CatchPlayer: { } catcher } || catcher == player || Director.Ball is not { } ball ||
            !CalculateUtility.GetNearestPosition(ball, player.GetPlayerPosNoY(), out _, out float passes)) return false;
        var ballPos = ball.GetPosition(passes);
        float distance = Vector3.Distance(ballPos with { Y = 0 }, player.FootStepPos);
        if (distance <= beyond || distance > within || ballPos.Y >= below || passes < from || passes > until) return false;
        (at, time) = (ballPos, passes);
        return true;
    }

    /// <summary>Whether a fielder has nothing more to do than to finish his motion.</summary>
    public static bool IsEndMotionPlay(DPlayer p)
    {
        var (thrown, loose) = (Director.THROW_MANAGER, Director.LOSE_BALL_CATCH_MANAGER);
        if (thrown.SetupDone && thrown.Player == p && !(thrown.PlayDone && thrown.Info.TargetBase == MBaseType.Juggle)) return false;
        return !Director.HasPlay(p) && !(loose.IsBallLoose && loose.CatchPlayer == p);
    }
}
