using System.Numerics;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>After the third out: those trot in who fill the picture above the line score best, three of them, or fewer where they are far apart.</summary>
public sealed class TrotInCamera(GameManager match) : FieldCamera(match)
{
    const int Most = 3;
    /// <summary>Metres: who is nearer passes the camera before the shot is over. A group has somebody who isn't farther, or all are small.</summary>
    const float Nearest = 24, Farthest = 58;
    /// <summary>Metres from one to the next, at most, so that they are seen as one group.</summary>
    const float Apart = 6;
    /// <summary>How much farther the hindmost of a group may be: they are alike in size, and none looks out over another's head.</summary>
    const float Alike = 1.3f;
    /// <summary>Metres free to their sides, and how tall they are.</summary>
    const float Beside = 2.2f, Tall = 2;
    /// <summary>Metres to their sides, at their distance: who is farther away comes behind one of them there, and would look out over his head.</summary>
    const float Behind = 3;
    /// <summary>The parts of the picture's height above them, and from there to their feet.</summary>
    const float Above = 0.1f, Free = 0.45f;

    readonly List<DPlayer> men = [];
    /// <summary>It only opens, where they run apart: they grow while they come.</summary>
    float lens;

    public override void Setup(SceneObject? target)
    {
        men.Clear();
        var sight = Sight.Towards(view.CurrentCameraPos(), Utility.GetBasePos(MBaseType.Base2));
        var seen = new List<(DPlayer Man, float Slope, float Ahead)>();
        // The catcher's way doesn't lead towards us.
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_DEF_MAX; role++)
            if (role != E_PLAYER_POSITION.ePP_C && Engine.DEFENSE_MANAGER.GetDPlayer(role) is { } man && sight.Find(man.FootStepPos) is { Ahead: > Nearest } place) seen.Add((man, place.Slope.X, place.Ahead));
        seen.Sort((one, other) => one.Slope.CompareTo(other.Slope));
        for (int count = Most; count > 0 && men.Count == 0; count--)
        {
            float nearest = float.MaxValue;
            for (int i = 0; i + count <= seen.Count; i++)
            {
                var group = seen.GetRange(i, count);
                var (near, ahead) = (group.Min(one => one.Ahead), group.Max(one => one.Ahead));
                if (ahead >= nearest || count > 1 && (near > Farthest || ahead > near * Alike) || (group[^1].Slope - group[0].Slope) * ahead > (count - 1) * Apart) continue;
                nearest = ahead;
                men.Clear();
                men.AddRange(group.Select(one => one.Man));
            }
        }
        if (men.Count == 0) return;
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
            var (slope, ahead) = sight.Find(man.FootStepPos);
            (low, high) = (Vector2.Min(low, slope - new Vector2(Beside / ahead, 0)), Vector2.Max(high, slope + new Vector2(Beside, Tall) / ahead));
        }
        lens = Math.Max(lens, Sight.Lens((high - low) / 2 / new Vector2(1, part)));
        return (sight.At(new((low.X + high.X) / 2, high.Y - (1 - 2 * Above) * Sight.Corner(lens).Y), Nearest), lens);
    }
}
