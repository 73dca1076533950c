using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.ActorSpecialAttributeType;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Finds out how one fielder can field a ball. It tries these ways in order: at the fence, with a jump, while the ball is low,
/// while it rolls, or where it comes to rest. Luck decides whether he manages a rare one, unless he has learned it. Distances
/// along the ball's way count from home plate.
/// </summary>
public static partial class DHitCatchFunc
{
    /// <summary>Metres within which a line drive passes a fielder so closely that he only has to reach for it.</summary>
    static float LineDriveRange(DPlayer player) => player.DefenseRole == E_PLAYER_POSITION.ePP_P ? DDefine.PitcherLineDriveDist : DDefine.LineDriveDist;

    static DHitCatchManager Plans => Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER;
    static bool Flag(Option.Flag flag) => Engine.OPTION.GetFlag(flag);
    static float Out(Vector3 position) => (position with { Y = 0 }).Length();

    public static bool IsJumpCatchPosition(E_PLAYER_POSITION role) => role is >= E_PLAYER_POSITION.ePP_1B and <= E_PLAYER_POSITION.ePP_SS;
    public static bool IsFenceCatchPosition(E_PLAYER_POSITION role) => Utility.IsOutFielder(role);

    public static DHitCatchInfo Calc_Best_Reach_Time(BallPhysics ball, DPlayer player, List<DHitCatchParseBall> bound, List<DHitCatchParseBall> jump, HIT_CATCH_SPEED_TYPE speedType) =>
        new Search(ball, player, speedType, byAttribute: false).Best(bound, jump);

    public static DHitCatchInfo Calc_Best_CatchTime_ByAttribute(BallPhysics ball, DPlayer player, List<DHitCatchParseBall> bound, List<DHitCatchParseBall> jump, HIT_CATCH_SPEED_TYPE speedType) =>
        new Search(ball, player, speedType, byAttribute: true).Best(bound, jump);

    /// <summary>
    /// Whether he is there before the ball. A ball that comes off the fence is left to outfielders,
    /// who wait to see how it bounces.
    /// </summary>
    public static bool ArriveTimeCheck(DPlayer player, Vector3 point, float ballTime, BallPhysics ball, bool isFencePlay, HIT_CATCH_SPEED_TYPE speedType)
    {
        if (!isFencePlay) return player.Catch_Reach_Time(point, speedType) < ballTime;
        return !player.isInfielder && player.FencePlay_Reach_Time(ball.FenceImpactTime, ball.FenceImpactForce, ball.GetFenceImpactPos(), point) < ballTime;
    }

    /// <summary>
    /// The point of the ball's line that is closest to a fielder. False if the ball isn't low enough at his distance
    /// from home, or passes too far away.
    /// </summary>
    public static bool CheckLineDriveRange(out Vector3 point, Vector3 start, Vector3 end, Vector3 foot, float range)
    {
        point = Vector3.Zero;
        if (start.Length() > foot.Length() + DDefine.LineDriveZRange || end.Length() < foot.Length() - DDefine.LineDriveZRange) return false;
        point = Utility.GetLineCrossPoint(foot, start, end);
        return Vector3.Distance(point, foot) <= range;
    }

    readonly struct Search(BallPhysics ball, DPlayer player, HIT_CATCH_SPEED_TYPE speedType, bool byAttribute)
    {
        readonly Vector3 foot = player.FootStepPos;
        readonly E_PLAYER_POSITION role = player.DefenseRole;

        public DHitCatchInfo Best(List<DHitCatchParseBall> bound, List<DHitCatchParseBall> jump)
        {
            if (CheckFenceHitCatch() is { } atFence) return atFence;
            if (IsJumpCatchPosition(role) && (!byAttribute || player.HasLearned(D_JumpCatch)))
                foreach (var window in jump)
                    if ((CheckJumpCatchLinedrive(window) ?? CheckJumpCatchRun(window)) is { } jumped)
                    {
                        jumped.IsJumpCatch = true;
                        return jumped;
                    }
            foreach (var window in bound)
                if (CheckCatchableBoundBall(window) is { } low) return low;
            foreach (var roll in ball.BallRoll_Array)
                if (CheckRollBall(roll) is { } rolling) return rolling;
            return AtRest();
        }

        DHitCatchInfo Found(bool isFly, Vector3 position, float time, HIT_CATCH_SPEED_TYPE speed, float height)
        {
            var info = Plans.NewPlan();
            info.Setup(player, isFly, position, time, height * 100, speed);
            return info;
        }

        DHitCatchInfo Found(DHitCatchParseBall window, Vector3 position, float time, HIT_CATCH_SPEED_TYPE speed)
        {
            var info = Found(window.BoundIdx == 0, position, time, speed, ball.GetPosition(time).Y);
            info.CalcBallSpeed(window.vStart, window.vEnd, window.End - window.Start);
            return info;
        }

        bool Reaches(Vector3 point, float time, bool isFencePlay, HIT_CATCH_SPEED_TYPE speed) => ArriveTimeCheck(player, point, time, ball, isFencePlay, speed);

        /// <summary>A catch in front of the wall, of a ball that would hit it.</summary>
        DHitCatchInfo? CheckFenceHitCatch()
        {
            const float before = 0.1f;
            var flight = ball.GetBallBounceItem(0);
            if (!IsFenceCatchPosition(role) || !flight.IsFenceCollision || byAttribute && !player.HasLearned(D_HomerunFenceCatch)) return null;
            var (time, point, last) = (flight.ImpactTime, flight.ImpactPos, ball.GetPosition(flight.ImpactTime - before));
            if (point.Y > 2.5f || last.Y < 1.5f || !Reaches(point, time, false, HIT_CATCH_SPEED_TYPE.DynamicSpeed)) return null;
            var info = Found(true, point, time, HIT_CATCH_SPEED_TYPE.DynamicSpeed, point.Y);
            info.IsFenceHitCatch = true;
            info.CalcBallSpeed(last, point, before);
            return info;
        }

        /// <summary>
        /// Whether the ball really passes near this point. The time was found from the distance to home only, and a ball that has
        /// bounced off the mound may be anywhere at that distance.
        /// </summary>
        bool Passes(Vector3 point, float time) => DPlayerFunc.Distance(ball.GetPosition(time), point) < 1.5f;

        /// <summary>Whether he makes a difficult play: always if he has learned it, otherwise by chance.</summary>
        bool Manages(ActorSpecialAttributeType play) => player.HasLearned(play) || player.CheckLineDriveChance();

        // --- Jumps

        DHitCatchInfo? CheckJumpCatchLinedrive(DHitCatchParseBall window)
        {
            if (!CheckLineDriveRange(out var point, window.vStart, window.vEnd, foot, DDefine.LineDriveDist)) return null;
            float time = ball.Calc_Distance_Time(Out(point));
            if (time is < DDefine.LineDriveMinTime or > DDefine.EasyLineDriveMaxTime || !Passes(point, time) || ball.GetPosition(time).Y <= DDefine.CatchableBoundBall_Height) return null;
            bool slow = time > DDefine.LineDriveMaxTime;
            if (byAttribute ? !slow : !Flag(Option.Flag.Always_Line_Drive_Catch) && (Flag(Option.Flag.Disable_Line_Drive_Catch) || !slow && !Manages(D_JumpCatch))) return null;
            var info = Found(window, point, time, HIT_CATCH_SPEED_TYPE.ToughSpeed);
            info.IsLinedrive = true;
            return info;
        }

        /// <summary>A jump after a run backwards, only for a ball that he can't reach at his safe speed.</summary>
        DHitCatchInfo? CheckJumpCatchRun(DHitCatchParseBall window)
        {
            if (!byAttribute && speedType == HIT_CATCH_SPEED_TYPE.SafeSpeed || Engine.INFO_CONTAINER.LHValue > DDefine.Max_JumpCatch_Angle) return null;
            float depth = foot.Length();
            if (window.vEnd.Length() < depth) return null;
            for (int k = 0; k <= Steps; k++)
            {
                var (point, time) = At(window, k);
                if (point.Length() < depth || Reaches(point, time, false, HIT_CATCH_SPEED_TYPE.SafeSpeed) || !Reaches(point, time, false, speedType)) continue;
                return Found(window, point, time, speedType);
            }
            return null;
        }

        const int Steps = (int)DDefine.BoundCatchCalcCount;

        static (Vector3, float) At(DHitCatchParseBall window, int step) =>
            (Maths.Lerp(window.vStart, window.vEnd, (float)step / Steps), Maths.Lerp(window.Start, window.End, (float)step / Steps));

        // --- A ball that is low enough

        enum Line { No, Catch, GiveUp }

        DHitCatchInfo? CheckCatchableBoundBall(DHitCatchParseBall window)
        {
            switch (LineDrive(window, out var point, out float time))
            {
                case Line.GiveUp:
                    return null;
                case Line.Catch:
                    var line = Found(window, point, time, HIT_CATCH_SPEED_TYPE.ToughSpeed);
                    line.IsLinedrive = true;
                    return line;
            }
            bool isFencePlay = ball.FenceImpactTime > 0 && ball.FenceImpactTime < window.End;
            if (OneBound(window, isFencePlay) is { } stop) return stop;
            for (int k = 0; k <= Steps; k++)
            {
                (point, time) = At(window, k);
                if (role == E_PLAYER_POSITION.ePP_P && (time < DDefine.Pitcher_CatchTime_Min || window.BoundIdx != 0 && IsOthers(point))) continue;
                if (!Reaches(point, time, isFencePlay, speedType)) continue;
                var info = Found(window, point, time, speedType);
                info.IsFencePlay = isFencePlay;
                return info;
            }
            return null;
        }

        /// <summary>A line drive that passes close to an infielder. He always catches a slow one, and a hard one with luck.</summary>
        Line LineDrive(DHitCatchParseBall window, out Vector3 point, out float time)
        {
            point = default;
            time = 0;
            if (!player.isInfielder || role == E_PLAYER_POSITION.ePP_C) return Line.No;
            bool dives = false;
            if (byAttribute && !player.HasLearned(D_LineDriveCatch) || !CheckLineDriveRange(out point, window.vStart, window.vEnd, foot, LineDriveRange(player)))
            {
                if (byAttribute && !player.HasLearned(D_DivingCatch) || !CheckDivingLineDriveRange(window, out point)) return Line.No;
                dives = true;
            }
            time = ball.Calc_Distance_Time(Out(point));
            var (least, most) = dives ? (DDefine.LineDriveDivingMinTime, DDefine.LineDriveDivingMaxTime) : (DDefine.LineDriveMinTime, DDefine.EasyLineDriveMaxTime);
            if (time < least || time > most || !Passes(point, time)) return Line.No;
            if (byAttribute || Flag(Option.Flag.Always_Line_Drive_Catch)) return Line.Catch;
            if (Flag(Option.Flag.Disable_Line_Drive_Catch)) return Line.GiveUp;
            if (!dives && time > DDefine.LineDriveMaxTime || Manages(dives ? D_DivingCatch : D_LineDriveCatch)) return Line.Catch;
            return role == E_PLAYER_POSITION.ePP_P ? Line.GiveUp : Line.No;
        }

        bool CheckDivingLineDriveRange(DHitCatchParseBall window, out Vector3 point)
        {
            point = default;
            return IsJumpCatchPosition(role) && CheckLineDriveRange(out point, window.vStart, window.vEnd, foot, DDefine.LineDriveDivingDist) &&
                ball.GetPosition(ball.Calc_Distance_Time(Out(point))).Y * 100 < DDefine.LineDriveDivingMaxHeight;
        }

        /// <summary>An outfielder who is too late to catch a ball in the air takes it after one bounce, at its highest point.</summary>
        DHitCatchInfo? OneBound(DHitCatchParseBall window, bool isFencePlay)
        {
            const float leastTop = 1, mostAside = 60;
            if (speedType != HIT_CATCH_SPEED_TYPE.SafeSpeed || isFencePlay || player.isInfielder || window.BoundIdx != 1 || window.LineType != BOUNDBALL_LINE_TYPE.BOUNDBALL_LINE_TYPE_FULL) return null;
            if (Reaches(window.vStart, window.Start, false, HIT_CATCH_SPEED_TYPE.SafeSpeed)) return null;
            var flight = ball.GetBallBounceItem(1);
            var top = flight.CalcPosition(flight.Max_Height_Time);
            if (top.Y <= leastTop) return null;
            var (ground, time) = (top with { Y = 0 }, flight.StartTime + flight.Max_Height_Time);
            DPlayerFunc.CalcDirection_WideSide(-foot, player.isLeftHand, ground - foot, out float angle);
            if (MathF.Abs(angle) > mostAside || !Reaches(ground, time, false, HIT_CATCH_SPEED_TYPE.SafeSpeed)) return null;
            var info = Found(window, ground, time, HIT_CATCH_SPEED_TYPE.SafeSpeed);
            info.IsOneBoundStopCatch = true;
            return info;
        }

        /// <summary>Whether the pitcher leaves the ball to the infielders behind him.</summary>
        bool IsOthers(Vector3 point)
        {
            float distance = point.Length();
            return distance > DDefine.Pitcher_Defense_Max_Dist && Vector3.Distance(point, foot) > DDefine.Pitcher_Defense_Min_Dist ||
                distance > DDefine.Pitcher_Defense_Yield_To_Infielder_Dist && MathF.Abs(ball.LRDegree) > DDefine.Pitcher_Defense_Yield_To_Infielder_Angle;
        }

        // --- A ball that rolls

        const int RollSteps = (int)DDefine.RollCatchCalcCount;

        DHitCatchInfo? CheckRollBall(BallRollItem roll)
        {
            if (!roll.IsUse) return null;
            var (start, end) = (roll.StartPos with { Y = 0 }, roll.ImpactPos with { Y = 0 });
            var cross = Utility.GetLineCrossPoint(player.GetPlayerPosNoY(), start, end);
            float out2 = cross.LengthSquared();
            if (role == E_PLAYER_POSITION.ePP_C || out2 < start.LengthSquared() || out2 > end.LengthSquared()) cross = (start + end) / 2;
            var (from, to) = player.Catch_Reach_Time(cross, speedType) <= TimeAt(roll, cross) ? (start, cross) : (cross, end);
            for (int k = 0; k <= RollSteps; k++)
            {
                var point = Maths.Lerp(from, to, (float)k / RollSteps);
                float time = TimeAt(roll, point);
                if (time < DDefine.Minimum_Catch_Delay || role == E_PLAYER_POSITION.ePP_P && IsOthers(point) || !Reaches(point, time, false, speedType)) continue;
                if (k > 0) (point, time) = Earliest(roll, Maths.Lerp(from, to, (k - 1f) / RollSteps), point, time);
                var info = Found(false, point, time, speedType, 0);
                info.CalcBallSpeed(start, point, time - roll.StartTime);
                return info;
            }
            return null;
        }

        static float TimeAt(BallRollItem roll, Vector3 point) => roll.Calc_Distance_Time(DPlayerFunc.Distance(point, roll.StartPos));

        /// <summary>
        /// He is too late at the first of two points and in time at the second. Finds the earliest point
        /// between them at which he is in time.
        /// </summary>
        (Vector3, float) Earliest(BallRollItem roll, Vector3 from, Vector3 to, float time)
        {
            for (int j = 0; j <= RollSteps; j++)
            {
                var point = Maths.Lerp(from, to, (float)j / RollSteps);
                float at = TimeAt(roll, point);
                if (Reaches(point, at, false, speedType)) return (point, at);
            }
            return (to, time);
        }

        DHitCatchInfo AtRest()
        {
            var rest = ball.GetPosition(ball.LiveTime);
            player.RenewBestBackup(player.Catch_Reach_Time(rest, HIT_CATCH_SPEED_TYPE.SafeSpeed));
            return Found(false, rest, MathF.Max(ball.LiveTime, player.Catch_Reach_Time(rest, speedType)), speedType, 0);
        }
    }

    // --- Foul balls at the fence

    /// <summary>Whether he gets there in time. The plan says whether he also manages to reach over the fence.</summary>
    public static bool CheckFoulFenceCatch(BallBounceItem first, Vector3 catchPos, DPlayer? player, Foul_Fence_Catch_Level level, out DHitCatchInfo info)
    {
        // Metres. A ball into the net or the upper rows is too high for his glove.
        const float reach = 2.5f;
        info = Plans.NewPlan();
        if (player == null || first.ImpactPos.Y > reach) return false;
        player.SetToughDynamicCatchChance();
        HIT_CATCH_SPEED_TYPE speed;
        if (player.Catch_Reach_Time(catchPos, HIT_CATCH_SPEED_TYPE.SafeSpeed) < first.ImpactTime) speed = HIT_CATCH_SPEED_TYPE.SafeSpeed;
        else if (player.Catch_Reach_Time(catchPos, HIT_CATCH_SPEED_TYPE.ToughSpeed) < first.ImpactTime) speed = HIT_CATCH_SPEED_TYPE.ToughSpeed;
        else return false;
        bool success = level switch
        {
            Foul_Fence_Catch_Level.OverFence_2 => player.DynamicCatch,
            Foul_Fence_Catch_Level.OverFence_1 => player.ToughCatch,
            Foul_Fence_Catch_Level.NearFence => speed == HIT_CATCH_SPEED_TYPE.SafeSpeed || player.ToughCatch,
            _ => false,
        };
        info.Setup(player, true, catchPos, first.ImpactTime, first.ImpactPos.Y * 100, speed);
        (info.IsFoulFenceHitCatch, info.IsFoulFenceHitCatchFail, info.FoulFenceCatchLevel) = (true, !success, level);
        return true;
    }

    // --- A ball that rises out of reach

    /// <summary>
    /// The times at which a flight is between two heights, on its way up and down. Only a few moments are checked, so a steep fly
    /// may pass this range unnoticed. It is left to fielders who wait for it below.
    /// </summary>
    public static bool GetCatchableRange(BallBounceItem segment, float low, float high, out float s1, out float e1, out float s2, out float e2)
    {
        const float step = 0.05f;
        (s1, e1, s2, e2) = (-1, float.MaxValue, -1, float.MaxValue);
        if (segment.CalcPosition(MathF.Max(segment.Max_Height_Time, 0)).Y < low || !segment.GetYPosTime(segment.StartPos.Y, low, out float up, out float down)) return false;
        (s1, e1, e2) = (up, -1, -1);
        for (int i = 0; up + i * step < down; i++)
        {
            float time = up + i * step, height = segment.CalcPosition(time).Y;
            if (e1 < 0)
            {
                if (height > high) e1 = time;
            }
            else if (height < high)
            {
                s2 = time;
                break;
            }
        }
        if (e1 < 0) (e1, s2, e2) = (down, s1, down);
        else if (s2 >= 0) e2 = down;
        return true;
    }

    // --- Slower but safer

    /// <summary>Replaces a catch by an unhurried one of the same fielder if that costs little time.</summary>
    public static DHitCatchInfo? SafeCatchCheck(DHitCatchInfo? plan, BallPhysics ball, List<DHitCatchParseBall> bound, List<DHitCatchParseBall> jump)
    {
        if (plan?.Player is not { } player || Flag(Option.Flag.Disable_Safe_Catch) && !Flag(Option.Flag.Always_Safe_Catch)) return plan;
        if (plan.IsLinedrive || plan.IsFencePlay || plan.CatchSpeedType == HIT_CATCH_SPEED_TYPE.SafeSpeed) return plan;
        var safe = Calc_Best_Reach_Time(ball, player, bound, jump, HIT_CATCH_SPEED_TYPE.SafeSpeed);
        return IsWorth(plan, safe, player.isInfielder) ? safe : plan;
    }

    static bool IsWorth(DHitCatchInfo plan, DHitCatchInfo safe, bool isInfielder)
    {
        if (plan.IsFly != safe.IsFly || plan.IsFly && safe.Height < 1) return false;
        if (isInfielder && safe.Position.Length() is > DDefine.Safe_Catch_Max_Infield_Dist or < DDefine.Mound_Dist) return false;
        bool isGrounder = isInfielder && !plan.IsFly;
        if (isGrounder && (plan.Time > DDefine.Safe_Catch_Time_Max || plan.Time > DDefine.Safe_Catch_Time_Max_RunnerExist && AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter) > 1)) return false;
        if (Vector3.Distance(plan.Position, safe.Position) > DDefine.Safe_Catch_Distance_Diff || safe.Time - plan.Time > DDefine.Safe_Catch_Time_Diff) return false;
        return !isGrounder || Chance.Match.Value < DDefine.Ground_Ball_Safe_Catch_Infielder_Random;
    }

    // --- Infielders who dive for a ball that somebody else will field

    /// <summary>Notes for each infielder whether, and when, he could get near the ball by running as fast as he can.</summary>
    public static void Calc_Hustle(BallPhysics ball, DPlayer? first, DPlayer? second, DPlayer? third, DPlayer? shortstop)
    {
        const float step = 0.1f;
        var before = ball.StartPos;
        for (int i = 1; i * step < ball.LiveTime; i++)
        {
            float time = i * step, height = before.Y;
            var now = ball.GetPosition(time);
            float speed = DPlayerFunc.Distance(before, now) / step * 3.6f, distance = Out(now);
            before = now;
            if (MathF.Max(now.Y, height) > DDefine.Hustle_Ball_Height_Max || speed < DDefine.Infielder_Hustle_Ball_Min_Speed) continue;
            if (distance is < DDefine.Infielder_Hustle_Ball_Default_Dist or > DDefine.Infielder_Hustle_Ball_Max_Dist) continue;
            var point = now with { Y = 0 };
            CheckHustle(first, point, time);
            CheckHustle(second, point, time);
            CheckHustle(third, point, time);
            CheckHustle(shortstop, point, time);
        }
    }

    static void CheckHustle(DPlayer? player, Vector3 point, float ballTime)
    {
        if (player == null || point.Length() <= player.FootStepPos.Length() || player.Catch_Reach_Time(point, HIT_CATCH_SPEED_TYPE.SafeSpeed) < ballTime) return;
        if (ballTime > player.Catch_Reach_Time(point, HIT_CATCH_SPEED_TYPE.Hustle)) player.RenewBestHustle(ballTime);
    }
}
