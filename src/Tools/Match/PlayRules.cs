using System.Numerics;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tools;

/// <summary>
/// Finds what is physically impossible, such as two people in one place. Each fault is reported once in a play. The rules of
/// baseball are checked by the match's own watch (MatchWatch).
/// </summary>
sealed class PlayRules(Action<string> say)
{
    /// <summary>Two people who are nearer than this, in metres, are in the same place.</summary>
    const float OneBody = 0.45f;
    /// <summary>
    /// Numbers of people: first the fielders by their role, then the runners from Runners on, then the umpires by their bases
    /// from Umpires on.
    /// </summary>
    const int Runners = 10, Umpires = 14, Men = 18;

    /// <summary>If a ball is nearer than this to the middle of a bone, in metres, it goes through the person.</summary>
    static readonly (string Bone, float Within)[] body = [("hips", 0.25f), ("waist", 0.27f), ("chest", 0.27f), ("head", 0.15f)];

    /// <summary>For how many ticks each pair has been in the same place.</summary>
    readonly int[,] together = new int[Men, Men];
    readonly HashSet<string> said = [];
    Vector3? ball;

    public void Begin()
    {
        said.Clear();
        Array.Clear(together);
        ball = null;
    }

    /// <summary>Called after each tick of a ball in play.</summary>
    public void Look()
    {
        // After a home run or a walk, everybody is put in a new place for the picture.
        if (Engine.INFO_CONTAINER.hitResult is HitResult.Homerun or HitResult.Balls or HitResult.HitByPitch) return;
        for (int one = 1; one < Men; one++)
            for (int other = one + 1; other < Men; other++)
            {
                bool isOne = PlaceOf(one) is { } here && PlaceOf(other) is { } there && Vector3.Distance(here, there) < OneBody;
                together[one, other] = isOne ? together[one, other] + 1 : 0;
                if (together[one, other] == Patience(one, other)) Say($"{Name(one)} and {Name(other)} stand in one place");
            }
    }

    /// <summary>
    /// Called after each tick from the hit on. Reports people through whom the ball has gone since the last tick, except those
    /// who throw or catch it.
    /// </summary>
    public void LookAtBall(BallManager balls)
    {
        var field = Engine.DEFENSE_MANAGER;
        (var before, ball) = (ball, balls.ballType is BallType.HitBall or BallType.ThrowBall or BallType.LooseBall ? balls.GetBallPos() : null);
        if (before is not { } from || ball is not { } to) return;
        for (int man = 1; man < Umpires; man++)
        {
            var fielder = man < Runners ? Engine.GetDPlayer((E_PLAYER_POSITION)man) : null;
            if (fielder != null && (fielder == field.HIT_CATCH_MANAGER.CatchPlayer || fielder == field.LOSE_BALL_CATCH_MANAGER.CatchPlayer
                || fielder == field.THROW_CATCH_MANAGER.Player || fielder == field.THROW_MANAGER.Player)) continue;
            var model = man < Runners ? fielder?.model : Engine.OFFENSE_MANAGER.GetRunner(man - Runners)?.model;
            if (model?.gameObject?.Get<Figure>() is not { } figure) continue;
            foreach (var (bone, within) in body)
                if (figure.Bone(bone).Position is var middle && Vector3.Distance(middle, Nearest(from, to, middle)) < within)
                    Say($"ball through {Name(man)}, {balls.ballType}");
        }
    }

    static Vector3 Nearest(Vector3 from, Vector3 to, Vector3 place) =>
        from + Math.Clamp(Vector3.Dot(place - from, to - from) / MathF.Max((to - from).LengthSquared(), 1e-6f), 0, 1) * (to - from);

    /// <summary>
    /// For how many ticks two people may be in the same place. Runners never pass through each other, and fielders hardly ever.
    /// But a fielder may leave a base to its runner only when he arrives.
    /// </summary>
    static int Patience(int one, int other) => other >= Umpires ? 10 : one >= Runners ? 1 : other < Runners ? 3 : 20;

    static Vector3? PlaceOf(int man) =>
        man < Runners ? Engine.GetDPlayer((E_PLAYER_POSITION)man)?.FootStepPos
        : man < Umpires ? Engine.OFFENSE_MANAGER.GetRunner(man - Runners)?.GetFootStepPos()
        : Engine.JUDGE_MANAGER.GetJudge(MBaseType.Base1 + man - Umpires)?.GetPos();

    /// <summary>The person and what he is doing, which helps to find the reason.</summary>
    static string Name(int man)
    {
        if (man >= Umpires) return $"umpire at {MBaseType.Base1 + man - Umpires}";
        if (man >= Runners) return $"runner {man - Runners} ({Engine.OFFENSE_MANAGER.GetRunner(man - Runners)?.currState})";
        var fielder = Engine.GetDPlayer((E_PLAYER_POSITION)man);
        return $"fielder {man} ({Engine.DEFENSE_MANAGER.FIELD_FORMATION_MANAGER.GetFormationBehaviour(fielder)?.actionType.ToString() ?? $"{fielder?.State}"})";
    }

    void Say(string fault)
    {
        string kind = fault[..Math.Min(fault.Length, 20)];
        if (said.Add(kind)) say(fault);
    }
}
