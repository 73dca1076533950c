using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.Vell.Mechanism.Utility;

namespace Ballclub;

/// <summary>
/// Calculates how far a runner has to be beside his way so that he doesn't run through anybody. <see cref="WayRound"/> does the
/// same when he leaves the field.
/// </summary>
static class RunnerLane
{
    /// <param name="aside">How far he is beside his way already. He stays on that side.</param>
    public static Vector3 Find(RunnerAI runner, RMovePath path, Vector3 position, Vector3 aside) => runner.runState == RunDirection.RunTo1B
        ? BesideFirst(position, path.moveType == RMoveType.Curve)
        : Vector3.Distance(GetBasePos(runner.targetBase), position) < AtBase && !IsTagAt(runner.targetBase) && BesideBase(runner.targetBase) is var beside && beside != default ? beside
        : PastFielders(runner, position, aside) + PastBall(runner, path, position);

    /// <summary>Metres from a base at which he sees whether a fielder stands there.</summary>
    const float AtBase = 7;

    /// <summary>The runner to this base is to be tagged, so he runs to the glove and not behind the fielder's back.</summary>
    static bool IsTagAt(MBaseType b) => Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER is { SetupDone: true, Info.IsTagNeed: true } receive && receive.Base == b
        || Engine.DEFENSE_MANAGER.TAG_MANAGER is { SetupDone: true } tag && tag.Base == b;

    /// <summary>
    /// Where a runner passes a fielder who stands on a base. There he has room, and can touch the base with a foot or hand. It is
    /// the side away from the middle of the diamond, unless the fielder himself is there.
    /// </summary>
    public static Vector3 BesideBase(MBaseType b)
    {
        const float covers = 0.8f, room = 0.65f, outside = 0.2f;
        var bag = GetBasePos(b);
        var outwards = (bag - (GetBasePos(MBaseType.Base1) + GetBasePos(MBaseType.Base3)) / 2).Unit();
        foreach (var fielder in Engine.DEFENSE_MANAGER.Men(last: E_PLAYER_POSITION.ePP_SS))
            if (fielder.MayBeWithin(covers, bag) && fielder.FootStepPos - bag is var off && off.Length() < covers)
                return (Vector3.Dot(off, outwards) > outside ? -room : room) * outwards;
        return default;
    }

    /// <summary>
    /// How far beside first base the batter passes. If a runner waits there for a fly to come down, he runs round him. Otherwise
    /// he stays in the lane outside the foul line until he steps on the outer edge of the base. If he goes on to second, he runs
    /// straight over the base, unless a fielder has a foot there.
    /// </summary>
    static Vector3 BesideFirst(Vector3 position, bool isCurve)
    {
        const float lane = 14, near = 9, steps = 5, outside = 0.85f, edge = 0.5f, bag = 0.15f, room = 0.85f;
        // Metres from the base within which a fielder has a foot on it. He stretches for a throw, but not
        // while the batter turns to second.
        float reach = isCurve ? 1 : 1.6f;
        var first = GetBasePos(MBaseType.Base1);
        float left = Vector3.Distance(position, first);
        if (left >= lane) return default;
        if (left < near && Engine.OFFENSE_MANAGER.GetRunner(1) is { isOut: false, isAdvance: false, currentBase: MBaseType.Base1 }) return WayRound.PastFirst;
        float taken = 0;
        foreach (var fielder in Engine.DEFENSE_MANAGER.Men(last: E_PLAYER_POSITION.ePP_SS))
            if (left < near && fielder.MayBeWithin(reach, first) && fielder.FootStepPos - first is var off && off.Length() < reach)
                taken = MathF.Max(MathF.Max(taken, edge), (Vector3.Dot(off, WayRound.PastFirst.Unit()) + room) / WayRound.PastFirst.Length());
        if (isCurve) return taken * WayRound.PastFirst;
        return (left > steps ? outside : MathF.Max(taken, bag)) * WayRound.PastFirst;
    }

    /// <summary>
    /// How far beside his way he passes an infielder, who has the right of way at the ball. He prefers to pass behind him.
    /// </summary>
    static Vector3 PastFielders(RunnerAI runner, Vector3 position, Vector3 aside)
    {
        const float ahead = 7, room = 1.1f, behind = 0.3f, atBase = 2;
        var (plan, left) = (Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER, GetBasePos(runner.targetBase) - position);
        var way = left.Unit();
        var right = way.ToRight();
        foreach (var fielder in Engine.DEFENSE_MANAGER.Men(last: E_PLAYER_POSITION.ePP_SS))
        {
            var to = (plan.IsDueFrom(fielder) ? plan.CatchPos : fielder.FootStepPos) - position;
            float along = Vector3.Dot(to, way), across = Vector3.Dot(to, right), now = MathF.Round(Vector3.Dot(aside, right), 2);
            if (along < -room || along > MathF.Min(ahead, left.Length() - atBase) || MathF.Abs(across) >= room) continue;
            return right * (across + ((now == 0 ? across < behind : now > 0) ? room : -room));
        }
        return default;
    }

    /// <summary>How far he slows down or hurries on because a low batted ball is about to cross his way exactly where he is.</summary>
    static Vector3 PastBall(RunnerAI runner, RMovePath path, Vector3 position)
    {
        const float soon = 0.9f, step = 0.04f, room = 1, height = 2, atBase = 4;
        var way = (path.endPos - position) with { Y = 0 };
        if (Engine.BALL_MANAGER is not { ballType: BallType.HitBall, ballPhysics: { } flight } || Vector3.Distance(position, GetBasePos(runner.targetBase)) < atBase) return default;
        way = way.Unit();
        var right = way.ToRight();
        // Asking the path for a time after its end would end it.
        float before = 0, left = path.GetRemainTime(runner.curTime) - step;
        for (float time = 0; time < soon; time += step)
        {
            var ball = flight.GetPosition(flight.ActionTime + time) - position;
            float across = Vector3.Dot(ball, right);
            if (across * before < 0)
            {
                float run = Vector3.Dot(path.GetPathPos(runner.curTime + MathF.Min(time, left)) - position, way) + MathF.Max(time - left, 0) * runner.GetRunSpeed();
                float ahead = Vector3.Dot(ball, way) - run;
                return ball.Y < height && MathF.Abs(ahead) < room ? way * (ahead + (ahead < 0 ? room : -room)) : default;
            }
            before = across;
        }
        return default;
    }
}
