using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Keeps people from running through each other. Players who leave the field go round umpires and coaches, runners also go round
/// fielders, a batter goes round the runner on first base, and fielders without the ball go round each other. Umpires and
/// coaches step aside for all of them.
/// </summary>
public static class WayRound
{
    /// <summary>Metres between two men who pass each other, and the distance ahead at which a man begins to step aside.</summary>
    const float Room = 0.9f, Ahead = 3.5f;
    /// <summary>How fast a man steps aside, in metres a second.</summary>
    const float Pace = 1.2f;

    /// <summary>The same for a man who runs.</summary>
    public const float Swerve = 2;
    /// <summary>The way from first base to the place beside it, on its foul side, where a batter passes a runner.</summary>
    public static Vector3 PastFirst { get; } = new(0.85f, 0, -0.85f);

    /// <summary>
    /// How far a fielder is beside his straight way in this tick; <paramref name="aside"/> is how far he was before. A fielder who
    /// plays the ball never steps aside, since he must be exactly where he is expected.
    /// </summary>
    public static Vector3 Fielders(DPlayer player, Vector3 at, Vector3 aside, Vector3 end)
    {
        var field = Engine.DEFENSE_MANAGER;
        if (Engine.INFO_CONTAINER.outCount < 3 && (player.State != DEFENSE_STATE_TYPE.None || field.HIT_CATCH_MANAGER.CatchPlayer == player || field.LOSE_BALL_CATCH_MANAGER.CatchPlayer == player))
            return Maths.MoveTowards(aside, default, Swerve * Time.Step);
        var (push, way) = (Vector3.Zero, (end - at) with { Y = 0 });
        var ahead = way.Unit();
        var right = ahead.ToRight();
        foreach (var other in field.Men())
            if (other != player && other.MayBeWithin(Ahead + Room, at + aside)) Pass(other.FootStepPos);
        // Fielders also go round a runner who lies on the ground in front of a base, or stands behind it.
        for (int i = 0; i < 4; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } runner && (runner.currState == RunnerState.Reach || runner.OnReachmotion && runner.runnerMotion!.RunnerSlidingReach()))
                Pass(runner.GetFootStepPos());
        return push == default ? Maths.MoveTowards(aside, default, Swerve * Time.Step) : aside + push * (Swerve * Time.Step);

        void Pass(Vector3 man)
        {
            var to = (man - at - aside) with { Y = 0 };
            float along = Vector3.Dot(to, ahead), across = Vector3.Dot(to, right);
            // Of two men who run towards each other, both step to their own left or both to their own right, and so they pass.
            if (along > 0 && along < MathF.Min(Ahead, way.Length()) && MathF.Abs(across) < Room) push += right * (across > 0 ? -1 : 1);
            else if (to.Length() < Room) push -= to.Unit();
        }
    }

    /// <summary>
    /// The distance that a runner who is out moves in this tick to get away from a fielder who stands in the same place. Umpires
    /// move away from the runner instead.
    /// </summary>
    public static Vector3 OffOthers(Vector3 at)
    {
        // Slower, as he may still lie on the ground.
        const float slow = 1;
        for (var b = MBaseType.Base1; b <= MBaseType.BaseH; b++)
            if (Engine.JUDGE_MANAGER.GetJudge(b) is { } umpire && (umpire.GetPos() - at) with { Y = 0 } is var off && off.Length() < Room)
                umpire.SetPos(umpire.GetPos() + off.Unit() * (Swerve * Time.Step));
        foreach (var fielder in Engine.DEFENSE_MANAGER.Men())
            if (fielder.MayBeWithin(Room, at) && (at - fielder.FootStepPos) with { Y = 0 } is var away && away.Length() < Room)
                return away.Unit() * (slow * Time.Step);
        return default;
    }

    /// <summary>Moves umpires and coaches out of the way of somebody who runs to a place.</summary>
    public static void Clear(Vector3 at, Vector3 end)
    {
        var way = (end - at) with { Y = 0 };
        var ahead = way.Unit();
        var right = ahead.ToRight();
        for (var b = MBaseType.Base1; b <= MBaseType.BaseH; b++)
        {
            if (Engine.JUDGE_MANAGER.GetJudge(b) is { } umpire && Aside(umpire.GetPos()) is var step && step != default) umpire.SetPos(umpire.GetPos() + step);
            if (Engine.COACH_MANAGER.GetCoach(b) is { } coach && Aside(coach.GetFootPos()) is var pace && pace != default) coach.SetPosition(coach.GetPosition() + pace);
        }

        Vector3 Aside(Vector3 man)
        {
            float along = Vector3.Dot(man - at, ahead), across = Vector3.Dot(man - at, right);
            return along > 0 && along < MathF.Min(Ahead, way.Length() + Room) && MathF.Abs(across) < Room ? right * ((across > 0 ? 1 : -1) * Swerve * Time.Step) : default;
        }
    }

    /// <summary>
    /// How far a runner steps aside in this tick when he leaves the field, or stands at home after he has scored. He also lets the
    /// next runner pass who comes up behind him.
    /// </summary>
    public static Vector3 Step(Vector3 at, Vector3 ahead, RunnerAI? runner = null)
    {
        var way = (ahead with { Y = 0 }).Unit();
        var right = way.ToRight();
        var (nearest, side) = (Ahead, 0f);
        for (var b = MBaseType.Base1; b <= MBaseType.BaseH; b++)
        {
            if (Engine.JUDGE_MANAGER.GetJudge(b) is { } umpire) Meet(umpire.GetPos());
            if (Engine.COACH_MANAGER.GetCoach(b) is { } coach) Meet(coach.GetFootPos());
        }
        for (int i = 0; i < 4; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } other && other != runner) Meet(other.GetFootStepPos(), runner == null ? 0 : Ahead);
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_RF && runner != null; role++)
            if (Engine.DEFENSE_MANAGER.GetDPlayer(role) is { } fielder && fielder.MayBeWithin(Ahead + Room, at)) Meet(fielder.FootStepPos);
        return side == 0 ? default : right * (side * Pace * Time.Step);

        void Meet(Vector3 man, float behind = 0)
        {
            var to = man - at;
            float along = Vector3.Dot(to, way), across = Vector3.Dot(to, right);
            if (along > -behind && MathF.Abs(along) < nearest && MathF.Abs(across) < Room) (nearest, side) = (MathF.Abs(along), across > 0 ? -1 : 1);
        }
    }
}
