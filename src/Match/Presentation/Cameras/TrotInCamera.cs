using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>After the third out: some of those who jog to their dugout are seen to come in together.</summary>
public sealed class TrotInCamera(GameManager match) : FieldCamera(match)
{
    /// <summary>Metres: who is nearer passes the camera before the shot is over.</summary>
    const float Nearest = 30;
    /// <summary>Metres a second: who is slower hasn't set off yet, or walks.</summary>
    const float Jog = 2;
    /// <summary>Metres that they come on until the picture is where it should be now.</summary>
    const float Lead = 2.7f * Lag;
    /// <summary>
    /// How they come when they run to the left: from left to right as the camera sees them, in metres, farther back than the first of them. Loosely in a
    /// bunch, or two or three close together and others far behind; never in a row. The nearer ones pass those farther away, so nobody runs far behind on
    /// the side where they run to: he would be hidden.
    /// </summary>
    static readonly Vector3[][] groups =
    [
        [new(-2.9f, 0, 1.8f), default, new(1.5f, 0, 1.6f), new(4.6f, 0, 4.2f)],
        [new(-4.8f, 0, 3.5f), new(-0.6f, 0, 0), new(0.7f, 0, 1), new(3.6f, 0, 7)],
        [new(-5.2f, 0, 3), new(-1.2f, 0, 0), new(-0.1f, 0, 1), new(2, 0, 5.5f), new(5, 0, 11)],
        [new(-5.5f, 0, 3.2f), new(-2, 0, 0), new(-0.8f, 0, 1.2f), new(2.2f, 0, 7.5f), new(3.5f, 0, 8.2f)],
        [new(-5.6f, 0, 2.8f), new(-1.3f, 0, 0), new(-0.1f, 0, 1.2f), new(1.3f, 0, 2.2f), new(4.6f, 0, 7), new(5.8f, 0, 8)],
    ];
    /// <summary>The middle of the dugout on first base.</summary>
    static readonly Vector3 Dugout = new(28, 0, 7);
    /// <summary>Metres free to their sides, and how tall they are.</summary>
    const float Beside = 1.7f, Tall = 2;
    /// <summary>Metres to their sides, at their distance: who is farther away comes behind one of them there, and would look out over his head.</summary>
    const float Behind = 3;
    /// <summary>The parts of the picture's height above them, and from there to their feet.</summary>
    const float Above = 0.1f, Free = 0.45f;

    readonly List<DPlayer> men = [];
    /// <summary>The group that came last: next comes another one.</summary>
    int last;
    /// <summary>It only opens, where they run apart: they grow while they come.</summary>
    float lens;

    public override void Setup(SceneObject? target)
    {
        men.Clear();
        var eye = view.CurrentCameraPos();
        foreach (var man in Engine.DEFENSE_MANAGER.Men(E_PLAYER_POSITION.ePP_1B))
            if (man.Pace.Length() > Jog) men.Add(man);
        if (men.Count == 0) return;
        var group = groups[last = Chance.Show.Other(last, groups.Length)];
        while (men.Count > group.Length) men.RemoveAt(Chance.Show.Range(0, men.Count));
        // From all over the field they would come one by one. Their ways don't cross when they keep their order.
        var towards = Turn.Look((Utility.GetBasePos(MBaseType.Base2) - eye) with { Y = 0 });
        var first = eye with { Y = 0 } + Vector3.Transform(new(0, 0, Nearest), towards);
        var sight = Sight.Towards(eye, first);
        men.Sort((one, other) => sight.Find(one.FootStepPos).Slope.X.CompareTo(sight.Find(other.FootStepPos).Slope.X));
        var way = new Vector3(Dugout.X * MathF.Sign(eye.X), 0, Dugout.Z) - first;
        var ahead = Turn.Look(way);
        bool isMirrored = Vector3.Dot(way, Vector3.Transform(Vector3.UnitX, towards)) > 0;
        for (int i = 0; i < men.Count; i++)
        {
            const float loose = 0.7f;
            var place = (isMirrored ? group[^(i + 1)] * new Vector3(-1, 1, 1) : group[i]) + new Vector3(0, 0, Chance.Show.Range(-loose, loose));
            // Who still turns to his own end of the dugout would run across the others.
            men[i].ClearRotation(false);
            Engine.SetActorPosAndRotate(men[i].GetActor(), first + Vector3.Transform(place, towards), ahead);
        }
        Clear(sight);
        lens = 0;
        Cut(Picture(Free));
    }

    /// <summary>Runners, coaches, umpires and fielders before or right behind them would run through them or past the camera: they have left already.</summary>
    void Clear(Sight sight)
    {
        var places = men.ConvertAll(man => sight.Find(man.FootStepPos));
        float farthest = places.Max(place => place.Ahead);
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_RUNNER_3B; role++)
            if (Engine.DEFENSE_MANAGER.GetDPlayer(role) is not { } man || !men.Contains(man) && IsInTheWay(sight.Find(man.FootStepPos))) Engine.SetActorActive(role, false);
        Engine.COACH_MANAGER.SetActiveCoach(false);
        Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.DeActive, MBaseType.None, false);

        bool IsInTheWay((Vector2 Slope, float Ahead) other) =>
            other.Ahead < farthest || places.Exists(place => MathF.Abs(other.Slope.X - place.Slope.X) * place.Ahead < Behind);
    }

    public override void UpdateTrace()
    {
        if (men.Count > 0) Steer(Picture(1 - 2 * Above));
    }

    /// <summary>They are in the middle, with their heads just below the upper edge, and take up no more than a part of its height.</summary>
    (Vector3 Aim, float Lens) Picture(float part)
    {
        var sight = Sight.Towards(view.CurrentCameraPos(), men[0].FootStepPos);
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var man in men)
        {
            var (slope, ahead) = sight.Find(man.FootStepPos + man.forwadVector() * Lead);
            (low, high) = (Vector2.Min(low, slope - new Vector2(Beside / ahead, 0)), Vector2.Max(high, slope + new Vector2(Beside, Tall) / ahead));
        }
        lens = Math.Max(lens, Sight.Lens((high - low) / 2 / new Vector2(1, part)));
        return (sight.At(new((low.X + high.X) / 2, high.Y - (1 - 2 * Above) * Sight.Corner(lens).Y), Nearest), lens);
    }
}
