using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

/// <summary>Who goes for a batted ball that another one gets, or nobody, and how far.</summary>
public sealed partial class DFieldFormationManager
{
    // --- Recorded in the preview, and shown again in the play

    /// <summary>How the infield reacted to the hit, to be shown again when the hit is played anew.</summary>
    Reaction? PitcherRecordedAction;

    readonly Reaction?[] InfielderRecordedHustle = new Reaction?[Roles];

    /// <summary>What is left of a behaviour when its play is over.</summary>
    readonly record struct Reaction(FIELD_FORMATION_BEHAVIOUR actionType, Vector3 endPos, float startTime, float endTime, int parameter)
    {
        public static Reaction? Of(DFieldFormationBehaviour? behaviour) =>
            behaviour == null ? null : new(behaviour.actionType, behaviour.endPos, behaviour.startTime, behaviour.endTime, behaviour.parameter);
    }

    void CheckHustleAction(DPlayer player, bool isRewind)
    {
        int role = RoleOf(player);
        if (isRewind && InfielderRecordedHustle[role] is { } recorded)
        {
            // A run after a short fly begins at once: its time is that of its end.
            float start = recorded.actionType == Hustle_To_Texas_Fly_Ball ? recorded.endTime : recorded.startTime;
            AddFormationBehaviour(player, recorded.actionType, recorded.endPos, start, recorded.parameter);
        }
        else if (!isRewind && React(player)) InfielderRecordedHustle[role] = Reaction.Of(GetFormationBehaviour(player));
        else Give(player, Look_Hit_Ball);
    }

    bool React(DPlayer player)
    {
        if (DFieldFormationFunction.CalcInfielderLinedriveHustle(player, out var at, out _))
        {
            if (IsTaken(player, at)) return false;
            AddFormationBehaviour(player, Hustle_LineDrive_Infielder, at, 0);
        }
        else if (DFieldFormationFunction.PassesWithinReach(player, out at, out float passes))
        {
            if (IsTaken(player, at)) return false;
            Stab(player, at, passes);
        }
        else if (!DFieldFormationFunction.CalcInfielderHustle(player, out var ball, out at, out float time, out bool shortFly)) return false;
        else if (shortFly)
        {
            const float beside = 9;
            if (Plan.IsFly && Vector3.Distance(player.FootStepPos, Plan.CatchPos) < beside) return false;
            AddFormationBehaviour(player, Hustle_To_Texas_Fly_Ball, Plan.IsFly ? Aside(player.FootStepPos, ball) : ball, time);
        }
        else if (Now > MathF.Max(time - DDefine.Hustle_Motion_Time, 0)) Give(player, Hustle_To_Ball_Action, at);
        else
        {
            const float worth = 2.5f;
            var goal = BeforeOthers(player, at);
            // The ball is the other one's, and nobody else covers the base.
            if (Vector3.Distance(goal, at) > worth && Vector3.Distance(goal, player.FootStepPos) < worth) return false;
            AddFormationBehaviour(player, Hustle_To_Ball, goal, time);
        }
        return true;
    }

    public void CheckPitcherHustleAtion(bool isRewind)
    {
        if (Fielder(E_PLAYER_POSITION.ePP_P) is not { } pitcher || pitcher == Plan.CatchPlayer || Doing(pitcher) is Cover_To_Base or Cover_Near_Base) return;
        var info = Instance.INFO_CONTAINER;
        // Metres within which the ball must bounce to be one for the infielders on the right, who then need him at first base.
        const float infield = 30;
        if (info is { isFoul: false, LRValue: > 15, LHValue: < 20 } && dManager.Ball?.GetImpactPosition(0).Length() < infield)
        {
            Give(pitcher, Pitcher_1B_Cover_Try, Utility.GetBaseNearPos(MBaseType.Base1));
            return;
        }
        if (!info.isFoul && Plan is { SetupDone: true, IsFly: false, CatchPlayerRole: E_PLAYER_POSITION.ePP_C })
        {
            // He comes in for a bunt, too, until the catcher has it, on the side where no throw to first or second base passes.
            var beside = Plan.CatchPos + new Vector3(-3, 0, 5);
            DashTo(pitcher, beside, Plan.Time);
            return;
        }
        if (isRewind && PitcherRecordedAction is { } recorded)
        {
            AddFormationBehaviour(pitcher, recorded.actionType, recorded.endPos, recorded.startTime, recorded.parameter);
            return;
        }
        if (!isRewind && DFieldFormationFunction.CalcPitcherLinedriveHustle(pitcher, out var at, out _)) Give(pitcher, Hustle_LineDrive_Pitcher, at);
        else AddFormationBehaviour(pitcher, Look_Hit_Ball_Pitcher, Plan.SetupDone ? Plan.CatchPos : dManager.Ball?.GetPosition(1.5f) ?? Vector3.Zero, Now, 0);
        if (!isRewind) PitcherRecordedAction = Reaction.Of(GetFormationBehaviour(pitcher));
    }

    // --- Of those who would dive one does

    /// <summary>
    /// Of the infielders who would dive only he does who is nearest to the way of the ball, and only when he nearly has it. The others look after it.
    /// </summary>
    void LetOneDive()
    {
        // Metres that he is away from its way, as he stands.
        const float standing = 4.2f;
        if (dManager.Ball is not { } ball) return;
        (DPlayer? diver, float best) = (null, float.MaxValue);
        foreach (var player in dManager.Basemen)
        {
            if (!Dives(player) || !CalculateUtility.GetNearestPosition(ball, player.GetPlayerPosNoY(), out _, out float passes)) continue;
            var at = ball.GetPosition(passes);
            float distance = Vector3.Distance(at with { Y = 0 }, player.FootStepPos);
            bool isStanding = Doing(player) == Hustle_LineDrive_Infielder, needsSteps = !isStanding || distance >= standing;
            bool isNearest = distance < best && (!needsSteps || distance < FirstSteps * passes + DFieldFormationBehaviour.DiveReach);
            StayUp(isNearest ? diver : player, ball);
            if (!isNearest) continue;
            (diver, best) = (player, distance);
            if (isStanding && needsSteps) RunTowards(player, at, passes);
        }
    }

    bool Dives(DPlayer player) => GetFormationBehaviour(player) is { actionType: Hustle_To_Ball or Hustle_To_Ball_Action or Hustle_LineDrive_Infielder, parameter: var motion }
        && DHitCatchMotionInfoTBL.GetData(motion) is { IsDivingCatch: true };

    /// <summary>He takes some steps towards it, and sees that he won't have it.</summary>
    void StayUp(DPlayer? player, BallPhysics ball)
    {
        if (player == null || !CalculateUtility.GetNearestPosition(ball, player.GetPlayerPosNoY(), out _, out float passes)) return;
        var steps = StepsToBall(player, ball.GetPosition(passes), passes);
        if (Doing(player) == Hustle_LineDrive_Infielder) AddFormationBehaviour(player, Hustle_To_Ball, steps, passes);
        if (GetFormationBehaviour(player) is { } run) (run.parameter, run.endPos, run.endTime) = (-1, steps, passes);
    }

    void RunTowards(DPlayer player, Vector3 ball, float passes) => AddFormationBehaviour(player, Hustle_To_Ball, StepsToBall(player, ball, passes), passes);

    void Stab(DPlayer player, Vector3 ball, float passes) =>
        AddFormationBehaviour(player, Hustle_To_Ball_Action, ball, MathF.Max(passes - DDefine.Hustle_Motion_Time, DDefine.Default_Base_Cover_Delay));

    /// <summary>Metres that an infielder runs in a second, at first.</summary>
    const float FirstSteps = 2.8f;

    /// <summary>As far as he gets towards a ball until it passes him, but not into its way.</summary>
    static Vector3 StepsToBall(DPlayer player, Vector3 ball, float passes)
    {
        const float beside = 2.2f;
        var feet = player.FootStepPos;
        ball.Y = 0;
        return Utility.GetAwayPosition(feet, ball, Math.Clamp(Vector3.Distance(feet, ball) - beside, 0, FirstSteps * passes));
    }

    // --- Out of each other's way

    /// <summary>Out of the way of him who comes in for the ball: some metres beside his line to home plate, on the side from which one comes.</summary>
    Vector3 Aside(Vector3 from, Vector3 to)
    {
        const float free = 5;
        var side = Plan.CatchPos.ToRight().Unit();
        if (Vector3.Dot(from, side) < 0) side = -side;
        return to + side * MathF.Max(0, free - Vector3.Dot(to, side));
    }

    /// <summary>How far apart two men stay who go for a ball that neither reaches: a dive carries each on.</summary>
    const float Apart = 3.5f;

    bool IsTaken(DPlayer player, Vector3 at)
    {
        foreach (var other in dManager.Basemen)
            if (other != player && Vector3.Distance(at, GoalOf(other)) < Apart) return true;
        return false;
    }

    Vector3 GoalOf(DPlayer player) => GetFormationBehaviour(player) is { actionType: Hustle_To_Ball or Hustle_To_Ball_Action or Hustle_LineDrive_Infielder, endPos: var end } ? end : player.FootStepPos;

    /// <summary>As far on his way to a point as he gets without crossing that of another one, who comes from the other side.</summary>
    Vector3 BeforeOthers(DPlayer player, Vector3 at)
    {
        // Both run on for some steps.
        const float apart = Apart + 2.5f;
        var from = player.FootStepPos;
        var way = (at - from).Unit();
        float length = Vector3.Distance(from, at);
        foreach (var other in dManager.Basemen)
        {
            if (other == player) continue;
            var goal = GoalOf(other) - from;
            float along = Vector3.Dot(goal, way);
            if (along > 0 && Vector3.Distance(goal, along * way) < Apart) length = MathF.Min(length, MathF.Max(0, along - apart));
        }
        return from + length * way;
    }
}
