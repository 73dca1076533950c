using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Tools;

/// <summary>What nobody on a real field can do: each fault is said once a play.</summary>
sealed class PlayRules(Action<string> say)
{
    /// <summary>Metres between two ticks. A step moves the foot by which they are placed at once.</summary>
    const float FastestStep = 0.8f;
    /// <summary>Parts of the way between two bases by which a runner may seem ahead while he rounds one.</summary>
    const float Rounding = 0.12f;

    /// <summary>Metres between two men who are one to the eye.</summary>
    const float OneBody = 0.45f;
    /// <summary>Fielders by their role, behind them the runners, and the umpires by their bases.</summary>
    const int Runners = 10, Umpires = 14, Men = 18;

    /// <summary>Metres from the middle of each bone within which a ball goes through a man.</summary>
    static readonly (string Bone, float Within)[] body = [("hips", 0.25f), ("waist", 0.27f), ("chest", 0.27f), ("head", 0.15f)];

    readonly Vector3[] runners = new Vector3[4], fielders = new Vector3[10];
    /// <summary>For how many ticks each pair has been one.</summary>
    readonly int[,] together = new int[Men, Men];
    readonly HashSet<string> said = [];
    Vector3? ball;
    int ticks;

    public void Begin()
    {
        said.Clear();
        Array.Clear(together);
        ball = null;
        ticks = 0;
    }

    /// <summary>What the rules of the game forbid, when a turn is over: whole matches are asked for it.</summary>
    public static IEnumerable<string> Broken(GameManager match)
    {
        // Once the winning run is home, nobody minds his base any more.
        if (match.gameInfo.IsGameEnd()) yield break;
        int runs = 0, outs = 0, forced = 0, taken = 0;
        for (int i = 0; i < 4; i++)
        {
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is not { } runner) continue;
            if (runner.isScore) runs++;
            else if (runner.isOut)
            {
                outs++;
                if (i == 0 && match.gameInfo.hitResult == HitResult.FlyOut || match.gameInfo.IsForcedOut(E_PLAYER_POSITION.ePP_BATTER + i)) forced++;
            }
            else if (match.gameInfo.outCount < 3 && runner.currentBase is >= MBaseType.Base1 and <= MBaseType.Base3 && ((taken ^= 1 << (int)runner.currentBase) & 1 << (int)runner.currentBase) == 0)
                yield return $"two men on {runner.currentBase}";
        }
        if (match.gameInfo.outCount > 2 && runs > 0 && outs > 0 && outs == forced) yield return $"{runs} in although the third out was forced";
    }

    /// <summary>After each tick of a ball in play.</summary>
    public void Look()
    {
        // After a home run, and where a run is walked in, everybody is placed anew for the picture.
        if (Engine.INFO_CONTAINER.hitResult is HitResult.Homerun or HitResult.Balls or HitResult.HitByPitch) return;
        float front = 9;
        for (int i = 3; i >= 0; i--)
        {
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is not { isOut: false, isScore: false, currentBase: < MBaseType.BaseH } runner) continue;
            var place = runner.GetFootStepPos();
            if (ticks > 0 && runners[i] != default && Vector3.Distance(place, runners[i]) > FastestStep) Say($"runner {i} jumps {Vector3.Distance(place, runners[i]):f1} m at {runner.currState}");
            runners[i] = place;
            float way = Way(place, runner.currentBase);
            if (way > front + Rounding) Say($"runner {i} passes the one ahead");
            front = way;
        }
        for (int role = 1; role <= 9; role++)
        {
            if (Engine.GetDPlayer((E_PLAYER_POSITION)role) is not { } fielder) continue;
            var place = fielder.FootStepPos;
            if (ticks > 0 && Vector3.Distance(place, fielders[role]) > FastestStep) Say($"fielder {role} jumps {Vector3.Distance(place, fielders[role]):f1} m");
            fielders[role] = place;
        }
        ticks++;
        for (int one = 1; one < Men; one++)
            for (int other = one + 1; other < Men; other++)
            {
                bool isOne = PlaceOf(one) is { } here && PlaceOf(other) is { } there && Vector3.Distance(here, there) < OneBody;
                together[one, other] = isOne ? together[one, other] + 1 : 0;
                if (together[one, other] == Patience(one, other)) Say($"{Name(one)} and {Name(other)} stand in one place");
            }
    }

    /// <summary>After each tick from the hit on: whom the ball has gone through since the last one, though he neither throws nor takes it.</summary>
    public void LookAtBall(BallManager balls)
    {
        var field = Engine.DEFENSE_MANAGER;
        (var before, ball) = (ball, balls.ballType is BallType.HitBall or BallType.ThrowBall or BallType.LoseBall ? balls.GetBallPos() : null);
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

    /// <summary>Runners never pass through each other, fielders hardly; but a base is now and then left to its runner only when he comes.</summary>
    static int Patience(int one, int other) => other >= Umpires ? 10 : one >= Runners ? 1 : other < Runners ? 3 : 20;

    static Vector3? PlaceOf(int man) =>
        man < Runners ? Engine.GetDPlayer((E_PLAYER_POSITION)man)?.FootStepPos
        : man < Umpires ? Engine.OFFENSE_MANAGER.GetRunner(man - Runners)?.GetFootStepPos()
        : Engine.JUDGE_MANAGER.GetJudge(MBaseType.Base1 + man - Umpires)?.GetPos();

    /// <summary>With what he does, which tells where to look for the reason.</summary>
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

    /// <summary>How far round the bases, from 0 at home to 4.</summary>
    static float Way(Vector3 place, MBaseType behind)
    {
        float best = float.MaxValue, way = 0;
        for (int leg = Math.Max(0, (int)behind - 1); leg < Math.Min(4, (int)behind + 2); leg++)
        {
            var from = Utility.GetBasePos(leg == 0 ? MBaseType.BaseH : (MBaseType)leg);
            var line = Utility.GetBasePos((MBaseType)(leg + 1)) - from;
            float part = Math.Clamp(Vector3.Dot(place - from, line) / line.LengthSquared(), 0, 1), off = Vector3.Distance(place, from + part * line);
            if (off >= best) continue;
            (best, way) = (off, leg + part);
        }
        return way;
    }
}
